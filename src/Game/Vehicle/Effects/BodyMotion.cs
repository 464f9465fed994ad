namespace Hairpin.Game;

/// <summary>
/// What the body does on its springs beyond the physics, whose road is as smooth as glass: its nose goes up with the first touch and down
/// with the brake, at a wall it rears up and falls back, the dirt shakes it, spinning wheels make it tremble, dips press it down, over a
/// sharp crest the car flies, and one that has just been made better jumps for joy. Only the look moves.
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

    /// <summary>
    /// So many seconds ahead, the road has risen above the straight line that the car drives along, or fallen below it. Its springs feel
    /// these metres, and where it falls so far, the car takes off.
    /// </summary>
    const float SecondsAhead = 0.4f, TakeOff = 0.07f;

    /// <summary>What a metre of that does to the body, in metres and degrees, and how far its springs let it rise.</summary>
    const float BendHeave = 0.9f, BendNod = 14, HighestLift = 0.1f;

    /// <summary>So far down the body meets its stops. Deeper, its wheels would come through the wings.</summary>
    const float Stops = -0.13f;

    /// <summary>How far a wheel hangs down from a body that rises. Then it comes along.</summary>
    const float Droop = 0.14f;

    /// <summary>How high a car flies for each metre that the road falls away, and at most.</summary>
    const float FlightShare = 1.5f, HighestFlight = 0.45f;

    /// <summary>So high up its wheels throw nothing up.</summary>
    const float InTheAir = 0.05f;

    /// <summary>How high a car hops that has just been made better, and what pulls it down again, in m/s².</summary>
    const float HopHeight = 0.34f, HopGravity = 21;

    /// <summary>In m/s: down at the heaviest landing, and after a hop.</summary>
    const float Squash = 2.4f, HopSquash = 1.1f;
    const float Stiffness = 260, Damping = 11, NodStiffness = 190, NodDamping = 13;

    /// <summary>In longer steps, as on a slow machine, the spring would swing ever higher.</summary>
    const float LongestStep = 0.02f;

    readonly List<(Transform Transform, Vector3 Position, Quaternion Rotation)> _riders = [];

    [Inject("CarThrottleInput")] GenericParameter<bool> _finger = null!;

    float _rock, _shaken, _heave, _heaveSpeed, _nod, _nodSpeed, _fight, _lunged, _bend, _height;
    float? _hop;
    Vector3 _way;
    Quaternion _turn = Quaternion.Identity;
    bool _hopsAgain, _hasFlown, _lands, _pulled, _moves;

    /// <summary>Forwards. The finger counts before the engine has heard of it.</summary>
    bool Pulls => CarController is { isGrounded: true, IsInReverse: false }
        && (CarController.IsPulling || (_finger.Value && CarController == DVK_GameInputProvider.CarOnRoad));

    /// <summary>What is left of hops, rocking and swinging can't be seen.</summary>
    bool IsStill => _hop is null && _rock < 0.001f
        && MathF.Abs(_heave) + MathF.Abs(_heaveSpeed) < 0.001f && MathF.Abs(_nod) + MathF.Abs(_nodSpeed) < 0.05f;

    float HopNow => _hop is { } since ? _height * 4 * since * (1 - since) : 0;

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

        FeelEngine();
        Hop();
        FollowBends();
        var car = CarController;
        var lunge = _fight * Unevenness(_lunged, 21.5f);
        FollowSprings(lunge);

        var spin = _pulled ? Maths.InverseLerp(0, FullSpinKmh, car.FrontLeftWheelCollider.wheelRPM2Speed - car.speed) : 0;
        var strength = car.isGrounded ? MathF.Max(Maths.Clamp01(car.speed / FullShakeKmh), spin) : 0;
        if (strength < 0.01f && IsStill)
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
        if (!_moves || !CarController.IsRunning) return;
        foreach (var wheel in CarController.AllWheelColliders)
        {
            wheel.IsSeenInTheAir = HopNow > InTheAir;
            var hub = wheel.Transform.LocalPosition;
            var lift = MathF.Max(HopNow, (_way + _turn.Rotate(hub) - hub).Y - Droop);
            if (lift > 0) wheel.wheelModel.Position += CarController.Transform.Up * lift;
        }
    }

    protected override void PhysicsStep()
    {
        var bump = MathF.Max(CarController.FrontLeftWheelCollider.FeltBump, CarController.RearLeftWheelCollider.FeltBump);
        if (bump >= DVK_WheelCollider.LightBump) _heaveSpeed = MathF.Min(_heaveSpeed, -Squash * MathF.Min(1, bump / DVK_WheelCollider.HeavyBump));
    }

    static float Unevenness(float at, float lane) => 2 * Maths.PerlinNoise(at, lane) - 1;

    /// <summary>The first touch kicks the nose up. Then the engine leans the body to the side, and at a wall it fights.</summary>
    void FeelEngine()
    {
        var pulls = Pulls;
        if (pulls && !_pulled) _nodSpeed -= Kick;
        _pulled = pulls;
        _rock = Maths.Lerp(_rock, pulls ? 1 : 0, Maths.Approach(EngineRockRate, Time.Delta));
        _fight = Maths.Lerp(_fight, CarController.isGrounded ? CarController.Struggle : 0, Maths.Approach(FightRate, Time.Delta));
        _lunged += LungesPerSecond * Time.Delta;
    }

    /// <summary>The springs swing to where the engine, the brake and the bend of the road push the body.</summary>
    void FollowSprings(float lunge)
    {
        var car = CarController;
        var nod = _pulled
            ? -Maths.Lerp(StandingSquat, FastSquat, car.speed / FastKmh) - Rearing * lunge
            : car.isGrounded ? Dive * Maths.InverseLerp(DiveFromKmh, FullDiveKmh, car.speed) : 0;
        nod += BendNod * _bend;
        var heave = Maths.Clamp(-BendHeave * _bend, Stops, HighestLift);
        for (var left = Time.Delta; left > 0; left -= LongestStep) Swing(MathF.Min(left, LongestStep), heave, nod);
    }

    void Swing(float seconds, float heave, float nod)
    {
        _heaveSpeed += (Stiffness * (heave - _heave) - Damping * _heaveSpeed) * seconds;
        _heave += _heaveSpeed * seconds;
        if (_heave < Stops) (_heave, _heaveSpeed) = (Stops, 0);
        _nodSpeed += (NodStiffness * (nod - _nod) - NodDamping * _nodSpeed) * seconds;
        _nod += _nodSpeed * seconds;
    }

    void Hop()
    {
        if (_hop is not { } since) return;
        _hop = since + Time.Delta / MathF.Sqrt(8 * _height / HopGravity);
        if (_hop < 1) return;
        _heaveSpeed = -HopSquash;
        if (_lands)
        {
            foreach (var wheel in CarController.AllWheelColliders) wheel.Knock(_height / HighestFlight);
        }
        _hop = _hopsAgain ? 0 : null;
        _height = HopHeight;
        _hopsAgain = _lands = false;
    }

    /// <summary>The springs feel where the road bends up or down. Where it falls away fastest, the car takes off.</summary>
    void FollowBends()
    {
        var bend = CarController.isGrounded ? BendAhead() : 0;
        if (_hop is null && !_hasFlown && _bend < -TakeOff && bend > _bend)
        {
            _hop = 0;
            _height = MathF.Min(FlightShare * -_bend, HighestFlight);
            _hasFlown = _lands = true;
        }
        if (bend > -TakeOff / 2) _hasFlown = false;
        _bend = bend;
    }

    /// <summary>Metres that the road will soon have risen above the line on which the car drives now.</summary>
    float BendAhead()
    {
        var x = CarController.Transform.Position.X;
        var way = CarController.Rigid.Velocity.X * SecondsAhead;
        if (RoadPoint.At(x) is not { } here || RoadPoint.At(x + way) is not { } ahead) return 0;
        return ahead.Position.Y - here.Position.Y - here.Direction.Y / here.Direction.X * way;
    }

    // Who buys twenty levels in a row sees a car that hops on and on, not one that trembles.
    void OnUpgraded()
    {
        if (CarController != DVK_GameInputProvider.CarOnRoad) return;
        _hopsAgain = _hop is not null;
        if (_hopsAgain) return;
        _hop = 0;
        _height = HopHeight;
    }

    void Rest()
    {
        if (!_moves) return;
        _moves = _hopsAgain = _lands = false;
        _hop = null;
        _rock = _bend = _heave = _heaveSpeed = _nod = _nodSpeed = _fight = 0;
        Move(Vector3.Zero, Quaternion.Identity);
    }

    void Move(Vector3 way, Quaternion turn)
    {
        (_way, _turn) = (way, turn);
        foreach (var (rider, position, rotation) in _riders)
            (rider.LocalPosition, rider.LocalRotation) = (way + turn.Rotate(position), turn * rotation);
    }
}
