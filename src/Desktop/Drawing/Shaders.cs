namespace Hairpin.Desktop;

/// <summary>Every shader of the 3D picture, in all its variants.</summary>
sealed class Shaders
{
    readonly List<ShaderProgram> _all = [];
    readonly Variants _ground, _plainGround, _water, _props, _horizon;

    /// <summary>Not among <see cref="All"/>: the road has none.</summary>
    readonly Variants _lightmapped = Scenery(kind => new("scenery.vert", "scenery.frag", Layering.Solid, kind), "LIGHTMAP");

    public Shaders()
    {
        WornPaint = Add("paint", Layering.Solid, "WORN");
        Paint = Add("paint", Layering.Solid);
        Mask = Add("mask", Layering.Behind);
        Shadow = Add("shadow", Layering.SeeThrough);
        Sky = Add("sky.vert", "scenery.frag", Layering.Behind, []);
        Flat = Add("flat", Layering.SeeThrough);
        Particle = Add("particle", Layering.SeeThrough);
        _ground = AddScenery(Layering.Solid, "GRAIN");
        _props = AddScenery(Layering.Solid, "PROPS");
        _horizon = AddScenery(Layering.Behind, "BACKDROP");
        Weather = Add("weather", Layering.SeeThrough);
        Shade = Add("shade", Layering.SeeThrough);
        PicturedPaint = Add("paint", Layering.Solid, "WORN", "PICTURED");
        Decal = Add("flat", Layering.SeeThrough, "DECAL");
        _plainGround = AddScenery(Layering.Solid, "PLAIN");
        _water = AddScenery(Layering.SeeThrough, "WATER");
    }

    /// <summary>Those needed first come first.</summary>
    public IReadOnlyList<ShaderProgram> All => _all;

    public ShaderProgram Paint { get; }
    public ShaderProgram WornPaint { get; }

    /// <summary>Paint, perhaps worn, with a texture.</summary>
    public ShaderProgram PicturedPaint { get; }

    public ShaderProgram Mask { get; }
    public ShaderProgram Shadow { get; }
    public ShaderProgram Sky { get; }
    public ShaderProgram Flat { get; }
    public ShaderProgram Decal { get; }
    public ShaderProgram Particle { get; }

    /// <summary>Not among <see cref="All"/>: no quality tier asks for it.</summary>
    public ShaderProgram SoftParticle { get; } = new("particle.vert", "particle.frag", Layering.SeeThrough, "SOFT");

    public ShaderProgram Weather { get; }

    /// <summary>The shade at the foot of props.</summary>
    public ShaderProgram Shade { get; }

    /// <summary>Not among <see cref="All"/>: it draws from the first frame on.</summary>
    public ShaderProgram Smoothing { get; } = new("smoothing.vert", "smoothing.frag", Layering.Behind);

    public ShaderProgram Of(ShaderVariant variant) => variant == ShaderVariant.LightmapByNight ? _lightmapped.Night : _lightmapped.Day;

    public ShaderProgram UseGround(View view, Palette palette) => Use(view.Quality.GroundGrain ? _ground : _plainGround, view, palette);
    public ShaderProgram UseWater(View view, Palette palette) => Use(_water, view, palette);
    public ShaderProgram UseLightmapped(View view, Palette palette) => Use(_lightmapped, view, palette);
    public ShaderProgram UseProps(View view, Palette palette) => Use(_props, view, palette);
    public ShaderProgram UseHorizon(View view, Palette palette) => Use(_horizon, view, palette);
    public ShaderProgram UseSky(View view, Palette palette) => Dress(Sky.Use(view), view, palette);

    static ShaderProgram Use(Variants variants, View view, Palette palette)
    {
        var shader = (view.Atmosphere.IsNight, IsChanging: palette.Previous is not null) switch
        {
            (false, false) => variants.Day,
            (false, true) => variants.ChangingDay,
            (true, false) => variants.Night,
            (true, true) => variants.ChangingNight,
        };
        return Dress(shader.Use(view), view, palette);
    }

    static ShaderProgram Dress(ShaderProgram shader, View view, Palette palette)
    {
        if (palette.Previous is not null)
            shader.Set("change", new Vector2(view.FromOrigin(new Vector3(palette.ChangeX, 0, 0)).X, palette.ChangeLength));
        if (shader.Palette == palette) return shader;

        shader.Palette = palette;
        shader.Set("palette", palette.Colors);
        shader.Set("waterSlot", palette.WaterSlot);
        shader.Set("skinSlot", palette.SkinSlot);
        shader.Set("skySlot", palette.SkySlot);
        shader.Set("roadSlots", palette.RoadSlots);
        shader.Set("rockSlots", palette.RockSlots);
        shader.Set("stoneSlot", palette.StoneSlot);
        if (palette.Previous is { } previous)
            shader.Set("previousPalette", previous.Colors);
        return shader;
    }

    Variants AddScenery(Layering layering, string kind) => Scenery(defines => Add("scenery", layering, defines), kind);

    static Variants Scenery(Func<string[], ShaderProgram> make, string kind) =>
        new(make([kind]), make([kind, "CHANGE"]), make([kind, "NIGHT"]), make([kind, "NIGHT", "CHANGE"]));

    ShaderProgram Add(string name, Layering layering, params string[] defines) => Add($"{name}.vert", $"{name}.frag", layering, defines);

    ShaderProgram Add(string vertexFile, string fragmentFile, Layering layering, string[] defines)
    {
        _all.Add(new ShaderProgram(vertexFile, fragmentFile, layering, defines));
        return _all[^1];
    }

    /// <summary>One kind of scenery. The changing ones are for where one palette takes over from another.</summary>
    sealed record Variants(ShaderProgram Day, ShaderProgram ChangingDay, ShaderProgram Night, ShaderProgram ChangingNight);
}
