namespace Hairpin.Game;

/// <summary>The same part in several places: a rim in each wheel.</summary>
public sealed class MultipleObjectCustomizationHandler : PartCustomizationHandler
{
    public required IReadOnlyList<SceneObject> Parents { get; init; }

    protected override IEnumerable<SceneObject> Mounts => Parents;

    /// <summary>A rim must stay in the middle of its tyre, and fill it.</summary>
    protected override void Place(Transform part, ObjectCustomizationItemBase item) => part.LocalRotation = item.Rotation;
}
