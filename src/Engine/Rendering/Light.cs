namespace Hairpin.Engine;

/// <summary>Whether a lamp shines all round or in a cone.</summary>
public enum LightType
{
    Point,
    Spot,
}

/// <summary>A lamp's turn where more shine than can be drawn: by its strength, before all others, or after them.</summary>
public enum LightRenderMode
{
    Auto,
    Important,
    Unimportant,
}

/// <summary>
/// A lamp that lights the scenery at night; a spot shines along its object's +z. The sun belongs to the <see cref="Atmosphere"/>.
/// Only the strongest few are used, so give a car one spot for both headlights: intensity 2.2, range 30, 75 degrees.
/// </summary>
public sealed class Light : Component
{
    [field: ThreadStatic]
    public static List<Light> All => field ??= [];

    public LightType Type { get; set; }
    public LightRenderMode RenderMode { get; set; }
    public Color Color { get; set; } = new(1, 0.90f, 0.68f);
    public float Intensity { get; set; } = 1;
    public float Range { get; set; } = 10;

    /// <summary>Degrees from one edge of a spot's cone to the other.</summary>
    public float SpotAngle { get; set; } = 75;

    /// <summary>Width in metres of the soft glare round the lamp itself, seen by day too. 0 for none.</summary>
    public float FlareSize { get; set; }

    protected override void Enabled() => All.Add(this);

    protected override void Disabled() => All.Remove(this);
}
