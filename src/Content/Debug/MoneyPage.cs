namespace Hairpin.Content;

/// <summary>The console's page of all that can be owned.</summary>
static class MoneyPage
{
    [DevPage("Money")]
    static IEnumerable<DevRow> Money() =>
    [
        Purse("Money (key F2)", EventManager.GetSoftCurrency, EventManager.AddSoftCurrency) with
        {
            Actions =
            [
                new("add", Container.Current.Resolve<MoneyKey>().Pay),
                new("x1000", () => EventManager.AddSoftCurrency?.Invoke(999 * Math.Max(EventManager.GetSoftCurrency(), 1))),
                new("none", () => EventManager.RemoveSoftCurrency?.Invoke(EventManager.GetSoftCurrency())),
            ],
        },
        Purse("Gold", EventManager.GetHardCurrency, EventManager.AddHardCurrency),
        Purse("Bolts", EventManager.GetUpgradeCurrency, EventManager.AddUpgradeCurrency),
        Purse("Tuning keys", EventManager.GetKeyCurrency, EventManager.AddKeyCurrency),
        Purse("Black market tokens", EventManager.GetPitStopCurrency, EventManager.AddPitStopCurrency),
        Purse("Race tokens", EventManager.GetRaceEventCurrency, EventManager.AddRaceEventCurrency),
        new("Income (boost for 1 min)", () => BoostManager.TotalMultiplier,
            Boost("x2", BoostType.ProfitX2), Boost("x5", BoostType.ProfitX5)),
        .. EventManager.ShowRewardedOffer is null ? [] : Enum.GetValues<OfferRewardedType>().Select(Offer),
        .. Enum.GetValues<RewardType>().Where(RewardFactory.Grants)
            .Select(kind => new DevRow($"Reward {kind}", null, Grant(kind, 1), Grant(kind, 10))),
    ];

    static DevRow Offer(OfferRewardedType offer) =>
        new(
            $"Offer {offer}, seconds", () => EventManager.GetRemainingOfferTime(offer),
            new DevAction("show", () => EventManager.ShowRewardedOffer?.Invoke(offer)));

    static DevAction Grant(RewardType kind, int amount) => new($"{amount}", () => new IAPRewardMap(kind, amount).OnPurchaseComplete());

    static DevRow Purse(string name, Func<double> get, Action<double>? add) => new(name, () => get(),
        new("+10", () => add?.Invoke(10)),
        new("+1000", () => add?.Invoke(1000)),
        new("none", () => add?.Invoke(-get())))
    {
        EnteredNumber = amount => add?.Invoke(amount - get()),
    };

    static DevAction Boost(string label, BoostType type) =>
        new(label, () => Stopwatch.Create(type.ToString(), TimeSpan.FromMinutes(1)));
}
