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

    /// <summary>Lets an event run today, whatever the calendar says, and opens its popup.</summary>
    public static async Task Open(Stage stage, EventTypes type)
    {
        DriveSamples.ShowHalfHour(stage, panel: null);
        EventsPage.HoldToday(type);
        stage.Show(EventScreens.Popup()).Require<UIScreen>().Show();
        await stage.Step("as it opens");
    }
}
