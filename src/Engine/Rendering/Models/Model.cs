using System.Collections.Concurrent;

namespace Hairpin.Engine;

/// <summary>The named nodes of a model file, in the game's axes. Never changes, so every game and thread can share it.</summary>
public sealed class Model
{
    static readonly ConcurrentDictionary<string, Lazy<Model>> Loaded = new();

    readonly Dictionary<string, ModelNode> _byName = [];

    internal Model(string name, IReadOnlyList<ModelNode> nodes)
    {
        Name = name;
        Nodes = nodes;
        foreach (var node in nodes) _byName.TryAdd(node.Name, node);
    }

    public string Name { get; }

    /// <summary>All nodes, each parent before its children.</summary>
    public IReadOnlyList<ModelNode> Nodes { get; }

    public ModelNode this[string node] => Find(node) ?? throw new ReadableException($"The model '{Name}' has no node '{node}'.");

    public ModelNode? Find(string node) => _byName.GetValueOrDefault(node);

    /// <summary>Reads a .glb or .glb.gz below the content folder, once: <c>Model.Load("models/cars/hopper.glb")</c>. Any thread.</summary>
    public static Model Load(string path) => Loaded.GetOrAdd(path, static path => new(() => Read(path))).Value;

    /// <summary>Like <see cref="Load"/>, but the model is the caller's alone, and is not kept.</summary>
    public static Model Read(string path) => ModelReader.Read(path, File.ReadAllBytes(ContentFiles.PathOf(path)));
}
