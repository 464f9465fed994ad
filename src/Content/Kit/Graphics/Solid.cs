namespace Hairpin.Content;

/// <summary>The body of everything that can be pressed. What it carries lies on its <see cref="Face"/> and sinks with it.</summary>
public sealed class Solid : Graphic, ILayoutPart
{
    SolidShape _shape = null!;
    GlowShape? _glow;
    Plate? _light;
    float _sunk;
    long _movedInFrame;

    public required Paint Colors { get; set; }
    public required float Corner { get; init; }
    public required float Lip { get; init; }
    public required SceneObject Face { get; init; }
    public bool IsPressed { get; set; }
    public bool Glows { get; set; }

    /// <summary>Its face is lighter: the mouse points at it.</summary>
    public bool IsLit { get; set; }

    /// <summary>In thirds, because each depth is a picture of its own.</summary>
    float Sink => MathF.Ceiling(_sunk * 3) / 3 * Lip * 0.7f;

    public void Arrange()
    {
        var seconds = (Time.FrameCount - _movedInFrame) * Time.UnscaledDelta;
        _movedInFrame = Time.FrameCount;
        _sunk = Maths.MoveTowards(_sunk, IsPressed ? 1 : 0, seconds / (IsPressed ? Motion.PressSeconds : 2 * Motion.PressSeconds));
        Face.RectTransform.AnchoredPosition = new(0, Lip / 2 - Sink);
    }

    protected override void Paint(Painter painter, Rect rect)
    {
        if (_shape?.Paint != Colors || _shape.Sink != Sink) _shape = new SolidShape(Colors, Corner, Lip, Sink);
        if (Glows) painter.Draw(_glow ??= new GlowShape(Corner), rect with { Max = rect.Max - new Vector2(0, Sink) }, Color);
        painter.Draw(_shape, rect, Color);
        if (IsLit && Sink == 0)
        {
            var face = rect.Grow(-Theme.Edge);
            _light ??= new Plate(Corner - Theme.Edge, Color.White.WithAlpha(0.2f));
            painter.Draw(_light, face with { Min = face.Min + new Vector2(0, Lip) }, Color);
        }
    }
}
