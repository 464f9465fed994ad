namespace Hairpin.Game;

/// <summary>One piece of road. Lengths, points and splines can be read off a template's specimen too.</summary>
public interface IRoadSet
{
    Transform StartPoint { get; }
    Transform EndPoint { get; }

    /// <summary>The middle of the player's lane.</summary>
    Spline PrimarySpline { get; }

    /// <summary>The middle of the rival's lane; only race pieces have one.</summary>
    Spline? OpponentSpline { get; }

    /// <summary>In metres of x, which is less than the spline's length.</summary>
    float Length { get; }

    /// <summary>Metres from the piece's start to its reward, or -1 without one.</summary>
    float RewardPos { get; }

    /// <summary>Metres from the piece's start to the line that ends a hill, if this is the hill's last piece.</summary>
    float FinishPos { get; }

    RoadReward? RoadReward { get; }
    RoadWidthController? WidthController { get; }
    RoadSetType CurrentType { get; }

    /// <summary>Whether the piece begins with the surface of the one before it.</summary>
    bool IsMultipleType { get; }

    /// <summary>Metres from the piece's start to where a cargo is taken or left, or -1 if that can't be done here.</summary>
    float EventPos(RoadQuestType questType, bool isPickup);

    /// <summary>Dresses the piece for the main road or for the weekend event. Without a material it keeps its own.</summary>
    void SetRoadMaterial(Material? material);

    void SetRoadType(RoadSetType current);
    void SetRoadType(RoadSetType current, RoadSetType previous);

    /// <summary>The surface at a world x.</summary>
    RoadSetType GetRoadType(float x);

    /// <summary>Shows the sign of a feature that is unlocked here.</summary>
    void SetFeatureType(FeatureType type);

    /// <summary>Reads the piece's models and chooses its props, so that its instances find both done. For any thread.</summary>
    void Prepare(EnvironmentSettings scenery);
}
