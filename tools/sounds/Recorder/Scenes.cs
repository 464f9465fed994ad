using Hairpin.Game.ChestSystem;

/// <summary>What a player meets again and again, from his first minute on.</summary>
static class Scenes
{
    public static IReadOnlyDictionary<string, Action<string>> All { get; } = new Dictionary<string, Action<string>>
    {
        ["first-minute"] = FirstMinute,
        ["wall"] = Wall,
        ["race"] = Race,
        ["lost"] = LostRace,
        ["hill-end"] = HillEnd,
        ["upgrades"] = Upgrades,
        ["chest"] = Chest,
        ["garage"] = Garage,
        ["rest"] = Rest,
        ["away"] = Away,
        ["reverse"] = Reverse,
    };

    /// <summary>One by its name, a minute's climb with the car of a level ("car13"), or ten minutes on a mountain ("mountain3").</summary>
    public static Action<string> Named(string name)
    {
        if (All.TryGetValue(name, out var scene) || Hour.All.TryGetValue(name, out scene)) return scene;
        if (name.StartsWith("car", StringComparison.Ordinal) && int.TryParse(name[3..], out var level)) return folder => Climb(folder, level);
        if (name.StartsWith("mountain", StringComparison.Ordinal) && int.TryParse(name[8..], out var mountain))
            return folder => Hour.Play(folder, mountain);
        throw new ArgumentException($"There is no scene \"{name}\".");
    }

    static void FirstMinute(string folder)
    {
        using var game = Begin(level: 1, metres: 0);
        game.Get<GenericParameter<int>>("carUnlockCount").Value = 1;
        var recording = Recording.Of(game, folder);
        var player = new SimulatedPlayer(game, Temper.Average);
        player.Bought += offer => recording.Note($"bought {offer.Stat}");
        player.PlayUntil(() => recording.Seconds > 75, 100);
    }

