namespace Hairpin.Game;

/// <summary>Blowing sand, denser and less clear round a fast car.</summary>
public sealed class SandProps : WeatherProps
{
    const float FullKmh = 250;
    const float Seconds = 6;

    protected override void FollowSpeed(float speedKmh)
    {
        var intensity = Intensity(speedKmh, FullKmh);
        Weather.Count = (int)(Maths.Lerp(30, 90, intensity) * Seconds);
        Weather.Color = Weather.Color.WithAlpha(Maths.Lerp(0.22f, 0.5f, intensity));
    }
}
