namespace Hairpin.Game;

// The sheet of what gear changes pay.
public sealed partial record CrestwayData
{
    public IReadOnlyList<CarQuestUpgradeData> QuestUpgradeData { get; init; } = [];
}
