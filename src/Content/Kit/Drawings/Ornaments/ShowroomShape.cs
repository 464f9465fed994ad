/*
 * Paints a backdrop from back to front: a rounded sky plate with an ink edge, then, moved and
 * clipped to the area inside that edge, a floor over the lowest 36 percent and light rays over
 * both.
 */
namespace Hairpin.Content;

/// <summary>Sky, floor and light behind a car that is shown off.</summary>
public sealed record ShowroomShape : Drawing
{
    public override void Draw(Sketch sketch, Vector2 size)
    {
        const float edge = Theme.Edge;
        new Plate(44, new(Color.Hex(0x8FE0FF), Color.Hex(0xE2F8FF)), edge).Draw(sketch, size);
        var inside = size - new Vector2(2 * edge);
        sketch.Move(edge, edge);
        sketch.Clip(0, 0, inside.X, inside.Y, 38);
        sketch.Box(0, inside.Y * 0.64f, inside.X, inside.Y * 0.36f, 0, new Brush(Color.Hex(0xB9C6E6), Color.Hex(0x8E9FCC)));
        new RaysShape(0.55f, 38).Draw(sketch, inside);
    }
}
