/*
 * Binds the services behind flying rewards and builds their pooled icon, whose Image has no sprite
 * yet. The queue manager must get the same animator that is bound to the interface, or the two
 * would work on different instances.
 */
namespace Hairpin.Content;

/// <summary>What lets rewards fly to their counters.</summary>
static class CurrencyInstaller
{
    [Bindings]
    static void InstallBindings(Container container)
    {
        var animator = new CurrencyFlyAnimatorService();
        container.Bind<ICurrencyFlyAnimatorService>(animator);
        container.Bind(new CurrencyFlyQueueManager(animator));
        container.Bind(new CurrencyUIRegistry());
        container.Bind(new FlyingAmounts());
    }

    [Pool(CurrencyPrefabProvider.PoolKey, 60)]
    static SceneObject CurrencyIcon() => Kit.Group(CurrencyPrefabProvider.PoolKey, Box.Sized(88, 88)).With(new Image());
}
