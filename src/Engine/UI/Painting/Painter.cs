using System.Runtime.InteropServices;
using SkiaSharp;
using Region = Hairpin.Engine.Atlas.Region;

namespace Hairpin.Engine;

/// <summary>A corner of a quad: window pixels from the bottom left, a place in the atlas, and premultiplied RGBA bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct InterfaceVertex(Vector2 Position, Vector2 Uv, uint Color);

/// <summary>Four corners in the batch that show what a camera sees, and the size of the picture that it has to take.</summary>
public readonly record struct CameraQuad(int FirstVertex, Camera Camera, Vector2 Pixels);

/// <summary>
/// Turns what a <see cref="Graphic"/> shows into quads of one batch. Rectangles are in the graphic's own space; the painter
/// knows where that lies in the window, how faded it is, and which mask cuts it.
/// </summary>
public sealed class Painter
{
    const int RadialWedges = 16;

    /// <summary>A backdrop is cut to the window in steps, so that dragging the window's edge doesn't bake it in every frame.</summary>
    const int CropSteps = 10;

    readonly List<InterfaceVertex> _vertices = new(8192);

    internal Painter()
    {
    }

    internal Atlas Atlas { get; } = new();
    internal ReadOnlySpan<InterfaceVertex> Vertices => CollectionsMarshal.AsSpan(_vertices);

    internal List<CameraQuad> Cameras { get; } = [];

    /// <summary>Window pixels for each canvas unit.</summary>
    internal float Scale { get; private set; }
    internal Rect Window { get; private set; }

    /// <summary>Something that was painted covers all of the window.</summary>
    internal bool HidesWorld { get; set; }

    internal Matrix3x2 Matrix;
    internal float Alpha;
    internal Rect Clip;
    internal Rect Clear;

    /// <summary>Neither turned nor scaled: then sprites are laid exactly on the window's pixels, and stay sharp.</summary>
    bool IsStill => Matrix.M12 == 0 && MathF.Abs(Matrix.M11 - Scale) < 1e-4f && MathF.Abs(Matrix.M22 - Scale) < 1e-4f;

    /// <summary>
    /// Shows a sprite in a rectangle, or fills it if there is none. Only the <paramref name="shown"/> left part is painted.
    /// </summary>
    public void Draw(Sprite? sprite, Rect rect, Tint tint, float shown = 1)
    {
        if (rect.Width <= 0 || rect.Height <= 0 || shown <= 0 || !rect.Grow(64).Transformed(Matrix).Overlaps(Clip)) return;
        var clip = Clip;
        if (shown < 1) Clip = clip.Intersect(new Rect(rect.Min, rect.Max with { X = rect.Min.X + rect.Width * shown }).Transformed(Matrix));
        var (region, place, end) = Prepare(sprite, rect);
        if (end > 0)
            Stretch(region, place, end, tint, rim: sprite is Drawing { IsHollow: true } ? (place.Height - rect.Height) / 2 + 2 : 0);
        else
            Quad(region, place, tint);
        Clip = clip;
    }

    /// <summary>Shows a share of a sprite, swept from the top like the hand of a clock.</summary>
    public void DrawRadial(Sprite? sprite, Rect rect, Color color, float share, bool clockwise)
    {
        var (region, place, _) = Prepare(sprite, rect, stretch: false);
        InterfaceVertex Corner(Vector2 at) => Vertex(region, place, color, at.X, at.Y);
        Vector2 Rim(float turn)
        {
            var (sin, cos) = MathF.SinCos(turn * MathF.Tau * (clockwise ? 1 : -1));
            return new Vector2(0.5f) + new Vector2(sin, cos) / (2 * MathF.Max(MathF.Abs(sin), MathF.Abs(cos)));
        }
        for (float turn = 0; turn < share; turn += 1f / RadialWedges)
        {
            var end = Corner(Rim(MathF.Min(share, turn + 1f / RadialWedges)));
            _vertices.AddRange((ReadOnlySpan<InterfaceVertex>)[Corner(new(0.5f)), Corner(Rim(turn)), end, end]);
        }
    }

