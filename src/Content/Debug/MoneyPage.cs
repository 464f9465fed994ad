namespace Hairpin.Content;

/// <summary>The console's page of all that can be owned.</summary>
static class MoneyPage
{
    [DevPage("Money")]
    static IEnumerable<DevRow> Money() =>
    [
        new("Money (key M)", () => EventManager.GetSoftCurrency(),
            new("add", Container.Current.Resolve<MoneyKey>().Pay),
            new("x1000", () => EventManager.AddSoftCurrency?.Invoke(999 * Math.Max(EventManager.GetSoftCurrency(), 1))),
            new("none", () => EventManager.RemoveSoftCurrency?.Invoke(EventManager.GetSoftCurrency()))),
        Purse("Gold", EventManager.GetHardCurrency, EventManager.AddHardCurrency),
        Purse("Bolts", EventManager.GetUpgradeCurrency, EventManager.AddUpgradeCurrency),
        Purse("Tuning keys", EventManager.GetKeyCurrency, EventManager.AddKeyCurrency),
        Purse("Black market tokens", EventManager.GetPitStopCurrency, EventManager.AddPitStopCurrency),
        Purse("Race tokens", EventManager.GetRaceEventCurrency, EventManager.AddRaceEventCurrency),
        new("Income factor; boosts for a minute", () => BoostManager.TotalMultiplier,
            Boost("x2", BoostType.ProfitX2), Boost("x5", BoostType.ProfitX5)),
    ];

    static DevRow Purse(string name, Func<double> get, Action<double>? add) => new(name, () => get(),
        new("+10", () => add?.Invoke(10)),
        new("+1000", () => add?.Invoke(1000)),
        new("none", () => add?.Invoke(-get())));

    static DevAction Boost(string label, BoostType type) =>
        new(label, () => Stopwatch.Create(type.ToString(), TimeSpan.FromMinutes(1)));
}
