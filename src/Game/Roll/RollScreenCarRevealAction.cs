namespace Hairpin.Game;

/// <summary>
/// Shows the new car itself: a copy drives in, waits while its land is drawn, and drives away. Meanwhile the player's own car and the
/// driving screen are out of sight.
/// </summary>
public sealed class RollScreenCarRevealAction : Component
{
    /// <summary>Whoever has come further than this knows his first car already.</summary>
    const float FirstMetres = 5;

    const float StarterSeconds = 1;

    [Inject] RollScreenAb _rollScreen = null!;
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;
    [Inject] RollScreenDataSO _rollScreenData = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] SoundMix _mix = null!;
    [Inject("EngineType")] GenericParameter<VehicleSoundEngineType> _engineType = null!;

    readonly OwnCarHider _ownCar = new();
    SceneObject? _revealCarInstance;
    bool _isOnItsWay;
    AudioSource? _oneShotAudioSource;
    Action? _firstRollEnded;

    /// <summary>The new car stands.</summary>
    public event Action? OnRevealComplete;

    [field: ThreadStatic] public static RollScreenCarRevealAction? Instance { get; private set; }

    /// <summary>From the request for a roll until the player's car is in sight again.</summary>
    [field: ThreadStatic] public static bool IsRollFlowActive { get; private set; }

    /// <summary>The roll that shows a new player his first car.</summary>
    [field: ThreadStatic] public static bool IsFirstEverRoll { get; private set; }

    public required RollPlace Place { get; init; }

    /// <summary>Marks the place for the new car, from the start of a roll until the player has his car back.</summary>
    public SceneObject? hillCompleteRevealObject { get; init; }

    public float startScale { get; init; } = 0.85f;
    public float endScale { get; init; } = 1;
    public float cruiseDuration { get; init; } = 2.5f;

    /// <summary>In degrees a second.</summary>
    public float wheelSpinSpeed { get; init; } = 720;

    public Vector3 wheelSpinAxis { get; init; } = Vector3.UnitX;
    public AudioClip? engineStartClip { get; init; }
    public float engineStartVolume { get; init; } = 1;

    /// <summary>Of an engine that pulls away.</summary>
    public Func<VehicleSoundEngineType, AudioClip>? engineExitClip { get; init; }

    public float engineExitVolume { get; init; } = 1;

    /// <summary>Gives a car, on which it is put, its voice.</summary>
    public Func<CarType, SceneObject>? VoiceOf { get; init; }

    /// <summary>The first roll of all. What follows it, follows at once for those who have no use for it.</summary>
    public void TriggerFirstCarRollScreen(Action onComplete)
    {
        if (!_rollScreen.RollScreenA || _hillDistance.Max.Value > FirstMetres || _levelDatabase.GetCurrentLevelData() is not { } level)
        {
            onComplete();
            return;
        }
        IsFirstEverRoll = true;
        _firstRollEnded = onComplete;
        RollScreenCameraController.Instance?.UseFirstCarEntryTargetNext();
        EventManager.RollScreenCameraFocusRequested?.Invoke(level.CarType, _levelDatabase.GetEffectiveRollScreenEnvironmentType(level));
    }

    /// <summary>Lets a car drive in.</summary>
    public void Reveal(CarType car)
    {
        ClearReveal();
        if (_rollScreen.RollScreenA) DriveIn(car).Forget();
        else OnRevealComplete?.Invoke();
    }

    /// <summary>Lets it drive away, and is then done.</summary>
    public void ExitReveal(Action onComplete)
    {
        if (_revealCarInstance is not { } car || !car.Lives() || !_isOnItsWay)
        {
            ClearReveal();
            onComplete();
            return;
        }
        Tween.KillAll(car);
        _ownCar.SetEngineSoundActive(false);
        PlayOneShot2D(engineExitClip?.Invoke(_engineType.Value), engineExitVolume);
        var spinner = car.Require<DummyWheelSpinner>();
        spinner.Begin(car, wheelSpinSpeed, wheelSpinAxis);
        RollScreenCameraController.Instance?.Accompany(Place.OnTheWay(1).Position - Place.EndPoint.Position, cruiseDuration);
        Drive(car, from: 0).OnComplete(() =>
        {
            ClearReveal();
            onComplete();
        });
    }

    public void ClearReveal()
    {
        _revealCarInstance?.Destroy();
        _revealCarInstance = null;
        _isOnItsWay = false;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.RollScreenCameraFocusRequested, OnFocusRequested);
        wires.On(ref EventManager.RollScreenTransitionCovered, OnTransitionCovered);
        wires.On(ref EventManager.OnScreenChanged, OnScreenChanged);
    }

    protected override void Enabled() => Instance = this;

    protected override void Disabled()
    {
        if (Instance == this) Instance = null;
        ClearReveal();
        IsRollFlowActive = IsFirstEverRoll = false;
        _ownCar.Show();
    }

    protected override void Frame()
    {
        if (IsRollFlowActive) _ownCar.HideParts();
        if (!RollScreenCameraController.IsAway) hillCompleteRevealObject?.Active = false;
    }

    void OnFocusRequested(CarType car, RollScreenEnvironmentType environment)
    {
        IsRollFlowActive = true;
        hillCompleteRevealObject?.Active = true;
        _ownCar.Darken();
        HideIdleScreen();
    }

    void OnTransitionCovered()
    {
        IsRollFlowActive = false;
        ClearReveal();
        _ownCar.Show();
        IdleScreenController_B.instance?.SceneObject.Active = true;
        IsFirstEverRoll = false;
        var ended = _firstRollEnded;
        _firstRollEnded = null;
        ended?.Invoke();
    }

    void OnScreenChanged(ScreenType screen)
    {
        if (IsRollFlowActive) HideIdleScreen();
    }

    static void HideIdleScreen() => IdleScreenController_B.instance?.SceneObject.Active = false;

    async Task DriveIn(CarType type)
    {
        var (container, key) = PlayerCarKeysHolder.GetDummyCarKeys(type);
        var holder = _revealCarInstance = SceneObject.Add(new SceneObject("Reveal").With(new DummyWheelSpinner()));
        var held = holder.Add(new HeldAsset((container, key)));
        holder.Transform.SetPose(Place.StartPoint.Position, Place.StartPoint.Rotation);
        if (await ProjectBuilder.LoadGameAssetAsync<Template>(container, key, held.Lifetime) is not { } template) return;

        // Built, woken and dressed in a frame each: the car is still out of sight.
        var car = template.Build();
        WithoutPhysics(car);
        await Wait.Frame(held.Lifetime);
        holder.Add(car);
        await Wait.Frame(held.Lifetime);
        ApplyDummyPaintState(car);
        car.GetInChildren<CarLightProps>()?.ForceLightsOff();

        holder.Require<DummyWheelSpinner>().Begin(holder, wheelSpinSpeed, wheelSpinAxis);
        if (VoiceOf is not null) holder.Add(VoiceOf(type));
        StartEngine();
        _isOnItsWay = true;
        RollScreenCameraController.Instance?.MakeRoomFor(DVK_GetBounds.GetBounds(car.Transform), cruiseDuration);
        holder.Transform.LocalScale = new(endScale * startScale);
        _ = holder.Transform.TweenScale(endScale, cruiseDuration).SetEase(Ease.OutBack);
        _ = Drive(holder, from: -1).OnComplete(() =>
        {
            holder.Require<DummyWheelSpinner>().Stop();
            OnRevealComplete?.Invoke();
        });
    }

    /// <summary>Half of the way: to the stop, or away from there.</summary>
    Tween Drive(SceneObject car, float from) => Tween
        .Value(from, from + 1, cruiseDuration, share =>
        {
            var (position, facing) = Place.OnTheWay(share);
            car.Transform.SetPose(position, facing);
        })
        .SetEase(Ease.InOutSine).SetTarget(car);

    /// <summary>As the player will get it: with the paint and rust of its level.</summary>
    void ApplyDummyPaintState(SceneObject dummy)
    {
        if (dummy.GetInChildren<CarModificationLoader>() is not { } loader) return;
        loader.LevelData = _rollScreenData.NextLevel;
        loader.Initialize();
    }

    /// <summary>It is moved like a picture.</summary>
    static void WithoutPhysics(SceneObject car)
    {
        foreach (var part in car.GetAllInChildren<Component>(includeInactive: true))
        {
            if (part is DVK_Core or Collider or WheelCollider or Rigidbody) part.Remove();
        }
    }

    /// <summary>The engine that is heard idling is that of the car out of sight, with the voice of the new one.</summary>
    void StartEngine()
    {
        PlayOneShot2D(engineStartClip, engineStartVolume);
        Tween.Delay(engineStartClip is null ? 0 : StarterSeconds, () => _ownCar.SetEngineSoundActive(true)).SetTarget(_revealCarInstance);
    }

    void PlayOneShot2D(AudioClip? clip, float volume)
    {
        if (clip is null) return;
        _oneShotAudioSource ??= SceneObject.Add(new AudioSource { Group = _mix.Car });
        _oneShotAudioSource.Play(clip, volume);
    }
}
