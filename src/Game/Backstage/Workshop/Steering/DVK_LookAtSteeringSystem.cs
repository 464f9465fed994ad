/*
 * Moves a look-at transform along its parent's Z axis according to the car's speed. In each
 * physics step ForwardOffsetAt turns the speed into a wanted offset, whose change is limited
 * before the whole local position is smoothed. Initialize sets the car and target and starts both
 * stages from where the target stands; only then does Enable work. A settings provider, if there
 * is one, replaces the component's own ranges and can be exchanged at any time.
 */
using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>Keeps a car's point to look at ahead of it: the faster the car, the further.</summary>
public sealed class DVK_LookAtSteeringSystem : DVK_Core
{
    const string Topic = nameof(DVK_LookAtSteeringSystem);
    const string Source = $"[{Topic}]";

    DVK_CarControllerV4? _carController;
    Transform? _lookAtTarget;
    IGameSettingsProvider? _gameSettingsProvider;
    /// <summary>
    /// Kept here and not read back from the target, so a move made by other code is overwritten in
    /// the next step.
    /// </summary>
    Vector3 _currentLocalPosition;
    /// <summary>
    /// The offset after the rate limit but before the smoothing. The next step's limit starts from
    /// this and not from the smoothed Z, so the two stages do not slow each other down.
    /// </summary>
    float _previousForwardOffset;

    /// <summary>Speeds and offsets in place of this component's own.</summary>
    public interface IGameSettingsProvider
    {
        /// <summary>
        /// The values are asked for anew at each calculation, so a provider may change them while
        /// driving. Each minimum must lie below its maximum, or the minimum offset is used.
        /// </summary>
        float GetMinSpeedForCubeOffset();
        float GetMaxSpeed();
        float GetMinLookAtForwardOffset();
        float GetMaxLookAtForwardOffset();
    }

    // In km/h: up to the one the point is nearest, from the other on it is furthest
    public float minSpeedForForwardOffset { get; init; }
    public float maxSpeedForForwardOffset { get; init; } = 120;

    // In metres ahead of the car
    public float minForwardOffset { get; init; } = 0.5f;
    public float maxForwardOffset { get; init; } = 3;

    public float verticalOffset { get; init; } = -0.5f;

    /// <summary>The share of the way to its place in a second; 0 for all at once.</summary>
    public float positionSmoothing { get; init; } = 8;

    /// <summary>In m/s; 0 for no limit.</summary>
    public float maxOffsetChangePerSecond { get; init; } = 2;

    public bool isEnabled { get; private set; }

    [MemberNotNullWhen(true, nameof(_carController), nameof(_lookAtTarget))]
    bool IsInitialized => _carController is not null && _lookAtTarget is not null;

    public void Initialize(DVK_CarControllerV4? car, Transform? lookAtTarget, IGameSettingsProvider? provider)
    {
        // Only the car and the target are required; a null provider means this component's own
        // values. On failure the earlier references stay.
        if (car is null || lookAtTarget is null)
        {
            Log.Error($"{Source} Cannot initialize - {(car is null ? "carController" : "lookAtTarget")} is null!");
            return;
        }
        (_carController, _lookAtTarget, _gameSettingsProvider) = (car, lookAtTarget, provider);
        Log.Info(provider is null
            ? $"{Source} GameSettingsProvider is NULL! Will use serialized field values instead."
            : FormattableString.Invariant($"{Source} GameSettingsProvider set. MinLookAtOffset: {provider.GetMinLookAtForwardOffset()}, ")
                + FormattableString.Invariant($"MaxLookAtOffset: {provider.GetMaxLookAtForwardOffset()}"));
        // Starting from the target's present place keeps it from jumping in the first step.
        _currentLocalPosition = lookAtTarget.LocalPosition;
        _previousForwardOffset = _currentLocalPosition.Z;
        Log.Info($"{Source} Initialized successfully. GameSettingsProvider: {(provider is null ? "Null" : "Set")}");
    }

    /// <summary>
    /// Swaps the car but keeps the provider and the smoothed position, so the point moves on from
    /// where it was. A null target keeps the present one, and a null car changes nothing.
    /// </summary>
    public void UpdateCarController(DVK_CarControllerV4? car, Transform? lookAtTarget)
    {
        if (car is null)
        {
            Log.Warning($"{Source} Cannot update car controller - carController is null!");
            return;
        }
        (_carController, _lookAtTarget) = (car, lookAtTarget ?? _lookAtTarget);
        Log.Info($"{Source} Car controller updated.");
    }

