/*
 * Paints a card as two boxes of equal size, the lip 7 units lower than the face that covers all
 * but its foot.
 */
namespace Hairpin.Content;

/// <summary>A flat card on a tray.</summary>
public sealed record RowShape(Paint Paint) : Drawing
{
    public const float Lip = 7;

    public override float Ends(float height) => Theme.RowCorner + 1;

    public override void Draw(Sketch sketch, Vector2 size)
    {
        sketch.Box(0, Lip, size.X, size.Y - Lip, Theme.RowCorner, Paint.Lip);
        sketch.Box(0, 0, size.X, size.Y - Lip, Theme.RowCorner, Paint.Face);
    }
}
