namespace Hairpin.Game.ChestSystem;

/// <summary>What a kind of chest holds.</summary>
/// <param name="rewardCount">Its cards, without those of luck and the one with bolts.</param>
/// <param name="upgradeAmount">Its bolts.</param>
/// <param name="rewardDatas">Where two ranges meet, the first one counts.</param>
/// <param name="manipulatedDatas">For the first card of a chest that is meant to please; if empty, the ordinary ranges serve.</param>
public abstract record ChestBase(
    ChestType chestType,
    int rewardCount,
    Sprite chestSprite,
    int upgradeAmount,
    IReadOnlyList<TierRandomizationData<CustomizationTierType>> rewardDatas,
    IReadOnlyList<TierRandomizationData<CustomizationTierType>> manipulatedDatas)
{
    const float LeastShare = 0.01f;

    /// <summary>In how many of a hundred draws that tier comes.</summary>
    public float GetTierPercentageFloat(CustomizationTierType tier) => rewardDatas.FirstOrDefault(range => range.TierType == tier).GetPercentage();

    /// <inheritdoc cref="GetTierPercentageFloat"/>
    public string GetTierPercentage(CustomizationTierType tier) => FormattableString.Invariant($"{GetTierPercentageFloat(tier):F0}");

    public bool HasPercentage(CustomizationTierType tier) => GetTierPercentageFloat(tier) >= LeastShare;
}

/// <summary>A chest of car parts.</summary>
public sealed record CustomizationChest : ChestBase
{
    /// <param name="better">Its first card is drawn like one of this next better chest.</param>
    public CustomizationChest(CustomizationChestData row, CustomizationChestData better)
        : base(row.Type, row.RewardCount, Sprite.Named($"chests/Customization_{row.Type}"), row.Bolts, row.Ranges, better.Ranges)
    {
    }
}

/// <summary>A chest of the driver's items, for screens that show both kinds. What it holds is drawn by <see cref="InventorySystem.ChestContainer"/>.</summary>
public sealed record DriverChest : ChestBase
{
    public DriverChest(ChestType type, DriverChestData row)
        : base(type, row.RewardCount, Sprite.Named($"chests/Driver_{row.Type}"), 0, RangesOf(row), [])
    {
    }

    static List<TierRandomizationData<CustomizationTierType>> RangesOf(DriverChestData row) => TierRandomization.Ranges(
        (CustomizationTierType.Common, row.Common),
        (CustomizationTierType.Rare, row.Rare),
        (CustomizationTierType.Epic, row.Epic),
        (CustomizationTierType.Legendary, row.Legend + row.Mythic));
}
