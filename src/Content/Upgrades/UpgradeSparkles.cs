namespace Hairpin.Content;

/// <summary>Stars in the colour of the bought stat rise from the car. Who looks at the cards sees them from the corner of his eye.</summary>
sealed class UpgradeSparkles : DVK_Core
{
    const int StarsForLevel = 8;

    readonly ParticleSystem _stars;

    UpgradeSparkles(ParticleSystem stars) => _stars = stars;

    /// <param name="car">The size of the car.</param>
    public static SceneObject Build(Bounds car)
    {
        var stars = new ParticleSystem
        {
            IsEmitting = false,
            Shape = ParticleShape.Star,
            MaxParticles = 32,
            StartLifetime = 0.9f,
            StartSpeed = 4.5f,
            StartSize = 0.9f,
            Growth = 0.6f,
            Spread = 60,
            Radius = car.Extents.Z * 0.9f,
            Drag = 2.5f,
            InheritVelocity = 0.9f,
        };
        return new SceneObject("Upgrade sparkles") { Position = car.Center, Angles = new(-90, 0, 0) }.With(stars, new UpgradeSparkles(stars));
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnUpgradedWithType, Burst);

    void Burst(CarUpgradeCondition_A stat)
    {
        if (CarController != DVK_GameInputProvider.CarOnRoad) return;

        _stars.StartColor = Theme.Of(stat).Bottom;
        _stars.Glows = Atmosphere.Current.IsNight;
        _stars.Emit(StarsForLevel);
    }
}
