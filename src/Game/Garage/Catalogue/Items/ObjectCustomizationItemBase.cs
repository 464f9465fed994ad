namespace Hairpin.Game;

/// <summary>A part that is bolted on.</summary>
public sealed class ObjectCustomizationItemBase : CustomizationItemBase
{
    /// <summary>Builds the part, in its place. The item that leaves its slot empty has none.</summary>
    public Func<SceneObject>? Build { get; init; }
}
