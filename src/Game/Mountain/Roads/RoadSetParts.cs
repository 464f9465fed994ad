namespace Hairpin.Game;

/// <summary>What a template wires into its <see cref="RoadSet"/>. Its root is neither turned nor scaled, and it starts at x = 0.</summary>
public sealed class RoadSetParts
{
    public required Transform StartPoint { get; init; }

    /// <summary>A direct child of the root: its local x is the piece's length.</summary>
    public required Transform EndPoint { get; init; }

    /// <summary>At road height from start to end, its x always rising.</summary>
    public required Spline Spline { get; init; }

    /// <summary>Where a hill ends whose last piece this is. What lies beyond is for rolling out.</summary>
    public Transform? FinishLine { get; init; }

    /// <summary>Holds the renderers that wear the road's material.</summary>
    public SceneObject? Ground { get; init; }

    /// <summary>What stands beside the road. A theme that is named after the land of a weekend event comes with that event.</summary>
    public RoadEnvironmentController? Environment { get; init; }

    public RoadReward? RoadReward { get; init; }

    /// <summary>Where cargo is taken and left.</summary>
    public RoadQuestPoint? QuestPoint { get; init; }

    /// <summary>Puts up the sign of a feature that is unlocked here.</summary>
    public Func<FeatureType, SceneObject?>? FeatureSign { get; init; }

    /// <summary>Puts up what draws the eye to that sign until the car has come near.</summary>
    public Func<FeatureType, SceneObject?>? FeatureHighlight { get; init; }

    /// <inheritdoc cref="IRoadSet.Prepare"/>
    public Action<EnvironmentSettings>? Prepare { get; init; }
}
