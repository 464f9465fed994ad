using static System.FormattableString;

namespace Hairpin.Game;

/// <summary>
/// Keeps a car between two speeds while its engine runs, and stops it on request: by moving its body, or by working its pedals. Speeds are
/// km/h.
/// </summary>
public sealed class DVK_AdvancedSpeedLimiter : DVK_Core
{
    const string Tag = "[DVK_AdvancedSpeedLimiter]";

    /// <summary>The throttles from which the driver counts as accelerating, and as holding the speed.</summary>
    const float Accelerates = 0.1f, HoldsSpeed = 0.05f;

    /// <summary>Without throttle, the throttle mode eases off so far below the maximum.</summary>
    const float EasingOff = 10;

    const float StandstillMps = 0.1f;

    DVK_CarControllerV4? carController;
    bool stopRequested;
    float originalThrottleInput;
    Vector3 velocitySmoothDampVelocity;
    bool isLockedAtIdle, isLockedAtMax;

    public bool enableSpeedLimiter { get; set; } = true;
    public float idleSpeed { private get; set; } = 30;
    public float maxSpeed { private get; set; } = 150;

    /// <summary>Whether the car may be asked to stand still, and how: with a developer's key, or with the handbrake.</summary>
    public bool allowFullStop { get; set; } = true;

    public Key stopKey { get; set; } = Key.Space;
    public bool useHandbrakeForStop { get; set; } = true;

    /// <summary>Off, it works the pedals.</summary>
    public bool useDirectVelocityControl { private get; set; } = true;

    public float velocitySmoothTime { get; set; } = 0.2f;

    /// <summary>So near to one of its speeds, the car is locked to it; once locked, it stays so a little further off.</summary>
    public float speedDeadZone { get; set; } = 1;

    public float hysteresisRange { get; set; } = 2;

    /// <summary>How far below idle the pedals let the car fall.</summary>
    public float idleSpeedTolerance { get; set; } = 2;

    Rigidbody Body => carController!.Rigid;

    public float GetIdleSpeed() => idleSpeed;

    public void SetIdleSpeed(float speed) => idleSpeed = MathF.Max(speed, 0);

    public float GetMaxSpeed() => maxSpeed;

    public void SetMaxSpeed(float speed)
    {
        maxSpeed = MathF.Max(speed, 0);
        if (idleSpeed > maxSpeed)
        {
            Log.Warning(Invariant($"{Tag} Max speed ({maxSpeed}) is less than idle speed ({idleSpeed}). ")
                + "This may cause unexpected behavior.");
        }
    }

    public void SetSpeedLimiterEnabled(bool isOn)
    {
        enableSpeedLimiter = isOn;
        if (isOn) return;

        stopRequested = false;
        ResetSmoothing();
    }

    /// <summary>Until the next step: only the key or the handbrake holds a stop.</summary>
    public void StopVehicle() => stopRequested |= allowFullStop;

    public void ResumeVehicle() => stopRequested = false;

    public bool IsStopRequested() => stopRequested;

    public bool IsUsingVelocityControl() => useDirectVelocityControl;

    public bool IsLockedAtIdle() => isLockedAtIdle;

    public bool IsLockedAtMax() => isLockedAtMax;

    protected override void Created()
    {
        carController = Get<DVK_CarControllerV4>();
        if (carController is not null)
        {
            carController.PedalsRead += ControlPedals;
            return;
        }

        Log.Error($"{Tag} DVK_CarControllerV4 component not found! Speed limiter will not function.");
        IsEnabled = false;
    }

    protected override void PhysicsStep()
    {
        if (!enableSpeedLimiter) ResetSmoothing();
        if (!enableSpeedLimiter || carController is not { canControl: true } car) return;

        if (!car.engineRunning)
        {
            isLockedAtIdle = isLockedAtMax = false;
            ResetSmoothing();
            return;
        }

        originalThrottleInput = car.throttleInput;
        stopRequested = allowFullStop && (Keyboard.Held(stopKey) || (useHandbrakeForStop && car.handbrakeInput > 0.5f));
        if (useDirectVelocityControl) ControlVelocity(car.speed);
        else if (car is { externalController: true, overrideInputs: false }) ControlPedals();
    }

