namespace Hairpin.Content;

/// <summary>A rival without a race: a car, its two input providers, and the road following it.</summary>
sealed class RivalRig : Component
{
    [Inject] IHillDistanceParameters _hillDistance = null!;

    MountainManager? _mountain;

    public required DVK_CarControllerV4 Car { get; init; }
    public required DVK_OpponentInputProvider Input { get; init; }
    public required DVK_OpponentSteeringInputProvider Steering { get; init; }

    /// <summary>The furthest that the car has been from the middle of its lane, in metres.</summary>
    public float FurthestAstray { get; private set; }

    public static RivalRig Build(Stage stage, MountainManager mountain, OpponentBehaviorProfileSO profile, float startDistance,
        CarType type = CarType.PS_004, bool isPlayer = false)
    {
        var vehicle = CarTemplates.Rival(type);
        OpponentSplineTrackHelper.TryGetWorldPositionAtCumulative(mountain, startDistance, out var place, out var forward);
        var car = DVK.SpawnDVK(vehicle, place + Vector3.UnitY * 0.3f, Rotation.Look(forward), registerAsPlayerVehicle: isPlayer,
            isControllable: true, isEngineRunning: true, carModification: null);

        car.Rigid.IsKinematic = true;
        car.SetSpeedLimit(45);

        var guide = new SplineFollower();
        stage.Show(new SceneObject("Rival's guide").With(new DVK_SteeringGuideCube { AutoRegister = false }, guide));
        var aggregator = new DVK_InputAggregator();
        var input = new DVK_OpponentInputProvider();
        var steering = new DVK_OpponentSteeringInputProvider();
        var rig = new RivalRig { Car = car, Input = input, Steering = steering, _mountain = mountain };
        stage.Show(new SceneObject("Rival's inputs").With(aggregator, input, steering, rig));

        input.Initialize(
            car, mountain, profile, stage.Get<IHillDistanceParameters>(), opponentDistance: null, opponentGapToPlayer: null,
            rivalSpeed: null, mountain.GetTotalTrackLength(), guide, CarPresets.FrontDrive, disableStamina: isPlayer);
        steering.Initialize(mountain, car.Transform, car, input);
        steering.SetEnabled(false);
        aggregator.Initialize(car);
        aggregator.AddProvider(input);
        aggregator.AddProvider(steering);
        return rig;
    }

    public void Start()
    {
        Car.Rigid.IsKinematic = false;
        Input.StartEngine();
        Steering.SetEnabled(true);
    }

    public void Stop() => Car.Rigid.IsKinematic = true;

    protected override void Frame()
    {
        _hillDistance.Current.Value = Car.Transform.Position.X;
        if (OpponentSplineTrackHelper.TryGetClosestOpponentCumulative(_mountain, Car.Transform.Position, out _, out var astray))
            FurthestAstray = MathF.Max(FurthestAstray, astray);
    }
}
