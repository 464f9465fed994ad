namespace Hairpin.Game;

/// <summary>One keyed asset: its address, and how it is made.</summary>
/// <param name="Container">A path such as "MountainRoads-RoadSets": the collection, a hyphen, the container within it.</param>
/// <param name="Key">Its name within the container.</param>
/// <param name="Make">Makes the asset, on the main thread.</param>
public sealed record ObjectReference(string Container, string Key, Func<object> Make)
{
    /// <summary>
    /// Reads the asset's files into their caches, so that <see cref="Make"/> and a template's instances need read none. An asynchronous
    /// load runs it on another thread.
    /// </summary>
    public Action? ReadFiles { get; init; }

    /// <summary>With an order from −5 to 5 the asset is loaded behind the loading bar and stays.</summary>
    public int? PreloadOrder { get; init; }

    /// <summary>For the template of a pool: how many resting instances the pool keeps.</summary>
    public int MaxCapacity { get; init; } = 100;

    public string RuntimeKey { get; } = $"{Container}/{Key}";

    public static ObjectReference Template(string container, string key, Func<SceneObject> build, Action? readFiles = null) =>
        new(container, key, () => new Template(key, build)) { ReadFiles = readFiles };
}
