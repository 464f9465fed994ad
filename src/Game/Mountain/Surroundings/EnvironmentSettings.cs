namespace Hairpin.Game;

/// <summary>One environment at one time of day: its light, its colours, and what the props of a piece become in it.</summary>
public sealed class EnvironmentSettings
{
    public required LightningSettings Lighting { get; init; }

    public required Evening Evening { get; init; }

    /// <summary>The surfaces that its palette already shows.</summary>
    public required RoadSetProperties Surfaces { get; init; }

    /// <summary>The models that may fill a role; an empty list leaves its places empty. Any other role is a model's own name.</summary>
    public required IReadOnlyDictionary<string, string[]> Models { get; init; }

    /// <summary>The share of a role's places that is filled, where that isn't all of them.</summary>
    public required IReadOnlyDictionary<string, float> Shares { get; init; }

    public Palette Palette => Lighting.Atmosphere.Palette!;
}

/// <summary>Sky, sun and fog, and the weather and lights that go with them.</summary>
public sealed record LightningSettings(Atmosphere Atmosphere, IReadOnlyList<EnvironmentPropType> EnvironmentProps);
