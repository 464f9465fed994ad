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
        if (xpDatas.TryGetValue(tier, out float xp)) return xp;

        Log.Error($"[CustomizationTierXPDatabase] Tier not found: {tier}");
        return 0;
    }
}
