using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The counters that follow what the player has.</summary>
static class Balances
{
    /// <param name="leadsToShop">There is a way to more of it, once the player knows the shop.</param>
    public static CounterView Money(bool leadsToShop = false)
    {
        var counter = Counter(Box.Fill.LeftPart(322), "money");
        if (leadsToShop) counter.Plus.SceneObject.Add(new ScreenOpener { TargetScreen = ScreenType.Shop, TargetShopSection = ShopSectionType.Soft });
        counter.SceneObject.Add(new SoftCurrencyIndicator { CurrencyText = counter.Amount, PlusButton = leadsToShop ? counter.Plus : null });
        return counter;
    }

    public static CounterView Gold() => Gold(Box.Fill.LeftPart(290));

    public static CounterView Gold(Box box)
    {
        var counter = Counter(box, "gold");
        counter.SceneObject.Add(new HardCurrencyIndicator { CurrencyText = counter.Amount });
        return counter;
    }

    public static CounterView Bolts() => Bolts(Box.Fill.LeftPart(200));

    public static CounterView Bolts(Box box)
    {
        var counter = Counter(box, "bolts");
        counter.SceneObject.Add(new UpgradeCurrencyIndicator { CurrencyText = counter.Amount });
        return counter;
    }

    /// <summary>Side by side at the top, in the same place on every screen.</summary>
    public static SceneObject Row(params ReadOnlySpan<Piece> counters) =>
        Group("Counters", Box.Fill.Strip(18, 92).LeftPart(824).Move(14, 0), counters).With(new HorizontalLayout { Spacing = 4 });
}
