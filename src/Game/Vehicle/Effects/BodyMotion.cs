namespace Hairpin.Game;

/// <summary>
/// What the body does on its springs beyond the physics, whose road is as smooth as glass: the engine rocks it with the first touch, the
/// dirt shakes it, spinning wheels make it tremble, and a car that has just been made better gives a hop. Only the look moves.
/// </summary>
public sealed class BodyMotion : DVK_Core
{
    /// <summary>In degrees: what the pulling engine leans the body to the side.</summary>
    const float EngineRock = 2;
    const float EngineRockRate = 18;

    /// <summary>Metres of road from one unevenness to the next, and the km/h from which it is felt in full.</summary>
    const float BumpLength = 1.1f, FullShakeKmh = 40;
    const float ShakeHeave = 0.055f, ShakeDegrees = 2;

    /// <summary>At a wall the wheels spin by so many km/h more than the car drives, and so often in a second they make it jump.</summary>
    const float FullSpinKmh = 30, SpinJumps = 7;

    /// <summary>In m/s: up after an upgrade, and down at the heaviest landing.</summary>
    const float Hop = 1, Squash = 1.4f;
    const float Stiffness = 260, Damping = 11;

    /// <summary>In longer steps, as on a slow machine, the spring would swing ever higher.</summary>
    const float LongestStep = 0.02f;

    Vector3 _restPosition;
    Quaternion _restRotation;
    float _rock, _shaken, _heave, _heaveSpeed;
    bool _moves;

    protected override void Created() => (_restPosition, _restRotation) = (Transform.LocalPosition, Transform.LocalRotation);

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
        var pull = car is { isGrounded: true, IsPulling: true } ? 1 : 0;
        _rock = Maths.Lerp(_rock, pull, Maths.Approach(EngineRockRate, Time.Delta));
        for (var left = Time.Delta; left > 0; left -= LongestStep) Swing(MathF.Min(left, LongestStep));

        var spin = pull * Maths.InverseLerp(0, FullSpinKmh, car.FrontLeftWheelCollider.wheelRPM2Speed - car.speed);
        var strength = car.isGrounded ? MathF.Max(Maths.Clamp01(car.speed / FullShakeKmh), spin) : 0;
        if (strength < 0.01f && _rock < 0.001f && MathF.Abs(_heave) + MathF.Abs(_heaveSpeed) < 0.001f)
        {
            Rest();
            return;
        }

        _shaken += (car.speed / Maths.KmhPerMps / BumpLength + SpinJumps * spin) * Time.Delta;
        var heave = ShakeHeave * strength * Unevenness(0.5f) + _heave;
        var nod = ShakeDegrees * strength * Unevenness(7.5f);
        var roll = ShakeDegrees * strength * Unevenness(13.5f) + EngineRock * _rock;
        Transform.LocalPosition = _restPosition + Vector3.UnitY * heave;
        Transform.LocalRotation = _restRotation * Rotation.Euler(nod, 0, roll);
        _moves = true;
    }

    protected override void PhysicsStep()
    {
        var bump = MathF.Max(CarController.FrontLeftWheelCollider.bumpForce, CarController.RearLeftWheelCollider.bumpForce);
        if (bump >= DVK_WheelCollider.LightBump) _heaveSpeed = MathF.Min(_heaveSpeed, -Squash * bump / DVK_WheelCollider.HeavyBump);
    }

    void Swing(float seconds)
    {
        _heaveSpeed += (-Stiffness * _heave - Damping * _heaveSpeed) * seconds;
        _heave += _heaveSpeed * seconds;
    }

    void OnUpgraded()
    {
        if (CarController == DVK_GameInputProvider.CarOnRoad) _heaveSpeed = Hop;
    }

    void Rest()
    {
        if (!_moves) return;
        _moves = false;
        _rock = _heave = _heaveSpeed = 0;
        (Transform.LocalPosition, Transform.LocalRotation) = (_restPosition, _restRotation);
    }

    float Unevenness(float lane) => 2 * Maths.PerlinNoise(_shaken, lane) - 1;
}
