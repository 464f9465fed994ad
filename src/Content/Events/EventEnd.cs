using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>Tells how an event has ended.</summary>
static class EventEnd
{
    /// <summary>As many kinds as the seven days pay.</summary>
    const int MostPrizes = 7;

    /// <summary>Comes on the main road, as soon as the player has it to himself. The race for metres tells its end in its own popup.</summary>
    [Resident(Home.Road)]
    static SceneObject Caller()
    {
        var events = Container.Current.Resolve<ICurrentEventProvider>();
        return new SceneObject("End of an event").With(
            Call(() => EventResult.IsWaiting, ScreenType.EventResult),
            Call(() => events.IsResultWaiting, ScreenType.EventPopup));

        static Interruption Call(Func<bool> isDue, ScreenType screen) => new()
        {
            Turn = InterruptionTurn.WeekendRewards, IsDue = isDue, Open = () => EventManager.ChangeScreen?.Invoke(screen),
        };
    }

    [Screen(ScreenType.EventResult, IsPopup = true)]
    public static SceneObject Result()
    {
        var popup = Kit.Popup(940, 1060, "Event/End", pays: true);
        var name = Label(Box.Fill.Strip(250, 80), "", Theme.Title).InCapitals();
        var place = RaceParts.RankRow(prizes: 0);
        var prizes = Enumerable.Range(0, MostPrizes).Select(_ => Reward(Box.Fill.LeftPart(180), "gold")).ToList();
        var row = Group("Prizes", Box.Fill.Strip(490, 190), [.. prizes]).With(new HorizontalLayout { Spacing = 20, Alignment = 0.5f });
        var nothing = Label(Box.Fill.Strip(490, 190).Inset(20, 0), "", Theme.Price);
        var done = Button(Box.Fill.BottomPart(172).Inset(90, 0), "Event/GoOn", Theme.Yellow).LeadingBothWays();
        popup.Room.Holding(
            Icon(Box.Fill.Strip(0, 240, width: 240), "trophy"),
            name,
            Group("Place", Box.Fill.Strip(350, 112), place),
            row,
            nothing,
            done);
        return Screen("EventResult", Sorting.Popup, popup).With(new ScreenOpenSound(SoundType.PopupOpen), new EventResultPopup
        {
            EventName = name,
            Place = place.Require<LeaderboardItemView>(),
            Rewards = [.. prizes.Select(EventScreens.Prize)],
            RewardRow = row.Transform,
            NoRewards = nothing,
            DoneButton = done,
            Dress = type => popup.GetInChildren<Solid>()!.Colors = EventKinds.Knows(type) ? EventKinds.Of(type).Paint : Theme.PopupBlue,
        });
    }
}
