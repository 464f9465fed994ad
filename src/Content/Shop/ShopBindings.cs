namespace Hairpin.Content;

/// <summary>The rules of the shop, of offers and of the time away.</summary>
static class ShopBindings
{
    [DataAssets]
    static IEnumerable<IExcelDataSO> OfferRows() => [new RewardedOfferDatabaseSO()];

    /// <summary>After the sheets and the parameters.</summary>
    [Bindings(order: 50)]
    static void Bind(Container container)
    {
        container.BindAll(new RewardedOfferMappingSO(Offers.All));
        container.Bind(new F1BoostSettings { formulaTopSpeed = 60, f1IncomeMultiplier = 2, f1StaminaMultiplier = 1 });
        container.BindAll<ShopCounter>();
        container.BindAll<NoStore>();
        container.BindAll<PurchaseSettings>();
        container.Bind(new IAPManager(
        [
            Product(DorvikPurchaseType.SmallGoldPack, RewardType.Gold, 100),
            Product(DorvikPurchaseType.GoldPack, RewardType.Gold, 550),
            Product(DorvikPurchaseType.LargeGoldPack, RewardType.Gold, 1200),
            Product(DorvikPurchaseType.X2AllProfit, RewardType.X2AllProfit, 1),
            Product(DorvikPurchaseType.Membership, RewardType.X2Timer, 24 * 60),
            Pass(DorvikPurchaseType.JapanEventPass, RewardType.EventPassJapan),
            Pass(DorvikPurchaseType.GermanEventPass, RewardType.EventPassGermany),
            Pass(DorvikPurchaseType.DubaiEventPass, RewardType.EventPassDubai),
            Pass(DorvikPurchaseType.AmericanEventPass, RewardType.EventPassAmerica),
        ]));

        IAPPurchasable Product(DorvikPurchaseType type, RewardType reward, double quantity, double goldPrice = 0) =>
            container.Inject(new IAPPurchasable(type, new(reward, quantity) { overrideAmount = true }, goldPrice));

        IAPPurchasable Pass(DorvikPurchaseType type, RewardType reward) => Product(type, reward, 1, goldPrice: 100);
    }

    [Resident(Home.Core)]
    static SceneObject Rules() =>
        new SceneObject("Offers").With(
            new DrivingClocks(), new OfferEffects(), new OfferManager(), new InvestorManager(), new OfflineEarningManager());

    [Resident(Home.Road)]
    static SceneObject TimeAway()
    {
        var earnings = Container.Current.Resolve<OfflineEarningManager>();
        return new("Time away")
        {
            Components =
            {
                new Interruption
                {
                    Turn = InterruptionTurn.TimeAway,
                    IsDue = () => earnings.IsPending && earnings.GetReward() > 0,
                    Open = () => EventManager.ChangeScreen?.Invoke(ScreenType.OfflineEarning),
                },
            },
        };
    }

    [SheetCheck]
    static void Check(CrestwayData data)
    {
        foreach (var row in data.ShopGoods)
        {
            Sheet.RequireNotNegative(row, nameof(row.Price), row.Price);
            Sheet.RequireAbove(0, row, nameof(row.Quantity), row.Quantity);
            if (row.Price == 0 && row.Limit == PurchaseLimit.None)
                throw Sheet.Fault(row, nameof(row.Limit), $"what costs nothing must be limited");
        }
    }
}
