namespace Hairpin.Engine;

/// <summary>A function that builds a sleeping object tree. Every instance comes from running it again; nothing is cloned.</summary>
public sealed class Template(string name, Func<SceneObject> build)
{
    public string Name { get; } = name;

    /// <summary>One tree that never wakes, to read lengths, splines and marks off. Don't change it.</summary>
    public SceneObject Specimen => field ??= build();

    /// <summary>A new tree that still sleeps, to be set up before it is added somewhere.</summary>
    public SceneObject Build() => build();

    /// <summary>A new tree, awake below a parent or in the active scene, with its authored local pose.</summary>
    public SceneObject Instantiate(SceneObject? parent = null) => Place(build(), parent);

    /// <summary>A new tree that already stands at a pose in the world when it wakes.</summary>
    public SceneObject Instantiate(Vector3 position, Quaternion rotation, SceneObject? parent = null)
    {
        var instance = build();
        instance.Transform.LocalPosition = parent?.Transform.InverseTransformPoint(position) ?? position;
        instance.Transform.LocalRotation = parent is null ? rotation : Quaternion.Conjugate(parent.Transform.Rotation) * rotation;
        return Place(instance, parent);
    }

    public override string ToString() => Name;

    static SceneObject Place(SceneObject instance, SceneObject? parent) => parent?.Add(instance) ?? Scene.Active.Add(instance);
}
