namespace Hairpin.Engine;

/// <summary>Shows hundreds of props, placed in its object's space. All that share a mesh and a palette are one draw call.</summary>
public sealed class PropRenderer : Component
{
    [field: ThreadStatic]
    public static List<PropRenderer> All => field ??= [];

    /// <summary>Only read, so one array can serve many renderers.</summary>
    public Prop[] Props { get; set; } = [];

    /// <summary>Without one, the palette of the <see cref="Atmosphere"/>.</summary>
    public Palette? Palette { get; set; }

    protected override void Enabled() => All.Add(this);

    protected override void Disabled() => All.Remove(this);
}
