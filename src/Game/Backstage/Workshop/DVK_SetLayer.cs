namespace Hairpin.Game;

/// <summary>Puts its object on a layer whenever it is switched on, and the children if they are to go too.</summary>
public sealed class DVK_SetLayer : DVK_Core
{
    public int layer { get; init; }
    public bool setChildren { get; init; }

    protected override void Enabled()
    {
        SceneObject.Layer = layer;
        if (!setChildren) return;

        foreach (var child in SceneObject.Children) child.Layer = layer;
    }
}