    /// <summary>Covers the whole window, beyond the canvas too. What doesn't fit of a sprite is cut off.</summary>
    public void Cover(Sprite? sprite, Tint tint, float smallestHeight = 0)
    {
        var matrix = Matrix;
        Matrix = Matrix3x2.CreateScale(Scale);
        var window = new Rect(Vector2.Zero, Window.Max / Scale);
        var shape = sprite switch
        {
            Picture picture => new Vector2(picture.Aspect, 1),
            Drawing => Canvas.Size,
            _ => window.Size,
        };
        var size = shape * MathF.Max(window.Width / shape.X, MathF.Max(window.Height, smallestHeight) / shape.Y);

        // A drawing is soft, and is kept at the size of the canvas.
        var (region, shown) = sprite is Picture named && PictureFiles.Get(named.Name) is { } image
            ? PrepareMiddle(named, image, size, window.Size)
            : (Prepare(sprite, Rect.Around(window.Center, shape), stretch: false).Region, size);

        // A sprite that is stretched far has soft edges: the quad is larger than the window by as much.
        var edge = MathF.Max(1, shown.X * Scale / MathF.Max(region.Width, 1) / 2);
        Quad(region, Rect.Around(window.Center, shown).Grow(edge / Scale), tint);
        Matrix = matrix;
    }

