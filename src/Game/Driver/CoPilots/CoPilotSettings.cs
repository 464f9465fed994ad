namespace Hairpin.Game;

/// <summary>What an item of a tier counts for when a co-pilot is made up.</summary>
public sealed record ItemTierValues(ItemTierType TierType, int TierValue);

/// <summary>How strong a co-pilot can be, measured by the player's own items, and how often one is.</summary>
public sealed record StrengthMultiplier(float Multiplier, float Percentage);

/// <summary>How co-pilots are made up.</summary>
public sealed class CoPilotSettings : IExcelDataSO
{
    public static CoPilotSettings Instance => Container.Current.Resolve<CoPilotSettings>();

    public string SheetName => "CoPilotStrengthMultiplier";
    public IReadOnlyList<ItemTierValues> TierValues { get; private set; } = [];
    public IReadOnlyList<StrengthMultiplier> StrengthMultipliers { get; private set; } = [];

    public void LoadFromRawData(CrestwayData rawData)
    {
        TierValues = [.. rawData.ItemTierValue.Select(row => new ItemTierValues(row.ItemTier, row.Value))];
        StrengthMultipliers = [.. rawData.CoPilotStrengthMultiplier.Select(row => new StrengthMultiplier(row.Multiplier, row.Percentage))];
    }

    /// <summary>Draws a strength; none if no row has a weight.</summary>
    public StrengthMultiplier? GetRandomMultiplier()
    {
        var drawn = Chance.Range(0, StrengthMultipliers.Sum(strength => strength.Percentage));
        foreach (var strength in StrengthMultipliers)
        {
            drawn -= strength.Percentage;
            if (strength.Percentage > 0 && drawn <= 0) return strength;
        }
        InventoryLogger.LogError($"Strength multiplier percentages are not set or invalid.");
        return null;
    }
}
