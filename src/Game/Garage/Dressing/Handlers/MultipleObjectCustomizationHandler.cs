namespace Hairpin.Game;

/// <summary>The same part in several places: a rim in each wheel.</summary>
public sealed class MultipleObjectCustomizationHandler : PartCustomizationHandler
{
    public required IReadOnlyList<SceneObject> Parents { get; init; }

    protected override IEnumerable<SceneObject> Mounts => Parents;
}
