namespace Hairpin.Game;

// When things go wrong: hard hits, a car on its roof, putting it back.
public sealed partial class DVK_CarControllerV4
{
    /// <summary>In m/s; anything slower is a nudge.</summary>
    const float HardHitSpeed = 5;

    /// <summary>A car counts as overturned when it is rolled further than this, and slower than that.</summary>
    const float OverturnedDegrees = 60, OverturnedKmh = 5;

    const float OverturnedSeconds = 3;
    const float RightingLift = 3;

    (Vector3 Position, Quaternion Rotation) _spawnPose;
    bool? _kinematicBeforeReset;
    int _resetCount;

    /// <summary>A hard hit of the player's car.</summary>
    [ThreadStatic] public static Action<DVK_CarControllerV4, Collision>? OnDVKPlayerCollision;

    /// <summary>A hard hit of this car, whoever drives it.</summary>
    public event Action<Collision>? Crashed;

    /// <summary>Seconds spent overturned.</summary>
    public float resetTime { get; private set; }

    public void ResetToStart() => ResetToPosition(_spawnPose.Position, _spawnPose.Rotation);

    /// <summary>Puts the car at a pose and holds it there for two physics steps; then it stands, idling.</summary>
    public void ResetToPosition(Vector3 position, Quaternion rotation) => HoldAt(position, rotation).Forget();

    /// <summary>Mends flat tyres and broken lamps, and lets the body be put right.</summary>
    public void Repair()
    {
        damage.repairNow = true;
        AllWheelColliders.ForEach(wheel => wheel.Inflate());
        AllLights.ForEach(light => light.OnRepair());
    }

    async Task HoldAt(Vector3 position, Quaternion rotation)
    {
        // A reset during a reset must not take the first one's hold for the car's own state.
        var reset = ++_resetCount;
        _kinematicBeforeReset ??= Rigid.IsKinematic;
        Rigid.IsKinematic = true;
        Rigid.Teleport(position, rotation);
        await Wait.PhysicsStep(Lifetime);
        await Wait.PhysicsStep(Lifetime);
        if (reset != _resetCount) return;

        Rigid.IsKinematic = _kinematicBeforeReset.Value;
        _kinematicBeforeReset = null;
        foreach (var wheel in AllWheelColliders) wheel.WheelCollider.MotorTorque = wheel.WheelCollider.BrakeTorque = 0;
        steerInput = throttleInput = brakeInput = 0;
        engineRPM = engineRPMRaw = minEngineRPM;
    }

    void RightIfOverturned()
    {
        if (!Settings.autoReset || speed >= OverturnedKmh || Rigid.IsKinematic) return;

        var angles = Rigid.Rotation.ToEuler();
        if (angles.Z is not (> OverturnedDegrees and < 360 - OverturnedDegrees)) return;

        resetTime += Time.Delta;
        if (resetTime <= OverturnedSeconds) return;

        Rigid.Teleport(Rigid.Position + Vector3.UnitY * RightingLift, Rotation.Euler(0, angles.Y, 0));
        resetTime = 0;
    }

    void PollDeveloperKeys()
    {
        if (_isDummyCar || externalController) return;

        if (Keyboard.Pressed(Key.B) && autoBrakeTestEnabled) StartAutoBrakeTest();
        if (Keyboard.Pressed(Key.R)) EventManager.RequestCarReset?.Invoke();
    }

    void OnCollision(Collision collision)
    {
        if (collision.RelativeVelocity.Length() < HardHitSpeed) return;

        if (DVKSceneManager.ActivePlayerVehicle == this) OnDVKPlayerCollision?.Invoke(this, collision);
        if (!damage.Heeds(collision.Collider)) return;

        TakeDamage(collision);
        PlayCrash(collision);
        Crashed?.Invoke(collision);
    }
}
