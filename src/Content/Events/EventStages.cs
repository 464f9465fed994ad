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

    /// <summary>A screen whose signs depend on the region that has its weekend. In play all that is regional is built with the event's own road.</summary>
    [Stage("EventSigns")]
    static async Task Signs(Stage stage)
    {
        (string Name, bool America, bool Japan)[] signs = [("Both", false, false), ("America", true, false), ("Japan", false, true)];
        SceneObject? before = null;
        foreach (var (type, shown) in ((EventTypes, string)[])
            [(EventTypes.Challenge, ""), (EventTypes.AmericanCountryside, "Both America"), (EventTypes.TokyoStreets, "Both Japan")])
        {
            before?.Destroy();
            EventsPage.HoldToday(type);
            var tray = Tray(new(140, 500, 800, 900));
            List<Text> labels = [];
            foreach (var (index, (name, america, japan)) in signs.Index())
            {
                var label = Label(Box.Fill.TopPart(200).Move(0, 220 * index), name, Theme.Title);
                labels.Add(label);
                tray.SceneObject.Holding(
                    label, Group(name, Box.Fill).With(new EventObject { IsAmericaSpecific = america, IsJapanSpecific = japan, ControlledObject = label.SceneObject }));
            }
            var close = CloseButton(Box.Around(900, 500, 104, 104));
            var screen = stage.Show(Screen("Signs", Sorting.Screen, MenuBackground(Theme.PopupBlue), tray, close).With(new EventScreen { ActiveEventPanel = tray.SceneObject, CloseButton = close }));
            before = screen;
            screen.Require<UIScreen>().Show();
            await stage.Step($"{type}");
            stage.Check(string.Join(' ', labels.Where(label => label.SceneObject.Active).Select(label => label.Value)) == shown, $"the signs are \"{shown}\"");
        }
    }

    /// <summary>Lets an event run today, whatever the calendar says, and opens its popup.</summary>
    public static async Task Open(Stage stage, EventTypes type)
    {
        DriveSamples.ShowHalfHour(stage, panel: null);
        EventsPage.HoldToday(type);
        stage.Show(EventScreens.Popup()).Require<UIScreen>().Show();
        await stage.Step("as it opens");
    }
}
