using static System.FormattableString;

namespace Hairpin.Game;

// A run of the brake test: it pushes the body itself, and logs the planned and the real distance.
public sealed partial class DVK_CarControllerV4
{
    (Vector3 Position, float Speed, float Distance)? _autoBrakeRun;

    public bool autoBrakeActive => _autoBrakeRun is not null;

    /// <summary>The metres that a run from the present speed would take.</summary>
    public float GetAutoBrakeDistanceEstimate(float? targetSpeedKmh = null) =>
        Tuning.autoBrakeTest.CalculateDistance(speed, targetSpeedKmh ?? Tuning.autoBrakeTest.TargetSpeedKmh);

    public void StartAutoBrakeTest()
    {
        if (autoBrakeActive)
            return;

        float target = Tuning.autoBrakeTest.TargetSpeedKmh;
        if (speed <= target)
        {
            LogAutoBrake(Invariant($"start skipped. CurrentSpeed={speed:0.0} km/h <= TargetSpeed={target:0.0} km/h."));
            return;
        }

        float distance = GetAutoBrakeDistanceEstimate();
        _autoBrakeRun = (Rigid.Position, speed, distance);
        LogAutoBrake(Invariant($"started. StartSpeed={speed:0.0} km/h, TargetSpeed={target:0.0} km/h, ")
            + Invariant($"CalculatedDistance={distance:0.00} m."));
    }

    void RunAutoBrake()
    {
        if (_autoBrakeRun is not { } run)
            return;

        var test = Tuning.autoBrakeTest;
        float travelled = Vector3.Distance(Rigid.Position, run.Position);
        if (speed > test.TargetSpeedKmh + test.TargetToleranceKmh)
        {
            Rigid.AddForce(Rigid.Velocity.Normalized() * -test.DecelerationAt(speed, travelled, run.Distance), ForceMode.Acceleration);
            return;
        }

        _autoBrakeRun = null;
        LogAutoBrake(Invariant($"complete. TargetSpeed={test.TargetSpeedKmh:0.0} km/h, StartSpeed={run.Speed:0.0} km/h, ")
            + Invariant($"CalculatedDistance={run.Distance:0.00} m, ActualDistance={travelled:0.00} m, EndSpeed={speed:0.0} km/h."));
    }

    static void LogAutoBrake(string what) => Log.Info($"[DVK_CarControllerV4] AutoBrake {what}");
}
