using Hairpin.Game.ChestSystem;
using static Hairpin.Game.EventManager;

namespace Hairpin.Play.Tests;

public sealed class FaultyPurseTests
{
    /// <summary>Whoever counts what is spent may fail, and whoever shows a purse, too.</summary>
    [Fact]
    public void What_is_bought_is_given_and_paid_once_whoever_fails_at_hearing_of_it()
    {
        using var game = OnTheRoad.Start(level: 14, date: new(2027, 1, 7, 12, 0, 0, DateTimeKind.Utc)).Undisturbed();
        Preferences.SetInt("IsFirstCardUpgrade", 0);
        foreach (var add in (Action<double>[])[AddHardCurrency!, AddUpgradeCurrency!, AddPitStopCurrency!]) add(1000);
        UnlockCards!(50);
        ChangeScreen!(ScreenType.CardUpgradeScreen);
        game.Run(0.5);
        var card = GetCardUpgrades().Values.First(CardUpgradePanel.HasEnoughCopies);
        CardUpgradeInfoPanelRequested!(card);
        ChangeScreen(ScreenType.EventPopup);
        game.Run(1);

        game.Parameter<double>("MerchantCurrency").OnValueUpdated += Fail;
        OnUpgradeCurrencyChanged += Fail;
        OnHardCurrencyChanged += Fail;
        double shown = 0;
        OnHardCurrencyChanged += () => shown = GetHardCurrency();
        RemovePitStopCurrency += _ => Fail();
        RemoveUpgradeCurrency += _ => Fail();
        RemoveHardCurrency += _ => Fail();

        var merchant = Scene.FindAll<MerchantItem>();
        var offer = game.Get<MerchantEventSO>().GetShopEventItemById(merchant[0].ItemId)!;
        Buys(merchant[0].BuyButton.Clicked!, () => merchant.Count(item => item.Card.State == ControlState.Claimed), offer.Price, GetPitStopCurrency);

        var foot = Scene.Find<CardUpgradeButtonController>(includeInactive: true)!;
        Buys(foot.OpenCardsButton.Clicked!, () => GetTotalUnlockedCardCount(), CardUpgradeButtonController.UsualCostPerCard, GetUpgradeCurrency);

        var panel = Scene.Find<CardUpgradePanel>(includeInactive: true)!;
        Buys(panel.UpgradeButton.Clicked!, () => GetCardUpgrades()[card.upgradeType].level, card.cost, GetHardCurrency);

        var (shop, chests) = (game.Get<ShopCounter>(), game.Get<ChestManager>());
        BuysGood(RewardType.ChestRare, () => chests.TotalChestCount);
        BuysGood(RewardType.UpgradeCurrency, GetUpgradeCurrency);

        var passes = 0;
        var pass = new IAPPurchasable(DorvikPurchaseType.JapanEventPass, new(RewardType.EventPassJapan, 1), goldPrice: 100);
        Buys(() => pass.Purchase(() => passes++, Fail, Fail), () => passes, 100, GetHardCurrency);
        Assert.Equal(GetHardCurrency(), shown);

        void BuysGood(RewardType type, Func<double> things)
        {
            var good = shop.Goods.First(good => good.RewardType == type);
            Buys(() => shop.TryBuy(good), things, good.Price, GetHardCurrency);
        }

        static void Buys(Action purchase, Func<double> things, double price, Func<double> purse)
        {
            var (owned, balance) = (things(), purse());
            Assert.Throws<InvalidOperationException>(purchase);
            Assert.Equal(balance - price, purse());
            Assert.True(things() > owned);
        }

        static void Fail() => throw new InvalidOperationException();
    }
}