    void ControlVelocity(float speed)
    {
        if (stopRequested)
        {
            StopFully();
            return;
        }

        if (speed < idleSpeed + speedDeadZone) KeepIdle(speed);
        if (speed > maxSpeed - 2 * speedDeadZone) KeepBelowMax(speed);
    }

    void StopFully()
    {
        isLockedAtIdle = isLockedAtMax = false;
        if (Body.Velocity.Length() > StandstillMps)
        {
            Body.Velocity = Smoothed(Body.Velocity, Vector3.Zero, velocitySmoothTime);
            return;
        }

        Body.Velocity = Body.AngularVelocity = Vector3.Zero;
        ResetSmoothing();
    }

    void KeepIdle(float speed)
    {
        if (originalThrottleInput > Accelerates && speed >= idleSpeed - 2)
        {
            isLockedAtIdle = false;
            ResetSmoothing();
            return;
        }

        isLockedAtIdle = MathF.Abs(speed - idleSpeed) < Band(isLockedAtIdle);
        if (isLockedAtIdle) RunAt(idleSpeed);
        else if (speed < idleSpeed) EaseTo(idleSpeed, velocitySmoothTime);
    }

    void KeepBelowMax(float speed)
    {
        if (originalThrottleInput < Accelerates && isLockedAtMax)
        {
            isLockedAtMax = false;
            ResetSmoothing();
            return;
        }

        var holdsSpeed = originalThrottleInput > HoldsSpeed;
        isLockedAtMax = holdsSpeed && (speed >= maxSpeed || MathF.Abs(speed - maxSpeed) < Band(isLockedAtMax));
        if (isLockedAtMax && speed < maxSpeed)
        {
            RunAt(maxSpeed);
        }
        else if (isLockedAtMax && Body.Velocity.Length() > maxSpeed / Maths.KmhPerMps)
        {
            Body.Velocity = Body.Velocity.Normalized() * (maxSpeed / Maths.KmhPerMps);
            ResetSmoothing();
        }
        else if (!isLockedAtMax && holdsSpeed && speed > maxSpeed - 3 * speedDeadZone)
        {
            EaseTo(maxSpeed, velocitySmoothTime / 2);
        }
    }

    void ControlPedals()
    {
        if (useDirectVelocityControl || !enableSpeedLimiter || !IsRunning || carController is not { engineRunning: true } car) return;

        var speed = car.speed;
        if (stopRequested)
        {
            car.throttleInput = 0;
            return;
        }

        if (speed < idleSpeed - idleSpeedTolerance)
        {
            car.brakeInput = 0;
            car.throttleInput = MathF.Max(car.throttleInput, Maths.Clamp01((idleSpeed - speed) / idleSpeed));
        }
        if (speed > maxSpeed - EasingOff) car.throttleInput *= 1 - Maths.Clamp01((speed - (maxSpeed - EasingOff)) / EasingOff);
    }

    float Band(bool isLocked) => speedDeadZone + (isLocked ? hysteresisRange : 0);

    /// <summary>Replaces what the car moves ahead with, and leaves how it slides and falls.</summary>
    void RunAt(float speed)
    {
        Body.Velocity += Transform.Forward * (speed / Maths.KmhPerMps) - Ahead();
        ResetSmoothing();
    }

    void EaseTo(float speed, float seconds)
    {
        var ahead = Ahead();
        Body.Velocity += Smoothed(ahead, Transform.Forward * (speed / Maths.KmhPerMps), seconds) - ahead;
    }

    Vector3 Ahead() => Transform.Forward * Vector3.Dot(Body.Velocity, Transform.Forward);

    Vector3 Smoothed(Vector3 current, Vector3 target, float seconds) =>
        Maths.SmoothDamp(current, target, ref velocitySmoothDampVelocity, seconds, Time.FixedDelta);

    void ResetSmoothing() => velocitySmoothDampVelocity = Vector3.Zero;
}
