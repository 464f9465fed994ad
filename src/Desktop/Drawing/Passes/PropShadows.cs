namespace Hairpin.Desktop;

/// <summary>
/// A soft patch of shade at the foot of each near prop, thrown away from the sun: what stands on the ground then looks so. All are one
/// draw call. The shade baked into the ground is as coarse as its corners, between which a person or a trunk falls.
/// </summary>
sealed class PropShadows(View view, Shaders shaders, GpuStore store)
{
    const int Most = 256;
    const float Darkness = 0.52f, DarknessAtNight = 0.26f;

    /// <summary>Snow throws light into every shade. Between these brightnesses of the ground a shade loses up to this share.</summary>
    const float Bright = 0.7f, Brightest = 0.88f, LitShare = 0.42f;

    /// <summary>Where there is no shade any more, of low things sooner, and the metres before that over which it goes.</summary>
    const float Furthest = 40, FurthestOfLow = 28, Fading = 14;

    /// <summary>
    /// Nobody misses the shade of a tuft, but what doesn't bend in the wind floats without one: a stone, a cactus, a goat. That of a house is baked.
    /// </summary>
    const float LeastHeight = 1.05f, LeastFirmHeight = 0.25f, WidestRadius = 3.6f;

    /// <summary>What is longer, and thinner than this share of that, hangs between poles or stands in a row.</summary>
    const float LongestRow = 1.5f, RowShare = 0.34f;

    const float MostRadius = 2.1f;

    /// <summary>Metres of shade for each metre of height. Real shade would be twice as long, and cover the next prop.</summary>
    const float Throw = 0.5f;

    readonly Vertex[] _vertices = new Vertex[Most * 4];
    readonly int[] _indices = Quads.Indices(Most);
    readonly Mesh _mesh = new("Shade of props");
    int _quads;
    float _darkness;

    /// <summary>Before the first prop of a picture.</summary>
    public void Begin()
    {
        _darkness = view.Dim * (view.Atmosphere.IsNight ? DarknessAtNight : Darkness);
        if (view.Atmosphere.Palette?["grass"] is { } ground)
            _darkness *= 1 - LitShare * Maths.Clamp01(((ground.R + ground.G + ground.B) / 3 - Bright) / (Brightest - Bright));
    }

    /// <param name="centre">Of the prop's box, from its foot.</param>
    public void Add(in Prop prop, Vector3 foot, Vector3 centre, float scale, float distance)
    {
        if (prop.Ground is not { } ground || distance > Furthest || _quads == Most) return;

        var box = prop.Mesh.Bounds;
        float height = box.Max.Y * scale, thin = MathF.Min(box.Extents.X, box.Extents.Z), thick = MathF.Max(box.Extents.X, box.Extents.Z);
        bool isFirm = prop.Sway == 0, isLow = height < LeastHeight;
        if ((isLow && !isFirm) || height < LeastFirmHeight || thin * scale > WidestRadius) return;
        if (thick * scale > LongestRow && thin < thick * RowShare) return;

        // On a steep flank a flat patch would stand in the air, the sooner the larger it is.
        var (whole, gone) = isFirm ? (1.1f, 1.55f) : (0.39f, 0.84f);
        var steepness = new Vector2(ground.X, ground.Z).Length();
        var darkness = _darkness * Maths.Clamp01((gone - steepness) / (gone - whole))
            * Maths.Clamp01(((isLow ? FurthestOfLow : Furthest) - distance) / Fading);
        if (darkness <= 0) return;

        // Ground that rises meets the shade sooner.
        var radius = MathF.Min(MathF.Sqrt(thin * thick) * scale * 0.95f + 0.14f, MostRadius);
        var shorter = 1 / (1 + MathF.Max(ground.X, -0.4f));
        float thrown = MathF.Min(height * Throw, 1.8f * radius + 0.4f) * shorter / 2, length = radius * MathF.Min(shorter, 1) + thrown;
        var away = Prop.AwayFromSun with { Y = ground.X };
        var across = new Vector3(-away.Z, ground.Z, away.X);
        var middle = foot + new Vector3(0, ground.Y, 0)
            + away * (thrown + centre.X * away.X + centre.Z * away.Z) + across * (centre.X * across.X + centre.Z * across.Z);
        if (!view.Sees(middle, new Vector2(length * away.Length(), radius * across.Length()).Length())) return;

        var lift = MathF.Min(height * 0.5f, 1);
        var vertex = new Vertex(default, Vector3.UnitY, new Color(lift, 0, 0, darkness));
        middle = view.FromOrigin(middle);
        var next = _quads++ * 4;
        foreach (var corner in Quads.Corners)
            _vertices[next++] = vertex.At(corner) with { Position = middle + away * (corner.X * length) + across * (corner.Y * radius) };
    }

    public void Draw()
    {
        if (_quads == 0) return;

        _mesh.Set(_vertices.AsSpan(0, _quads * 4), _indices.AsSpan(0, _quads * 6));
        _quads = 0;
        shaders.Shade.Use(view);
        store.Draw(_mesh);
    }
}
