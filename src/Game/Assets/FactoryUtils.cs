namespace Hairpin.Game;

/// <summary>The object pools. A resting instance is inactive and stays where it was; it may die there with its parent.</summary>
public static class FactoryUtils
{
    [field: ThreadStatic] static Dictionary<string, Pool> Pools => field ??= [];

    /// <summary>A resting instance or a new one, inactive. A key's first request decides the pool's template and capacity.</summary>
    public static SceneObject GetFromPool(string poolKey, Template template, int maxCapacity)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(maxCapacity);
        if (!Pools.TryGetValue(poolKey, out var pool)) Pools[poolKey] = pool = new(template, maxCapacity);
        while (pool.Resting.TryPop(out var resting))
        {
            if (resting.Lives()) return resting;
        }
        var instance = pool.Template.Build();
        instance.Active = false;
        return instance;
    }

    public static void ReturnToPool(string poolKey, SceneObject instance)
    {
        if (!Pools.TryGetValue(poolKey, out var pool))
        {
            Log.Warning($"No pool found for prefab: {poolKey}");
            instance.Destroy();
            return;
        }
        if (pool.Resting.Contains(instance)) return;
        instance.Active = false;
        if (pool.Resting.Count < pool.MaxCapacity) pool.Resting.Push(instance);
        else instance.Destroy();
    }

    /// <summary>Destroys the resting instances and forgets the pool; those that are out stay alive.</summary>
    public static void ClearPoolByKey(string poolKey)
    {
        if (!Pools.Remove(poolKey, out var pool)) return;
        foreach (var instance in pool.Resting) instance.Destroy();
    }

    public static void ClearAllPools()
    {
        foreach (var poolKey in Pools.Keys.ToList()) ClearPoolByKey(poolKey);
    }

    /// <summary>The pool key of an instance: its name up to the first underscore.</summary>
    public static string GetAssetKey(this SceneObject instance) => instance.Name.Split('_', 2)[0];

    sealed record Pool(Template Template, int MaxCapacity)
    {
        public Stack<SceneObject> Resting { get; } = new();
    }
}
