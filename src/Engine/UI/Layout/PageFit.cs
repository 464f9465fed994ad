namespace Hairpin.Engine;

/// <summary>Fills its parent. A wide page is lower than a tall one: there it moves what it holds into view, and shrinks what is too high.</summary>
public sealed class PageFit : Component, ILayoutPart
{
    const float Margin = 28;

    public required RectTransform Content { get; init; }

    /// <summary>How far the content sticks out above its box.</summary>
    public float Above { get; init; }

    Vector2 _rest;

    /// <summary>Content that slides in from outside doesn't need to be in view yet.</summary>
    protected override void Created() => _rest = Content.AnchoredPosition;

    public void Arrange()
    {
        var (scale, up) = (1f, 0f);
        if (GetInParents<Canvas>() is { IsLaidOutWide: true })
        {
            var room = this.RectTransform.ParentRect.Height / 2 - Margin;
            var place = Content.Rect.Transformed(Content.MatrixIn(this.RectTransform.Rect));
            var away = Content.AnchoredPosition.Y - _rest.Y;
            var (low, high) = (place.Min.Y - away, place.Max.Y - away + Above);
            scale = MathF.Min(1, 2 * room / (high - low));
            up = MathF.Min(0, room - high * scale) + MathF.Max(0, -room - low * scale);
        }
        Transform.LocalScale = new(scale);
        this.RectTransform.AnchoredPosition = new(0, up);
    }
}
