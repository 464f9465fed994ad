namespace Hairpin.Game;

/// <summary>Notices that the car hardly gets on and only power helps, until it has more or gets on after all.</summary>
public sealed class WallWatch : Component
{
    /// <summary>In metres a second. Spinning wheels creep on a little; the hint must not come and go with that.</summary>
    const float CrawlingSpeed = 1.5f, EscapeSpeed = 2.5f;

    /// <summary>A car that is new here, or has new power, is taken to go as fast until it has shown what it can do.</summary>
    const float TrustedSpeed = 5;

    const float ForgettingRate = 0.33f;

    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject] UpgradeShop _shop = null!;
    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;
    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    float _recentSpeed = TrustedSpeed;
    double _power;
    DVK_CarControllerV4? _car;

    /// <summary>The car crawls up a wall: power is what to buy next.</summary>
    [field: ThreadStatic]
    public static bool CallsForPower { get; private set; }

    /// <summary>The part that brings it for less money than the next level does, if there is one.</summary>
    [field: ThreadStatic]
    public static TuningItem? Part { get => CallsForPower ? field : null; private set; }

    /// <summary>Where a lesson holds the car back, it isn't power that helps.</summary>
    bool IsClimbing => _throttle.Value && !_isReverse.Value && !EventManager.IsForcedPowerActive;

    protected override void Disabled() => CallsForPower = false;

    protected override void LateFrame()
    {
        if (DVK_GameInputProvider.CarOnRoad is not { } car) return;
        double power = _stats.GetFinalPower();
        if (car != _car || power != _power) (_car, _power, _recentSpeed) = (car, power, TrustedSpeed);
        if (IsClimbing) _recentSpeed = Maths.Lerp(_recentSpeed, car.Rigid.Velocity.X, Maths.Approach(ForgettingRate, Time.Delta));
        if (_recentSpeed < CrawlingSpeed && !CallsForPower) (CallsForPower, Part) = (true, _shop.FindPartForPower());
        else if (_recentSpeed > EscapeSpeed) CallsForPower = false;
    }
}
