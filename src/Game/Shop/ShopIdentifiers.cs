namespace Hairpin.Game;

/// <summary>What an offer gives for a watched clip.</summary>
public enum OfferRewardedType { None, Cash, IncomeBoost, PerformanceBoost, DoubleStamina, F1 }

/// <summary>What an investor brings.</summary>
public enum InvestorType { Cash, Boost }

/// <summary>The sections of the shop.</summary>
public enum ShopSectionType { None = 1, Premium, Daily, Soft, Hard, Driver, Customization, Bolt, Pack }

// The sheets of the shop.
public sealed partial record CrestwayData
{
    public IReadOnlyList<OfferData> RewardedOffers { get; init; } = [];
    public IReadOnlyList<ShopGood> ShopGoods { get; init; } = [];
}
