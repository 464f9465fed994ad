namespace Hairpin.Game;

/// <summary>How an item looks: its icon, the node of a model file, and what it covers of the driver.</summary>
public sealed class ItemLook
{
    public string ItemKey { get; init; } = "";
    public string Model { get; init; } = "";
    public string Node { get; init; } = "";
    public string Icon { get; init; } = "";

    /// <summary>Names of <see cref="Game.BodyPartsToHide"/>, with blanks between them.</summary>
    public string BodyPartsToHide { get; init; } = "";

    /// <summary>Of a hat: which ears show with it; None for none.</summary>
    public string Ears { get; init; } = "";
}

/// <summary>The angles of a joint in a pose.</summary>
public sealed class JointPose
{
    public string Pose { get; init; } = "";
    public string Joint { get; init; } = "";
    public float X { get; init; }
    public float Y { get; init; }
    public float Z { get; init; }
}
