namespace Hairpin.Content;

/// <summary>The pieces of a race's screens, each alone.</summary>
static class RaceUiStages
{
    /// <summary>It appears as he starts, tires, and gives way to his four driven wheels.</summary>
    [Stage("RivalBar")]
    static async Task RivalsStamina(Stage stage)
    {
        var (mountain, camera) = await MountainStages.Open(stage);
        RivalStage.LayRoad(stage, mountain, [(70, 4), (90, 15), (150, 4)], "RRP_Start", "RRP_023", "RRP_Base", "RRP_015");
        var rival = RivalRig.Build(stage, mountain, OpponentBehaviorProfileDefaults.CreateNormal(), startDistance: 12);
        camera.Aside = Vector3.UnitZ * rival.Car.Transform.Position.Z;
        var bar = RivalBar.Build();
        bar.Transform.LocalPosition = new(0, 2.15f, 0);
        rival.Car.SceneObject.Add(bar);
        var indicator = bar.Require<OpponentStaminaWorldIndicator>();
        indicator.Initialize(rival.Input);
        await stage.Step("he waits");
        stage.Check(indicator.CanvasGroup.Alpha == 0, "a rival who waits shows no bar");

        rival.Start();
        await stage.Step("he tires", 3);
        stage.Check(indicator.CanvasGroup.Alpha == 1 && indicator.StaminaFiller.FillAmount > 0.1f, "the bar fills while he drives");
        stage.Check(await Wait.Until(() => rival.Input.IsReleasingStamina, limitSeconds: 12), "he has to rest");
        await stage.Step("he rests", 1);
        await Wait.Until(() => rival.Input.UsesFourWheelDrive, limitSeconds: 30);
        await stage.Step("all his wheels pull", 1);
        stage.Check(indicator.AllWheelDriveBlocked.ActiveInHierarchy, "four-wheel drive takes its part of the bar");
        rival.Stop();
    }

    /// <summary>On the way up a mountain the same map shows what lies ahead.</summary>
    [Stage("RoadMap")]
    static async Task RoadMap(Stage stage)
    {
        var (there, back) = (RaceMap.Build(Theme.Page.Strip(30, 250)), RaceMap.Build(Theme.Page.Strip(300, 250), isMirrored: true));
        var map = stage.Show(Kit.Layer("Maps", Sorting.Hud, there, back)).GetInChildren<TelemetryMapUI>()!;
        stage.Show(new SceneObject("Telemetry").With(new TelemetryController()));
        var (_, camera) = await MountainStages.Open(stage);
        await stage.Step("at the foot", 2);
        stage.Check(map.RewardContainer.SceneObject.Children.Count > 0, "the map shows what lies ahead");
        camera.Speed = 15;
        await stage.Step("up the road", 12);
        camera.Speed = 0;
    }

    /// <summary>A driving screen that is made in a race has the map where the hill's bar was, and the quest makes room for it.</summary>
    [Stage("MapOrHillBar")]
    static async Task MapOrHillBar(Stage stage)
    {
        foreach (var isRace in (bool[])[false, true])
        {
            EventManager.Place.Road = isRace ? Road.Race : Road.Main;
            var (bar, map) = (HillBar.Build(Theme.Hud.Strip(114, 138)), RaceMap.Build(Theme.Page.Strip(114, 250)));
            var quest = Kit.Solid(Docks.BelowTheHill.LeftPart(560), Theme.Blue, Theme.CardCorner, Theme.Lip, Kit.Label(Box.Fill, "QUEST", Theme.Title));
            var below = new RectTransform(Docks.BelowTheHill.LeftPart(560).Move(0, 116));
            var screen = stage.Show(Kit.Layer("Screen", Sorting.Hud, Kit.MenuBackground(Theme.PopupBlue), bar, map, quest));
            screen.Add(new TelemetryAbController
            {
                TelemetryProgress = bar, TelemetryDefault = map, QuestlineRect = quest.RectTransform, BottomY = below.AnchoredPosition.Y,
            });
            await stage.Step(isRace ? "made in a race" : "made on the road", 2);
            stage.Check((bar.Active, map.Active) == (!isRace, isRace), "only one of them shows the way");
            stage.Check(!quest.RectTransform.CanvasRect.Overlaps((isRace ? map : bar).RectTransform.CanvasRect), "the quest lies clear of it");
            if (!isRace) screen.Destroy();
        }
    }

    [Stage("RaceCountdown")]
    static async Task Countdown(Stage stage)
    {
        stage.Show(Kit.Layer("Race", Sorting.Hud, Kit.MenuBackground(Theme.PopupBlue), CountdownView.Build()));
        var counter = UIDragCounter.Instance!;
        var hasStarted = false;
        var count = counter.RunCountdownUntilRaceStartAsync(default, () => hasStarted = true);
        await stage.Step("3", 1.2);
        await stage.Step("2", 1);
        counter.PauseCountdown();
        await stage.Step("paused", 2);
        counter.ResumeCountdown();
        await stage.Step("1", 1);
        stage.Check(!hasStarted, "a pause holds the start back");
        await stage.Step("go", 0);
        await count;
        stage.Check(hasStarted, "the last word starts the race");
        await stage.Step("off they go", 2);
    }

