namespace Hairpin.Game;

// A rival that fights a climb can be seen to: its wheel wavers, now and then it jerks, and its body is pushed about.
public sealed partial class DVK_OpponentSteeringInputProvider
{
    const float BurstIntensity = 0.25f;

    /// <summary>Seconds between two lines of the trace log.</summary>
    const double TraceInterval = 1;

    float _noiseSeed;
    float _smoothedWanderSteer;
    float _burstWanderSteer;
    float _burstHoldTimer;
    float? _laneDistance;
    double _lastTraceTime;

    public bool EnableHillWanderSteering { get; init; } = true;

    /// <summary>How far the wander may overrule the lane.</summary>
    public float WanderDominance { get; init; } = 0.92f;

    public float MaxWanderSteerInput { get; init; } = 1;

    /// <summary>The slopes between which the wander sets in.</summary>
    public float MinClimbPitchDegrees { get; init; } = 1;

    public float FullClimbPitchDegrees { get; init; } = 8;
    public float HillWanderMaxSpeedKmh { get; init; } = 45;
    public float MinWanderIntensity { get; init; } = 0.4f;

    /// <summary>The difficulties of the ground between which the wander sets in.</summary>
    public float MinTerrainDifficultyForWander { get; init; } = 6;

    public float FullTerrainDifficultyForWander { get; init; } = 14;
    public float HillSteerNoiseSpeed { get; init; } = 0.75f;
    public float WanderApproachSmoothing { get; init; } = 3.5f;
    public float WanderRecoverySmoothing { get; init; } = 1.4f;
    public float HillSteerCorrectionBurstMagnitude { get; init; } = 0.82f;
    public float HillSteerCorrectionBurstChancePerSecond { get; init; } = 0.55f;
    public float BurstHoldSeconds { get; init; } = 0.55f;
    public float BurstDecaySmoothing { get; init; } = 0.9f;
    public float StruggleSteeringSmoothing { get; init; } = 6;

    /// <summary>What pushes the body, for a whole turn of the wheel.</summary>
    public float YawWanderTorque { get; init; } = 420;

    public float LateralWanderForce { get; init; } = 145;

    /// <summary>From 0 to 1: how hard the rival is fighting.</summary>
    public float WanderIntensity { get; private set; }

    float WanderSteer => _smoothedWanderSteer + _burstWanderSteer;

    protected override void PhysicsStep()
    {
        if (!IsActive() || !_car.Lives()) return;
        WanderIntensity = CalculateIntensity(_car);
        if (WanderIntensity > 0.001f) UpdateWanderSteer();
        else DecayWanderSteer();
        if (WanderIntensity <= 0.01f) return;

        PushAbout(_car.Rigid, WanderSteer * WanderIntensity);
        if (Time.Now - _lastTraceTime < TraceInterval) return;
        _lastTraceTime = Time.Now;
        TraceLog.Write("OpponentWander", $"intensity={WanderIntensity:F2} climb={GetClimbAngleDegrees():F1}° climbF={GetClimbFactor():F2} "
            + $"terrainF={GetTerrainDifficultyFactor():F2} speed={_car.speed:F1} wanderSteer={WanderSteer:F2} "
            + $"struggle={_opponentInput?.StruggleBlend:F2} releasing={_opponentInput?.IsReleasingStamina}");
    }

    /// <summary>How steep it is under the rival, from 0 to 1.</summary>
    float GetClimbFactor() => Maths.Clamp01(
        (GetClimbAngleDegrees() - MinClimbPitchDegrees) / MathF.Max(FullClimbPitchDegrees - MinClimbPitchDegrees, 1));

    /// <summary>How hard the ground under the rival is, from 0 to 1.</summary>
    float GetTerrainDifficultyFactor()
    {
        if (_laneDistance is not { } distance) return 0;
        var difficulty = _mountainManager!.GetTerrainDifficultyAtX(_mountainManager.GetSegmentRelativeDistance(distance));
        var range = FullTerrainDifficultyForWander - MinTerrainDifficultyForWander;
        return Maths.Clamp01((difficulty - MinTerrainDifficultyForWander) / MathF.Max(range, 1));
    }

    /// <summary>Of the car or of its lane, whichever is steeper.</summary>
    float GetClimbAngleDegrees() =>
        MathF.Max(MathF.Abs(GetSignedClimbAngleDegrees(_car!.Transform)), MathF.Abs(GetSplineClimbAngleDegrees()));

