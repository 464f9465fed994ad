namespace Hairpin.Game;

/// <summary>
/// What the body does on its springs beyond the physics, whose road is as smooth as glass: its nose goes up with the first touch and down
/// with the brake, at a wall it rears up and falls back, the dirt shakes it, spinning wheels make it tremble, and a car that has just been
/// made better jumps for joy. Only the look moves.
/// </summary>
public sealed class BodyMotion : DVK_Core
{
    /// <summary>In degrees: what the pulling engine leans the body to the side.</summary>
    const float EngineRock = 2;
    const float EngineRockRate = 18;

    /// <summary>In degrees: how far the pulling engine lifts the nose of a standing car and of a fast one, and how far the brake lowers it.</summary>
    const float StandingSquat = 4.5f, FastSquat = 1, FastKmh = 30, Dive = 3, DiveFromKmh = 3, FullDiveKmh = 15;

    /// <summary>Metres from the middle to what it nods about: the end that sinks would else lie on its wheels.</summary>
    const float NodsAbout = 0.9f;

    /// <summary>Degrees a second with which the nose goes up at the touch: so much that the very next picture shows it.</summary>
    const float Kick = 100;

    /// <summary>A car that pulls and stands throws itself at the slope so often in a second: its nose goes up, and the body forward.</summary>
    const float Rearing = 10, LungeMetres = 0.16f, LungesPerSecond = 2, FightRate = 2.5f;

    /// <summary>Metres of road from one unevenness to the next, and the km/h from which it is felt in full.</summary>
    const float BumpLength = 1.1f, FullShakeKmh = 40;
    const float ShakeHeave = 0.055f, ShakeDegrees = 2;

    /// <summary>At a wall the wheels spin by so many km/h more than the car drives, and so often in a second they make it jump.</summary>
    const float FullSpinKmh = 30, SpinJumps = 7;

    /// <summary>Of a car that has just been made better: metres and seconds, with its wheels.</summary>
    const float HopHeight = 0.34f, HopSeconds = 0.36f;

    /// <summary>In m/s: down at the heaviest landing, and after a hop.</summary>
    const float Squash = 2.4f, HopSquash = 1.1f;
    const float Stiffness = 260, Damping = 11, NodStiffness = 190, NodDamping = 13;

    /// <summary>In longer steps, as on a slow machine, the spring would swing ever higher.</summary>
    const float LongestStep = 0.02f;

    readonly List<(Transform Transform, Vector3 Position, Quaternion Rotation)> _riders = [];

    [Inject("CarThrottleInput")] GenericParameter<bool> _finger = null!;

    float _rock, _shaken, _heave, _heaveSpeed, _nod, _nodSpeed, _fight, _lunged;
    float? _hop;
    bool _hopsAgain, _pulled, _moves;

    /// <summary>Forwards. The finger counts before the engine has heard of it.</summary>
    bool Pulls => CarController is { isGrounded: true, IsInReverse: false }
        && (CarController.IsPulling || (_finger.Value && CarController == DVK_GameInputProvider.CarOnRoad));

    float HopNow => _hop is { } since ? HopHeight * 4 * since * (1 - since) : 0;

    /// <summary>Moves something with the body that hangs beside it on the car.</summary>
    public void Carry(SceneObject rider) => _riders.Add((rider.Transform, rider.Transform.LocalPosition, rider.Transform.LocalRotation));

