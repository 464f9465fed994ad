namespace Hairpin.Game;

/// <summary>Notices that the car gets no further and only power helps, until it has more or gets on after all.</summary>
public sealed class WallWatch : Component
{
    const float PatienceSeconds = 3;
    const float ProgressMetres = 1;

    /// <summary>Spinning wheels creep on a little; the hint must not come and go with that.</summary>
    const float EscapeMetres = 5;

    /// <summary>In metres a second. A faster car that wins no new road is only coming back from reversing.</summary>
    const float CrawlingSpeed = 1;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject("CarThrottleInput")] GenericParameter<bool> _throttle = null!;
    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    float _stuckSeconds;
    float _stuckAt;
    double _stuckWithPower;

    /// <summary>The car stands before a wall: power is what to buy next.</summary>
    [field: ThreadStatic]
    public static bool CallsForPower { get; private set; }

    /// <summary>Where a lesson holds the car back, it isn't power that helps.</summary>
    bool IsStruggling => _throttle.Value && !_isReverse.Value && !EventManager.IsForcedPowerActive
        && DVK_GameInputProvider.CarOnRoad?.Rigid.Velocity.X < CrawlingSpeed;

    bool IsStuck => _stuckSeconds >= PatienceSeconds;

    bool HasGotOn => MathF.Abs(_hillDistance.Max.Value - _stuckAt) >= (IsStuck ? EscapeMetres : ProgressMetres)
        || _stats.GetFinalPower() != _stuckWithPower;

    protected override void Disabled() => CallsForPower = false;

    protected override void LateFrame()
    {
        if (_stuckSeconds > 0 && HasGotOn)
            _stuckSeconds = 0;
        if (IsStruggling)
        {
            if (_stuckSeconds == 0)
                (_stuckAt, _stuckWithPower) = (_hillDistance.Max.Value, _stats.GetFinalPower());
            _stuckSeconds += Time.Delta;
        }
        CallsForPower = IsStuck;
    }
}
