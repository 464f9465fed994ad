namespace Hairpin.Game;

/// <summary>
/// The rival's right foot: full throttle until it is tired, then the brake until it has rested. The other part of this class is about
/// the road: where the rival is, what the hill leaves of its power, and its guide cube.
/// </summary>
[Order(-50)]
public sealed partial class DVK_OpponentInputProvider : DVK_Core, DVK_IInputProvider
{
    /// <summary>The seconds that a rest takes.</summary>
    public const float StaminaReloadDeceleration = 3;

    const float LeastStamina = 0.1f;

    readonly DVK_Inputs _inputs = new();
    readonly DVK_Inputs _noInputs = new();

    DVK_CarControllerV4? _car;
    OpponentBehaviorProfileSO? _profile;
    bool _disableStamina;
    bool _isEnabled;

    /// <summary>With true when the rear wheels join in, with false when they leave off.</summary>
    public event Action<bool>? OnFourWheelDriveChanged;

    public int Priority { get; init; } = 15;
    public bool EnableInputSmoothing { get; init; } = true;
    public float ThrottleSmoothing { get; init; } = 8;
    public float BrakeSmoothing { get; init; } = 6;

    /// <summary>From 0, rested, to 1, exhausted.</summary>
    public float StaminaNormalized { get; private set; }

    public bool IsReleasingStamina { get; private set; }
    public bool IsEngineStarted { get; private set; }
    public float AwdBlockerDecreasePercent => _profile?.awdBlockerDecreasePercent ?? 0;

    /// <summary>Where the race ends, in metres.</summary>
    public float FinishLineDistance { get; private set; }

    /// <summary>Gives the rival its car, its road and the values that the race reads. It stands until <see cref="StartEngine"/>.</summary>
    public void Initialize(
        DVK_CarControllerV4 car, MountainManager? mountainManager, OpponentBehaviorProfileSO? profile,
        IHillDistanceParameters? hillDistance, GenericParameter<float>? opponentDistance, GenericParameter<float>? opponentGapToPlayer,
        GenericParameter<float>? rivalSpeed, float finishLineDistance, SplineFollower? guideCubeController,
        PowerIntervalsSO? intervalsOverride, bool disableStamina)
    {
        _car = car;
        _profile = profile;
        _disableStamina = disableStamina;
        FinishLineDistance = finishLineDistance;
        StaminaNormalized = 0;
        IsReleasingStamina = _isEnabled = IsEngineStarted = false;
        TakeRoad(mountainManager, hillDistance, opponentDistance, opponentGapToPlayer, rivalSpeed, guideCubeController);
        TakePower(intervalsOverride);
    }

    /// <summary>Off it goes. After a pause it goes on as it was.</summary>
    public void StartEngine()
    {
        _isEnabled = true;
        if (IsEngineStarted) return;
        IsEngineStarted = true;
        StaminaNormalized = 0;
        IsReleasingStamina = false;
        _inputs.throttleInput = 1;
        _inputs.brakeInput = 0;
        StruggleBlend = 0;
        SwitchFourWheelDrive(false);
    }

    public void SetEnabled(bool isEnabled) => _isEnabled = isEnabled;

    public bool IsActive() => _isEnabled && IsRunning && _car.Lives();

    public DVK_Inputs GetInputs()
    {
        if (!IsActive()) return _noInputs;
        var (throttle, brake) = IsReleasingStamina ? (0, 1) : (1, 0);
        _inputs.throttleInput = Maths.Lerp(_inputs.throttleInput, throttle, EnableInputSmoothing ? Time.Delta * ThrottleSmoothing : 1);
        _inputs.brakeInput = Maths.Lerp(_inputs.brakeInput, brake, EnableInputSmoothing ? Time.Delta * BrakeSmoothing : 1);
        return _inputs;
    }

    protected override void Frame()
    {
        if (IsActive()) UpdateStamina();
    }

    void UpdateStamina()
    {
        if (_disableStamina)
        {
            StaminaNormalized = 0;
            IsReleasingStamina = false;
        }
        else if (_profile is not null)
        {
            var share = UsesFourWheelDrive ? StaminaLimiter.AllWheelShare(AwdBlockerDecreasePercent) : 1;
            var change = IsReleasingStamina ? -1 / StaminaReloadDeceleration : 1 / (share * MathF.Max(_profile.stamina, LeastStamina));
            StaminaNormalized = Maths.Clamp01(StaminaNormalized + change * Time.Delta);
            if (StaminaNormalized is 0 or 1) IsReleasingStamina = StaminaNormalized == 1;
        }
    }
}
