namespace Hairpin.Content;

/// <summary>Offers, the time away and the shop, each with all that can come of it.</summary>
static class ShopStages
{
    [Stage("Offers")]
    static async Task Offers(Stage stage)
    {
        UiStages.ShowDriving(stage);
        stage.Set("ReachedMaxLevelID", 11);
        foreach (var offer in Enum.GetValues<OfferRewardedType>().Where(offer => offer != OfferRewardedType.None))
        {
            EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
            EventManager.ShowRewardedOffer?.Invoke(offer);
            await stage.Step($"{offer} waits", 1);
            EventManager.RewardedInfoRequested!(offer);
            await stage.Step($"{offer} says what it gives", 1);
            await stage.ReadInEveryLanguage(0.2);
        }
        stage.Get<OfferManager>().SendAway();
    }

    [Stage("Investor")]
    static async Task Investor(Stage stage)
    {
        UiStages.ShowDriving(stage);
        foreach (var investor in Enum.GetValues<InvestorType>())
        {
            EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
            stage.Get<InvestorManager>().Show(investor);
            await stage.Step($"the investor waits with {investor}", 1);
            EventManager.InvestorOfferClicked!(investor);
            await stage.Step("he speaks", 1);
            await stage.ReadInEveryLanguage(0.2);
        }
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        stage.Get<InvestorManager>().Watch();
        await stage.Step("a clip later his boost works", 12);
        stage.Check(Scene.Find<InvestorCounter>()!.Clock.Active, "he stays for as long");
    }

    /// <summary>The formula car comes out of the small city car, drives, and gives it back.</summary>
    [Stage("FormulaCar")]
    static async Task Formula(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        (EventManager.GameStarted, EventManager.IsStartupLoading) = (true, false);
        var track = TestTrack.Open(stage);
        track.View = new(5, 2.2f, -5);
        track.Set(CarType.PS_001, TestLane.Flat, power: 0);
        await stage.Step("the player's own car", 1);
        stage.Get<OfferEffects>().Extend(OfferRewardedType.F1, 60);
        await stage.Step("the formula car", 2);
        stage.Check(track.Car.Get<F1CarActivityController>()!.IsSwapped, "it stands in for the other");
        track.Driver.Holds = true;
        await stage.Step("drives", 3);
        Stopwatch.Delete(nameof(OfferRewardedType.F1));
        await stage.Step("is gone again", 2);
        stage.Check(!track.Car.Get<F1CarActivityController>()!.IsSwapped, "the player has his own car back");
        track.IsFree = true;
    }

    [Stage("TimeAway")]
    static async Task TimeAway(Stage stage)
    {
        UiStages.ShowDriving(stage);
        Preferences.SetDouble("MinutesAway", 88);
        EventManager.ChangeScreen?.Invoke(ScreenType.OfflineEarning);
        await stage.Step("an hour and a half", 1);
        await stage.ReadInEveryLanguage();
    }

    [Stage("Shop")]
    static async Task Shop(Stage stage)
    {
        UiStages.ShowDriving(stage);
        foreach (var feature in (FeatureType[])[FeatureType.DriverButton, FeatureType.CardUpgrade])
            stage.Get<IFeatureDataProvider>().FeatureUnlocked(feature);
        stage.Set("ReachedMaxLevelID", 13);
        InventoryEventManager.UnlockTab?.Invoke(ItemType.OutfitTab);
        EventManager.ChangeScreen?.Invoke(ScreenType.Shop);
        await stage.Step("as it opens", 1);
        await stage.ReadInEveryLanguage(0.2);
        EventManager.ShopSection = ShopSectionType.Driver;
        EventManager.ChangeScreen?.Invoke(ScreenType.Shop);
        await stage.Step("by the way to the driver's chests", 1);
        Scene.Find<ShopShelves>()!.GetInParents<ScrollRect>()!.NormalizedPosition = Vector2.Zero;
        await stage.Step("at its end", 1);
        Scene.Find<ShopChestInfoButton>()!.InfoButton.Clicked!();
        await stage.Step("what a chest holds", 1);
        Scene.Find<ChestContentInfoPanel>()!.Popup.Close.Clicked!();
        var shop = stage.Get<ShopCounter>();
        foreach (var wanted in (Func<ShopGood, bool>[])
            [good => good.RewardType == RewardType.Money, good => good.IsItem, good => good.Section == ShopSectionType.Pack])
        {
            shop.Chosen = shop.Goods.First(wanted);
            EventManager.ChangeScreen?.Invoke(ScreenType.PurchaseConfirm);
            await stage.Step($"before gold is spent in {shop.Chosen.Section}", 1);
            await stage.ReadInEveryLanguage(0.2);
        }
    }

    [Stage("ItemInfo")]
    static async Task ItemInfo(Stage stage)
    {
        UiStages.ShowDriving(stage);
        foreach (var (tab, index) in new[] { (ItemType.OutfitTab, 11), (ItemType.AccessoriesTab, 3), (ItemType.HatTab, 20) })
        {
            EventManager.ChangeScreen?.Invoke(ScreenType.DriverItemInfo);
            EventManager.ShowDriverItemInfo?.Invoke(new(0, tab, index, []), new());
            await stage.Step($"{tab} {index}", 1);
            await stage.ReadInEveryLanguage(0.2);
        }
    }

    /// <summary>A stand-in for the store that a desktop doesn't have.</summary>
    [Stage("Store")]
    static async Task Store(Stage stage)
    {
        UiStages.ShowDriving(stage);
        var store = new StandInStore();
        foreach (var product in IAPManager.Instance.Catalogue) product.Store = store;
        EventManager.ChangeScreen?.Invoke(ScreenType.Shop);
        await stage.Step("the store hasn't answered");
        stage.Check(InterfaceProbe.FindButton(nameof(DorvikPurchaseType.GoldPack)) is null, "nothing of it is shown");

        store.OffersFetched = true;
        EventManager.ShopSection = ShopSectionType.Hard;
        EventManager.ChangeScreen?.Invoke(ScreenType.Shop);
        await stage.Step("the store has prices");
        var before = EventManager.GetHardCurrency();
        foreach (var outcome in (string[])["paid", "failed", "dismissed"])
        {
            stage.Get<IPurchaseSettingsProvider>().Buy(IAPManager.Instance.GetPurchasableByType(DorvikPurchaseType.GoldPack), IAPPlacementType.shop);
            await stage.Step("the store is asked", 1);
            store.Answer(outcome);
            await stage.Step(outcome, 1);
            stage.Check(EventManager.GetHardCurrency() == before + 550, "only the paid purchase has brought gold");
            stage.Check(!EventManager.IsScreenActive(ScreenType.ShopLoading), "nothing is in the way");
        }
    }

    sealed class StandInStore : IStore
    {
        Action? _success, _failure, _dismissal;

        public bool OffersFetched { get; set; }

        public StorePrice PriceOf(DorvikPurchaseType product) => new(4.99f, "EUR", "4,99 €");

        public void Purchase(DorvikPurchaseType product, Action success, Action failure, Action dismissal) =>
            (_success, _failure, _dismissal) = (success, failure, dismissal);

        public void Answer(string outcome) => (outcome switch { "paid" => _success, "failed" => _failure, _ => _dismissal })?.Invoke();
    }
}
