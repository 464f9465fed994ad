using SkiaSharp;

namespace Hairpin.Engine;

/// <summary>
/// The one texture of the interface: glyphs, pictures and drawings, each made on first use at its size in the window. A few small
/// pieces a frame are baked on the spot. The others are baked on spare cores, and are empty until they have been collected.
/// </summary>
public sealed class Atlas
{
    /// <summary>Room is handed out in columns of this many pixels.</summary>
    const int Grain = 4;

    /// <summary>About two milliseconds of drawing.</summary>
    const int PixelsInAFrame = 16_000;

    readonly Dictionary<(Drawing, int Width, int Height), Region> _drawings = [];
    readonly Dictionary<(Picture, int Width, int Height, Vector2 Share), Region> _pictures = [];
    readonly Dictionary<GlyphKey, Region> _glyphs = [];
    readonly Dictionary<(float X, float Y), (Task<Patch> Patch, int Since)> _baking = [];
    int[] _skyline = [];
    int _pixelsLeft;
    int _frame;

    internal Atlas()
    {
    }

    /// <summary>Width and height of the texture.</summary>
    public int Size { get; private set; }

    /// <summary>Pixels that the texture has not received yet, oldest first. Whoever copies them clears the list.</summary>
    public List<Patch> Patches { get; } = [];

    /// <summary>Something found no room since the last <see cref="Clear"/>, and was left out of the picture.</summary>
    internal bool IsFull { get; private set; }

    /// <summary>Something that was asked for has no pixels yet.</summary>
    internal bool IsBaking => _baking.Count > 0;

    /// <summary>For how many frames the oldest of that has been in the making.</summary>
    internal int FramesBaked => IsBaking ? _frame - _baking.Values.Min(static each => each.Since) : 0;

    internal Region White { get; private set; }

    internal void Clear(int size)
    {
        Size = size;
        IsFull = false;
        _skyline = new int[size / Grain];
        _drawings.Clear();
        _pictures.Clear();
        _glyphs.Clear();
        _baking.Clear();
        _pixelsLeft = PixelsInAFrame;
        Patches.Clear();
        var white = Bake(4, 4, 0, static (canvas, _) => canvas.Clear(SKColors.White));
        White = white with { X = white.X + 1, Y = white.Y + 1, Width = 2, Height = 2 };
    }

    /// <summary>Takes in what has been baked, or waits for all of it. Each frame begins with this.</summary>
    internal void Collect(bool wait)
    {
        _pixelsLeft = PixelsInAFrame;
        _frame++;
        foreach (var (place, (patch, _)) in _baking)
        {
            if (!wait && !patch.IsCompleted) continue;
            _baking.Remove(place);
            Patches.Add(patch.GetAwaiter().GetResult());
        }
    }

    internal Region Get(Picture picture, SKImage image, int width, int height) => GetMiddle(picture, image, width, height, Vector2.One);

    /// <summary>A share of a picture's width and height, around its middle, in this many pixels.</summary>
    internal Region GetMiddle(Picture picture, SKImage image, int width, int height, Vector2 share)
    {
        if (_pictures.TryGetValue((picture, width, height, share), out var region)) return IfBaked(region);
        var whole = new Vector2(width, height) / share;
        var place = SKRect.Create((width - whole.X) / 2, (height - whole.Y) / 2, whole.X, whole.Y);

        // However little of it is shown, the whole file has to be decoded.
        return IfBaked(_pictures[(picture, width, height, share)] = Bake(width, height, (image, place), static (canvas, job) =>
            canvas.DrawImage(job.image, job.place, PictureFiles.Smooth),
            isSlow: true));
    }

    /// <summary>A drawing of this many pixels, with <paramref name="margin"/> more on each side for its overhang.</summary>
    internal Region Get(Drawing drawing, int width, int height, int margin, float scale)
    {
        if (_drawings.TryGetValue((drawing, width, height), out var region)) return IfBaked(region);
        var job = (drawing, margin, scale, size: new Vector2(width, height) / scale);
        return IfBaked(_drawings[(drawing, width, height)] = Bake(width + 2 * margin, height + 2 * margin, job, static (canvas, job) =>
        {
            canvas.Translate(job.margin, job.margin);
            canvas.Scale(job.scale);
            job.drawing.Draw(new Sketch(canvas), job.size);
        },
        drawing.IsSlow));
    }

