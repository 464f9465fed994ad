namespace Hairpin.Game;

/// <summary>A part that is bolted on.</summary>
public sealed class ObjectCustomizationItemBase : CustomizationItemBase
{
    /// <summary>Builds the part, in its place. The item that leaves its slot empty has none.</summary>
    public Func<SceneObject>? Build { get; init; }

    // How it stands beside the place that its model gives it.
    public Vector3 Position { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;
    public Vector3 Scale { get; init; } = Vector3.One;
}
