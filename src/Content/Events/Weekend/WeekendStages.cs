namespace Hairpin.Content;

/// <summary>The popup of a weekend and what opens from it.</summary>
static class WeekendStages
{
    [Stage("Weekend")]
    static async Task Weekend(Stage stage)
    {
        await EventStages.Open(stage, EventTypes.TokyoStreets);
        DoSome();
        EventManager.EventPopupInitialized!();
        await stage.ReadInEveryLanguage();
        foreach (var type in (EventTypes[])[EventTypes.AmericanCountryside, EventTypes.GermanAutobahn, EventTypes.DubaiDeserts])
        {
            EventsPage.HoldToday(type);
            await stage.Step($"{type}", 1);
        }

        stage.Set("CurrentEventCarId", 2);
        EventManager.EventPopupInitialized!();
        await stage.Step("on the second hill, with the first one's challenges left open", 1);

        stage.Get<WeekendChallengeObserver>().CompleteAllWeekendChallengesDebug();
        EventManager.Place.Road = Road.Weekend;
        EventManager.ForceWeekendEventPopupExitOnly = true;
        EventManager.EventInitialized!();
        await stage.Step("on the summit", 1);
        await stage.ReadInEveryLanguage();
        var (home, drive) = (InterfaceProbe.FindButton("LeaveWeekend"), InterfaceProbe.FindButton("DriveWeekend"));
        stage.Check(home is not null && drive is null, "only home leads on");

        EventManager.Place.Road = Road.Main;
        EventManager.ForceWeekendEventPopupExitOnly = false;
        var difficulties = EventDifficultiesData.Load();
        difficulties.OnEventCompleted(stage.Get<ICurrentEventProvider>().GetCurrentEventType());
        difficulties.Save();
        EventManager.EventInitialized!();
        await stage.Step("at home again", 1);
        await stage.ReadInEveryLanguage();
    }

    [Stage("WeekendRanks")]
    static async Task Ranks(Stage stage)
    {
        UiStages.ShowDriving(stage);
        EventsPage.HoldToday(EventTypes.TokyoStreets);
        DoSome();
        Quillon.AddHour(20);
        stage.Show(WeekendScreens.Leaderboard()).Require<UIScreen>().Show();
        await stage.ReadInEveryLanguage();
    }

    /// <summary>Three challenges of the first car are still open.</summary>
    [Stage("WeekendHillEnd")]
    static async Task HillEnd(Stage stage)
    {
        UiStages.ShowDriving(stage);
        EventsPage.HoldToday(EventTypes.TokyoStreets);
        var run = stage.Get<ICurrentEventProvider>().GetCurrentEventInstance()!;
        var record = WeekendEventSerializedData.Load(run);
        record.WeekendEventPool!.SelectedRecords[0].MarkAsCompleted();
        record.Save(run);
        EventManager.Place.Road = Road.Weekend;
        stage.Set("CurrentLevelID", 1);
        stage.Show(EndScreens.HillComplete()).Require<UIScreen>().Show();
        await stage.ReadInEveryLanguage();
    }

    [Stage("WeekendDifficulty")]
    static async Task Difficulty(Stage stage)
    {
        UiStages.ShowDriving(stage);
        EventsPage.HoldToday(EventTypes.TokyoStreets);
        stage.Get<WeekendChallengeObserver>().SetHardDifficultyDebug();
        stage.Show(WeekendScreens.Difficulty()).Require<UIScreen>().Show();
        await stage.ReadInEveryLanguage();
    }

    /// <summary>Up the mountain of Tokyo and home again.</summary>
    [Stage("WeekendDrive")]
    static async Task Drive(Stage stage)
    {
        await stage.StartGame();
        EventsPage.HoldToday(EventTypes.TokyoStreets);
        var reached = stage.Get<IHillDistanceParameters>().MainMax.Value;

        stage.Get<WeekendGate>().Enter();
        await stage.Step("to the mountain", 0.4);
        await Wait.Until(() => EventManager.GameStarted && ModeSwitcher.Instance!.Manager.ActiveMode == GameMode.WeekendEvent);
        Pointer.Move(new(540, 1000));
        Pointer.Press();
        await stage.Step("driving in Tokyo", 4);
        Pointer.Release();
        stage.Check(stage.Get<IHillDistanceParameters>().WeekendMax.Value > 1, "the car drives there");
        DoSome();
        await stage.Step("a challenge is paid", 2.4);

        EventManager.ExitWeekendEvent!();
        await stage.Step("home", 0.4);
        await Wait.Until(() => EventManager.GameStarted && ModeSwitcher.Instance!.Manager.ActiveMode == GameMode.Idle);
        await stage.Step("on the road again", 2);
        stage.Check(Math.Abs(stage.Get<IHillDistanceParameters>().MainMax.Value - reached) < 1, "the car stands where it was left");
    }

    /// <summary>Four challenges are done, and two are under way.</summary>
    static void DoSome()
    {
        var run = Container.Current.Resolve<ICurrentEventProvider>().GetCurrentEventInstance()!;
        var record = WeekendEventSerializedData.Load(run);
        record.WeekendEventPool!.SelectedRecords.Take(4).ToList().ForEach(challenge => challenge.MarkAsCompleted());
        record.Save(run);
    }
}
