namespace Hairpin.Game.InventorySystem;

/// <summary>What a kind of driver chest holds.</summary>
/// <param name="RewardCount">The number of its items.</param>
/// <param name="ManipulatedRewardDatas">The tiers of the first items of a scripted chest.</param>
public sealed record Chest(
    ChestType Type, int RewardCount, ChestRandomizationDataSO<ItemTierType> RewardDatas, IReadOnlyList<ItemTierType> ManipulatedRewardDatas)
{
    public float GetDropRateByTier(ItemTierType tier) => RewardDatas.GetPercentage(tier);

    public bool HasPercentage(ItemTierType tier) => RewardDatas.HasPercentage(tier);

    internal static Chest From(DriverChestData row) =>
        new(row.Type, row.RewardCount, new([.. row.Rates.Index().Select(each => ((ItemTierType)each.Index, each.Item))]), [row.Scripted]);
}