    /// <summary>From the road into a race that is paused, goes on and is won.</summary>
    [Stage("RaceDrive")]
    static async Task Race(Stage stage)
    {
        await stage.StartGame(level: 2);
        await stage.Step("there is a race, and it is a hard one", 2);
        await stage.ReadInEveryLanguage(0.1);
        await Press("Race");
        stage.Check(EventManager.RecentPopupScreen == ScreenType.NeedHigherRatingScreen, "a hard race is warned of");
        await stage.Step("the warning", 2);
        await Press("RaceAnyway");
        await Wait.Until(() => EventManager.RecentMainScreen == ScreenType.RaceScreen);
        await stage.Step("the countdown", 2);
        Pointer.Move(new(540, 1000));
        Pointer.Press();
        stage.Check(IsHintShown(), "it says how to drive");
        await Wait.Until(() => EventManager.RaceLaunch);
        await stage.Step("off they go", 8);
        stage.Check(!IsHintShown(), "whoever drives isn't told how any longer");
        Pointer.Release();
        EventManager.ChangeScreen!(ScreenType.RaceSettingsScreen);
        var place = DVK_GameInputProvider.CurrentCarController!.Rigid.Position;
        await stage.Step("paused", 2);
        stage.Check(DVK_GameInputProvider.CurrentCarController!.Rigid.Position == place, "the car is held");
        EventManager.ChangeScreen!(ScreenType.RaceScreen);
        (EventManager.IsForcedPowerActive, EventManager.ForcedPower) = (true, 10);
        stage.Set("FreezeStamina", true);
        Pointer.Press();
        await stage.Step("to the finish", 0);
        await Wait.Until(() => EventManager.RecentMainScreen == ScreenType.RaceWinScreen, limitSeconds: 120);
        Pointer.Release();
        await stage.Step("won", 4);
        var money = EventManager.GetSoftCurrency();
        stage.Check(money > 0, "the prize is paid");
        await Press("NoThanks");
        await stage.Step("a chest opens", 0);
        await Wait.Until(() => InterfaceProbe.FindButton("Collect") is not null);
        await Wait.Unscaled(2);
        await Press("Collect");
        await stage.Step("and leads out of the race", 0);
        await Wait.Until(() => EventManager.RecentMainScreen == ScreenType.Idle);
        stage.Check(EventManager.GetSoftCurrency() == money, "a prize is paid once");
        await stage.Step("on the road again", 1);

        static bool IsHintShown() => InterfaceProbe.Visible<Text>().Any(text => text.IsRunning && text.Term == "Race/Hint");
    }

    static async Task Press(string button)
    {
        await StageFinger.Tap(button);
        await Wait.Unscaled(0.2);
    }

    [Stage("RaceWon")]
    static Task Won(Stage stage) => Show(stage, ScreenType.RaceWinScreen);

    [Stage("RaceLost")]
    static async Task Lost(Stage stage)
    {
        await Show(stage, ScreenType.RaceFailScreen);
        while (stage.Get<DueRace>().AsksForMorePower) stage.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        await Open(stage, ScreenType.RaceFailScreen, "with power enough");
    }

    [Stage("RaceTooHard")]
    static async Task TooHard(Stage stage)
    {
        await Show(stage, ScreenType.NeedHigherRatingScreen);
        EventManager.IsTutorialCompleted = _ => true;
        while (stage.Get<UpgradeShop>().FindPartForPower() is null) stage.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        await Open(stage, ScreenType.NeedHigherRatingScreen, "where a part gives power for less");
    }

    [Stage("RacePause")]
    static Task Pause(Stage stage) => Show(stage, ScreenType.RaceSettingsScreen);

    static async Task Show(Stage stage, ScreenType screen)
    {
        DriveCar(stage, 5);
        stage.Get<ILevelSettingsProvider>().LevelSettings = stage.Get<LevelSettingsSO>().GetCurrentLevelSettings(5, EventTypes.None);
        await Open(stage, screen, "as it opens");
    }

    static async Task Open(Stage stage, ScreenType screen, string when)
    {
        EventManager.ChangeScreen!(ScreenType.RaceScreen);
        EventManager.ChangeScreen!(screen);
        await stage.Step(when, 3);
        await stage.ReadInEveryLanguage();
    }

    static void DriveCar(Stage stage, int level)
    {
        foreach (var name in (string[])["CurrentLevelID", "ReachedMaxLevelID", "LastSelectedActiveCarID"]) stage.Set(name, level);
    }
}
