namespace Hairpin.Game;

// The sheets of cards.
public sealed partial record CrestwayData
{
    public IReadOnlyList<CardUpgradeExcelData> CardUpgradeData { get; init; } = [];
    public IReadOnlyList<CardUpgradeBaseValueData> CardUpgradeBaseValueData { get; init; } = [];
    public IReadOnlyList<CardDropData> CardDropData { get; init; } = [];
    public IReadOnlyList<CardCollectionData> CardCollectionData { get; init; } = [];
}
