namespace Hairpin.Game;

// The sheets of chests.
public sealed partial record CrestwayData
{
    public IReadOnlyList<LevelRewardsData> LevelRewardsData { get; init; } = [];
}
