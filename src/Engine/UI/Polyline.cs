using System.Runtime.InteropServices;

namespace Hairpin.Engine;

/// <summary>
/// A line through points, for graphs and routes. It is drawn straight from them, without pixels to bake, so they may change in every frame.
/// </summary>
public sealed class Polyline : Graphic
{
    const int StepsPerSegment = 8;

    [field: ThreadStatic]
    static List<Vector2> Curve => field ??= [];

    /// <summary>In canvas units from the pivot of its rectangle.</summary>
    public List<Vector2> Points { get; } = [];

    public float Width { get; set; } = 6;

    /// <summary>It goes round its points in a curve instead of turning at them.</summary>
    public bool IsSmooth { get; set; }

    protected internal override void Paint(Painter painter, Rect rect)
    {
        if (IsSmooth) Smooth();
        painter.DrawLine(CollectionsMarshal.AsSpan(IsSmooth ? Curve : Points), Width, Color);
    }

    void Smooth()
    {
        Curve.Clear();
        for (var i = 0; i < Points.Count - 1; i++)
        {
            var (a, b) = (Points[i], Points[i + 1]);
            Vector2 before = Points[Math.Max(i - 1, 0)], after = Points[Math.Min(i + 2, Points.Count - 1)];
            for (var step = 0; step < StepsPerSegment; step++)
            {
                var t = (float)step / StepsPerSegment;
                Curve.Add(a + t / 2 * (b - before + t * (2 * before - 5 * a + 4 * b - after + t * (3 * (a - b) + after - before))));
            }
        }
        if (Points.Count > 0) Curve.Add(Points[^1]);
    }
}
