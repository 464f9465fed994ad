namespace Hairpin.Engine;

/// <summary>
/// What an environment looks like at one time of day: colours, light, fog, sky and weather. The defaults are a sunny day.
/// Light is linear red, green and blue, and may exceed 1.
/// </summary>
public sealed record Atmosphere
{
    /// <summary>Towards the sun. The same everywhere, because the shadows of the scenery are baked into its models.</summary>
    public static readonly Vector3 SunDirection = Vector3.Normalize(new(-0.60f, 0.70f, -0.36f));

    /// <summary>What cameras show, unless they have an atmosphere of their own.</summary>
    [field: ThreadStatic]
    public static Atmosphere Current { get => field ??= new(); set; }

    /// <summary>How many metres the far land lies below its modelled place: it sinks as the road climbs.</summary>
    [field: ThreadStatic]
    public static float LandDepth { get; set; }

    /// <summary>Colours the backdrop, and all scenery without a palette of its own.</summary>
    public Palette? Palette { get; init; }

    public Vector3 Sun { get; init; } = new(1.62f, 1.36f, 0.98f);

    /// <summary>Cars throw a shadow.</summary>
    public bool HasShadows { get; init; } = true;

    /// <summary>The light that comes from above, apart from the sun.</summary>
    public Vector3 SkyLight { get; init; } = new(0.40f, 0.52f, 0.78f);

    /// <summary>The light that the ground throws back.</summary>
    public Vector3 GroundLight { get; init; } = new(0.30f, 0.25f, 0.20f);

    public Vector3 Fog { get; init; } = new(0.60f, 0.76f, 0.90f);

    /// <summary>The fog's colour, looking towards the sun.</summary>
    public Vector3 SunlitFog { get; init; } = new(1.0f, 0.86f, 0.66f);

    public float FogStart { get; init; } = 20;

    /// <summary>Per metre beyond <see cref="FogStart"/>.</summary>
    public float FogDensity { get; init; } = 0.0115f;

    /// <summary>At night palette slots glow, the lamplight baked into scenery shows, and <see cref="Light"/>s shine.</summary>
    public bool IsNight { get; init; }

    /// <summary>The colour of the baked lamplight.</summary>
    public Vector3 Lamplight { get; init; } = new(2.6f, 1.55f, 0.62f);

    /// <summary>Dome, stars and clouds, modelled round the eye and never lit. Later ones cover earlier ones.</summary>
    public IReadOnlyList<Mesh> Sky { get; init; } = [];

    /// <summary>Far land round the eye. Later triangles cover earlier ones.</summary>
    public IReadOnlyList<Mesh> Horizon { get; init; } = [];

    public Weather? Weather { get; init; }

    /// <summary>How far props sway: 0 a calm, 1 a breeze.</summary>
    public float Wind { get; init; } = 1;
}
