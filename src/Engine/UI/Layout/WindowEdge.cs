namespace Hairpin.Engine;

/// <summary>In a window that is taller than the canvas, moves its object out to the window's top or bottom.</summary>
public sealed class WindowEdge : Component, ILayoutPart
{
    public required bool IsTop { get; init; }

    /// <summary>How far the window reaches above the canvas, and as far below it.</summary>
    [field: ThreadStatic]
    internal static float Surplus { get; set; }

    public void Arrange() => this.RectTransform.AnchoredPosition = new(0, IsTop ? Surplus : -Surplus);
}
