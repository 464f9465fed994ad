using static System.FormattableString;

namespace Hairpin.Game;

// A measuring aid for tuning brakes: a run that slows the car to a target speed. It pushes the body itself, and logs the planned and the
// real distance.
public sealed partial class DVK_CarControllerV4
{
    (Vector3 Position, float Speed, float Distance)? _autoBrakeRun;

    public bool autoBrakeTestEnabled { get; set; }
    public float autoBrakeTargetSpeedKmh { get; set; }
    public float autoBrakeTargetToleranceKmh { get; set; }
    public Curve autoBrakeCurve { get; set; } = null!;
    public float autoBrakeMaxDecel { get; set; }
    public float autoBrakeMinInput { get; set; }
    public float autoBrakeMaxInput { get; set; }

    public bool autoBrakeActive => _autoBrakeRun is not null;

    /// <summary>For each kilogram; zero if there is nothing to brake.</summary>
    static float EnergyBetween(float fromKmh, float toKmh)
    {
        var from = MathF.Max(fromKmh, 0) / Maths.KmhPerMps;
        var to = MathF.Max(toKmh, 0) / Maths.KmhPerMps;
        return MathF.Max(from * from - to * to, 0) / 2;
    }

    /// <summary>The metres that a run from the present speed would take.</summary>
    public float GetAutoBrakeDistanceEstimate(float? targetSpeedKmh = null) =>
        CalculateAutoBrakeDistance(speed, targetSpeedKmh ?? autoBrakeTargetSpeedKmh);

    public float CalculateAutoBrakeDistance(float startSpeedKmh, float targetSpeedKmh) =>
        EnergyBetween(startSpeedKmh, targetSpeedKmh) / MathF.Max(GetAverageAutoBrakeCurveFactor() * autoBrakeMaxDecel, 0.01f);

    /// <summary>The share of the greatest deceleration at a share of the distance.</summary>
    public float GetAutoBrakeCurveFactor(float progress) =>
        Maths.Lerp(Maths.Clamp01(autoBrakeMinInput), Maths.Clamp01(autoBrakeMaxInput), autoBrakeCurve.Evaluate(progress));

    public float GetAverageAutoBrakeCurveFactor()
    {
        const int Samples = 20;
        float sum = 0;
        for (var i = 0; i < Samples; i++) sum += GetAutoBrakeCurveFactor(i / (Samples - 1f));
        return sum / Samples;
    }

    public void StartAutoBrakeTest()
    {
        if (autoBrakeActive) return;

        var target = autoBrakeTargetSpeedKmh;
        if (speed <= target)
        {
            LogAutoBrake(Invariant($"start skipped. CurrentSpeed={speed:0.0} km/h <= TargetSpeed={target:0.0} km/h."));
            return;
        }

        var distance = GetAutoBrakeDistanceEstimate();
        _autoBrakeRun = (Rigid.Position, speed, distance);
        LogAutoBrake(Invariant($"started. StartSpeed={speed:0.0} km/h, TargetSpeed={target:0.0} km/h, ")
            + Invariant($"CalculatedDistance={distance:0.00} m."));
    }

    void RunAutoBrake()
    {
        if (_autoBrakeRun is not { } run) return;

        var travelled = Vector3.Distance(Rigid.Position, run.Position);
        if (speed > autoBrakeTargetSpeedKmh + autoBrakeTargetToleranceKmh)
        {
            Rigid.AddForce(Rigid.Velocity.Normalized() * -AutoBrakeDeceleration(travelled, run.Distance), ForceMode.Acceleration);
            return;
        }

        _autoBrakeRun = null;
        LogAutoBrake(Invariant($"complete. TargetSpeed={autoBrakeTargetSpeedKmh:0.0} km/h, StartSpeed={run.Speed:0.0} km/h, ")
            + Invariant($"CalculatedDistance={run.Distance:0.00} m, ActualDistance={travelled:0.00} m, EndSpeed={speed:0.0} km/h."));
    }

    /// <summary>The deceleration that ends the run where it was planned to end.</summary>
    float AutoBrakeDeceleration(float travelled, float planned)
    {
        var factor = GetAutoBrakeCurveFactor(planned > 0 ? Maths.Clamp01(travelled / planned) : 1);
        var even = EnergyBetween(speed, autoBrakeTargetSpeedKmh) / MathF.Max(planned - travelled, 0.01f);
        return Maths.Clamp(even * factor / MathF.Max(GetAverageAutoBrakeCurveFactor(), 0.01f), 0, factor * autoBrakeMaxDecel);
    }

    static void LogAutoBrake(string what) => Log.Info($"[DVK_CarControllerV4] AutoBrake {what}");
}
