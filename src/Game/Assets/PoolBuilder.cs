/*
 * Finds a pool's asset reference by the pool key and loads its template, which must be a Template.
 */
namespace Hairpin.Game;

/// <summary>The templates of the object pools.</summary>
public sealed class PoolBuilder(Assets container)
{
    public ObjectPoolReference GetObjectPoolReference(string poolKey) => container.GetObjectPoolContainer(poolKey);

    public Template LoadAssetSync(string poolKey) => (Template)AddressableUtils.LoadObjectSync(GetObjectPoolReference(poolKey));
}
