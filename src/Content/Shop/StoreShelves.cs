using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>What costs real money. Without a store that answers, nobody sees these shelves.</summary>
static class StoreShelves
{
    static readonly (ShopSectionType Section, string Heading, (DorvikPurchaseType Type, string Icon)[] Products)[] Shelves =
    [
        (ShopSectionType.Hard, "Shop/Gold",
        [
            (DorvikPurchaseType.SmallGoldPack, "gold_1"), (DorvikPurchaseType.GoldPack, "gold_2"), (DorvikPurchaseType.LargeGoldPack, "gold_3"),
        ]),
        (ShopSectionType.Premium, "Generic/Income", [(DorvikPurchaseType.X2AllProfit, "crown"), (DorvikPurchaseType.Membership, "hourglass")]),
    ];

    public static IEnumerable<(ShopSectionType Section, ShopShelf Shelf)> Build()
    {
        foreach (var (section, heading, products) in Shelves)
        {
            var cards = products.Select(product => (Component)Card(IAPManager.Instance.GetPurchasableByType(product.Type), product.Icon)).ToList();
            yield return (section, ShopScreen.Shelf(
                heading, ShopScreen.CardWidth, cards, isOpen: () => IAPManager.Instance.GetPurchasableByType(products[0].Type).PurchaseOffersFetched));
        }
    }

    static GoodsView Card(IAPPurchasable product, string icon)
    {
        var buy = Button(Box.Fill, "--", Theme.Green).Named($"{product.Type}");
        buy.SceneObject.Add(new Restyle(() => buy.Label.Value = product.PurchaseOffersFetched ? product.StorePriceStringWithCurrency : "--"));
        buy.Clicked += () => Container.Current.Resolve<IPurchaseSettingsProvider>().Buy(product, IAPPlacementType.shop);
        var (name, amount) = product.Type switch
        {
            DorvikPurchaseType.X2AllProfit => ("Boost/ForeverX2", "x2"),
            DorvikPurchaseType.Membership => ("Shop/Membership", $"x2, {GameUtilities.FormatTime(TimeSpan.FromMinutes(product.Reward.quantity))}"),
            _ => ("", $"{product.Reward.quantity:N0}"),
        };
        return Goods(Box.Fill, Theme.Navy, name, icon, amount, buy);
    }
}
