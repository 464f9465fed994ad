namespace Hairpin.Game;

/// <summary>
/// The player's finger: holding the screen is full throttle, letting go is the brake, and a drag chooses a place across the lane.
/// The car's power is in the other part of this class; the <see cref="GuideCubeCarrier"/> turns the drag into steering.
/// </summary>
[Order(-50)]
public sealed partial class DVK_GameInputProvider : DVK_Core, DVK_IInputProvider
{
    /// <summary>In m/s²: rolling out, the brake comes on when stopping in time needs the first, and is full at the second.</summary>
    const float GentleDeceleration = 4, FullDeceleration = 8;

    /// <summary>In m/s; a slower car has rolled out.</summary>
    const float SlowestRollOut = 1;

    readonly DVK_Inputs _inputs = new();

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("IsAWD")] GenericParameter<bool> _isAWD = null!;
    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;
    [Inject("CarThrottleInput")] GenericParameter<bool> _carThrottleInput = null!;
    [Inject("InputBlock")] GenericParameter<bool> _inputBlock = null!;
    [Inject("ReleaseInputRequest")] GenericParameter<bool> _releaseInputRequest = null!;

    bool _isHeld;
    bool _waitsForLaunch;
    float? _dragStartX;
    float? _rollOutX;
    float _targetOffset;

    /// <summary>The player's car; none while it is being replaced.</summary>
    [field: ThreadStatic]
    public static DVK_CarControllerV4? CurrentCarController { get => field.Lives() ? field : null; private set; }

    /// <summary>The player's car, while it is on the road and the game runs.</summary>
    public static DVK_CarControllerV4? CarOnRoad => EventManager.GameStarted && !EventManager.IsGarageOpened ? CurrentCarController : null;

    public required GuideCubeCarrier Guide { get; init; }
    public int Priority { get; init; } = 10;

    /// <summary>Off, the finger on the screen counts for nothing: somebody calls <see cref="SetGameInput"/>.</summary>
    public bool UseMouseInput { get; set; } = true;

    public float ThrottleValue { get; init; } = 1;

    /// <summary>How hard the car is braked when nobody holds it.</summary>
    public float BrakeValue { get; init; } = 1;

    public bool ApplyBrakeOnRelease { get; init; } = true;

    /// <summary>In reverse it is the brake pedal that drives the car.</summary>
    public float ReverseThrottleValue { get; init; } = 0.4f;

    /// <summary>Backing down a slope, the car is braked above this speed.</summary>
    public float ReverseSpeedKmh { get; init; } = 12;

    /// <summary>How far the car may back away from the furthest point it has reached.</summary>
    public float MaximumBackwardDistance { get; init; } = 10;

    public bool EnableInputSmoothing { get; init; } = true;
    public float ThrottleSmoothing { get; init; } = 10;
    public float BrakeSmoothing { get; init; } = 8;

    /// <summary>Metres across the road for one canvas unit of drag.</summary>
    public float DragSteeringSensitivity { get; init; } = 0.01f;

    public float ManualSteeringLerpSpeed { get; init; } = 5;
    public float ReturnToCenterMultiplier { get; init; } = 0.5f;

    bool CanRestoreHeldPointerInput => UseMouseInput && IsActive() && CurrentCarController is not null && !IsBlocked;

    bool IsBlocked => _inputBlock.Value || _releaseInputRequest.Value;
    float MetresBehind => _hillDistance.Max.Value - _hillDistance.Current.Value;
    bool CanReverseNow => MetresBehind < MaximumBackwardDistance;

    /// <summary>It falls towards the limit, so that the car can stop there.</summary>
    float AllowedReverseKmh => MathF.Min(ReverseSpeedKmh, 3 * (1 + MaximumBackwardDistance - MetresBehind));

    public bool IsActive() => IsRunning && !EventManager.IsGarageOpened;

    public void SetCarController(DVK_CarControllerV4 car)
    {
        CurrentCarController = car;
        _isReverse.Value = false;
        _rollOutX = null;
        _inputs.throttleInput = 0;
        _inputs.brakeInput = 1;
        ApplyDriveMode();
        OnPowerChanged();
        _smoothedPower = CurrentPower;
    }

    public DVK_Inputs GetInputs()
    {
        var car = CurrentCarController;
        var isTooFast = car is not null && car.speed > AllowedReverseKmh;
        var backsUp = _isReverse.Value && _isHeld && !isTooFast;
        if (car is not null)
        {
            car.direction = backsUp ? -1 : 1;
            if (backsUp) car.currentGear = 0;
        }

        var drives = _isHeld && !_isReverse.Value;
        _inputs.throttleInput = Approach(_inputs.throttleInput, drives ? ThrottleValue : 0, ThrottleSmoothing);

        if (backsUp)
        {
            // At once: what is left of the full brake would throw a reversing car backwards.
            _inputs.brakeInput = ReverseThrottleValue;
        }
        else
        {
            var coasts = drives || !ApplyBrakeOnRelease || IsRaceCountdownPointerHeld();
            _inputs.brakeInput = Approach(_inputs.brakeInput, coasts ? 0 : BrakeValue * BrakeWhenReleased(car), BrakeSmoothing);
        }
        return _inputs;
    }

    /// <summary>While the input is blocked, the car may roll on and is braked so that it stands at this world x.</summary>
    public void RollOutTo(float x) => _rollOutX = x;

    /// <summary>For the start of a race: until the launch, a finger on the screen lifts the brake.</summary>
    public void PrepareDriveInputHoldForRaceCountdown()
    {
        _waitsForLaunch = true;
        LetGo();
        _inputs.throttleInput = _inputs.brakeInput = 0;
    }

    /// <summary>A finger that is already down gives full throttle at once.</summary>
    public void ApplyRaceLaunchDriveInput()
    {
        if (!IsActive() || CurrentCarController is null || IsBlocked) return;
        _waitsForLaunch = false;
        LetGo();
        RestoreHeldPointerInputIgnoringUi();
        _inputs.throttleInput = _isHeld ? ThrottleValue : 0;
        _inputs.brakeInput = 0;
    }

    /// <summary>Holds the car, or lets it go, as a finger does.</summary>
    public void SetGameInput(bool isHeld)
    {
        if (_carThrottleInput.Value != isHeld) _carThrottleInput.Value = isHeld;
        if (_isHeld == isHeld) return;
        _isHeld = isHeld;
        CurrentCarController?.SetTopSpeedTriggerArmed(isHeld);
    }

    /// <summary>For controls that took the finger: one that is still down drives on, unless it is on the interface.</summary>
    public void RestoreHeldPointerInputIfActive()
    {
        if (!EventSystem.IsPointerOverInterface) RestoreHeldPointerInputIgnoringUi();
    }

    public void RestoreHeldPointerInputIgnoringUi()
    {
        if (!CanRestoreHeldPointerInput || !Pointer.IsDown) return;
        SetGameInput(true);
        _dragStartX = Pointer.Position.X;
    }

    public bool IsRaceCountdownPointerHeld() => UseMouseInput && _waitsForLaunch && _inputBlock.Value && Pointer.IsDown;

    protected override void Created() => GetInParents<DVK_InputAggregator>()?.AddProvider(this);

    protected override void Listen(Wires wires)
    {
        wires.On(ref _isAWD.OnValueUpdated, ApplyDriveMode);
        wires.On(ref _isReverse.OnValueChanged, PutInReverse);
        ListenForPower(wires);
    }

    protected override void Frame()
    {
        if (CarOnRoad is not { } car)
        {
            LetGo();
            return;
        }

        if (UseMouseInput) ReadFinger();
        FollowDrag();
        UpdatePower(car);
    }

    protected override void Disabled() => LetGo();

    protected override void Destroyed() => GetInParents<DVK_InputAggregator>()?.RemoveProvider(this);

    float Approach(float value, float target, float rate) => Maths.Lerp(value, target, EnableInputSmoothing ? Time.Delta * rate : 1);

    float BrakeWhenReleased(DVK_CarControllerV4? car)
    {
        if (!_inputBlock.Value) _rollOutX = null;
        if (car is null || _rollOutX is not { } stopX) return 1;

        var metresLeft = stopX - car.Rigid.Position.X;
        if (metresLeft <= 0 || car.Rigid.Velocity.X < SlowestRollOut) return 1;

        var deceleration = car.Rigid.Velocity.LengthSquared() / (2 * metresLeft);
        return Maths.InverseLerp(GentleDeceleration, FullDeceleration, deceleration);
    }

    void ReadFinger()
    {
        // A request to let go lasts until the finger is up. Made while it is up already, it must not swallow the next press.
        if (_releaseInputRequest.Value && (!Pointer.IsDown || Pointer.Pressed)) _releaseInputRequest.Value = false;

        if (!Pointer.IsDown || IsBlocked || (_isReverse.Value && !CanReverseNow))
        {
            LetGo();
        }
        else if (_isHeld || !EventSystem.IsPointerOverInterface)
        {
            SetGameInput(true);
            _dragStartX ??= Pointer.Position.X;
        }
    }

    void FollowDrag()
    {
        Guide.GetCurrentRoadWidthLimits(out var min, out var max);
        if (_dragStartX is { } startX)
        {
            // The driver's right is -z.
            var wanted = (startX - Pointer.Position.X) * DragSteeringSensitivity;
            _deltaSteer = MathF.Abs(wanted - _targetOffset);
            _targetOffset = Maths.Clamp(wanted, min, max);
        }
        else if (!IsBlocked)
        {
            // Not a car that is out of breath: it stays in its lane until the finger is lifted.
            _targetOffset = Maths.Lerp(_targetOffset, (min + max) / 2, Time.Delta * ManualSteeringLerpSpeed * ReturnToCenterMultiplier);
        }
        Guide.LateralOffset = Maths.Lerp(Guide.LateralOffset, _targetOffset, Time.Delta * ManualSteeringLerpSpeed);
    }

    void LetGo()
    {
        _dragStartX = null;
        SetGameInput(false);
    }

    /// <summary>Also while nobody drives: the garage takes a car out of reverse.</summary>
    static void PutInReverse(bool isReverse) => CurrentCarController?.IsInReverse = isReverse;

    void ApplyDriveMode()
    {
        if (CurrentCarController is { } car) DriveMode.Apply(car, _isAWD.Value);
    }
}
