namespace Hairpin.Game;

/// <summary>Blowing sand, denser and less clear round a fast car.</summary>
public sealed class SandProps : WeatherProps
{
    const float FullKmh = 250;
    const float MinSpawnRate = 30;
    const float MaxSpawnRate = 90;
    const float MinAlpha = 0.22f;
    const float MaxAlpha = 0.5f;

    /// <summary>How long a cloud is in the air: this turns a rate into a count.</summary>
    const float Seconds = 6;

    protected override void FollowSpeed(float speedKmh)
    {
        var intensity = Intensity(speedKmh, FullKmh);
        Weather.Count = (int)(Maths.Lerp(MinSpawnRate, MaxSpawnRate, intensity) * Seconds);
        Weather.Color = Weather.Color.WithAlpha(Maths.Lerp(MinAlpha, MaxAlpha, intensity));
    }
}
