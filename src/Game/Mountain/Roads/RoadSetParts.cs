namespace Hairpin.Game;

/// <summary>What a template wires into its <see cref="RoadSet"/>. Its root is neither turned nor scaled, and it starts at x = 0.</summary>
public sealed class RoadSetParts
{
    public required Transform StartPoint { get; init; }

    /// <summary>A direct child of the root: its local x is the piece's length.</summary>
    public required Transform EndPoint { get; init; }

    /// <summary>At road height from start to end, its x always rising.</summary>
    public required Spline Spline { get; init; }

    /// <summary>Holds the renderers that wear the road's material.</summary>
    public SceneObject? Ground { get; init; }

    public SceneObject? Vegetation { get; init; }
    public SceneObject? Props { get; init; }
    public EventDressing? JapanEvent { get; init; }
    public EventDressing? AmericanEvent { get; init; }
    public RoadReward? RoadReward { get; init; }
    public Transform? PickupPoint { get; init; }
    public Transform? DropPoint { get; init; }
    public SceneObject? FeatureSign { get; init; }
    public SceneObject? FeatureHighlight { get; init; }

    /// <inheritdoc cref="IRoadSet.Prepare"/>
    public Action<Scenery>? Prepare { get; init; }
}

/// <summary>What a piece wears during a weekend event, in place of its material, vegetation and props.</summary>
public sealed record EventDressing(Material Material, SceneObject Props);