    public void SetGameSettingsProvider(IGameSettingsProvider? provider) => _gameSettingsProvider = provider;

    public void Enable()
    {
        if (!IsInitialized)
        {
            Log.Warning($"{Source} Cannot enable - not initialized!");
            return;
        }
        isEnabled = true;
        Log.Info($"{Source} Enabled.");
    }

    public void Disable()
    {
        // The target stays where the last step put it, and a later Enable goes on from there.
        isEnabled = false;
        Log.Info($"{Source} Disabled.");
    }

    public bool IsActive() => isEnabled && IsInitialized;

    /// <summary>
    /// The offset wanted at the present speed, before limit and smoothing, so it can differ from
    /// where the target stands. Without a living car it is this component's own minimum, even if a
    /// provider is set.
    /// </summary>
    public float GetCurrentForwardOffset() => _carController.Lives() ? ForwardOffsetAt(_carController.speed) : minForwardOffset;

    protected override void PhysicsStep()
    {
        if (!isEnabled || !IsInitialized || !_carController.Lives() || !_lookAtTarget.Lives()) return;

        var offset = ForwardOffsetAt(_carController.speed);
        // At 2 m/s and a step of 0.02 s the offset changes by at most 0.04 m, so going from 0.5 m
        // to 3 m takes at least 1.25 s.
        if (maxOffsetChangePerSecond > 0)
            offset = Maths.MoveTowards(_previousForwardOffset, offset, maxOffsetChangePerSecond * Time.FixedDelta);
        _previousForwardOffset = offset;

        var goal = new Vector3(0, verticalOffset, offset);
        // With a smoothing of 8 and a step of 0.02 s, 16% of the remaining way is taken each time.
        // The clamp keeps a large product from overshooting the goal.
        _currentLocalPosition = positionSmoothing > 0
            ? Vector3.Lerp(_currentLocalPosition, goal, Maths.Clamp01(Time.FixedDelta * positionSmoothing))
            : goal;
        _lookAtTarget.LocalPosition = _currentLocalPosition;
        TraceLog.Write(Topic, $"Speed: {_carController.speed:F1} km/h, ForwardOffset: {offset:F2}m, LocalPos: {_currentLocalPosition}");
    }

    float ForwardOffsetAt(float speed)
    {
        // All four values come from the same source; a provider's are never mixed with the
        // component's own.
        var (slow, fast, near, far) = _gameSettingsProvider is { } settings
            ? (settings.GetMinSpeedForCubeOffset(), settings.GetMaxSpeed(), settings.GetMinLookAtForwardOffset(), settings.GetMaxLookAtForwardOffset())
            : (minSpeedForForwardOffset, maxSpeedForForwardOffset, minForwardOffset, maxForwardOffset);
        if (_gameSettingsProvider is null)
            TraceLog.Write(Topic, $"GameSettingsProvider is null! Using serialized field values - MinOffset: {near}, MaxOffset: {far}");
        else
            TraceLog.Write(Topic, $"Using GameSettingsProvider values - MinOffset: {near}, MaxOffset: {far}, MinSpeed: {slow}, MaxSpeed: {fast}");
        // Equal speeds would make the division below one by zero, and reversed ones would turn the
        // slope round.
        if (slow >= fast) return Fault("speed", slow, fast);
        if (near >= far) return Fault("offset", near, far);

        // With the component's default values, 60 km/h is halfway between 0 and 120, which gives
        // 0.5 + 0.5 * 2.5 = 1.75 m. From 120 km/h on, the clamp holds it at 3 m.
        var offset = Maths.Lerp(near, far, Maths.Clamp01((speed - slow) / (fast - slow)));
        TraceLog.Write(Topic, $"Speed: {speed:F1} km/h -> ForwardOffset: {offset:F2}m (Range: {near}-{far}m, SpeedRange: {slow}-{fast} km/h)");
        return offset;

        float Fault(string range, float from, float to)
        {
            Log.Warning(FormattableString.Invariant($"{Source} Invalid {range} range ({from} >= {to}), using minOffset: {near}"));
            return near;
        }
    }
}
