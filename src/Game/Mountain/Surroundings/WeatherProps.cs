namespace Hairpin.Game;

/// <summary>Fills the air while its object is active. Petals need no more than this; rain and sand follow the car's speed.</summary>
public class WeatherProps : Component
{
    [Inject] ILevelSettingsProvider _levelSettings = null!;
    [Inject("Speed")] GenericParameter<float> _speed = null!;

    public required Weather Weather { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref _speed.OnValueChanged, FollowSpeed);

    protected override void Enabled()
    {
        Atmosphere.Current = Atmosphere.Current with { Weather = Weather };
        FollowSpeed(_speed.Value);
    }

    protected override void Disabled()
    {
        if (ReferenceEquals(Atmosphere.Current.Weather, Weather)) Atmosphere.Current = Atmosphere.Current with { Weather = null };
    }

    protected virtual void FollowSpeed(float speedKmh) { }

    /// <summary>0 up to the car's idle speed, rising quickly at first, 1 from <paramref name="fullKmh"/> on.</summary>
    protected float Intensity(float speedKmh, float fullKmh) =>
        Easings.EaseOutSine(Maths.InverseLerp(_levelSettings.GetIdleSpeed(), fullKmh, speedKmh));
}
