using System.Collections.Concurrent;

namespace Hairpin.Engine;

/// <summary>The named nodes of a model file, in the game's axes. Never changes, so every game and thread can share it.</summary>
public sealed class Model
{
    static readonly ConcurrentDictionary<string, Model> Loaded = new();

    readonly Dictionary<string, ModelNode> _byName = [];

    internal Model(string name, IReadOnlyList<ModelNode> nodes)
    {
        Name = name;
        Nodes = nodes;
        foreach (var node in nodes)
            _byName.TryAdd(node.Name, node);
    }

    public string Name { get; }

    /// <summary>All nodes, each parent before its children.</summary>
    public IReadOnlyList<ModelNode> Nodes { get; }

    public ModelNode this[string node] => Find(node) ?? throw new ReadableException($"The model '{Name}' has no node '{node}'.");

    public ModelNode? Find(string node) => _byName.GetValueOrDefault(node);

    /// <summary>Reads a .glb or .glb.gz below the content folder, once: <c>Model.Load("models/cars/hopper.glb")</c>. Any thread.</summary>
    public static Model Load(string path) => Loaded.GetOrAdd(path, Read);

    /// <summary>Like <see cref="Load"/>, but the model is the caller's alone, and is not kept.</summary>
    public static Model Read(string path) => ModelReader.Read(path, File.ReadAllBytes(ContentFiles.PathOf(path)));
}

/// <summary>A part or a marker of a model. Its mesh is modelled round the node's pivot.</summary>
public sealed class ModelNode
{
    public required string Name { get; init; }
    public ModelNode? Parent { get; init; }
    public Mesh? Mesh { get; init; }
    public Vector3 Position { get; init; }
    public Quaternion Rotation { get; init; } = Quaternion.Identity;
    public Vector3 Scale { get; init; } = Vector3.One;
    public IReadOnlyList<ModelNode> Children { get; internal set; } = [];

    /// <summary>From this node's space to its parent's.</summary>
    public Matrix4x4 Local =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Rotation) * Matrix4x4.CreateTranslation(Position);

    /// <summary>From this node's space to the model's.</summary>
    public Matrix4x4 World => Parent is null ? Local : Local * Parent.World;
}
