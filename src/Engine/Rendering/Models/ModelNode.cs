namespace Hairpin.Engine;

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
