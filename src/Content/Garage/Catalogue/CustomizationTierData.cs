namespace Hairpin.Content;

/// <summary>A row of CustomizationTierData.csv: the tiers of a slot's items. What no cell names can't be won or chosen.</summary>
public sealed class CustomizationTierData
{
    /// <summary>The car on which these tiers hold before the usual ones. Null in a row that holds on any car.</summary>
    public CarType? CarType { get; init; }

    public CustomizationType TuningType { get; init; }
    public string Common { get; init; } = "";
    public string Rare { get; init; } = "";
    public string Epic { get; init; } = "";
    public string Legendary { get; init; } = "";

    public IEnumerable<(CustomizationTierType Tier, string Key)> Items =>
        from cell in new[]
        {
            (CustomizationTierType.Common, Common), (CustomizationTierType.Rare, Rare),
            (CustomizationTierType.Epic, Epic), (CustomizationTierType.Legendary, Legendary),
        }
        from key in cell.Item2.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        select (cell.Item1, key);
}
