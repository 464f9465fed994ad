namespace Hairpin.Game;

/// <summary>Rain or snow, which thickens and drives against a fast car.</summary>
public sealed class RainProps : WeatherProps
{
    const float FullKmh = 210;

    public float RainMultiplier { get; init; } = 1;
    public float MinVelocity { get; init; } = -5;
    public float MaxVelocity { get; init; } = -20;
    public float MinSpawnRate { get; init; } = 250;
    public float MaxSpawnRate { get; init; } = 500;

    /// <summary>How long a drop is in the air: this turns a rate into a count.</summary>
    public float Seconds { get; init; } = 2;

    public float GetSpawnRateMinValue() => MinSpawnRate * RainMultiplier;

    public float GetSpawnRateMaxValue() => MaxSpawnRate * RainMultiplier;

    public float GetVelocityMinValue() => MinVelocity * RainMultiplier;

    public float GetVelocityMaxValue() => MaxVelocity * RainMultiplier;

    protected override void FollowSpeed(float speedKmh)
    {
        var intensity = Intensity(speedKmh, FullKmh);
        Weather.Count = (int)(Maths.Lerp(GetSpawnRateMinValue(), GetSpawnRateMaxValue(), intensity) * Seconds);
        Weather.Fall = Weather.Fall with { X = Maths.Lerp(GetVelocityMinValue(), GetVelocityMaxValue(), intensity) };
    }
}