    /// <summary>Positive with the nose up.</summary>
    static float GetSignedClimbAngleDegrees(Transform car) => MathF.Asin(Maths.Clamp(car.Forward.Y, -1, 1)) * Maths.Rad2Deg;

    float GetSplineClimbAngleDegrees() =>
        _laneDistance is { } distance ? OpponentSplineTrackHelper.GetClimbAngle(_mountainManager, distance) : 0;

    float CalculateIntensity(DVK_CarControllerV4 car)
    {
        if (!EnableHillWanderSteering || _opponentInput is { IsReleasingStamina: true } || car.speed > HillWanderMaxSpeedKmh) return 0;

        var place = car.Rigid.Position;
        var isOnLane = OpponentSplineTrackHelper.TryGetClosestOpponentCumulative(_mountainManager, place, out var distance, out _);
        _laneDistance = isOnLane ? distance : null;
        var hill = MathF.Max(GetClimbFactor(), GetTerrainDifficultyFactor());
        if (hill <= 0.01f) return 0;

        var struggle = MathF.Max(_opponentInput?.StruggleBlend ?? 0, hill * MinWanderIntensity);
        var speedScale = 1 - 0.5f * Maths.Clamp01(car.speed / HillWanderMaxSpeedKmh);
        return Maths.Clamp01(MathF.Max(hill, struggle) * speedScale);
    }

    void UpdateWanderSteer()
    {
        var time = (float)Time.Now * HillSteerNoiseSpeed;
        var slow = Maths.PerlinNoise(_noiseSeed + time, _noiseSeed * 0.31f);
        var quick = Maths.PerlinNoise(time * 1.1f + _noiseSeed * 1.7f, _noiseSeed * 0.53f + 17);
        var target = MaxWanderSteerInput * 2 * (0.78f * slow + 0.22f * quick - 0.5f) * WanderIntensity;

        var mayJerk = WanderIntensity > BurstIntensity && _burstHoldTimer <= 0;
        if (mayJerk && Chance.Value < HillSteerCorrectionBurstChancePerSecond * Time.Delta)
        {
            _burstWanderSteer = Chance.Range(-1f, 1f) * HillSteerCorrectionBurstMagnitude * WanderIntensity;
            _burstHoldTimer = BurstHoldSeconds;
        }
        UpdateBurstDecay();

        var grows = MathF.Abs(target) > MathF.Abs(_smoothedWanderSteer) + 0.02f;
        _smoothedWanderSteer = Maths.Lerp(
            _smoothedWanderSteer, target, Time.Delta * (grows ? WanderApproachSmoothing : WanderRecoverySmoothing));
    }

    void DecayWanderSteer()
    {
        _smoothedWanderSteer = Maths.Lerp(_smoothedWanderSteer, 0, Time.Delta * WanderRecoverySmoothing);
        UpdateBurstDecay();
    }

    void UpdateBurstDecay()
    {
        if (_burstHoldTimer > 0) _burstHoldTimer -= Time.Delta;
        else _burstWanderSteer = Maths.Lerp(_burstWanderSteer, 0, Time.Delta * BurstDecaySmoothing);
    }

    void PushAbout(Rigidbody body, float push)
    {
        body.AddTorque(body.Rotation.Rotate(Vector3.UnitY) * push * YawWanderTorque);
        var right = body.Rotation.Rotate(Vector3.UnitX) with { Y = 0 };
        if (right.LengthSquared() >= 0.01f) body.AddForce(Vector3.Normalize(right) * push * LateralWanderForce);
    }

    /// <summary>The wish to follow the lane, as far as the wander lets it through.</summary>
    float Wander(float trackSteer)
    {
        if (WanderIntensity <= 0.01f || !EnableHillWanderSteering) return Maths.Clamp(trackSteer, -MaxSteerInput, MaxSteerInput);
        var strength = Maths.Clamp01(MathF.Abs(WanderSteer) / MathF.Max(MaxWanderSteerInput, 0.05f));
        var steer = Maths.Lerp(trackSteer, WanderSteer, WanderDominance * WanderIntensity * (0.5f + 0.5f * strength));
        var limit = Maths.Lerp(MaxSteerInput, MaxWanderSteerInput, WanderIntensity);
        return Maths.Clamp(steer, -limit, limit);
    }
}
