namespace Hairpin.Game;

/// <summary>The one table of the pictures that stand for a kind of thing. A kind without a picture gives null.</summary>
public sealed class UISpriteMappingSO
{
    public static UISpriteMappingSO Instance => Container.Current.Resolve<UISpriteMappingSO>();

    public required IReadOnlyDictionary<RewardType, Sprite> Rewards { get; init; }
    public required IReadOnlyDictionary<UnlockType, Sprite> Unlocks { get; init; }
    public required IReadOnlyDictionary<int, Sprite> LeaderboardCups { get; init; }

    public Sprite? GetSpriteByRewardType(RewardType type) => Rewards.GetValueOrDefault(type);

    public Sprite? GetSpriteByUnlockType(UnlockType type) => Unlocks.GetValueOrDefault(type);

    public Sprite? GetLeaderboardCupImageByRank(int rank) => LeaderboardCups.GetValueOrDefault(rank);
}
