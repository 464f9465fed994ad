namespace Hairpin.Game;

/// <summary>One keyed asset: its address, and how it is made.</summary>
/// <param name="Container">A path such as "MountainRoads-RoadSets": the collection, a hyphen, the container within it.</param>
/// <param name="Key">Its name within the container.</param>
/// <param name="Make">Makes the asset, on the main thread.</param>
public record ObjectReference(string Container, string Key, Func<object> Make)
{
    /// <summary>
    /// Reads the asset's files into their caches, so that <see cref="Make"/> and a template's instances need read none. An asynchronous
    /// load runs it on another thread.
    /// </summary>
    public Action? ReadFiles { get; init; }

    /// <summary>The asset's place among those that share a key; none if the key is its own.</summary>
    public int? Part { get; init; }

    public string RuntimeKey => field ??= Part is { } part ? $"{Container}/{Key}/{part}" : $"{Container}/{Key}";

    public static ObjectReference Template(string container, string key, Func<SceneObject> build, Action? readFiles = null) =>
        new(container, key, () => new Template(key, build)) { ReadFiles = readFiles };

    /// <summary>Several assets under one key, which are loaded and released together.</summary>
    public static IEnumerable<ObjectReference> Several(string container, string key, params IEnumerable<Func<object>> makes) =>
        makes.Select((make, part) => new ObjectReference(container, key, make) { Part = part });
}

/// <summary>An asset that is loaded behind the loading bar, and stays.</summary>
public sealed record ObjectReferenceByOrder : ObjectReference
{
    public ObjectReferenceByOrder(ObjectReference asset, int executionOrder) : base(asset) => ExecutionOrder = executionOrder;

    /// <summary>From −5 to 5: when its turn comes.</summary>
    public int ExecutionOrder { get; }
}

/// <summary>The template of an object pool.</summary>
public sealed record ObjectPoolReference : ObjectReference
{
    public ObjectPoolReference(string poolKey, Func<SceneObject> build) : base(Assets.Pools, poolKey, () => new Template(poolKey, build))
    {
    }

    /// <summary>How many resting instances the pool makes room for.</summary>
    public int InitialCapacity { get; init; } = 10;

    /// <summary>How many it keeps at most.</summary>
    public int MaxCapacity { get; init; } = 100;
}
