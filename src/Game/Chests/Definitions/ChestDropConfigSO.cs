namespace Hairpin.Game.ChestSystem;

/// <summary>How the cards of a chest lie.</summary>
/// <param name="assetKey">The pool that they come from.</param>
/// <param name="padding">Room around them all, for what sticks out of a card.</param>
public sealed record ChestDropConfigSO(ChestContentType contentType, string assetKey, Vector2 cellSize, Vector2 spacing, float padding);

/// <summary>Knows how the cards of each family of chests lie.</summary>
public interface IDropConfigProvider
{
    ChestDropConfigSO? GetConfig(ChestContentType type);
}

/// <inheritdoc cref="IDropConfigProvider"/>
public sealed class ChestDropConfigCollectionSO(params IReadOnlyList<ChestDropConfigSO> configs) : IDropConfigProvider
{
    public ChestDropConfigSO? GetConfig(ChestContentType type) => configs.FirstOrDefault(config => config.contentType == type);
}
