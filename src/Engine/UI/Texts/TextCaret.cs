/*
 * Paints the focused field's selection, then its blinking caret, from state read anew at each
 * paint and places measured by the field's label.
 */
namespace Hairpin.Engine;

/// <summary>The caret and the selection of a <see cref="TextField"/>. It lies on the label's object, before the label.</summary>
public sealed class TextCaret : Graphic
{
    const float Width = 5, BlinksASecond = 1.1f;

    public Color Selected { get; init; } = Color.Hex(0x46AEFF, 0.45f);

    protected internal override void Paint(Painter painter, Rect rect)
    {
        if (TextField.Focused is not { } field || field.Label.SceneObject != SceneObject) return;

        var caret = field.Label.PlaceOf(field.Caret, rect, painter.Scale);
        var (from, to) = field.Selection;
        for (var i = from; i < to; i++)
        {
            // The places before and after one character; at a line break their heights differ, and
            // a box would span both lines.
            var (left, right) = (field.Label.PlaceOf(i, rect, painter.Scale), field.Label.PlaceOf(i + 1, rect, painter.Scale));
            if (left.Center.Y == right.Center.Y) painter.Draw(null, new Rect(left.Min, right.Max), Selected);
        }
        // Counting from the last move shows the caret at once, then about 0.45 s on and 0.45 s
        // off.
        if ((Time.Unscaled - field.MovedAt) * BlinksASecond % 1 < 0.5)
            painter.Draw(null, Rect.Around(caret.Center, new(Width, caret.Height)), Color);
    }
}
