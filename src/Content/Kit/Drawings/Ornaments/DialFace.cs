namespace Hairpin.Content;

/// <summary>The zones of a <see cref="WinArrowRotator"/> like a rev counter, around the middle of a square. The chosen one stands out.</summary>
public sealed record DialFace(int Chosen) : Drawing
{
    /// <summary>The needle's angle at which it points straight up; smaller angles lie to the right.</summary>
    public const float Up = 232;

    static readonly Paint[] Paints = [Theme.Red, Theme.Yellow, Theme.Green, Theme.Blue];

    public override float Overhang(Vector2 size) => 20;

    /// <summary>Where the needle points at an angle, y down.</summary>
    public static Vector2 Direction(float angle) =>
        -new Vector2(MathF.Sin((angle - Up) * Maths.Deg2Rad), MathF.Cos((angle - Up) * Maths.Deg2Rad));

    public override void Draw(Sketch sketch, Vector2 size)
    {
        var radius = size.X / 2;
        sketch.Move(radius, radius + 4);
        sketch.Fill(Pie(radius, WinArrowRotator.Zones[0].From, WinArrowRotator.Zones[^1].To), Theme.Ink, grow: 11);
        sketch.Move(0, -4);
        foreach (var (i, (from, to, _)) in WinArrowRotator.Zones.Index())
        {
            var paint = Paints[i];
            var brush = Brush.Radial(Vector2.Zero, radius, paint.Lip, i == Chosen ? paint.Top : paint.Bottom);
            sketch.Fill(Pie(i == Chosen ? radius + 2 : radius - 8, from + 0.9f, to - 0.9f), brush);
        }
        sketch.Circle(Vector2.Zero, radius * 0.42f, Theme.Ink);
        sketch.Circle(Vector2.Zero, radius * 0.42f - 8, Theme.Navy.Face);
    }

    static FormattableString Pie(float radius, float from, float to)
    {
        var start = Direction(from) * radius;
        var end = Direction(to) * radius;
        var isLongArc = to - from > 180 ? 1 : 0;
        return $"M0 0 L{start.X} {start.Y} A{radius} {radius} 0 {isLongArc} 0 {end.X} {end.Y} Z";
    }
}
