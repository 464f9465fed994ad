namespace Hairpin.Desktop;

/// <summary>
/// Keeps software OpenGL from crashing now and then on a busy machine. Mesa tells by a fence that its threads have filled a part of the picture,
/// and soon frees the fence. The last thread may not have let go of the lock in it by then, and writes into memory that others use. A fence that is
/// held here lives on for a second.
/// </summary>
static unsafe class Fences
{
    static readonly nint[] Held = new nint[1024];
    static int _oldest;

    /// <summary>To be called after each part of a picture.</summary>
    public static void Keep()
    {
        if (!Gl.IsSoftware) return;

        if (Held[_oldest] != 0) Gl.DeleteSync(Held[_oldest]);
        Held[_oldest] = Gl.FenceSync(Gl.CommandsComplete, 0);
        _oldest = (_oldest + 1) % Held.Length;
    }

    /// <summary>They end with their window.</summary>
    public static void Free()
    {
        foreach (ref var fence in Held.AsSpan())
        {
            if (fence != 0) Gl.DeleteSync(fence);
            fence = 0;
        }
    }
}
