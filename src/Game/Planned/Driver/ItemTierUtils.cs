namespace Hairpin.Game;

/// <summary>What the tier of a driver's item is worth.</summary>
public static class ItemTierUtils
{
    const float KilometresPerMile = 1.609344f;

    /// <summary>What an equipped item adds to the car's speed limit.</summary>
    public static float GetSpeedBoost(bool isMph, ItemTierType tier) => (isMph ? 1 / KilometresPerMile : 1) * tier switch
    {
        ItemTierType.COMMON => 1,
        ItemTierType.RARE => 2,
        ItemTierType.EPIC => 3,
        ItemTierType.LEGEND => 4.5f,
        ItemTierType.MYTHIC => 6,
        _ => throw new ArgumentOutOfRangeException(nameof(tier)),
    };
}
