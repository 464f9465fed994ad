namespace Hairpin.Game;

/// <summary>A measuring aid for tuning brakes: the plan of a run that slows a car to a target speed along a curve.</summary>
public sealed record AutoBrakeTest
{
    /// <summary>Whether the developer's key B starts a run.</summary>
    public bool Enabled { get; init; } = true;

    public float TargetSpeedKmh { get; init; } = 30;
    public float TargetToleranceKmh { get; init; } = 2;

    /// <summary>How hard to brake, by the share of the planned distance that lies behind the car.</summary>
    public Curve Curve { get; init; } = Curve.EaseInOut(0, 0, 1, 1);

    /// <summary>In m/s².</summary>
    public float MaxDecel { get; init; } = 12;

    /// <summary>The shares of <see cref="MaxDecel"/> that the curve's 0 and 1 stand for.</summary>
    public float MinInput { get; init; } = 0.1f;

    public float MaxInput { get; init; } = 1;

    public float GetCurveFactor(float progress) => Maths.Lerp(Maths.Clamp01(MinInput), Maths.Clamp01(MaxInput), Curve.Evaluate(progress));

    public float GetAverageCurveFactor()
    {
        const int Samples = 20;
        float sum = 0;
        for (int i = 0; i < Samples; i++)
            sum += GetCurveFactor(i / (Samples - 1f));
        return sum / Samples;
    }

    public float CalculateDistance(float startSpeedKmh, float targetSpeedKmh) =>
        EnergyBetween(startSpeedKmh, targetSpeedKmh) / MathF.Max(GetAverageCurveFactor() * MaxDecel, 0.01f);

    /// <summary>The deceleration that ends the run where it was planned to end.</summary>
    public float DecelerationAt(float speedKmh, float travelled, float planned)
    {
        float factor = GetCurveFactor(planned > 0 ? Maths.Clamp01(travelled / planned) : 1);
        float even = EnergyBetween(speedKmh, TargetSpeedKmh) / MathF.Max(planned - travelled, 0.01f);
        return Maths.Clamp(even * factor / MathF.Max(GetAverageCurveFactor(), 0.01f), 0, factor * MaxDecel);
    }

    /// <summary>For each kilogram; zero if there is nothing to brake.</summary>
    static float EnergyBetween(float fromKmh, float toKmh)
    {
        var from = MathF.Max(fromKmh, 0) / Maths.KmhPerMps;
        var to = MathF.Max(toKmh, 0) / Maths.KmhPerMps;
        return MathF.Max(from * from - to * to, 0) / 2;
    }
}
