namespace Hairpin.Game.ChestSystem;

/// <summary>What a kind of chest holds.</summary>
/// <param name="rewardCount">Its cards, without those of luck and the one with bolts.</param>
/// <param name="upgradeAmount">Its bolts.</param>
/// <param name="manipulatedDatas">For the first card of a chest that is meant to please; if there are none, the ordinary chances serve.</param>
public abstract record ChestBase(
    ChestType chestType,
    int rewardCount,
    Sprite chestSprite,
    int upgradeAmount,
    ChestRandomizationDataSO<CustomizationTierType> rewardDatas,
    ChestRandomizationDataSO<CustomizationTierType>? manipulatedDatas = null)
{
    /// <summary>In how many of a hundred cards that tier comes.</summary>
    /// <param name="manipulated">The first card is drawn from the better chances.</param>
    public float GetTierPercentageFloat(CustomizationTierType tier, bool manipulated = false)
    {
        var (usual, first) = (rewardDatas.GetPercentage(tier), (manipulated ? manipulatedDatas ?? rewardDatas : rewardDatas).GetPercentage(tier));
        return usual + (first - usual) / rewardCount;
    }

    public string GetTierPercentage(CustomizationTierType tier) => FormattableString.Invariant($"{GetTierPercentageFloat(tier):F0}");

    public bool HasPercentage(CustomizationTierType tier) => rewardDatas.HasPercentage(tier);
}

/// <summary>A chest of car parts.</summary>
public sealed record CustomizationChest : ChestBase
{
    /// <param name="better">Its first card is drawn like one of this next better chest.</param>
    public CustomizationChest(CustomizationChestData row, CustomizationChestData better)
        : base(row.Type, row.RewardCount, Sprite.Named($"chests/Customization_{row.Type}"), row.Bolts, row.Chances, better.Chances)
    {
    }
}

/// <summary>A chest of the driver's items, for screens that show both kinds. What it holds is drawn by <see cref="InventorySystem.ChestContainer"/>.</summary>
public sealed record DriverChest : ChestBase
{
    public DriverChest(ChestType type, DriverChestData row)
        : base(type, row.RewardCount, Sprite.Named($"chests/Driver_{row.Type}"), 0, ChancesOf(row))
    {
    }

    static ChestRandomizationDataSO<CustomizationTierType> ChancesOf(DriverChestData row) => new(
        (CustomizationTierType.Common, row.Common),
        (CustomizationTierType.Rare, row.Rare),
        (CustomizationTierType.Epic, row.Epic),
        (CustomizationTierType.Legendary, row.Legend + row.Mythic));
}
