namespace Hairpin.Engine;

/// <summary>Calls the <see cref="ILayoutPart"/>s of a tree: first to measure, then to arrange.</summary>
public static class Layouts
{
    /// <summary>Lays a tree out now; its rectangles are final on return.</summary>
    public static void Rebuild(SceneObject root)
    {
        Measure(root);
        Arrange(root);
    }

    internal static void RebuildAll()
    {
        for (var i = 0; i < Canvas.All.Count; i++)
        {
            if (Canvas.All[i].SceneObject.Parent?.GetInParents<Canvas>() is null) Rebuild(Canvas.All[i].SceneObject);
        }
    }

    static void Measure(SceneObject sceneObject)
    {
        foreach (var child in sceneObject.Children)
        {
            if (child.Active) Measure(child);
        }
        foreach (var component in sceneObject.Components)
        {
            if (component is ILayoutPart part && component.IsEnabled) part.Measure();
        }
    }

    static void Arrange(SceneObject sceneObject)
    {
        foreach (var component in sceneObject.Components)
        {
            if (component is ILayoutPart part && component.IsEnabled) part.Arrange();
        }
        foreach (var child in sceneObject.Children)
        {
            if (child.Active) Arrange(child);
        }
    }
}
