namespace Hairpin.Content;

/// <summary>The road that turns back on itself behind the game's name, in 1040 by 680.</summary>
public sealed record LogoRoad : Drawing
{
    public override void Draw(Sketch sketch, Vector2 size)
    {
        FormattableString road = $"M96 500 L830 430 C1010 410 1010 190 830 190 L300 200 C190 200 180 90 300 84 L560 76";
        sketch.Move(0, 20);
        sketch.Stroke(road, 150, Theme.Shade);
        sketch.Move(0, -20);
        sketch.Stroke(road, 148, Theme.Ink);
        sketch.Stroke(road, 128, Color.White);
        sketch.Stroke(road, 128, Theme.Red.Bottom, dash: 44);
        sketch.Stroke(road, 102, Color.Hex(0x6E7590));
        sketch.Stroke(road, 9, Theme.Yellow.Top, dash: 37);
    }
}
