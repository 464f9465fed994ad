/*
 * Renders meshes to pixels on the processor, in parallel projection. The constructor turns a view
 * into three axes; Add projects each mesh on them, keeps the triangles that face the eye and
 * widens the bounds. Size and Zoom follow from those bounds, so everything has to be added, with
 * at least one visible triangle, before they are read. Render then finds the nearest triangle for
 * each sample, grows the silhouette into an ink outline, shades the hits and averages the samples
 * into pixels. It changes no field, so one figure can be rendered at several sizes.
 */
namespace Hairpin.Content;

/// <summary>From where a figure is seen.</summary>
/// <param name="Around">Degrees round it; 0 is ahead.</param>
/// <param name="Up">Degrees above it.</param>
/// <param name="Most">The most that a picture file of it would measure, in pixels.</param>
/// <param name="Outline">How thick its outline would be there.</param>
readonly record struct PictureView(float Around, float Up, Vector2 Most, float Outline);

/// <summary>A picture on a surface, which lies in the mesh's own metres.</summary>
sealed record PicturePrint(Texture Texture, Vector2 Tiling, Vector2 Offset);

/// <summary>What a surface looks like in a picture. Colours are linear.</summary>
sealed class PictureSurface(MaterialValues values, float rust)
{
    /// <summary>
    /// Missing values fall back to plain ones: white, no edge colour, a weak mirror, half gloss and
    /// no glow.
    /// </summary>
    public readonly Vector3 Color = Linear(values.GetColor(Material.BaseColor) ?? Engine.Color.White);
    public readonly Vector3 Edge = Linear(values.GetColor(Material.EdgeColor) ?? default);
    /// <summary>
    /// The alpha of the edge colour isn't transparency here but how strongly that colour shows at
    /// grazing angles.
    /// </summary>
    public readonly float EdgeShare = values.GetColor(Material.EdgeColor)?.A ?? 0;
    public readonly float Mirror = values.GetFloat(Material.Reflectance) ?? 0.04f;
    public readonly float Gloss = values.GetFloat(Material.Smoothness) ?? 0.5f;
    public readonly float Glow = values.GetFloat(Material.Glow) ?? 0;
    public readonly float Rust = rust;

    public PicturePrint? Print { get; init; }
    /// <summary>
    /// Render reuses one shade for a triangle within a pixel unless this is true, since print and
    /// rust may change from sample to sample.
    /// </summary>
    public bool IsPatterned => Print is not null || Rust > 0;

    /// <summary>
    /// Squaring stands in for the exact curve of screen colours: 0.5 becomes 0.25. Shade ends with
    /// a square root that undoes it, so the two must change together.
    /// </summary>
    public static Vector3 Linear(Color color) => new(color.R * color.R, color.G * color.G, color.B * color.B);
}

/// <summary>
/// Triangles that the processor draws, with an outline in ink and the sun over the viewer's shoulder. Light and rust are the sums of
/// tools/cars/pictures/render.py, so that its files and these pictures may stand side by side.
/// </summary>
sealed class PictureFigure
{
    /// <summary>
    /// Light may exceed 1, because Shade bends the sum back into range at its end.
    /// </summary>
    static readonly Vector3 Sunlight = new(1.45f, 1.26f, 0.98f);
    static readonly Vector3 LightFromBelow = new(0.30f, 0.25f, 0.20f), MoreFromAbove = new(0.10f, 0.27f, 0.58f);
    static readonly Vector3 Horizon = new(1.05f, 1.08f, 1.1f), LessAtZenith = new(0.85f, 0.66f, 0.25f), MirroredGround = new(0.16f, 0.24f, 0.36f);
    static readonly Vector3 RustColor = new(0.32f, 0.08f, 0.02f);

    readonly PictureView _view;
    readonly Vector3 _right, _top, _eye, _sun;
    /// <summary>
    /// Three corners belong to each surface: triangle n, counted from 0, has corners 3n to 3n + 2
    /// and surface n. Both lists must grow together.
    /// </summary>
    readonly List<Corner> _corners = [];
    readonly List<PictureSurface> _surfaces = [];
    /// <summary>
    /// The bounds start inside out, so the first triangle sets both of them.
    /// </summary>
    Vector2 _low = new(float.MaxValue), _high = new(float.MinValue);

