/*
 * Paints a groove and, on it, Count equal steps from left to right; the done ones take Colors, the
 * rest a hollow tint.
 */
namespace Hairpin.Content;

/// <summary>A few steps towards a reward; <see cref="Image.FillAmount"/> is the share of them that is done.</summary>
public sealed class StepsFill : Image
{
    const float Gap = 4;

    static readonly Plate Groove = new(Theme.Round, Theme.Ink);
    static readonly Plate Step = new(7, Color.White);

    public required int Count { get; set; }
    public required Paint Colors { get; init; }

    protected override void Paint(Painter painter, Rect rect)
    {
        painter.Draw(Groove, rect, Color.White);
        var inside = rect.Grow(-Gap);
        // The last step has no gap after it, so one is added before dividing: 296 wide with 3
        // steps gives a pitch of 100 and steps of 96.
        var pitch = (inside.Width + Gap) / Count;
        for (var i = 0; i < Count; i++)
        {
            var corner = inside.Min + new Vector2(i * pitch, 0);
            // Rounding absorbs the float error of a share such as 2 / 3.
            var tint = i < MathF.Round(FillAmount * Count)
                ? new Tint(Colors.Top, Colors.Bottom)
                : new Tint(Theme.Hollow.Bottom, Theme.Hollow.Top);
            painter.Draw(Step, new Rect(corner, corner + new Vector2(pitch - Gap, inside.Height)), tint);
        }
    }
}
