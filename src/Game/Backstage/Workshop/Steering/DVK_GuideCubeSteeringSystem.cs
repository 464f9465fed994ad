/*
 * Steers by the flat angle between the look-at transform's forward direction and the way to the
 * guide. Initialize supplies the car, guide and look-at transform, and Enable refuses to start
 * until all three are there. Frame then smooths the steering and overrides the car's inputs with
 * it, passing the other inputs through. Disable, which also runs when the component is disabled,
 * gives the controls back.
 */
using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

/// <summary>Steers a car towards a guide, whoever works its pedals.</summary>
public sealed class DVK_GuideCubeSteeringSystem : DVK_Core
{
    const string Topic = nameof(DVK_GuideCubeSteeringSystem);
    const string Source = $"[{Topic}]";

    DVK_CarControllerV4? _carController;
    Transform? guideTargetTransform;
    Transform? lookAtTransform;
    bool _isEnabled;
    /// <summary>
    /// Carried from frame to frame as the start of the smoothing; Disable sets it to 0, so the next
    /// run starts straight.
    /// </summary>
    float _currentSteerInput;

    /// <summary>Degrees off its course from which the car steers fully.</summary>
    public float maxSteerAngle { get; init; } = 40;

    /// <summary>The share of the way to the wanted steering in a second; 0 for all at once.</summary>
    public float steeringSmoothing { get; init; } = 5;

    /// <summary>In metres. Nearer than that, the car goes straight on.</summary>
    public float minDistanceToGuide { get; init; } = 0.1f;

    [MemberNotNullWhen(true, nameof(_carController), nameof(guideTargetTransform), nameof(lookAtTransform))]
    bool IsInitialized => _carController is not null && guideTargetTransform is not null && lookAtTransform is not null;

    public void Initialize(DVK_CarControllerV4? car, Transform? guide, Transform? lookAt)
    {
        // Stops at the first missing part and assigns nothing, so an earlier complete set stays in
        // use.
        if (IsMissing(car, "carController") || IsMissing(guide, "guideTargetTransform") || IsMissing(lookAt, "lookAtTransform")) return;
        (_carController, guideTargetTransform, lookAtTransform) = (car, guide, lookAt);
        Log.Info($"{Source} Initialized successfully.");
    }

    public void Enable()
    {
        if (!IsInitialized)
        {
            Log.Warning($"{Source} Cannot enable - not initialized!");
            return;
        }
        _isEnabled = true;
        Log.Info($"{Source} Enabled.");
    }

    public void Disable()
    {
        // Disabled calls this as well. Without this check, a system that was never on would end an
        // override that something else had put on the car.
        if (!_isEnabled) return;
        _isEnabled = false;
        _currentSteerInput = 0;
        if (_carController.Lives()) _carController.DisableOverrideInputs();
        Log.Info($"{Source} Disabled.");
    }

    public float GetCurrentSteerInput() => _currentSteerInput;

    public bool IsActive() => _isEnabled && IsInitialized;

    protected override void Created()
    {
        // Fills only what is still empty, so values from an earlier Initialize stay. The guide is
        // not looked for, so Initialize is still needed.
        _carController ??= GetInParents<DVK_CarControllerV4>();
        lookAtTransform ??= Transform;
    }

    protected override void Frame()
    {
        if (!_isEnabled || !IsInitialized) return;
        // IsInitialized tests only for null, so whether the car and the guide still live is asked
        // in each frame.
        if (!_carController.Lives() || !guideTargetTransform.Lives())
        {
            Log.Warning($"{Source} Cannot update steering - references are null!");
            return;
        }

        var wanted = SteerTo(lookAtTransform, guideTargetTransform.Position);
        // With a smoothing of 5 and a frame of 0.02 s, a tenth of the remaining way is taken: from
        // 0 towards 1 that gives 0.1, then 0.19. The clamp keeps frames longer than 0.2 s from
        // overshooting.
        _currentSteerInput = steeringSmoothing > 0
            ? Maths.Lerp(_currentSteerInput, wanted, Maths.Clamp01(Time.Delta * steeringSmoothing))
            : wanted;
        var inputs = _carController.inputs;
        // The override carries a whole set of inputs, so the car's current ones are copied and
        // only the steering differs. An input left out here would go to the car at its default.
        _carController.OverrideInputs(new()
        {
            throttleInput = inputs.throttleInput,
            brakeInput = inputs.brakeInput,
            clutchInput = inputs.clutchInput,
            handbrakeInput = inputs.handbrakeInput,
            boostInput = inputs.boostInput,
            gearInput = inputs.gearInput,
            orbitX = inputs.orbitX,
            orbitY = inputs.orbitY,
            scroll = inputs.scroll,
            steerInput = _currentSteerInput,
        });
        TraceLog.Write(Topic, $"SteerInput: {_currentSteerInput:F3}, Target: {wanted:F3}");
    }

    protected override void Disabled() => Disable();

    static bool IsMissing([NotNullWhen(false)] object? part, string name)
    {
        if (part is not null) return false;
        Log.Error($"{Source} Cannot initialize - {name} is null!");
        return true;
    }

    float SteerTo(Transform from, Vector3 guide)
    {
        var way = guide - from.Position;
        // Height is left out, so a guide above or below the car changes neither the distance nor
        // the angle.
        way.Y = 0;
        if (way.Length() < minDistanceToGuide) return 0;

        var ahead = from.Forward;
        // Both angles run from Z towards X, and DeltaAngle takes the short way round: from 170° to
        // -170° is 20°, not 340°. With a maxSteerAngle of 40 that steers by 0.5, and anything from
        // 40° on steers fully.
        var angle = Maths.DeltaAngle(MathF.Atan2(ahead.X, ahead.Z) * Maths.Rad2Deg, MathF.Atan2(way.X, way.Z) * Maths.Rad2Deg);
        return Maths.Clamp(angle / maxSteerAngle, -1, 1);
    }
}
