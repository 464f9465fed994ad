namespace Hairpin.Game;

/// <summary>
/// An exhaust pipe: it smokes while the car is slow, and spits a flame when the driver lifts off at high revolutions or boosts.
/// </summary>
public sealed class DVK_Exhaust : DVK_Core
{
    const float SmokesBelowKmh = 20;
    const float LongestPop = 0.5f;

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
        var car = CarController;
        particle.IsEmitting = car.engineRunning && car.speed < SmokesBelowKmh;
        (particle.Rate, particle.StartSize, particle.StartSpeed) = car.throttleInput > 0.35f ? heavySmoke : lightSmoke;

        if (car.throttleInput >= 0.25f)
            _flameTime = 0;
        bool boosts = car.boostInput >= 0.75f;
        bool liftsOff = car is { engineRPM: >= 5000 and <= 5500, throttleInput: <= 0.25f };
        bool pops = liftsOff && car.Tuning.useExhaustFlame && _flameTime <= LongestPop;
        flame.IsEmitting = flameLight.IsEnabled = car.engineRunning && (pops || boosts);
        if (!IsFlaming)
            return;

        _flameTime += Time.Delta;
        flame.StartColor = flameLight.Color = boosts ? boostFlameColor : flameColor;
        // Not by the game's dice: a flicker must not change what the player wins.
        flameLight.Intensity = _fullIntensity * Maths.Lerp(0.25f, 1, Time.FrameCount * 7 % 11 / 10f);
    }
}
