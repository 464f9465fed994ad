namespace Hairpin.Content;

/// <summary>The land under a road that a line draws, at the line's own place. Beyond the road's ends it goes on level.</summary>
sealed class Ground : Graphic
{
    const float StripWidth = 7;
    const float Depth = 500;
    const float Beyond = 900;

    static readonly Tint Earth = new(Color.Hex(0x7B86E0), Color.Hex(0x3A3F96));

    public required Polyline Road { get; init; }

    protected override void Paint(Painter painter, Rect rect)
    {
        if (Road.Points is not [var first, .., var last]) return;
        Strip(first.X - Beyond, first.X, first.Y);
        Strip(last.X, last.X + Beyond, last.Y);
        for (var i = 1; i < Road.Points.Count; i++)
        {
            var (from, to) = (Road.Points[i - 1], Road.Points[i]);
            var strips = (int)MathF.Ceiling((to.X - from.X) / StripWidth);
            for (var strip = 0; strip < strips; strip++)
            {
                var (left, right) = (Vector2.Lerp(from, to, (float)strip / strips), Vector2.Lerp(from, to, (strip + 1f) / strips));
                Strip(left.X, right.X, (left.Y + right.Y) / 2);
            }
        }

        void Strip(float left, float right, float top) => painter.Draw(null, new(new(left, top - Depth), new(right, top)), Earth);
    }
}
