namespace Hairpin.Game;

/// <summary>One level of a card.</summary>
public sealed class CardUpgradeExcelData
{
    public int ID { get; init; }
    public int Level { get; init; }
    public CardUpgradeType UpgradeType { get; init; }
    public int TargetProgress { get; init; }
    public float UpgradeMultiplier { get; init; }
    public double UpgradeCost { get; init; }
}

/// <summary>What a card does for a player who hasn't got it.</summary>
public sealed class CardUpgradeBaseValueData
{
    public CardUpgradeType UpgradeType { get; init; }
    public float BaseValue { get; init; }
}

/// <summary>The share of a roll that each rarity has at a level of the collection.</summary>
public sealed class CardDropData
{
    public int Level { get; init; }
    public float CommonMin { get; init; }
    public float CommonMax { get; init; }
    public float RareMin { get; init; }
    public float RareMax { get; init; }
    public float EpicMin { get; init; }
    public float EpicMax { get; init; }
    public float LegendaryMin { get; init; }
    public float LegendaryMax { get; init; }
}

/// <summary>What a level of the card collection takes.</summary>
public sealed class CardCollectionData
{
    public int Level { get; init; }
    public int Progress { get; init; }
}

/// <summary>One level of a card. The manager's copies also hold how far the player is.</summary>
public sealed class CardUpgradeData
{
    public CardUpgradeType upgradeType { get; init; }
    public int level { get; init; }
    public float multiplier { get; init; }
    public int currentProgress { get; set; }
    public int targetProgress { get; init; }

    /// <summary>The gold that the step to the next level costs.</summary>
    public double cost { get; init; }

    /// <summary>The player hasn't looked at the new card yet.</summary>
    public bool hasNotif { get; set; }
}
