using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The events' popup over the driving screen, on the day of each event.</summary>
static class EventStages
{
    [Stage("Event")]
    static async Task Race(Stage stage)
    {
        await Open(stage, EventTypes.Milestone);
        Quillon.AddHour(30);
        stage.Set("RaceEventDistanceTravelled", 2345d);
        EventManager.EventPopupInitialized!();
        await stage.ReadInEveryLanguage();
        Quillon.AddDay(2);
        await stage.Step("when it is over");
        stage.Check(stage.Get<ICurrentEventProvider>().GetCurrentEventState() == EventStateType.Complete, "the result is shown");
        await stage.ReadInEveryLanguage();
    }

    [Stage("Challenge")]
    static async Task Challenge(Stage stage)
    {
        await Open(stage, EventTypes.Challenge);
        await stage.ReadInEveryLanguage();
    }

    [Stage("Merchant")]
    static async Task Merchant(Stage stage)
    {
        EventManager.AddPitStopCurrency!(34);
        await Open(stage, EventTypes.BlackMarket);
        await stage.ReadInEveryLanguage();
    }

    [Stage("EventPass")]
    static async Task Pass(Stage stage)
    {
        UiStages.ShowDriving(stage);
        foreach (var type in Enum.GetValues<EventTypes>().Where(type => type.IsRegional()))
        {
            EventsPage.HoldToday(type);
            await stage.Step($"{type} begins", 0.5);
            EventManager.ChangeScreen!(ScreenType.EventBuyPass);
            await stage.Step("its pass", 1);
        }
        await stage.ReadInEveryLanguage();
    }

    [Stage("EventResult")]
    static async Task Result(Stage stage)
    {
        UiStages.ShowDriving(stage);
        new EventResult(EventTypes.Challenge, Rank: 0, 9, 11, [new(RewardType.Gold, 12)]).Save();
        var screen = stage.Show(EventEnd.Result()).Require<UIScreen>();
        screen.Show();
        await stage.Step("of a challenge", 1);
        new EventResult(EventTypes.AmericanCountryside, Rank: 14, 0, 15, []).Save();
        screen.Show();
        await stage.Step("without anything to collect", 1);
        await stage.ReadInEveryLanguage();
        new EventResult(EventTypes.TokyoStreets, Rank: 4, 9, 15, [new(RewardType.Gold, 6), new(RewardType.UpgradeCurrency, 20)]).Save();
        screen.Show();
        await stage.ReadInEveryLanguage();
        EventResult.Load()!.Forget();
        new EventResult(EventTypes.None, Rank: 0, 33, 35, [
            new(RewardType.Gold, 46), new(RewardType.UpgradeCurrency, 80), new(RewardType.ChestRare, 1), new(RewardType.ChestEpic, 1),
            new(RewardType.DriverChestRare, 1), new(RewardType.DriverChestEpic, 1), new(RewardType.DriverChestLegendary, 1),
        ]).Save();
        screen.Show();
        await stage.Step("of the seven days", 1);
    }

    /// <summary>
    /// A screen whose signs depend on the region that has its weekend, and on whose road is driven. In play all that is regional is built
    /// with the event's own road.
    /// </summary>
    [Stage("EventSigns")]
    static async Task Signs(Stage stage)
    {
        (string Name, Func<SceneObject, Component> Switch)[] signs =
        [
            ("Both", sign => new EventObject { ControlledObject = sign }),
            ("America", sign => new EventObject { ControlledObject = sign, IsAmericaSpecific = true }),
            ("Japan", sign => new EventObject { ControlledObject = sign, IsJapanSpecific = true }),
            ("Prairie", sign => new AmericanEventObject { ControlledObject = sign, IsActiveForAmerica = true }),
            ("Elsewhere", sign => new AmericanEventObject { ControlledObject = sign, IsActiveForAmerica = false }),
        ];
        SceneObject? screen = null;
        await Show(EventTypes.Challenge, "Elsewhere");
        await Show(EventTypes.AmericanCountryside, "Both America Elsewhere");
        OtherRoadStages.Begin(EventTypes.AmericanCountryside);
        await Show(EventTypes.AmericanCountryside, "Both America Prairie");
        EventManager.Place.Road = Road.Main;
        await Show(EventTypes.TokyoStreets, "Both Japan Elsewhere");

        async Task Show(EventTypes type, string shown)
        {
            screen?.Destroy();
            EventsPage.HoldToday(type);
            var labels = signs.Select((sign, index) => Label(Box.Fill.TopPart(180).Move(0, 180 * index), sign.Name, Theme.Title)).ToList();
            var switches = signs.Zip(labels, (sign, label) => (Piece)Group("Switch", Box.Fill).With(sign.Switch(label.SceneObject)));
            var place = Box.Fill.Strip(500, 900, width: 800);
            var (tray, close) = (Tray(place, [.. labels, .. switches]), CloseButton(place.Spot(1, 0, 104, 104).Move(-40, 0)));
            screen = stage.Show(Screen("Signs", Sorting.Screen, MenuBackground(Theme.PopupBlue), tray, close)
                .With(new EventScreen { ActiveEventPanel = tray.SceneObject, CloseButton = close }));
            screen.Require<UIScreen>().Show();
            await stage.Step(shown);
            var active = labels.Where(label => label.SceneObject.Active).Select(label => label.Value);
            stage.Check(string.Join(' ', active) == shown, $"the signs are \"{shown}\"");
        }
    }

    /// <summary>Lets an event run today, whatever the calendar says, and opens its popup.</summary>
    public static async Task Open(Stage stage, EventTypes type)
    {
        UiStages.ShowDriving(stage);
        EventsPage.HoldToday(type);
        stage.Show(EventScreens.Popup()).Require<UIScreen>().Show();
        await stage.Step("as it opens");
    }
}