    protected override void Created() => Carry(SceneObject);

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnUpgraded, OnUpgraded);

    protected override void Disabled() => Rest();

    protected override void Frame()
    {
        // In the garage others move it.
        if (EventManager.IsGarageOpened)
        {
            Rest();
            return;
        }

        var car = CarController;
        var pulls = Pulls;
        if (pulls && !_pulled) _nodSpeed -= Kick;
        _pulled = pulls;
        var pull = pulls ? 1 : 0;
        _rock = Maths.Lerp(_rock, pull, Maths.Approach(EngineRockRate, Time.Delta));
        _fight = Maths.Lerp(_fight, car.isGrounded ? car.Struggle : 0, Maths.Approach(FightRate, Time.Delta));
        _lunged += LungesPerSecond * Time.Delta;
        Hop();

        var lunge = _fight * Unevenness(_lunged, 21.5f);
        var nod = pulls
            ? -Maths.Lerp(StandingSquat, FastSquat, car.speed / FastKmh) - Rearing * lunge
            : car.isGrounded ? Dive * Maths.InverseLerp(DiveFromKmh, FullDiveKmh, car.speed) : 0;
        for (var left = Time.Delta; left > 0; left -= LongestStep) Swing(MathF.Min(left, LongestStep), nod);

        var spin = pull * Maths.InverseLerp(0, FullSpinKmh, car.FrontLeftWheelCollider.wheelRPM2Speed - car.speed);
        var strength = car.isGrounded ? MathF.Max(Maths.Clamp01(car.speed / FullShakeKmh), spin) : 0;
        if (_hop is null && strength < 0.01f && _rock < 0.001f
            && MathF.Abs(_heave) + MathF.Abs(_heaveSpeed) < 0.001f && MathF.Abs(_nod) + MathF.Abs(_nodSpeed) < 0.05f)
        {
            Rest();
            return;
        }

        _shaken += (car.speed / Maths.KmhPerMps / BumpLength + SpinJumps * spin) * Time.Delta;
        var pitch = ShakeDegrees * strength * Unevenness(_shaken, 7.5f) + _nod;
        var heave = ShakeHeave * strength * Unevenness(_shaken, 0.5f) + _heave + HopNow + NodsAbout * MathF.Abs(_nod) * Maths.Deg2Rad;
        var roll = ShakeDegrees * strength * Unevenness(_shaken, 13.5f) + EngineRock * _rock;
        Move(new(0, heave, LungeMetres * lunge), Rotation.Euler(pitch, 0, roll));
        _moves = true;
    }

    // The wheels have taken their places on the road by now.
    protected override void LateFrame()
    {
        if (_hop is null || !CarController.IsRunning) return;
        foreach (var wheel in CarController.AllWheelColliders) wheel.wheelModel.Position += CarController.Transform.Up * HopNow;
    }

    protected override void PhysicsStep()
    {
        var bump = MathF.Max(CarController.FrontLeftWheelCollider.bumpForce, CarController.RearLeftWheelCollider.bumpForce);
        if (bump >= DVK_WheelCollider.LightBump) _heaveSpeed = MathF.Min(_heaveSpeed, -Squash * MathF.Min(1, bump / DVK_WheelCollider.HeavyBump));
    }

    static float Unevenness(float at, float lane) => 2 * Maths.PerlinNoise(at, lane) - 1;

    void Swing(float seconds, float nod)
    {
        _heaveSpeed += (-Stiffness * _heave - Damping * _heaveSpeed) * seconds;
        _heave += _heaveSpeed * seconds;
        _nodSpeed += (NodStiffness * (nod - _nod) - NodDamping * _nodSpeed) * seconds;
        _nod += _nodSpeed * seconds;
    }

    void Hop()
    {
        if (_hop is not { } since) return;
        _hop = since + Time.Delta / HopSeconds;
        if (_hop < 1) return;
        _heaveSpeed = -HopSquash;
        _hop = _hopsAgain ? 0 : null;
        _hopsAgain = false;
    }

    // Who buys twenty levels in a row sees a car that hops on and on, not one that trembles.
    void OnUpgraded()
    {
        if (CarController != DVK_GameInputProvider.CarOnRoad) return;
        _hopsAgain = _hop is not null;
        _hop ??= 0;
    }

    void Rest()
    {
        if (!_moves) return;
        _moves = _hopsAgain = false;
        _hop = null;
        _rock = _heave = _heaveSpeed = _nod = _nodSpeed = _fight = 0;
        Move(Vector3.Zero, Quaternion.Identity);
    }

    void Move(Vector3 way, Quaternion turn)
    {
        foreach (var (rider, position, rotation) in _riders)
            (rider.LocalPosition, rider.LocalRotation) = (way + turn.Rotate(position), turn * rotation);
    }
}
