namespace Hairpin.Game;

/// <summary>A flat button, which can't sink under the finger and answers by tinting its graphics instead.</summary>
public sealed class QVButtonMultiGraphic : Button
{
    const float FadeSeconds = 0.1f;

    Color _tint;

    public required IReadOnlyList<Graphic> GraphicsList { get; init; }
    public required ButtonColors Colors { get; init; }

    Color TintOfState => !IsUsable ? Colors.Disabled
        : IsPressed ? Colors.Pressed
        : this.RectTransform.CanvasRect.Contains(Pointer.Position) ? Colors.Highlighted
        : Colors.Normal;

    protected override void Enabled() => Tint(TintOfState, seconds: 0);

    protected override void Frame()
    {
        if (TintOfState != _tint) Tint(TintOfState, FadeSeconds);
    }

    void Tint(Color tint, float seconds)
    {
        _tint = tint;
        foreach (var graphic in GraphicsList)
        {
            Tween.KillAll(graphic);
            if (seconds > 0) graphic.TweenColor(tint, seconds).SetUnscaled();
            else graphic.Color = tint;
        }
    }
}

/// <summary>The tints of a <see cref="QVButtonMultiGraphic"/>; it is highlighted while the pointer is over it.</summary>
public sealed record ButtonColors(Color Normal, Color Highlighted, Color Pressed, Color Disabled);
