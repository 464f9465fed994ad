namespace Hairpin.Game;

/// <summary>One part on the body: a bumper, a wing, a roof load.</summary>
public sealed class ObjectCustomizationHandler : PartCustomizationHandler
{
    public required SceneObject Parent { get; init; }

    protected override IEnumerable<SceneObject> Mounts => [Parent];

    protected override void Refuse(CustomizationItemBase item) { }
}
