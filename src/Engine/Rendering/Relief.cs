namespace Hairpin.Engine;

/// <summary>How high a stretch of ground reaches, by which the renderer finds what it hides. Its object must not be turned.</summary>
public sealed class Relief(HeightMap heights) : Component
{
    [field: ThreadStatic]
    public static List<Relief> All => field ??= [];

    public HeightMap Heights { get; } = heights;

    protected override void Enabled() => All.Add(this);

    protected override void Disabled() => All.Remove(this);
}
