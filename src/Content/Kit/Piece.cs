namespace Hairpin.Content;

/// <summary>A child for a control: an object, or any component standing for its object.</summary>
public readonly record struct Piece(SceneObject? SceneObject)
{
    public static implicit operator Piece(SceneObject? sceneObject) => new(sceneObject);

    public static implicit operator Piece(Component? component) => new(component?.SceneObject);
}