    internal Region Get(GlyphKey key)
    {
        if (!_glyphs.TryGetValue(key, out var region)) _glyphs[key] = region = BakeGlyph(key);
        return IfBaked(region);
    }

    Region IfBaked(Region region) => IsBaking && _baking.ContainsKey((region.X, region.Y)) ? default : region;

    Region BakeGlyph(GlyphKey key)
    {
        var path = key.Face.Outline(key.Id, key.Size);
        if (path is null || path.IsEmpty) return default;
        var bounds = SKRectI.Ceiling(path.Bounds, outwards: true);
        var reach = (int)MathF.Ceiling(key.Outline) + 1;
        bounds = new SKRectI(bounds.Left - reach, bounds.Top - reach, bounds.Right + reach, bounds.Bottom + reach + key.Drop);
        var region = Bake(bounds.Width, bounds.Height, (key, path, bounds), static (canvas, job) =>
        {
            using var outline = job.path;
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White, StrokeJoin = SKStrokeJoin.Round };
            paint.Style = job.key.Outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            paint.StrokeWidth = 2 * job.key.Outline;
            canvas.Translate(job.key.Shift - job.bounds.Left, -job.bounds.Top);
            for (var row = 0; row <= job.key.Drop; row++)
            {
                canvas.DrawPath(outline, paint);
                canvas.Translate(0, 1);
            }
        });
        return region with { Offset = new(bounds.Left, -bounds.Bottom) };
    }

    Region Bake<TJob>(int width, int height, TJob job, Action<SKCanvas, TJob> draw, bool isSlow = false)
    {
        // One clear pixel all round keeps the neighbours out when a picture is scaled.
        if (Reserve(width + 2, height + 2) is not var (x, y))
        {
            IsFull = true;
            return default;
        }
        if (isSlow || width * height > _pixelsLeft)
        {
            _baking[(x + 1, y + 1)] = (Task.Run(() => Rasterise(x, y, width, height, job, draw)), _frame);
        }
        else
        {
            _pixelsLeft -= width * height;
            Patches.Add(Rasterise(x, y, width, height, job, draw));
        }
        return new Region(x + 1, y + 1, width, height);
    }

    static Patch Rasterise<TJob>(int x, int y, int width, int height, TJob job, Action<SKCanvas, TJob> draw)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width + 2, height + 2, SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(1, 1);
        canvas.ClipRect(SKRect.Create(width, height));
        draw(canvas, job);
        return new Patch(x, y, width + 2, height + 2, bitmap.Bytes);
    }

    /// <summary>Finds the place where a new piece lies lowest on what is there already.</summary>
    (int X, int Y)? Reserve(int width, int height)
    {
        var columns = (width + Grain - 1) / Grain;
        var best = -1;
        var bestFloor = Size - height + 1;
        for (var first = 0; first + columns <= _skyline.Length; first++)
        {
            var floor = 0;
            for (var column = first; column < first + columns && floor < bestFloor; column++) floor = Math.Max(floor, _skyline[column]);
            if (floor < bestFloor) (best, bestFloor) = (first, floor);
        }
        if (best < 0) return null;
        _skyline.AsSpan(best, columns).Fill(bestFloor + height);
        return (best * Grain, bestFloor);
    }

    /// <summary>A rectangle of the texture and its pixels: RGBA, premultiplied, the top row first.</summary>
    public readonly record struct Patch(int X, int Y, int Width, int Height, byte[] Pixels);

    /// <summary>
    /// Where a piece lies, y down; empty if it has no pixels. A glyph's offset leads from the pen to its lower left corner.
    /// </summary>
    internal readonly record struct Region(float X, float Y, float Width, float Height, Vector2 Offset = default);

    /// <summary>All lengths in pixels. The shift is the part of a pixel by which the pen stands to the right.</summary>
    internal readonly record struct GlyphKey(FontFace Face, ushort Id, int Size, float Outline, int Drop, float Shift);
}
