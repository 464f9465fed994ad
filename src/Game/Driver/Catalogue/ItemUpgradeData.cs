namespace Hairpin.Game;

/// <summary>How the items of each tier rise: the experience that each level takes, the profit that it brings, and what a used-up item gives.</summary>
public sealed class ItemUpgradeData : IExcelDataSO
{
    /// <summary>One level of a tier's items.</summary>
    /// <param name="LevelBaseXP">The percentage that reaching it adds to all profit. That of level 1 only marks the start.</param>
    /// <param name="RequiredExp">The experience from here to the next level; 0 for the last one.</param>
    public sealed record LevelUpgradeData(int Level, float LevelBaseXP, float RequiredExp);

    /// <summary>All levels of a tier's items, lowest first.</summary>
    public sealed record TierUpgradeInfo(ItemTierType TierType, IReadOnlyList<LevelUpgradeData> LevelUpgrades);

    /// <summary>What using up an item gives, beside the experience that it had.</summary>
    public sealed record ItemStartExpData(ItemTierType TierType, bool IsBlueprint, float StartExp);

    public string SheetName => "ItemUpgradeData";
    public IReadOnlyList<TierUpgradeInfo> UpgradeData { get; private set; } = [];
    public IReadOnlyList<ItemStartExpData> StartExpDatas { get; private set; } = [];

    public void LoadFromRawData(CrestwayData rawData)
    {
        var levels = rawData.InventoryItemUpgradeData.ToLookup(row => row.ItemTier, row => new LevelUpgradeData(row.Level, row.BaseXP, row.RequiredXP));
        UpgradeData = [.. Enum.GetValues<ItemTierType>().Select(tier => new TierUpgradeInfo(tier, [.. levels[tier]]))];
        StartExpDatas = [.. rawData.ItemStartXPValues.Select(row => new ItemStartExpData(row.ItemTier, row.IsBlueprint, row.Value))];
    }

    public TierUpgradeInfo? TierUpgradeData(ItemTierType tierType) => UpgradeData.FirstOrDefault(tier => tier.TierType == tierType);

    /// <summary>The level that so much experience reaches; 0 for a tier without levels.</summary>
    public int GetPlusLevel(ItemTierType tierType, float currentXP)
    {
        float sum = 0;
        var levels = LevelsOf(tierType);
        foreach (var level in levels)
        {
            sum += level.RequiredExp;
            if (currentXP < sum) return level.Level;
        }
        return levels.LastOrDefault()?.Level ?? 0;
    }

    /// <summary>The experience at which the level that is being filled begins and ends. The last one stays full.</summary>
    public (float Lower, float Upper) GetCumulativeBounds(ItemTierType tierType, float currentXP)
    {
        var (lower, upper) = (0f, 0f);
        foreach (var level in LevelsOf(tierType).Where(level => level.RequiredExp > 0))
        {
            (lower, upper) = (upper, upper + level.RequiredExp);
            if (currentXP < upper) break;
        }
        return (lower, upper);
    }

    /// <summary>The experience of an item that can rise no further.</summary>
    public float GetMaxCumulativeExp(ItemTierType tierType) => LevelsOf(tierType).Sum(level => level.RequiredExp);

    /// <summary>One more than the last level.</summary>
    public int GetMaxLevel(ItemTierType tierType)
    {
        var levels = LevelsOf(tierType);
        if (levels.Count > 0) return levels.Max(level => level.Level) + 1;

        InventoryLogger.LogWarning($"No upgrade data found for tier: {tierType}");
        return 0;
    }

    public float GetRequiredExp(ItemTierType tierType, int currentLevel) => Find(tierType, currentLevel, "upgrade data")?.RequiredExp ?? 0;

    public float GetBaseXP(ItemTierType tierType, int currentLevel)
    {
        var profit = Find(tierType, currentLevel, "base XP")?.LevelBaseXP ?? 0;
        InventoryLogger.Log($"{tierType} {currentLevel} {profit}");
        return profit;
    }

    public float GetSalvageExp(ItemTierType tierType, bool isBluePrint) =>
        StartExpDatas.FirstOrDefault(start => (start.TierType, start.IsBlueprint) == (tierType, isBluePrint))?.StartExp ?? 0;

    IReadOnlyList<LevelUpgradeData> LevelsOf(ItemTierType tierType) => TierUpgradeData(tierType)?.LevelUpgrades ?? [];

    /// <param name="wanted">What is missing, in the log, if the tier has no levels.</param>
    LevelUpgradeData? Find(ItemTierType tierType, int level, string wanted)
    {
        var levels = LevelsOf(tierType);
        var found = levels.FirstOrDefault(each => each.Level == level);
        if (levels.Count == 0) InventoryLogger.LogWarning($"No {wanted} found for tier: {tierType}");
        else if (found is null) InventoryLogger.LogWarning($"No required experience found for tier: {tierType}, level: {level}");
        return found;
    }
}