    public PictureFigure(PictureView view)
    {
        _view = view;
        var (sin, cos) = MathF.SinCos(view.Around * Maths.Deg2Rad);
        var (rise, level) = MathF.SinCos(view.Up * Maths.Deg2Rad);
        // Three unit vectors at right angles. With both angles 0 the eye is on +Z, up is +Y, and
        // +X lies to the viewer's left.
        _right = new(-cos, 0, sin);
        _top = new(-sin * rise, level, -cos * rise);
        _eye = new(sin * level, rise, cos * level);
        // Minus right and plus up: the light comes from above the viewer's left shoulder and turns
        // with the view, so each view is lit alike.
        _sun = Vector3.Normalize(_eye * 0.6f - _right * 0.35f + Vector3.UnitY * 0.75f);
    }

    /// <summary>How large a picture file of it would be.</summary>
    public Vector2 Size => (_high - _low) * Zoom + new Vector2(2 * Margin);

    /// <summary>
    /// One pixel more than the outline, so that ink at the widest points isn't cut off.
    /// </summary>
    float Margin => _view.Outline + 1;

    /// <summary>Pixels of that file for a metre.</summary>
    float Zoom => MathF.Min((_view.Most.X - 2 * Margin) / (_high.X - _low.X), (_view.Most.Y - 2 * Margin) / (_high.Y - _low.Y));

    /// <summary>Adds the triangles of a mesh that look towards the eye. It has a surface for each of its materials.</summary>
    public void Add(Mesh mesh, Matrix4x4 place, IReadOnlyList<PictureSurface> surfaces)
    {
        // A mirrored placement reverses the order of the corners on screen, so the test for the
        // facing side has to be reversed with it.
        var isMirrored = place.GetDeterminant() < 0;
        var vertices = mesh.Vertices;
        var indices = mesh.Indices;
        var corners = new Corner[vertices.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            var at = Vector3.Transform(vertices[i].Position, place);
            corners[i] = new()
            {
                At = at,
                Seen = new(Vector3.Dot(at, _right), Vector3.Dot(at, _top), Vector3.Dot(at, _eye)),
                Normal = Vector3.TransformNormal(vertices[i].Normal, place),
                Sky = vertices[i].R / 255f,
            };
        }
        for (var i = 0; i < indices.Length; i += 3)
        {
            // Corner is a struct, so these are copies: a print place set for this triangle doesn't
            // leak into its neighbours, which may be printed from another side.
            Corner a = corners[indices[i]], b = corners[indices[i + 1]], c = corners[indices[i + 2]];
            // Twice the signed area as seen, with up positive. Clockwise triangles are negative
            // and are kept: (0,0), (0,1), (1,0) gives -1. Those seen edge on give 0 and are
            // dropped.
            var area = (b.Seen.X - a.Seen.X) * (c.Seen.Y - a.Seen.Y) - (c.Seen.X - a.Seen.X) * (b.Seen.Y - a.Seen.Y);
            if (isMirrored ? area <= 0 : area >= 0) continue;

            // The first corner's slot stands for the whole triangle.
            var surface = surfaces[vertices[indices[i]].Slot];
            if (surface.Print is { } print)
            {
                // The sum of the normals needs no scaling, since only its parts are compared. Abs
                // makes opposite sides choose the same direction.
                var towards = Vector3.Abs(vertices[indices[i]].Normal + vertices[indices[i + 1]].Normal + vertices[indices[i + 2]].Normal);
                a.Print = PlaceOf(vertices[indices[i]].Position, towards, print);
                b.Print = PlaceOf(vertices[indices[i + 1]].Position, towards, print);
                c.Print = PlaceOf(vertices[indices[i + 2]].Position, towards, print);
            }
            _corners.AddRange([a, b, c]);
            _surfaces.Add(surface);
            // Only triangles that were kept count, so the bounds fit what is seen.
            _low = Vector2.Min(_low, Vector2.Min(a.Seen.AsVector2(), Vector2.Min(b.Seen.AsVector2(), c.Seen.AsVector2())));
            _high = Vector2.Max(_high, Vector2.Max(a.Seen.AsVector2(), Vector2.Max(b.Seen.AsVector2(), c.Seen.AsVector2())));
        }
    }

