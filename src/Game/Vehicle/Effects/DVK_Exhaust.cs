namespace Hairpin.Game;

/// <summary>
/// An exhaust pipe: it smokes while the car is slow, and spits a flame when the driver lifts off at high revolutions or boosts.
/// </summary>
public sealed class DVK_Exhaust : DVK_Core
{
    const float SmokesBelowKmh = 20;
    const float HeavySmokeThrottle = 0.35f;
    const float FlamingBoost = 0.75f;

    /// <summary>The engine pops between these revolutions, with the throttle no further open than this, for so many seconds.</summary>
    const float LowestPopRpm = 5000, HighestPopRpm = 5500, LiftedThrottle = 0.25f, LongestPop = 0.5f;

    float _flameTime;
    float _fullIntensity;

    /// <summary>Particles a second, their width in metres, and their speed.</summary>
    public readonly record struct Smoke(float Emission, float Size, float Speed);

    public required ParticleSystem particle { get; init; }
    public required ParticleSystem flame { get; init; }

    /// <summary>Flickers with the flame, at most as bright as it was authored.</summary>
    public required Light flameLight { get; init; }

    public Smoke lightSmoke { get; init; } = new(5, 1, 0.1f);
    public Smoke heavySmoke { get; init; } = new(20, 4, 1);
    public Color flameColor { get; init; } = new(1, 0, 0);
    public Color boostFlameColor { get; init; } = new(0, 0, 1);

    public bool IsFlaming => flame.IsEmitting;

    protected override void Created()
    {
        _fullIntensity = flameLight.Intensity;
        flame.IsEmitting = flameLight.IsEnabled = false;
        if (Settings.dontUseAnyParticleEffects)
            SceneObject.Destroy();
    }

    protected override void Frame()
    {
        ShowSmoke(CarController);
        ShowFlame(CarController);
    }

    void ShowSmoke(DVK_CarControllerV4 car)
    {
        var smoke = car.throttleInput > HeavySmokeThrottle ? heavySmoke : lightSmoke;
        particle.IsEmitting = car.engineRunning && car.speed < SmokesBelowKmh;
        particle.Rate = smoke.Emission;
        particle.StartSize = smoke.Size;
        particle.StartSpeed = smoke.Speed;
    }

    void ShowFlame(DVK_CarControllerV4 car)
    {
        if (car.throttleInput >= LiftedThrottle)
            _flameTime = 0;
        bool boosts = car.boostInput >= FlamingBoost;
        bool liftsOff = car is { engineRPM: >= LowestPopRpm and <= HighestPopRpm, throttleInput: <= LiftedThrottle };
        bool pops = liftsOff && car.Tuning.useExhaustFlame && _flameTime <= LongestPop;
        flame.IsEmitting = flameLight.IsEnabled = car.engineRunning && (pops || boosts);
        if (!IsFlaming)
            return;

        _flameTime += Time.Delta;
        flame.StartColor = flameLight.Color = boosts ? boostFlameColor : flameColor;
        flameLight.Intensity = _fullIntensity * Maths.Lerp(0.25f, 1, Flicker());
    }

    /// <summary>Jumps about between 0 and 1. It doesn't use <see cref="Chance"/>: a flicker must not change what the player wins.</summary>
    static float Flicker() => Time.FrameCount * 7 % 11 / 10f;
}
