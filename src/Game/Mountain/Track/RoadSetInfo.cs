namespace Hairpin.Game;

/// <summary>One piece's place in a mountain, whether or not it stands in the world now.</summary>
public sealed record RoadSetInfo
{
    public required string AddressableKey { get; init; }
    public required FeatureType FeatureType { get; init; }

    /// <summary>The template's component, not an instance's.</summary>
    public required IRoadSet PrefabRoadSet { get; init; }

    public required RoadSetProperties RoadSetProperties { get; init; }

    /// <summary>Metres from the mountain's foot, which is also world x.</summary>
    public required float CumulativeStart { get; init; }

    public float CumulativeEnd => CumulativeStart + PrefabRoadSet.Length;

    /// <summary>The hill that it belongs to.</summary>
    public required int SegmentIndex { get; init; }

    /// <summary>Where the instance's root stands, so that its start meets the previous piece's end.</summary>
    public required Vector3 WorldPosition { get; init; }
}

/// <summary>A piece that stands in the world.</summary>
public sealed record SpawnedRoadSet(SceneObject Instance, IRoadSet RoadSetComponent, int InfoIndex);
