using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What opens from the popup of a weekend: the choice of a difficulty, and the ranks.</summary>
static class WeekendScreens
{
    /// <summary>As many as there are, with the player.</summary>
    const int Ranks = 16;

    [Screen(ScreenType.EventWeekendDifficulty, IsPopup = true)]
    public static SceneObject Difficulty()
    {
        const float height = 176, gap = 28;
        var popup = Kit.Popup(860, 1100, "Event/HowHard", Theme.PopupPurple);
        var paints = new[] { Theme.Green, Theme.Yellow, Theme.Red, Theme.Purple };
        List<UIDifficultyButtonMap> choices = [];
        foreach (var (index, difficulty) in Enum.GetValues<EventDifficulty>().Index())
        {
            var flag = Dot();
            var button = Button(Box.Fill.TopPart(height).Inset(40, 0), $"Event/{difficulty}", paints[index]).Named($"{difficulty}");
            button.SceneObject.Holding(flag);
            choices.Add(new(difficulty, button, flag.SceneObject));
        }
        var column = Group("Choices", Box.Fill.WithoutTop(120), [.. choices.Select(choice => (Piece)choice.difficultyButton)]);
        popup.Room.Holding(
            Paragraph(Box.Fill.TopPart(110), "Event/StepsPayMore", Theme.Price),
            column.With(new VerticalLayout { Spacing = gap, Alignment = 0.5f }));
        popup.Panel.With(new Restyle(() =>
        {
            var open = choices.FindLastIndex(static choice => choice.difficultyButton.SceneObject.Active) + 1;
            popup.Panel.RectTransform.SizeDelta = new(860, 320 + open * (height + gap));
        }));
        return Screen("WeekendDifficulty", Sorting.Popup, popup).With(
            new ScreenOpenSound(SoundType.PopupOpen),
            new WeekendDifficultyPopup { DifficultyButtonMap = choices, Close = popup.Close });
    }

    [Screen(ScreenType.EventWeekendLeaderboard, IsPopup = true)]
    public static SceneObject Leaderboard()
    {
        var popup = Kit.Popup(EventScreens.Frame, "Event/Ranks", Theme.PopupPurple).TitledIn(Theme.Blue);
        var (list, free) = RaceParts.RankList(Ranks, inSight: 10);
        var head = Box.Fill.TopPart(220);
        var rule = EventScreens.Rule(head.WithoutLeft(270), "", size: 38);
        var view = new WeekendLeaderboardView { ContentParent = list.Content.SceneObject, ScrollRect = list, FreePlaces = free };
        popup.Room.Holding(
            Group(
                "Head",
                Theme.PopupHead,
                Rays(head.LeftPart(260).Middle(420, 420).OnWide(EventScreens.Emblem.Middle(760, 760)), 0.6f),
                Icon(head.LeftPart(260).Middle(240, 240).OnWide(EventScreens.Emblem), "trophy"),
                rule),
            Tray(Theme.PopupRest(250), list));
        return Screen("WeekendRanks", Sorting.Popup, popup).With(
            new ScreenOpenSound(SoundType.PopupOpen),
            view,
            new WeekendLeaderboard { LeaderboardView = view, DescriptionText = rule, Close = popup.Close });
    }
}