    /// <summary>RGBA, premultiplied, the top row first.</summary>
    public byte[] Render(int width, int height)
    {
        // Each pixel is the mean of so many in each direction.
        var fineness = width > 360 ? 2 : 3;
        // A width of 360 is sampled on 1080 columns, one of 361 on 722, which bounds the cost of
        // large pictures.
        var (columns, rows) = (width * fineness, height * fineness);
        var shown = Rasterise(columns, rows);
        // The outline is given for the full size and scaled to samples: 5 at a Size of 300 wide
        // becomes 15 on 900 columns.
        var inked = Outline(shown, columns, rows, _view.Outline * columns / Size.X);
        var pixels = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                // Triangle starts at 0, which no hit has, so the first hit is shaded before the
                // list of surfaces is asked.
                var (sum, color, triangle) = (Vector4.Zero, Vector3.Zero, 0);
                for (var i = 0; i < fineness * fineness; i++)
                {
                    // The samples of a pixel go row by row: with a fineness of 3, sample 5 lies in
                    // row 1, column 2.
                    var at = (y * fineness + i / fineness) * columns + x * fineness + i % fineness;
                    var spot = shown[at];
                    if (spot.Triangle > 0)
                    {
                        // Within a pixel a triangle hardly changes, unless something is drawn on it.
                        if (spot.Triangle != triangle || _surfaces[triangle - 1].IsPatterned) color = Shade(spot);
                        triangle = spot.Triangle;
                        sum += new Vector4(color, 1);
                    }
                    else if (inked[at]) sum += new Vector4(Theme.Ink.R, Theme.Ink.G, Theme.Ink.B, 1);
                }
                // Empty samples add nothing, so alpha is the share that is covered and the colour
                // is already multiplied by it: 6 of 9 give an alpha of 170.
                sum *= 255f / (fineness * fineness);
                for (var channel = 0; channel < 4; channel++) pixels[(y * width + x) * 4 + channel] = (byte)(sum[channel] + 0.5f);
            }
        }
        return pixels;
    }

    /// <summary>Seen from the side, from above or from ahead, whichever the triangle faces most, as on the car itself.</summary>
    static Vector2 PlaceOf(Vector3 local, Vector3 towards, PicturePrint print)
    {
        // On top, the distance from the middle counts as downwards, so both halves of a bonnet or
        // roof show the print mirrored about the middle line.
        var at = towards.X > MathF.Max(towards.Y, towards.Z) ? new Vector2(local.Z, local.Y)
            : towards.Y > towards.Z ? new(local.Z, -MathF.Abs(local.X))
            : new(local.X, local.Y);
        // Rows of a texture run downwards while metres run upwards, hence the -1.
        return at * new Vector2(1, -1) * print.Tiling + print.Offset;
    }

    /// <summary>Which triangle is nearest in each pixel, and where in it the pixel lies.</summary>
    Spot[] Rasterise(int columns, int rows)
    {
        // Fresh spots have triangle 0, which means that nothing is there.
        var spots = new Spot[columns * rows];
        var depths = new float[spots.Length];
        depths.AsSpan().Fill(float.MinValue);
        // Rows share the scale of the columns, so the width and height asked for should keep the
        // proportions of Size. Otherwise the lower part is cut off or left empty.
        var scale = Zoom * columns / Size.X;
        var margin = Margin * columns / Size.X;
        for (var triangle = 0; triangle < _surfaces.Count; triangle++)
        {
            var (a, b, c) = (OnPixels(triangle * 3), OnPixels(triangle * 3 + 1), OnPixels(triangle * 3 + 2));
            var area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
            // Such a sliver covers no sample worth having, and the next lines divide by its area.
            if (MathF.Abs(area) < 1e-6f) continue;

            var (low, high) = (Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c)));
            // How the shares of the second and third corner grow for each step to the right and
            // down. Dividing by the signed area makes them 1 at their own corner for either order
            // of corners.
            var (toSecond, toThird) = (new Vector2(c.Y - a.Y, a.X - c.X) / area, new Vector2(a.Y - b.Y, b.X - a.X) / area);
            var (first, last) = (Math.Max(0, (int)low.X), Math.Min(columns - 1, (int)high.X));
            for (var y = Math.Max(0, (int)low.Y); y <= Math.Min(rows - 1, (int)high.Y); y++)
            {
                // Measured at the middle of the sample, hence the half.
                var from = new Vector2(first + 0.5f - a.X, y + 0.5f - a.Y);
                var (second, third) = (Vector2.Dot(from, toSecond), Vector2.Dot(from, toThird));
                for (var at = y * columns + first; at <= y * columns + last; at++, second += toSecond.X, third += toThird.X)
                {
                    if (second < 0 || third < 0 || second + third > 1) continue;

                    var depth = a.Z + second * (b.Z - a.Z) + third * (c.Z - a.Z);
                    // Larger is nearer to the eye. At equal depth the triangle that was added
                    // first stays.
                    if (depth <= depths[at]) continue;
                    depths[at] = depth;
                    spots[at] = new(triangle + 1, second, third);
                }
            }
        }
        return spots;

        Vector3 OnPixels(int corner)
        {
            var seen = _corners[corner].Seen;
            // The highest point lands at the margin, because rows count from the top.
            return new((seen.X - _low.X) * scale + margin, (_high.Y - seen.Y) * scale + margin, seen.Z);
        }
    }

    /// <summary>All pixels that are no farther from the figure than that.</summary>
    static bool[] Outline(Spot[] shown, int columns, int rows, float reach)
    {
        // Each run of the figure's pixels makes a longer or shorter one in the rows round it.
        var begins = new int[(columns + 1) * rows];
        for (var y = 0; y < rows; y++)
        {
            for (var x = 0; x < columns; x++)
            {
                if (shown[y * columns + x].Triangle == 0) continue;
                var first = x;
                while (x + 1 < columns && shown[y * columns + x + 1].Triangle > 0) x++;
                for (var row = Math.Max(0, y - (int)reach); row <= Math.Min(rows - 1, y + (int)reach); row++)
                {
                    // Half the width of a circle at that row. With a reach of 5, three rows off,
                    // it is 4: a run from 10 to 20 becomes 6 to 24, noted as +1 at 6 and -1 at 25.
                    var more = (int)MathF.Sqrt(reach * reach - (row - y) * (row - y));
                    begins[row * (columns + 1) + Math.Max(0, first - more)]++;
                    begins[row * (columns + 1) + Math.Min(columns, x + more + 1)]--;
                }
            }
        }
        var inked = new bool[shown.Length];
        for (var y = 0; y < rows; y++)
        {
            // The running sum is above 0 inside at least one run. The figure's own samples are
            // marked too, but Render looks for a triangle first.
            for (int x = 0, depth = 0; x < columns; x++) inked[y * columns + x] = (depth += begins[y * (columns + 1) + x]) > 0;
        }
        return inked;
    }

    Vector3 Shade(Spot spot)
    {
        var first = (spot.Triangle - 1) * 3;
        Corner a = _corners[first], b = _corners[first + 1], c = _corners[first + 2];
        var surface = _surfaces[spot.Triangle - 1];
        // Blending shortens normals, and placing may scale them, so the length is restored here.
        var normal = Vector3.Normalize(spot.Blend(a.Normal, b.Normal, c.Normal));
        var sky = spot.Blend(a.Sky, b.Sky, c.Sky);
        var facing = Vector3.Dot(normal, _eye);
        // The edge colour is strongest up to a facing of 0.2 and gone from 0.85 on.
        var color = Vector3.Lerp(surface.Color, surface.Edge, surface.EdgeShare * (1 - SmoothStep(0.2f, 0.85f, facing)));
        // The print comes before the rust, so rust eats into decals too.
        if (surface.Print is { } print) color = Printed(color, print.Texture, spot.Blend(a.Print, b.Print, c.Print));
        var gloss = surface.Gloss;
        if (surface.Rust > 0)
        {
            (color, var rust) = Rusted(color, spot.Blend(a.At, b.At, c.At), sky, surface.Rust);
            gloss *= 1 - rust;
        }

        // Even a corner with no sky keeps a fifth of the ambient light.
        var open = sky * 0.8f + 0.2f;
        var ambient = LightFromBelow + MoreFromAbove * (normal.Y * 0.5f + 0.5f);
        // Stands in for cast shadows: the sun is gone where sky is 0.0625 or less and full from
        // 0.5 on.
        var lit = color * (ambient * open + Sunlight * (MathF.Max(Vector3.Dot(normal, _sun), 0) * SmoothStep(0.25f, 0.6f, open)));

        // Blended normals may lean away from the eye although the triangle faces it. Below 0 the
        // power further down would exceed 1.
        facing = MathF.Max(facing, 0);
        var ray = 2 * facing * normal - _eye;
        var above = Horizon - LessAtZenith * SmoothStep(0.05f, 0.85f, ray.Y);
        var mirrored = Vector3.Lerp(MirroredGround, above, SmoothStep(-0.15f, 0.25f, ray.Y)) * open;
        // Mirroring grows towards grazing angles. With a mirror of 0.04 and a gloss of 0.5 it is
        // 0.04 face on and 0.52 at the rim.
        lit = Vector3.Lerp(lit, mirrored, Math.Clamp(surface.Mirror + (1 - surface.Mirror) * MathF.Pow(1 - facing, 5) * gloss, 0, 1));
        // More gloss makes the highlight both brighter and smaller: the exponent is 8 without
        // gloss and 68 at 0.5.
        lit += Sunlight * (gloss * MathF.Pow(MathF.Max(Vector3.Dot(ray, _sun), 0), 8 + 120 * gloss)) + color * surface.Glow;
        // Compresses bright light before the square root: 1 becomes 0.8 and then about 0.89.
        return Vector3.SquareRoot(Vector3.Clamp(lit * (Vector3.One + lit * 0.2f) / (Vector3.One + lit * 0.5f), Vector3.Zero, Vector3.One));
    }

    static Vector3 Printed(Vector3 color, Texture texture, Vector2 place)
    {
        // Subtracting the floor repeats the texture, also for negative places: -0.25 on 256
        // columns is column 192. The remainder catches a fraction that rounds up to 1.
        var pixel = (int)((place.Y - MathF.Floor(place.Y)) * texture.Height) % texture.Height * texture.Width
            + (int)((place.X - MathF.Floor(place.X)) * texture.Width) % texture.Width;
        var drawn = texture.Pixels.Slice(pixel * 4, 4);
        return Vector3.Lerp(color, PictureSurface.Linear(new(drawn[0] / 255f, drawn[1] / 255f, drawn[2] / 255f)), drawn[3] / 255f);
    }

    /// <summary>The colour with rust on it, and how much of that there is. It sits where paint.frag has it.</summary>
    static (Vector3 Color, float Share) Rusted(Vector3 color, Vector3 at, float sky, float rust)
    {
        // A pure rotation, so that the grid of the noise doesn't run along the car's panels.
        var askew = new Vector3(
            0.80f * at.X - 0.60f * at.Y, 0.36f * at.X + 0.48f * at.Y + 0.80f * at.Z, -0.48f * at.X - 0.64f * at.Y + 0.60f * at.Z);
        // Coarse patches measure about 22 cm, fine ones about 6 cm.
        float coarse = Noise(askew * 4.5f), fine = Noise(new Vector3(askew.Y, askew.Z, askew.X) * 17);
        // Rust begins where the sum passes a threshold that falls with neglect, from 1.08 to 0.66
        // at full rust. Sheltered places and those lower than 0.55 m get there sooner.
        var decay = coarse * 0.62f + fine * 0.38f + (1 - sky) * 0.35f + MathF.Max(0, 0.55f - at.Y) * 0.35f - (1.08f - rust * 0.42f);
        // Below a rust of 0.125 the patches also fade, so the first traces don't appear at full
        // strength.
        var share = SmoothStep(0, 0.06f, decay) * MathF.Min(rust * 8, 1);
        var faded = Vector3.Lerp(color, new(Vector3.Dot(color, new(0.3f, 0.6f, 0.1f))), rust * 0.16f);
        return (Vector3.Lerp(faded, RustColor * (1 - 0.6f * Math.Clamp(decay * 3.5f + fine - 0.6f, 0, 1)), share), share);
    }

    /// <summary>Smooth, from 0 to 1.</summary>
    static float Noise(Vector3 at)
    {
        // Random values sit on the corners of a unit grid and are blended between them. They
        // depend on the place alone, so the pattern stays the same at each rendering.
        var cell = new Vector3(MathF.Floor(at.X), MathF.Floor(at.Y), MathF.Floor(at.Z));
        var within = (at - cell) * (at - cell) * (new Vector3(3) - 2 * (at - cell));
        // The same three factors are added below to reach the neighbouring corners, so cells agree
        // on the corners they share. Changing a factor in one place alone would show seams.
        var seed = Vector3.Dot(cell, new(0.1131f, 0.3719f, 0.5773f));
        return Maths.Lerp(Face(0), Face(0.5773f), within.Z);

        float Face(float z) => Maths.Lerp(Edge(z), Edge(z + 0.3719f), within.Y);

        float Edge(float yz) => Maths.Lerp(Corner(yz), Corner(yz + 0.1131f), within.X);

        float Corner(float place)
        {
            var value = Fraction(seed + place);
            return Fraction(value * (value * 61.7f + 17.3f));
        }

        static float Fraction(float value) => value - MathF.Floor(value);
    }

    static float SmoothStep(float low, float high, float value) => Maths.SmoothStep(Maths.InverseLerp(low, high, value));

    /// <summary>A corner in the figure's space, and as seen: to the right, to the top, towards the eye.</summary>
    struct Corner
    {
        public Vector3 At, Seen, Normal;
        public float Sky;
        public Vector2 Print;
    }

    /// <summary>A place in a triangle; those are counted from 1.</summary>
    readonly record struct Spot(int Triangle, float Second, float Third)
    {
        /// <summary>
        /// The first corner gets what the other two shares leave of 1.
        /// </summary>
        public Vector3 Blend(Vector3 a, Vector3 b, Vector3 c) => a + (b - a) * Second + (c - a) * Third;
        public Vector2 Blend(Vector2 a, Vector2 b, Vector2 c) => a + (b - a) * Second + (c - a) * Third;
        public float Blend(float a, float b, float c) => a + (b - a) * Second + (c - a) * Third;
    }
}
