namespace Hairpin.Engine;

/// <summary>Within what hangs at the top of the window: keeps its object with the middle of the picture, where the car is.</summary>
public sealed class WindowMiddle : Component, ILayoutPart
{
    public void Arrange() => this.RectTransform.AnchoredPosition = new(0, -WindowEdge.Surplus);
}
