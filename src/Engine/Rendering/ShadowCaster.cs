namespace Hairpin.Engine;

/// <summary>
/// Makes the painted meshes on and below its object throw a shadow on the scenery, with a dark patch underneath.
/// Put it on a car's root. Only the few nearest to the camera get one.
/// </summary>
public sealed class ShadowCaster : Component
{
    [field: ThreadStatic]
    public static List<ShadowCaster> All => field ??= [];

    protected override void Enabled() => All.Add(this);

    protected override void Disabled() => All.Remove(this);
}
