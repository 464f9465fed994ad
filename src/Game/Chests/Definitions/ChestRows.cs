namespace Hairpin.Game.ChestSystem;

/// <summary>Knows how many bolts a part is worth that the car has already.</summary>
public interface ICustomizationTierXpDtabaseProvider
{
    float GetXPForTier(CustomizationTierType tier);
}

/// <inheritdoc cref="ICustomizationTierXpDtabaseProvider"/>
public sealed class CustomizationTierXPDatabaseSO(IReadOnlyDictionary<CustomizationTierType, float> xpDatas) : ICustomizationTierXpDtabaseProvider
{
    public float GetXPForTier(CustomizationTierType tier)
    {
        if (xpDatas.TryGetValue(tier, out var xp)) return xp;

        Log.Error($"[CustomizationTierXPDatabase] Tier not found: {tier}");
        return 0;
    }
}

/// <summary>Names the kinds of car parts.</summary>
public interface ICustomizationMappingProvider
{
    /// <summary>The term of the name; none for a kind that no chest holds.</summary>
    string? GetCustomizationName(CustomizationType type);
}

/// <inheritdoc cref="ICustomizationMappingProvider"/>
public sealed class CustomizationMappingSO(IReadOnlyDictionary<CustomizationType, string> customizationNames) : ICustomizationMappingProvider
{
    public string? GetCustomizationName(CustomizationType type) => customizationNames.GetValueOrDefault(type);
}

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
