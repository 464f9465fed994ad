namespace Hairpin.Game;

// The rewards for cars.
public sealed partial record CrestwayData
{
    public IReadOnlyList<LevelRewardsData> LevelRewardsData { get; init; } = [];
}
