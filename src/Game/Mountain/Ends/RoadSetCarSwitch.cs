namespace Hairpin.Game;

/// <summary>
/// The end of a hill. The next car stands parked ahead; with the claim it takes over, and the old one stays behind. In the roll-screen
/// flow the next car comes with the roll, and the old one is gone by then.
/// </summary>
public sealed class RoadSetCarSwitch : RoadEnd
{
    const float TriggerDistance = 3;
    const float ParkingGap = 6.5f;

    /// <summary>Where no car is parked, the old one rolls on to the very end of its hill.</summary>
    const float FreeGap = 2;

    const float SpawnHeight = 0.5f;

    [Inject] ILevelDatabaseProvider _levelDatabase = null!;
    [Inject] IFunnelEconomyContext _economy = null!;
    [Inject] EndRewards _rewards = null!;
    [Inject] ClimbedMountain _climbed = null!;
    [Inject] RollScreenAb _rollScreen = null!;

    bool _isSuppressed;
    SceneObject? _parkedCar;

    /// <summary>The next car as it was last parked at the end of a hill, until it takes over.</summary>
    [field: ThreadStatic]
    public static SceneObject? DummyCarInstance { get => field.Lives() ? field : null; private set; }

    /// <summary>Where the hill ends.</summary>
    public required Transform CarPos1 { get; init; }

    /// <summary>Where the next car waits, beyond the braking distance.</summary>
    public required Transform CarPos2 { get; init; }

    /// <summary>Instead of the usual view, where the next car is parked ahead.</summary>
    public required (Vector3 Eye, Vector3 Target) ParkedView { get; init; }

    protected override (Vector3 Eye, Vector3 Target) ArrivalView => ComesWithRoll ? View : ParkedView;
    protected override float ArrivalX => CarPos1.Position.X - TriggerDistance;
    protected override float StopX => CarPos2.Position.X - (ComesWithRoll ? FreeGap : ParkingGap);
    public override ScreenType Popup => IsOnLastHill ? ScreenType.MountainCompletePopup : ScreenType.CarSwitchPopup;

    /// <summary>Also for the car of an earlier hill, whose own end a teleport has skipped.</summary>
    protected override bool IsDue =>
        !_isSuppressed && _rewards.Hill <= OwnHill && (_rewards.Hill < _climbed.HillsPerMountain || IsOnLastHill);

    bool ComesWithRoll => _rollScreen.RollScreenA && !EventManager.WeekendEventLoaded;

    int? OwnHill => EventManager.MountainManager?.GetMountainSegmentSoIndexAtDistance(CarPos1.Position.X);

    /// <summary>In the roll-screen flow a mountain has no finish line, and the end of its last hill takes that one's place.</summary>
    bool IsOnLastHill => OwnHill == EventManager.MountainManager?.LastMountainSegmentSoIndex;

    /// <summary>Lets the car pass: this piece is here for its looks.</summary>
    public void SuppressAutoTrigger() => _isSuppressed = true;

    protected override void Created() => Reached += TelemetryMapUI_B.CaptureHillCompleteNumber;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnCarSwitchNeeded, SwitchToNewCar);

    protected override void Started()
    {
        if (!IsDue || IsOnLastHill || ComesWithRoll) return;
        if (_levelDatabase.GetNextLevelData() is { } next) Park(next).Forget();
        else Log.Warning("[RoadSetCarSwitch] Next level data is null. Dummy car creation skipped.");
    }

    async Task Park(LevelData next)
    {
        var (container, key) = PlayerCarKeysHolder.GetDummyCarKeys(next.CarType);
        if (await ProjectBuilder.LoadGameAssetAsync<Template>(container, key, Lifetime) is not { } parked || !IsDue) return;
        var held = new HeldAsset((container, key));
        _parkedCar = DummyCarInstance = CarPos2.SceneObject.Add(new SceneObject("Parked").With(held));

        // Built, woken and dressed in a frame each: it is still far out of sight.
        var car = parked.Build();
        await Wait.Frame(held.Lifetime);
        _parkedCar.Add(car);
        await Wait.Frame(held.Lifetime);
        if (car.GetInChildren<CarModificationLoader>() is not { } loader) return;
        loader.LevelData = next;
        loader.Initialize();
    }

    void SwitchToNewCar()
    {
        if (!IsWaitingForClaim || IsOnLastHill) return;
        var (completed, following) = (_levelDatabase.GetCurrentLevelData(), _levelDatabase.GetNextLevelData());
        var next = NextCar.Prepare(nameof(RoadSetCarSwitch), "Car", completed, following);
        if (next is null) return;
        StopWaiting();
        try
        {
            HandOverTo(next);
        }
        finally
        {
            EventManager.BlockChestReward = false;
        }
        if (!ComesWithRoll) EventManager.CarSwitchCameraNeeded?.Invoke();
        EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);
        SoundManager.PlaySound(SoundType.SwitchCar);
    }

    void HandOverTo(NextCar next)
    {
        var rewards = _rewards.OfHill;
        var environment = EventManager.SelectedRollScreenEnvironment;
        _economy.KeyMultiplierAmount += _rewards.MissedKeys;
        next.Unlock(CarPos2.Position.X);
        SaveSystem.SaveCommonParameterAssets();
        EventManager.LoadParameterAssets?.Invoke();
        EventManager.MountainManager?.InitializeRollScreenEnvironmentFromCurrentLevel();
        EventManager.MountainManager?.ReapplyRollScreenTransition(environment);

        if (DVK_GameInputProvider.CurrentCarController is { } old)
        {
            if (ComesWithRoll) old.SceneObject.Destroy();
            else LeaveBehind(old);
        }
        _parkedCar?.Destroy();
        next.CreatePlayerCar(CarPos2.Position + Vector3.UnitY * SpawnHeight, CarPos2.Rotation);
        next.Announce(rewards);
        EventManager.ProgressTelemetryUpdate?.Invoke();
        RewardClaimHelper.ShowIdleScreenAnimation(rewards, isX2: false);
    }

    /// <summary>The old car becomes part of the scenery: nothing of it runs any more, and it goes away with this piece.</summary>
    void LeaveBehind(DVK_CarControllerV4 car)
    {
        var body = car.SceneObject;
        var wheels = car.AllWheelColliders;
        DVK.DeRegisterPlayerVehicle();
        foreach (var part in body.GetAllInChildren<Component>(includeInactive: true))
        {
            if (part is not (MeshRenderer or ShadowCaster)) part.Remove();
        }
        foreach (var wheel in wheels) wheel.wheelModel.SceneObject.Active = true;
        body.SetParent(SceneObject, keepWorldPose: true);
    }
}
