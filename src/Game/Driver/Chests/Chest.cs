namespace Hairpin.Game.InventorySystem;

/// <summary>The numbers from 0 to 100 that give a tier; both bounds belong to it.</summary>
public readonly record struct TierRandomizationData(ItemTierType Tier, float MinRange, float MaxRange)
{
    public float GetPercentage() => MaxRange - MinRange;

    public bool IsInRange(float value) => MinRange <= value && value <= MaxRange;
}

/// <summary>What a kind of driver chest holds.</summary>
/// <param name="RewardCount">The number of its items.</param>
/// <param name="RewardDatas">Where two ranges meet, the first one counts.</param>
/// <param name="ManipulatedRewardDatas">The tiers of the first items of a scripted chest.</param>
public sealed record Chest(
    ChestType Type, int RewardCount, IReadOnlyList<TierRandomizationData> RewardDatas, IReadOnlyList<ItemTierType> ManipulatedRewardDatas)
{
    const float LeastRate = 0.01f;

    /// <summary>In how many of a hundred draws that tier comes.</summary>
    public float GetDropRateByTier(ItemTierType tier) => RewardDatas.FirstOrDefault(range => range.Tier == tier).GetPercentage();

    public bool HasPercentage(ItemTierType tier) => GetDropRateByTier(tier) >= LeastRate;

    internal static Chest From(DriverChestData row)
    {
        List<TierRandomizationData> ranges = [];
        float from = 0;
        foreach (var (tier, rate) in row.Rates.Index().Where(each => each.Item > 0))
            ranges.Add(new((ItemTierType)tier, from, from += rate));
        return new(row.Type, row.RewardCount, ranges, [row.Scripted]);
    }
}
