namespace Hairpin.Game;

/// <summary>A kind of driver chest: how many items it holds, and in how many of a hundred each tier comes.</summary>
public sealed class DriverChestData
{
    public InventorySystem.ChestType Type { get; init; }
    public int RewardCount { get; init; }
    public float Common { get; init; }
    public float Rare { get; init; }
    public float Epic { get; init; }
    public float Legend { get; init; }
    public float Mythic { get; init; }

    /// <summary>The tier of the first item of a scripted chest.</summary>
    public ItemTierType Scripted { get; init; }

    /// <summary>The rates in the order of the tiers.</summary>
    public float[] Rates => [Common, Rare, Epic, Legend, Mythic];
}
