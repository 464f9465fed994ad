/*
 * Paints a cross-section of the land under a polyline, as upright strips that follow its height in
 * small steps. At each painting Cut makes the strips anew from the road's points, and then hills,
 * earth and turf are drawn from that one list. The nested Sky is a graphic of its own that shares
 * only the choice of colours.
 */
namespace Hairpin.Content;

/// <summary>The land below the road of a race's map, in the colours of the land outside: turf on earth, and hills behind.</summary>
sealed class Ground : Graphic
{
    const float StripWidth = 5, Depth = 500, Beyond = 900, Turf = 22;

    readonly List<(float Left, float Right, float Top)> _strips = [];

    public required Polyline Road { get; init; }

    protected override void Paint(Painter painter, Rect rect)
    {
        // A single point gives no line to follow, so nothing is drawn.
        if (Road.Points.Count < 2) return;
        Cut();
        var (turf, shade, earth) = (Land("grass"), Land("grass_dark"), Land("rock_dark"));
        var haze = Land("sky_low");
        Tint hills = new(Color.Lerp(haze, shade, 0.5f), Color.Lerp(haze, shade, 0.8f)), meadow = new(turf, shade);
        Tint below = new(Color.Lerp(earth, shade, 0.25f), Color.Lerp(earth, Theme.Ink, 0.6f));
        foreach (var (left, right, top) in _strips) Fill(left, right, top, top + HillAt(left), hills);
        // With its top at 100, a strip has earth from -400 to 78 and turf from 78 to 100.
        foreach (var (left, right, top) in _strips)
        {
            Fill(left, right, top - Depth, top - Turf, below);
            Fill(left, right, top - Turf, top, meadow);
        }

        void Fill(float left, float right, float bottom, float top, Tint tint) => painter.Draw(null, new(new(left, bottom), new(right, top)), tint);
    }

    /// <summary>By night all but the sky is darker than its paint.</summary>
    static Color Land(string slot)
    {
        var atmosphere = Atmosphere.Current;
        // Without a palette, or without this colour in it, a theme colour steps in.
        var color = atmosphere.Palette?[slot] ?? Theme.Hollow.Bottom;
        return atmosphere.IsNight && !slot.StartsWith("sky", StringComparison.Ordinal) ? Color.Lerp(color, Theme.Ink, 0.5f) : color;
    }

    /// <summary>
    /// The waves take away 22 at most, so a hill stands 4 to 48 above the road and never sinks
    /// below it.
    /// </summary>
    static float HillAt(float x) => 26 + 14 * MathF.Sin(x * 0.017f) + 8 * MathF.Sin(x * 0.041f + 1);

    void Cut()
    {
        _strips.Clear();
        // The land goes on level for 900 on either side, at the height of the first and the last
        // point.
        var (from, last) = (Road.Points[0] - new Vector2(Beyond, 0), Road.Points[^1]);
        from.Y = Road.Points[0].Y;
        foreach (var to in Road.Points) CutTo(to);
        CutTo(last with { X = last.X + Beyond });

        void CutTo(Vector2 to)
        {
            // Rounded up so that no strip is wider than 5: a stretch of 12 gets 3 strips of 4.
            // Where the next point isn't further right the count isn't positive, and no strip is
            // added.
            var strips = (int)MathF.Ceiling((to.X - from.X) / StripWidth);
            for (var strip = 0; strip < strips; strip++)
            {
                var (left, right) = (Vector2.Lerp(from, to, (float)strip / strips), Vector2.Lerp(from, to, (strip + 1f) / strips));
                _strips.Add((left.X, right.X, (left.Y + right.Y) / 2));
            }
            // The next stretch starts where this one ended, which leaves no gap between them.
            from = to;
        }
    }

    /// <summary>The sky above it.</summary>
    public sealed class Sky : Graphic
    {
        static readonly Plate Plate = new(20, Color.White);

        protected override void Paint(Painter painter, Rect rect) =>
            painter.Draw(Plate, rect, new Tint(Color.Lerp(Land("sky_high"), Theme.Ink, 0.25f), Land("sky_middle")));
    }
}
