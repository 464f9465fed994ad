namespace Hairpin.Content;

/// <summary>The race against a rival.</summary>
static class RaceResidents
{
    [Mode(GameMode.Race, Home.Race)]
    static Component Mode() => new RaceBuilder { OpponentGuideCube = new("OpponentGuideCube", GuideCube) };

    /// <summary>It only makes room for the scene of that name, where a rival drives without a player. Only a stage leads there.</summary>
    [Asset(BuilderManager.Templates, nameof(GameMode.RaceMechanics))]
    static SceneObject RaceMechanicsMode() => new SceneObject(nameof(GameMode.RaceMechanics)).With(new RaceMechanicsBuilder());

    [Resident(Home.RaceMechanics)]
    static SceneObject RaceMechanics()
    {
        var mountain = MountainBindings.Mountain();
        var system = OpponentSystem(new("Counter", CountdownView.Build));
        system.Require<RaceOpponentVehicleBuilder>().SetPowerIntervals(CarPresets.FrontDrive);
        var bootstrap = new RaceMechanicsOpponentBootstrap
        {
            Coordinator = system.Require<RaceOpponentCoordinator>(),
            PreStartCountdown = system.Require<RacePreStartCountdown>(),
            MountainManager = mountain.Require<MountainManager>(),
        };
        return new("Rival alone")
        {
            Components = { bootstrap },
            Children = { mountain, system, RaceCamera() },
        };
    }

    /// <summary>What makes the rival, and the start that both cars wait for.</summary>
    [Resident(Home.Race)]
    static SceneObject OpponentSystem() => OpponentSystem(counter: null);

    /// <param name="counter">For a mode without a screen that counts.</param>
    static SceneObject OpponentSystem(Template? counter)
    {
        var coordinator = new RaceOpponentCoordinator { VehicleBuilder = VehicleBuilder() };
        return new("RaceOpponentSystem")
        {
            Components =
            {
                coordinator.VehicleBuilder,
                coordinator,
                new RacePreStartCountdown { OpponentCoordinator = coordinator, DragCounterPrefab = counter },
            },
        };
    }

    [Resident(Home.Race)]
    static SceneObject UnseenRace() => new SceneObject("Unseen race").With(new UnseenRace());

    /// <summary>A race whose end the player hasn't seen, because the game was closed or he left too early.</summary>
    [Resident(Home.Road)]
    static SceneObject UnseenWin()
    {
        var win = Container.Current.Resolve<UnpaidWin>();
        return new SceneObject("Unseen win").With(new Interruption
        {
            Turn = InterruptionTurn.RaceWin,
            IsDue = () => UnpaidWin.Exists,
            Open = () =>
            {
                if (win.IsOfEarlierRoad || !win.HasPrizes) win.PayAllButMoney();
                else EventManager.ChangeScreen?.Invoke(ScreenType.RaceWinScreen);
            },
        });
    }

    /// <summary>Higher and further away than on the road, so that the rival fits in beside the player.</summary>
    [Resident(Home.Race)]
    static SceneObject RaceCamera() => DriveRig.DrivingCamera(
        eye: new(-9.2f, 6.4f, -10.8f), target: new(0.2f, 0.4f, 1.9f), companion: () => RaceOpponentCoordinator.Current?.OpponentVehicle);

    static RaceOpponentVehicleBuilder VehicleBuilder() => new()
    {
        InputStackTemplate = new("OpponentInputStack", Driver),
        StaminaWorldBarTemplate = new("OpponentStaminaWorldBar", RivalBar.Build),
        VehicleSpawnHeightOffset = 0.05f,
    };

    static SceneObject GuideCube() => new SceneObject("OpponentGuideCube").With(new DVK_SteeringGuideCube(), new SplineFollower());

    /// <summary>On a wall it can be seen to fight, but it never turns round.</summary>
    static SceneObject Driver() => new("OpponentInputStack")
    {
        Components =
        {
            new DVK_InputAggregator(),
            new DVK_OpponentInputProvider
            {
                FourWheelIntervals = CarPresets.FourWheelDrive,

                // Setting off is no struggle.
                StruggleActivateSeconds = 1.6f,
            },
            new DVK_OpponentSteeringInputProvider
            {
                // Every joint of the road has 10 degrees, and the difficulty is as high as the car's power.
                MinClimbPitchDegrees = 13,
                FullClimbPitchDegrees = 22,
                MinTerrainDifficultyForWander = float.MaxValue,
                WanderDominance = 0.35f,
                MaxWanderSteerInput = 0.6f,
                HillSteerCorrectionBurstMagnitude = 0.4f,
            },
            new OpponentAntiStuckController(),
        },
    };
}
