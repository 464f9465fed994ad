namespace Hairpin.Game.InventorySystem;

/// <summary>What a kind of driver chest holds.</summary>
/// <param name="RewardCount">The number of its items.</param>
/// <param name="RewardDatas">Where two ranges meet, the first one counts.</param>
/// <param name="ManipulatedRewardDatas">The tiers of the first items of a scripted chest.</param>
public sealed record Chest(
    ChestType Type, int RewardCount, IReadOnlyList<TierRandomizationData<ItemTierType>> RewardDatas, IReadOnlyList<ItemTierType> ManipulatedRewardDatas)
{
    const float LeastRate = 0.01f;

    /// <summary>In how many of a hundred draws that tier comes.</summary>
    public float GetDropRateByTier(ItemTierType tier) => RewardDatas.FirstOrDefault(range => range.TierType == tier).GetPercentage();

    public bool HasPercentage(ItemTierType tier) => GetDropRateByTier(tier) >= LeastRate;

    internal static Chest From(DriverChestData row) =>
        new(row.Type, row.RewardCount, TierRandomization.Ranges([.. row.Rates.Index().Select(each => ((ItemTierType)each.Index, each.Item))]), [row.Scripted]);
}
