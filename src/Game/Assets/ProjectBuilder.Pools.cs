namespace Hairpin.Game;

// The objects that are used again and again.
public sealed partial class ProjectBuilder
{
    /// <summary>
    /// An instance below a parent or in the active scene, at its origin or at a pose in the world. Each call takes a reference to the
    /// pool's template.
    /// </summary>
    public static SceneObject GetObjectFromPool(
        string poolKey, SceneObject? parent = null, Vector3? position = null, Quaternion? rotation = null, Vector3? scale = null,
        bool isActive = true)
    {
        var (pool, template) = (Pools.GetObjectPoolReference(poolKey), Pools.LoadAssetSync(poolKey));
        var instance = FactoryUtils.GetFromPool(poolKey, template, pool.InitialCapacity, pool.MaxCapacity);
        if (parent is null) Scene.Active.Add(instance);
        else parent.Add(instance);
        instance.Transform.LocalPosition = Vector3.Zero;
        instance.Transform.LocalRotation = Quaternion.Identity;
        if (position is { } place) instance.Transform.Position = place;
        if (rotation is { } turn) instance.Transform.Rotation = turn;
        if (scale is { } size) instance.Transform.LocalScale = size;
        instance.Active = isActive;
        return instance;
    }

    public static void ReleaseObjectToPool(string poolKey, SceneObject instance) => FactoryUtils.ReturnToPool(poolKey, instance);

    /// <summary>Destroys a pool's resting instances; those that are out stay alive.</summary>
    public static void ClearPool(string poolKey) => FactoryUtils.ClearPoolByKey(poolKey);

    public static void ReleasePool(string poolKey)
    {
        ClearPool(poolKey);
        AddressableUtils.ReleaseAsset(Pools.GetObjectPoolReference(poolKey));
    }

    public static void ClearAllPools() => FactoryUtils.ClearAllPools();
}
