namespace Hairpin.Game.InventorySystem;

/// <summary>
/// The chests of items that the driver wears, the better ones later. The chests of car parts have the same name, hence the namespace.
/// </summary>
public enum ChestType { COMMON, RARE, EPIC, LEGEND, AMERICAN, GERMAN, DUBAI, JAPAN, PREMIUM }

/// <summary>Where such a chest came from.</summary>
public enum ChestDropType
{
    None, Shop, GermanEvent, AmericanEvent, DubaiEvent, JapanEvent, BlackMarketEvent, MilestoneEvent, ChallengeEvent, RivRace, TimeRace,
    Idle, DriverReward, SevenDayChallenge, RoadQuest,
}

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

/// <summary>How a kind of driver chest looks: its picture, its colour, and the face of the button that opens it.</summary>
public readonly record struct ChestVisual(ChestType ChestType, Sprite? ChestSprite, Color ChestColor, Sprite? ButtonBGSprite);

/// <summary>The looks of all driver chests.</summary>
public sealed class ChestVisualHolder(IReadOnlyList<ChestVisual> chestVisuals)
{
    public static ChestVisualHolder Instance => Container.Current.Resolve<ChestVisualHolder>();

    public ChestVisual GetChestVisual(ChestType chestType) => chestVisuals.FirstOrDefault(visual => visual.ChestType == chestType);
}
