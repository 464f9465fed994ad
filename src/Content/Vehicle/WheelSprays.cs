namespace Hairpin.Content;

/// <summary>What a driven wheel throws up from each surface, at its full rate. Planks give nothing.</summary>
static class WheelSprays
{
    /// <summary>Of haze.</summary>
    const float Density = 0.45f;

    public static Dictionary<RoadSetType, Template> Templates() => new()
    {
        [RoadSetType.Dirt] = Spray<WheelParticleDirt>(() => [Bits(0x6b4a2a, rate: 20, size: 0.09f), Haze(0xf3dcae, rate: 9), new DustOfTheLand()]),
        [RoadSetType.Grass] = Spray<WheelParticleGrass>(() => [Bits(0x5f9a3a, rate: 18, size: 0.1f), Haze(0xd9d6a0, rate: 4)]),
        [RoadSetType.Mud] = Spray<WheelParticleMud>(() => [Bits(0x46301d, rate: 28, size: 0.11f), Haze(0x9a7852, rate: 4)]),
        [RoadSetType.Snow] = Spray<WheelParticleSnow>(() => [Bits(0xffffff, rate: 20, size: 0.09f), Haze(0xf4f8ff, rate: 9)]),
        [RoadSetType.MudBlock] = Spray<WheelParticleMudBlock>(() => [Bits(0x3a2616, rate: 70, size: 0.15f), Haze(0x5a4028, rate: 10)]),
        [RoadSetType.SnowBlock] = Spray<WheelParticleSnowBlock>(() => [Bits(0xffffff, rate: 55, size: 0.13f), Haze(0xffffff, rate: 16)]),
        [RoadSetType.WaterBlock] = Spray<WheelParticleWaterBlock>(
            () => [Bits(0xd6efff, rate: 90, size: 0.07f, ParticleShape.Streak), Haze(0xe8f6ff, rate: 16)]),
    };

    static Template Spray<T>(Func<Component[]> systems)
        where T : WheelParticleBase, new() =>
        new(typeof(T).Name, () => new SceneObject("Spray") { Angles = new(-38, 180, 0) }.With([new T(), .. systems()]));

    static ParticleSystem Bits(uint colour, float rate, float size, ParticleShape shape = ParticleShape.Chip) => new()
    {
        Shape = shape,
        Rate = rate,
        StartColor = Color.Hex(colour),
        StartSize = size,
        StartLifetime = 0.6f,
        StartSpeed = 4.2f,
        Spread = 24,
        Radius = 0.08f,
        Gravity = 9.8f,
        InheritVelocity = 0.55f,
    };

    static ParticleSystem Haze(uint colour, float rate) => new()
    {
        Rate = rate,
        MaxParticles = 12,
        StartColor = Color.Hex(colour, Density),
        StartSize = 0.35f,
        StartLifetime = 0.7f,
        StartSpeed = 1.4f,
        Growth = 3,
        Spread = 35,
        Drag = 2.5f,
        Gravity = -0.3f,
        InheritVelocity = 0.6f,
    };

    /// <summary>Gives the road's dust and crumbs the land's colours: red in the desert, grey and thin on asphalt.</summary>
    sealed class DustOfTheLand : Component
    {
        /// <summary>The dust that lies at its edges makes a road bright there. Below the first there is next to none, from the second on it is full.</summary>
        const float CleanEdge = 0.3f, DustyEdge = 0.6f;

        Palette? _land;

        protected override void Frame()
        {
            if (Atmosphere.Current.Palette is not { } land || land == _land) return;

            _land = land;
            var edge = land["road_edge"];
            var share = float.Lerp(0.25f, 1, Maths.Clamp01(((edge.R + edge.G + edge.B) / 3 - CleanEdge) / (DustyEdge - CleanEdge)));
            foreach (var system in SceneObject.Components.OfType<ParticleSystem>())
                system.StartColor = system.Shape == ParticleShape.Puff ? Color.Lerp(edge, Color.White, 0.4f).WithAlpha(Density * share) : land["mud"];
        }
    }
}
