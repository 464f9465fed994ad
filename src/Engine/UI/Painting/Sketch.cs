using SkiaSharp;

namespace Hairpin.Engine;

/// <summary>What a <see cref="Drawing"/> draws on. Canvas units, y down; paths are written as in SVG.</summary>
public readonly struct Sketch
{
    readonly SKCanvas _canvas;

    internal Sketch(SKCanvas canvas) => _canvas = canvas;

    /// <summary>A rounded box in the brush's colours from top to bottom.</summary>
    public void Box(float x, float y, float width, float height, float corner, Brush brush)
    {
        using var paint = brush.ToPaint(new(x, y), new(x, y + height));
        corner = Math.Clamp(corner, 0, MathF.Max(0, MathF.Min(width, height) / 2));
        _canvas.DrawRoundRect(x, y, width, height, corner, corner, paint);
    }

    /// <summary>The outline of a rounded box, lying inside it.</summary>
    public void Frame(float x, float y, float width, float height, float corner, float thickness, Brush brush)
    {
        using var paint = brush.ToPaint(new(x, y), new(x, y + height));
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = thickness;
        var half = thickness / 2;
        corner = MathF.Min(corner, height / 2) - half;
        _canvas.DrawRoundRect(x + half, y + half, width - thickness, height - thickness, corner, corner, paint);
    }

    public void Circle(Vector2 center, float radius, Brush brush) =>
        Box(center.X - radius, center.Y - radius, 2 * radius, 2 * radius, radius, brush);

    /// <summary>Fills a path, grown all round by <paramref name="grow"/>.</summary>
    public void Fill(FormattableString path, Brush brush, float grow = 0) =>
        Draw(Parse(path), brush, grow > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill, 2 * grow);

    public void Fill(ReadOnlySpan<Vector2> corners, Brush brush) => Draw(Join(corners), brush, SKPaintStyle.Fill, 0);

    /// <summary>Draws along a path with a round pen; with a dash, in square strokes of that length.</summary>
    public void Stroke(FormattableString path, float width, Brush brush, float dash = 0) =>
        Draw(Parse(path), brush, SKPaintStyle.Stroke, width, dash);

    public void Stroke(ReadOnlySpan<Vector2> points, float width, Brush brush) => Draw(Join(points), brush, SKPaintStyle.Stroke, width);

    /// <summary>
    /// Fills a box with pixels that are made for it: so many across and so many down, RGBA, premultiplied, the top row first. If the window
    /// has more there than <paramref name="most"/>, they are stretched.
    /// </summary>
    public void Pixels(Vector2 size, Vector2 most, Func<int, int, byte[]> make)
    {
        var pixels = Vector2.Max(Vector2.One, Vector2.Round(Vector2.Min(size * _canvas.TotalMatrix.ScaleX, most)));
        var layout = new SKImageInfo((int)pixels.X, (int)pixels.Y, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var image = SKImage.FromPixelCopy(layout, make(layout.Width, layout.Height));
        _canvas.DrawImage(image, SKRect.Create(size.X, size.Y), PictureFiles.Smooth);
    }

    /// <summary>Everything drawn from now on is moved.</summary>
    public void Move(float right, float down) => _canvas.Translate(right, down);

    /// <summary>Everything drawn from now on stays inside this rounded box, or outside it.</summary>
    public void Clip(float x, float y, float width, float height, float corner, bool outside = false)
    {
        using var shape = new SKRoundRect(SKRect.Create(x, y, width, height), corner);
        _canvas.ClipRoundRect(shape, outside ? SKClipOperation.Difference : SKClipOperation.Intersect, antialias: true);
    }

    static SKPath Parse(FormattableString path) => SKPath.ParseSvgPathData(FormattableString.Invariant(path));

    static SKPath Join(ReadOnlySpan<Vector2> points)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0].X, points[0].Y);
        foreach (var point in points[1..]) builder.LineTo(point.X, point.Y);
        return builder.Detach();
    }

    void Draw(SKPath shape, Brush brush, SKPaintStyle style, float width, float dash = 0)
    {
        using var path = shape;
        using var paint = brush.ToPaint(new(0, path.Bounds.Top), new(0, path.Bounds.Bottom));
        using var dashes = dash > 0 ? SKPathEffect.CreateDash([dash, dash], 0) : null;
        paint.Style = style;
        paint.StrokeWidth = width;
        paint.StrokeJoin = SKStrokeJoin.Round;
        paint.StrokeCap = dash > 0 ? SKStrokeCap.Butt : SKStrokeCap.Round;
        paint.PathEffect = dashes;
        _canvas.DrawPath(path, paint);
    }
}