    /// <summary>The car climbs as far as its power takes it, rests and buys power.</summary>
    static void Climb(string folder, int level)
    {
        using var game = Begin(level);
        var recording = Recording.Of(game, folder);
        game.Run(5);
        var engine = game.Get<VehicleEngineSound>();
        Drive(game, recording, () => recording.Seconds > 60, whenOutOfBreath: () => game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].TryBuy(),
            isReady: () => engine.engineCurrentRPM < 1000);
    }

    /// <summary>The wheels spin, and the car doesn't get up.</summary>
    static void Wall(string folder)
    {
        using var game = Begin(level: 2, metres: 780);
        var recording = Recording.Of(game, folder);
        game.Run(3);
        Drive(game, recording, () => recording.Seconds > 45);
    }

    static void Race(string folder)
    {
        using var game = Begin(level: 3);
        EventManager.AddSoftCurrency!(1e6);
        for (var i = 0; i < 14; i++) game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        for (var i = 0; i < 8; i++) game.Get<UpgradeShop>()[CarUpgradeCondition_A.STAMINA].Grant();
        game.Run(2);
        var recording = Recording.Of(game, folder);
        game.Run(1);
        WaitForStart(game, recording);
        Drive(game, recording, () => HasResult, limitSeconds: 90);
        recording.Note("result");
        game.Finger.Up();
        game.Run(6);
    }

    static void LostRace(string folder)
    {
        using var game = Begin(level: 2);
        var recording = Recording.Of(game, folder);
        WaitForStart(game, recording);
        game.Run(3);
        var rival = RaceOpponentCoordinator.Current!.OpponentVehicle!;
        var line = RaceTelemetryDistance.FinishLine!.Transform.Position;
        rival.Rigid.Teleport(new(line.X - 6, line.Y + 0.3f, rival.Rigid.Position.Z), Rotation.Euler(0, 90, 0));
        rival.Rigid.Velocity = Vector3.UnitX * 15;
        game.RunUntil(() => HasResult, 20);
        recording.Note("result");
        game.Run(5);
    }

    /// <summary>Sets off on a hill's last metres, with a car that nothing stops.</summary>
    internal static Recording DriveToTheEnd(GameHost game, string folder)
    {
        (EventManager.IsForcedPowerActive, EventManager.ForcedPower) = (true, 10);
        var recording = Recording.Of(game, folder);
        game.Run(2);
        EventManager.CompleteCurrentHill!();
        game.Run(1);
        recording.Note("drives");
        game.Finger.Down();
        return recording;
    }

    /// <summary>The end of a hill, the reels that draw the next car, and that car's first metres.</summary>
    static void HillEnd(string folder)
    {
        using var game = Begin(level: 1, metres: 300, tires: false);
        var recording = DriveToTheEnd(game, folder);
        game.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.CarSwitchPopup, 40);
        recording.Note("arrived");
        game.Finger.Up();
        game.Run(3);
        game.Finger.Tap("Claim");
        recording.Note("reels");
        game.RunUntil(
            () =>
            {
                if (InterfaceProbe.FindButton("Spin") is not null) game.Finger.Tap("Spin");
                return !RollScreenCarRevealAction.IsRollFlowActive;
            },
            60);
        recording.Note("the new car rests");
        game.Run(5);
        recording.Note("the new car drives");
        game.Finger.Down();
        game.Run(6);
        game.Finger.Up();
        game.Run(2);
    }

    static void Upgrades(string folder)
    {
        using var game = Begin(level: 1, metres: 100);
        EventManager.AddSoftCurrency!(1e12);
        var recording = Recording.Of(game, folder);
        game.Run(2);
        recording.Note("full throttle");
        game.Finger.Down();
        game.Run(3);
        game.Finger.Up();
        game.Run(3);
        recording.Note("ten taps");
        for (var i = 0; i < 10; i++)
        {
            game.Finger.Tap("Power");
            game.Run(0.2 - 2 / 60.0);
        }
        recording.Note("rests");
        game.Run(3);
        recording.Note("holds");
        game.Finger.Down("Power");
        game.Run(4);
        game.Finger.Up();
        recording.Note("rests");
        game.Run(3);
        game.Get<GenericParameter<double>>("SoftCurrency").Value = 0;
        recording.Note("too dear");
        for (var i = 0; i < 6; i++)
        {
            game.Finger.Tap("Power");
            game.Run(0.25);
        }
    }

    static void Chest(string folder)
    {
        using var game = Begin(level: 1, metres: 100);
        game.Get<IFeatureDataProvider>().FeatureUnlocked(FeatureType.CardUpgrade);
        var recording = Recording.Of(game, folder);
        game.Run(1);
        game.Get<ChestManager>().AddChests([ChestType.EPIC, ChestType.LEGENDARY], ChestDropType.race, [], isRewarded: false);
        foreach (var chest in (string[])["epic", "legendary"])
        {
            recording.Note(chest);
            game.RunUntil(() => InterfaceProbe.FindButton("Collect") is not null && Scene.Find<ChestRewardPanelController>()!.canvasGroup.Alpha == 1, 30);
            game.Run(3);
            game.Finger.Tap("Collect");
        }
        game.Run(4);
    }

    static void Garage(string folder)
    {
        using var game = Begin(level: 3);
        var cars = game.Get<ICarModificationProvider>();
        var level = cars.GetCurrentLevelData()!;
        foreach (var step in cars.GetSelectedCarTuningItems(level).TuningItemList.ToList()) cars.CompleteTuning(level, step);
        var recording = Recording.Of(game, folder);
        game.Run(3);
        game.Finger.Tap("GarageTab");
        game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Garage, 10);
        game.Run(1);
        recording.Note("inside");
        game.Run(10);
        recording.Note("looks at cars");
        for (var i = 0; i < 3; i++)
        {
            game.Finger.Tap("Next");
            game.Run(1);
        }
        game.Finger.Tap("Previous");
        game.Run(1);
        recording.Note("style");
        game.Finger.Tap("Style");
        game.Run(2);
        game.Finger.Tap("DriveOff");
        game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle, 10);
        recording.Note("on the road");
        game.Run(6);
        recording.Note("drives");
        game.Finger.Down();
        game.Run(4);
        game.Finger.Up();
        game.Run(3);
    }

    /// <summary>The player has gone for a coffee.</summary>
    static void Rest(string folder)
    {
        using var game = Begin(level: 9, metres: 60);
        Recording.Of(game, folder);
        game.Run(90);
    }

    /// <summary>Another window comes in front; then the game is minimised.</summary>
    static void Away(string folder)
    {
        using var game = Begin(level: 1, metres: 60);
        var recording = Recording.Of(game, folder);
        game.Run(3);
        recording.Note("in front");
        game.Run(4);
        recording.Note("behind another window");
        Application.HasFocus = false;
        game.Run(5);
        recording.Note("in front");
        Application.HasFocus = true;
        game.Run(3);
        recording.Note("minimised");
        Application.IsPaused = true;
        game.Run(3);
        recording.Note("in front");
        Application.IsPaused = false;
        game.Run(3);
    }

    static void Reverse(string folder)
    {
        using var game = Begin(level: 10, metres: 60, tires: false);
        var recording = Recording.Of(game, folder);
        game.Run(2);
        foreach (var isReverse in (bool[])[false, true])
        {
            recording.Note(isReverse ? "backwards" : "forwards");
            game.Get<GenericParameter<bool>>("IsReverse").Value = isReverse;
            game.Run(1);
            game.Finger.Down();
            game.Run(6);
            game.Finger.Up();
            game.Run(2);
        }
    }

    static bool HasResult => EventManager.RecentMainScreen is ScreenType.RaceWinScreen or ScreenType.RaceFailScreen;

    /// <summary>A game with the car of a level, which stands so many metres up its hill.</summary>
    public static GameHost Begin(int level, float metres = 40, bool tires = true)
    {
        var game = GameHost.Start(rebind: _ => GameHost.BeginAt(level));
        if (game.Get<ILevelRewardsProvider>() is { IsRewardWaiting: true } rewards) rewards.RewardClaimed();
        game.Get<IHillDistanceParameters>().Max.Value = metres;
        SaveSystem.SaveCommonParameterAssets();
        game.Frame();
        game = game.Kill();
        game.Get<GenericParameter<bool>>("FreezeStamina").Value = !tires;
        return game;
    }

    static void WaitForStart(GameHost game, Recording recording)
    {
        EventManager.BuildRace!();
        game.RunUntil(() => EventManager.RaceModeLoaded && EventManager.GameStarted, 30);
        recording.Note("on the line");
        game.RunUntil(() => EventManager.RaceLaunch, 30);
        recording.Note("start");
    }

    /// <summary>Holds until the car is out of breath, and again once it has rested and is ready.</summary>
    static void Drive(
        GameHost game, Recording recording, Func<bool> isOver, double limitSeconds = 100, Action? whenOutOfBreath = null, Func<bool>? isReady = null)
    {
        var tiredness = game.Get<GenericParameter<float>>("StaminaValue");
        game.RunUntil(
            () =>
            {
                if (!Pointer.IsDown && tiredness.Value <= 0.02 && isReady?.Invoke() != false)
                {
                    game.Finger.Down();
                    recording.Note("pulls");
                }
                else if (Pointer.IsDown && tiredness.Value >= 1)
                {
                    game.Finger.Up();
                    recording.Note("rests");
                    whenOutOfBreath?.Invoke();
                }
                return isOver();
            },
            limitSeconds);
    }
}
