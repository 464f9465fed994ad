using static Hairpin.Game.CarUpgradeCondition_A;

namespace Hairpin.Content;

/// <summary>Stars in the colour of the bought stat rise from the car. Who looks at the cards sees them from the corner of his eye.</summary>
sealed class UpgradeSparkles : DVK_Core
{
    const int StarsForLevel = 6;

    readonly ParticleSystem _stars;
    readonly ParticleSystem _flash;

    UpgradeSparkles(ParticleSystem stars, ParticleSystem flash) => (_stars, _flash) = (stars, flash);

    /// <param name="car">The size of the car.</param>
    public static SceneObject Build(Bounds car)
    {
        var stars = new ParticleSystem
        {
            IsEmitting = false,
            Shape = ParticleShape.Star,
            MaxParticles = 24,
            StartLifetime = 0.8f,
            StartSpeed = 4.5f,
            StartSize = 0.75f,
            Growth = 0.3f,
            Spread = 45,
            Radius = car.Extents.Z * 0.7f,
            Drag = 2.5f,
            InheritVelocity = 0.9f,
        };
        var flash = new ParticleSystem
        {
            IsEmitting = false,
            Glows = true,
            MaxParticles = 1,
            StartLifetime = 0.5f,
            StartSpeed = 0,
            StartSize = car.Size.Z * 0.9f,
            Growth = 1.6f,
            Variation = 0,
            InheritVelocity = 1,
        };
        return new SceneObject("Upgrade sparkles") { Position = car.Center, Angles = new(-90, 0, 0) }
            .With(stars, flash, new UpgradeSparkles(stars, flash));
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnUpgradedWithType, Burst);

    void Burst(CarUpgradeCondition_A stat)
    {
        if (CarController != DVK_GameInputProvider.CarOnRoad) return;

        var paint = stat switch { STAMINA => Theme.Stamina, POWER => Theme.Power, _ => Theme.Income };
        _stars.StartColor = paint.Top;
        _flash.StartColor = paint.Bottom.WithAlpha(0.5f);
        _stars.Emit(StarsForLevel);

        // Many levels in a row must not flicker.
        if (_flash.ParticleCount == 0) _flash.Emit(1);
    }
}
