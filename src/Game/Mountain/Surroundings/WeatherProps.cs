namespace Hairpin.Game;

/// <summary>Fills the air while its object is active. Petals need no more than this; rain and sand follow the car's speed.</summary>
public class WeatherProps : Component
{
    [Inject] ILevelSettingsProvider _levelSettings = null!;
    [Inject("Speed")] GenericParameter<float> _speed = null!;

    public required Weather Weather { get; init; }

    protected override void Enabled()
    {
        Atmosphere.Current = Atmosphere.Current with { Weather = Weather };
        _speed.OnValueChanged += FollowSpeed;
        FollowSpeed(_speed.Value);
    }

    protected override void Disabled()
    {
        _speed.OnValueChanged -= FollowSpeed;
        if (ReferenceEquals(Atmosphere.Current.Weather, Weather)) Atmosphere.Current = Atmosphere.Current with { Weather = null };
    }

    protected virtual void FollowSpeed(float speedKmh) { }

    /// <summary>0 up to the car's idle speed, rising quickly at first, 1 from <paramref name="fullKmh"/> on.</summary>
    protected float Intensity(float speedKmh, float fullKmh) =>
        Easings.EaseOutSine(Maths.InverseLerp(_levelSettings.GetIdleSpeed(), fullKmh, speedKmh));
}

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

    protected override void FollowSpeed(float speedKmh)
    {
        var intensity = Intensity(speedKmh, FullKmh);
        Weather.Count = (int)(Maths.Lerp(MinSpawnRate, MaxSpawnRate, intensity) * RainMultiplier * Seconds);
        Weather.Fall = Weather.Fall with { X = Maths.Lerp(MinVelocity, MaxVelocity, intensity) * RainMultiplier };
    }
}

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
