namespace Hairpin.Game;

/// <summary>Marks what rests in its pool, so that nothing returns there twice, such as a label that fades while its screen is swept.</summary>
public sealed class PoolReturnGuard : Component
{
    public bool InPool { get; set; }

    /// <summary>An object gets its guard when a pool first asks for it.</summary>
    public static PoolReturnGuard Of(SceneObject pooled) => pooled.Get<PoolReturnGuard>() ?? pooled.Add(new PoolReturnGuard());
}
