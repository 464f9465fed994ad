namespace Hairpin.Game;

/// <summary>Shows that the wheel on its object slips or is flat: marks on the ground, and what the surface gives off.</summary>
[Order(DVK_CarControllerV4.ExecutionOrder + 2)]
public sealed class WheelSkidEffects : DVK_Core
{
    const float SlowestMarkKmh = 3.6f;
    const float SlowestFlatTyreRpm = 100;

    /// <summary>However many wheels slip, together they smoke no more than this many: large transparent puffs are slow to draw.</summary>
    const float MostSmokingWheels = 3;

    /// <summary>How much denser the smoke is than the dust that a turning wheel throws up.</summary>
    const float SmokeToDust = 1.33f;

    DVK_WheelCollider _wheel = null!;
    ParticleSystem?[] _surfaceParticles = [];
    ParticleSystem? _flatTyreParticles;
    float? _fullSmokeRate;
    int _lastSkidmark = -1;
    int _lastGroundIndex;

    /// <summary>Of the marks, if it isn't the wheel's.</summary>
    public float? Width { get; init; }

    /// <summary>Where this knows the colour of the road's dust, the smoke of the primary surface takes it.</summary>
    public WheelParticleController? Spray { get; init; }

    public bool IsMarking => _lastSkidmark >= 0;
    public bool IsSmoking => _surfaceParticles[_wheel.groundIndex]?.IsEmitting == true;

    protected override void Created()
    {
        _wheel = SceneObject.Require<DVK_WheelCollider>();
        _surfaceParticles = new ParticleSystem?[GroundMaterials.frictions.Count];
    }

    protected override void PhysicsStep()
    {
        var skids = _wheel.IsSlipping && _wheel.isGrounded;
        Mark(skids && _wheel.drawSkid && CarController.speed > SlowestMarkKmh && !Settings.dontUseSkidmarks);
        for (var i = 0; i < _surfaceParticles.Length; i++)
            Emit(ref _surfaceParticles[i], _wheel.Ground.groundParticles, skids && i == _wheel.groundIndex);
        if (skids && _surfaceParticles[0] is { } smoke) ShapeSmoke(smoke);

        var flaps = _wheel.deflated && _wheel.isGrounded && MathF.Abs(_wheel.WheelCollider.Rpm) > SlowestFlatTyreRpm;
        Emit(ref _flatTyreParticles, Settings.wheelDeflateParticles, flaps);
    }

    void ShapeSmoke(ParticleSystem smoke)
    {
        var slipping = 0;
        foreach (var wheel in CarController.AllWheelColliders) slipping += wheel.IsSlipping ? 1 : 0;

        _fullSmokeRate ??= smoke.Rate;
        smoke.Rate = _fullSmokeRate.Value * MathF.Min(MostSmokingWheels / slipping, 1);
        if (Spray?.CurrentParticles?.DustColor is { } dust) smoke.StartColor = dust.WithAlpha(dust.A * SmokeToDust);
    }

    void Mark(bool marks)
    {
        if (!marks || _wheel.groundIndex != _lastGroundIndex) _lastSkidmark = -1;
        _lastGroundIndex = _wheel.groundIndex;
        if (!marks) return;

        // The contact is a step old.
        var point = _wheel.wheelHit.Point + Maths.ProjectOnPlane(CarController.Rigid.Velocity, _wheel.wheelHit.Normal) * Time.FixedDelta;
        _lastSkidmark = DVK_SkidmarksManager.Instance.AddSkidMark(
            point, _wheel.wheelHit.Normal, _wheel.totalSlip, Width ?? _wheel.wheelWidth, _lastSkidmark, _wheel.groundIndex);
    }

    /// <summary>Makes an effect when it is first needed, and keeps it where the tyre meets the ground.</summary>
    void Emit(ref ParticleSystem? particles, Template? template, bool emits)
    {
        if (emits && !Settings.dontUseAnyParticleEffects)
        {
            particles ??= template?.Instantiate(SceneObject).Require<ParticleSystem>();
            var collider = _wheel.WheelCollider;
            var depth = collider.SuspensionDistance - collider.Compression + collider.Radius;
            particles?.Transform.LocalPosition = Vector3.UnitY * (0.15f - depth);
        }
        particles?.IsEmitting = emits;
    }
}