    /// <summary>A line with soft edges through points of the graphic's space.</summary>
    internal void DrawLine(ReadOnlySpan<Vector2> points, float width, Color color)
    {
        var half = MathF.Max(width * MathF.Sqrt(MathF.Abs(Matrix.GetDeterminant())), 1) / 2;
        ReadOnlySpan<(float Offset, float Alpha)> edges = [(-half - 0.5f, 0), (-half + 0.5f, 1), (half - 0.5f, 1), (half + 0.5f, 0)];
        Vector2 from = default, sideways = default;
        for (var i = 0; i < points.Length; i++)
        {
            var to = Vector2.Transform(points[i], Matrix);
            var next = i + 1 < points.Length ? Vector2.Transform(points[i + 1], Matrix) : to;
            var (before, after) = (i > 0 ? Normal(to - from) : Normal(next - to), next == to ? Normal(to - from) : Normal(next - to));

            // At a bend the edges meet on the line between both directions; a sharp one would else make a long thorn.
            var corner = (before + after) / MathF.Max(1 + Vector2.Dot(before, after), 0.5f);
            var (start, end) = i > 0 ? ShareInClip(from, to, half) : (0, 0);
            for (var edge = 1; edge < edges.Length && start < end; edge++)
            {
                var (inner, outer) = (edges[edge - 1], edges[edge]);
                Point(inner, start);
                Point(outer, start);
                Point(outer, end);
                Point(inner, end);
            }
            (from, sideways) = (to, corner);

            void Point((float Offset, float Alpha) edge, float share) => _vertices.Add(new InterfaceVertex(
                Vector2.Lerp(from + sideways * edge.Offset, to + corner * edge.Offset, share),
                new Vector2(Atlas.White.X + Atlas.White.Width / 2, Atlas.White.Y + Atlas.White.Height / 2) / Atlas.Size,
                Pack(color, edge.Alpha)));
        }

        static Vector2 Normal(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(new Vector2(-way.Y, way.X));
    }

    /// <summary>Shows what a camera sees. Its picture has the bottom row first, unlike the atlas.</summary>
    internal void DrawCamera(Camera camera, Rect rect, Color color)
    {
        var first = _vertices.Count;
        Clear = Clip.Grow(1e5f);
        Quad(new Region(0, Atlas.Size, Atlas.Size, -Atlas.Size), OnPixels(rect), color);
        if (_vertices.Count > first) Cameras.Add(new(first, camera, Pixels(rect.Size)));
    }

    internal void Begin(Vector2 window, float scale)
    {
        _vertices.Clear();
        Cameras.Clear();
        Window = new Rect(Vector2.Zero, window);
        Scale = scale;
        HidesWorld = false;
    }

    /// <summary>Puts what an earlier picture had from one vertex on in the place of all that was painted from another one on.</summary>
    internal void Replace(int from, List<InterfaceVertex> earlier, List<CameraQuad> earlierCameras, int earlierFrom)
    {
        CollectionsMarshal.SetCount(_vertices, from);
        _vertices.AddRange(CollectionsMarshal.AsSpan(earlier)[earlierFrom..]);
        while (Cameras is [.., var last] && last.FirstVertex >= from) Cameras.RemoveAt(Cameras.Count - 1);
        foreach (var quad in earlierCameras)
        {
            if (quad.FirstVertex >= earlierFrom) Cameras.Add(quad with { FirstVertex = quad.FirstVertex + from - earlierFrom });
        }
    }

    /// <summary>One glyph, its gradient running over the height of the capitals.</summary>
    internal void DrawGlyph(Atlas.GlyphKey key, Vector2 pen, Color top, Color bottom)
    {
        var snapped = Snap(pen);
        if (IsStill && key.Size < 32)
        {
            // Small letters on whole pixels stand unevenly apart.
            var halves = MathF.Round((pen.X - snapped.X) * Scale * 2);
            snapped.X -= halves < 0 ? 1 / Scale : 0;
            key = key with { Shift = MathF.Abs(halves) / 2 };
        }
        var region = Atlas.Get(key);
        var capitals = key.Size * TextStyle.CapitalHeight;
        var tint = new Tint(
            Color.Lerp(bottom, top, (region.Offset.Y + region.Height) / capitals), Color.Lerp(bottom, top, region.Offset.Y / capitals));
        var min = snapped + region.Offset / Scale;
        Quad(region, new Rect(min, min + new Vector2(region.Width, region.Height) / Scale), tint);
    }

    /// <summary>A sprite's pixels, the rectangle that they fill, and the width in pixels of its ends if it is to be stretched.</summary>
    (Region Region, Rect Place, int End) Prepare(Sprite? sprite, Rect rect, bool stretch = true)
    {
        switch (sprite)
        {
            case Picture picture when PictureFiles.Get(picture.Name) is { } image:
                var source = new Vector2(image.Width, image.Height);
                var size = source * MathF.Min(rect.Width / source.X, rect.Height / source.Y);
                var pixels = Vector2.Min(Pixels(size), source);
                return (Atlas.Get(picture, image, (int)pixels.X, (int)pixels.Y), OnPixels(Rect.Around(rect.Center, size)), 0);
            case Picture:
                return default;
            case Drawing drawing:
                var scale = Scale * drawing.Detail;
                var whole = Pixels(rect.Size * drawing.Detail);
                var margin = (int)MathF.Ceiling(drawing.Overhang(rect.Size) * scale);
                var end = stretch ? (int)MathF.Ceiling(drawing.Ends(rect.Height) * scale) : 0;
                var stretched = end > 0 && whole.X > 2 * end + 2;
                var region = Atlas.Get(drawing, stretched ? 2 * end + 2 : (int)whole.X, (int)whole.Y, margin, scale);
                return (region, OnPixels(rect).Grow(margin / scale), stretched ? end + margin : 0);
            default:
                return (Atlas.White, rect, 0);
        }
    }

    /// <summary>The pixels of as much of a picture as a window shows of it, and the size of that part.</summary>
    (Region Region, Vector2 Size) PrepareMiddle(Picture picture, SKImage image, Vector2 size, Vector2 window)
    {
        var steps = Vector2.Round(window / size * CropSteps, MidpointRounding.ToPositiveInfinity);
        var share = Vector2.Min(Vector2.One, steps / CropSteps);
        var pixels = Vector2.Min(Pixels(size), new(image.Width, image.Height)) * share;
        return (Atlas.GetMiddle(picture, image, (int)pixels.X, (int)pixels.Y, share), size * share);
    }

    Vector2 Pixels(Vector2 size) => Vector2.Max(Vector2.One, Vector2.Round(size * Scale + new Vector2(0.01f)));

    Rect OnPixels(Rect rect)
    {
        var min = Snap(rect.Min);
        return new Rect(min, min + Pixels(rect.Size) / Scale);
    }

    Vector2 Snap(Vector2 point) =>
        IsStill ? (Vector2.Round(point * Scale + Matrix.Translation + new Vector2(0.01f)) - Matrix.Translation) / Scale : point;

    /// <param name="rim">Above 0, only this much is painted at the top and at the bottom of the middle.</param>
    void Stretch(Region region, Rect rect, int end, Tint tint, float rim)
    {
        var width = end * rect.Height / region.Height;
        var share = width / rect.Width;
        var middle = new Rect(rect.Min with { X = rect.Min.X + width }, rect.Max with { X = rect.Max.X - width });
        Quad(region with { Width = end }, rect with { Max = new(middle.Min.X, rect.Max.Y) }, tint.Strip(0, share));
        Quad(
            region with { X = region.X + end + 2, Width = end },
            rect with { Min = new(middle.Max.X, rect.Min.Y) },
            tint.Strip(1 - share, 1));

        var column = region with { X = region.X + end + 0.5f, Width = 1 };
        if (rim == 0)
        {
            Quad(column, middle, tint.Strip(share, 1 - share));
            return;
        }
        column = column with { Height = rim * region.Height / rect.Height };
        Quad(column, middle with { Min = new(middle.Min.X, middle.Max.Y - rim) }, tint);
        Quad(
            column with { Y = region.Y + region.Height - column.Height },
            middle with { Max = new(middle.Max.X, middle.Min.Y + rim) },
            tint);
    }

    /// <summary>Upright quads are cut to the mask here, so that masks cost no draw call. Turned ones are whole or absent.</summary>
    void Quad(Region region, Rect rect, Tint tint)
    {
        var pixels = rect.Transformed(Matrix);
        if (region.Height == 0 || !pixels.Overlaps(Clip)) return;
        var part = new Rect(Vector2.Zero, Vector2.One);
        var visible = pixels.Intersect(Clip);
        if (visible != pixels && Matrix.M12 == 0 && Matrix3x2.Invert(Matrix, out var inverse))
        {
            var local = visible.Transformed(inverse);
            part = new Rect((local.Min - rect.Min) / rect.Size, (local.Max - rect.Min) / rect.Size);
        }
        if (Clear.Contains(visible.Min) && Clear.Contains(visible.Max) || Matrix.M12 != 0 || !Matrix3x2.Invert(Matrix, out inverse))
        {
            Part(region, rect, tint, part);
            return;
        }

        // Each corner knows how faded it is, so the quad is divided where the fading begins.
        var clear = Clear.Transformed(inverse);
        var (from, to) = (Share(clear.Min), Share(clear.Max));
        ReadOnlySpan<float> columns = [part.Min.X, from.X, to.X, part.Max.X], rows = [part.Min.Y, from.Y, to.Y, part.Max.Y];
        for (var row = 1; row < rows.Length; row++)
        {
            for (var column = 1; column < columns.Length; column++)
                Part(region, rect, tint, new(new(columns[column - 1], rows[row - 1]), new(columns[column], rows[row])));
        }

        Vector2 Share(Vector2 point) => Vector2.Clamp((point - rect.Min) / rect.Size, part.Min, part.Max);
    }

    void Part(in Region region, in Rect rect, in Tint tint, in Rect part)
    {
        if (part.Width <= 0 || part.Height <= 0) return;
        _vertices.Add(Vertex(region, rect, tint, part.Min.X, part.Max.Y));
        _vertices.Add(Vertex(region, rect, tint, part.Min.X, part.Min.Y));
        _vertices.Add(Vertex(region, rect, tint, part.Max.X, part.Min.Y));
        _vertices.Add(Vertex(region, rect, tint, part.Max.X, part.Max.Y));
    }

    /// <summary>Which part of a way of some thickness lies in the mask.</summary>
    (float Start, float End) ShareInClip(Vector2 from, Vector2 to, float half)
    {
        var (start, end, way, clip) = (0f, 1f, to - from, Clip.Grow(half));
        for (var axis = 0; axis < 2; axis++)
        {
            if (way[axis] == 0)
            {
                if (from[axis] < clip.Min[axis] || from[axis] > clip.Max[axis]) return (0, 0);
                continue;
            }
            float near = (clip.Min[axis] - from[axis]) / way[axis], far = (clip.Max[axis] - from[axis]) / way[axis];
            start = MathF.Max(start, MathF.Min(near, far));
            end = MathF.Min(end, MathF.Max(near, far));
        }
        return (start, end);
    }

    InterfaceVertex Vertex(in Region region, in Rect rect, in Tint tint, float x, float y)
    {
        var place = Vector2.Transform(rect.Min + rect.Size * new Vector2(x, y), Matrix);
        var uv = new Vector2(region.X + region.Width * x, region.Y + region.Height * (1 - y)) / Atlas.Size;
        return new(place, uv, Pack(tint.At(x, y), ShareLeftAt(place)));
    }

    /// <summary>How much is left of something that fades towards the edge of a list.</summary>
    float ShareLeftAt(Vector2 place)
    {
        var faded = Vector2.Abs(place - Vector2.Clamp(place, Clear.Min, Clear.Max)) / (ScrollRect.FadeLength * Scale);
        return (1 - MathF.Min(faded.X, 1)) * (1 - MathF.Min(faded.Y, 1));
    }

    uint Pack(Color color, float share = 1)
    {
        var alpha = Math.Clamp(color.A * Alpha * share, 0, 1) * 255;
        uint Byte(float channel) => (uint)(Math.Clamp(channel, 0, 1) * alpha + 0.5f);
        return Byte(color.R) | Byte(color.G) << 8 | Byte(color.B) << 16 | Byte(1) << 24;
    }
}
