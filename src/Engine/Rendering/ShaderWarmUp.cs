namespace Hairpin.Engine;

/// <summary>Shaders that the road doesn't need, and that are therefore not compiled behind the loading screen.</summary>
public enum ShaderVariant
{
    LightmapByDay,
    LightmapByNight,
}

/// <summary>
/// Has shaders compiled before the first thing is drawn with them, one in a frame: a driver takes up to a tenth of a second for each.
/// </summary>
public static class ShaderWarmUp
{
    [field: ThreadStatic] static Queue<ShaderVariant> Wanted => field ??= new();

    public static void Request(ShaderVariant variant) => Wanted.Enqueue(variant);

    /// <summary>For the renderer: what is to be compiled in this frame.</summary>
    public static bool TryTake(out ShaderVariant variant) => Wanted.TryDequeue(out variant);
}
