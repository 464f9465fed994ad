namespace Hairpin.Engine;

/// <summary>
/// In a window that is taller than the canvas, moves its object out to the window's top or bottom. A wide page has room in its corners:
/// there it goes to the left with the top, and to the right with the bottom, where the window is wider still.
/// </summary>
public sealed class WindowEdge : Component, ILayoutPart
{
    public required bool IsTop { get; init; }

    /// <summary>On a wide page it reaches from side to side of the window.</summary>
    public bool Spans { get; init; }

    /// <summary>On a wide page it goes to no side, because it belongs to something that stands on the page.</summary>
    public bool KeepsAside { get; init; }

    /// <summary>How far the window reaches above the canvas, and as far below it.</summary>
    [field: ThreadStatic]
    internal static float Surplus { get; set; }

    public void Arrange()
    {
        var side = GetInParents<Canvas>() is { IsLaidOutWide: true } ? WindowSide.Surplus : 0;
        var outwards = new Vector2(Spans || KeepsAside ? 0 : -side, Surplus);
        this.RectTransform.AnchoredPosition = IsTop ? outwards : -outwards;
        if (Spans) this.RectTransform.SizeDelta = new(2 * side, 0);
    }
}
