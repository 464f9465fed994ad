namespace Hairpin.Game;

// The sheets of the shop.
public sealed partial record CrestwayData
{
    public IReadOnlyList<OfferData> RewardedOffers { get; init; } = [];
    public IReadOnlyList<ShopGood> ShopGoods { get; init; } = [];
}
