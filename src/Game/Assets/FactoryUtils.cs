namespace Hairpin.Game;

/// <summary>
/// Makes instances, and keeps the object pools. A resting instance is inactive and stays where it was; it may die there with its parent.
/// </summary>
public static class FactoryUtils
{
    [field: ThreadStatic] static Dictionary<string, Pool> Pools => field ??= [];

    /// <summary>The keys of pools that have been cleared. What was out then may still come back.</summary>
    [field: ThreadStatic] static HashSet<string> Cleared => field ??= [];

    /// <summary>An instance in its authored pose. With a parent that pose counts from the parent, or else from the world.</summary>
    public static SceneObject Instantiate(Template template, SceneObject? parent = null, bool instantiateInWorldSpace = false)
    {
        if (parent is null || !instantiateInWorldSpace) return template.Instantiate(parent);
        var pose = template.Specimen.Transform;
        return template.Instantiate(pose.LocalPosition, pose.LocalRotation, parent);
    }

    public static SceneObject Instantiate(Template template, Vector3 position, Quaternion rotation, SceneObject? parent = null) =>
        template.Instantiate(position, rotation, parent);

    /// <summary>Builds the instance in one frame and wakes it in the next.</summary>
    public static async Task<SceneObject> InstantiateAsync(Template template, SceneObject? parent = null, CancellationToken token = default)
    {
        var instance = template.Build();
        await Wait.Frame(token);
        return parent is null ? Scene.Active.Add(instance) : parent.Add(instance);
    }

    public static async Task<SceneObject> InstantiateAsync(
        Template template, Vector3 position, Quaternion rotation, CancellationToken token = default)
    {
        var instance = template.Build();
        instance.Transform.SetPose(position, rotation);
        await Wait.Frame(token);
        return Scene.Active.Add(instance);
    }

    /// <summary>A resting instance or a new one. A key's first request decides the pool's template and capacities.</summary>
    public static SceneObject GetFromPool(
        string poolKey, Template template, int initialCapacity = 10, int maxCapacity = 100, bool isActive = false)
    {
        var instance = GetOrCreatePool(poolKey, template, initialCapacity, maxCapacity).Take();
        instance.Active = isActive;
        return instance;
    }

    public static void ReturnToPool(string poolKey, SceneObject instance)
    {
        if (Pools.TryGetValue(poolKey, out var pool))
        {
            pool.Return(instance);
            return;
        }
        if (!Cleared.Contains(poolKey)) Log.Warning($"No pool found for prefab: {poolKey}");
        instance.Destroy();
    }

    /// <summary>Destroys the resting instances and forgets the pool; those that are out stay alive.</summary>
    public static void ClearPoolByKey(string poolKey)
    {
        if (!Pools.Remove(poolKey, out var pool)) return;
        pool.Clear();
        Cleared.Add(poolKey);
    }

    public static void ClearPool(Template template) => ClearPoolByKey(template.Name);

    public static void ClearAllPools()
    {
        foreach (var poolKey in Pools.Keys.ToList()) ClearPoolByKey(poolKey);
    }

    /// <summary>How many instances of a template's pool are out.</summary>
    public static int GetActiveCount(Template template) => Pools.GetValueOrDefault(template.Name)?.ActiveCount ?? 0;

    static Pool GetOrCreatePool(string poolKey, Template template, int initialCapacity, int maxCapacity)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(maxCapacity);
        if (!Pools.TryGetValue(poolKey, out var pool)) Pools[poolKey] = pool = new(template, initialCapacity, maxCapacity);
        return pool;
    }

    sealed class Pool(Template template, int initialCapacity, int maxCapacity)
    {
        readonly Stack<SceneObject> _resting = new(initialCapacity);

        public int ActiveCount { get; private set; }

        public SceneObject Take()
        {
            ActiveCount++;
            while (_resting.TryPop(out var resting))
            {
                if (!resting.Lives()) continue;
                PoolReturnGuard.Of(resting).InPool = false;
                return resting;
            }
            return template.Build();
        }

        public void Return(SceneObject instance)
        {
            var guard = PoolReturnGuard.Of(instance);
            if (guard.InPool) return;
            guard.InPool = true;
            ActiveCount = Math.Max(0, ActiveCount - 1);
            instance.Active = false;
            if (_resting.Count < maxCapacity) _resting.Push(instance);
            else instance.Destroy();
        }

        public void Clear()
        {
            foreach (var instance in _resting) instance.Destroy();
        }
    }
}
