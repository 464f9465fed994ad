namespace Hairpin.Game;

/// <summary>Plays the player's part at the upgrade buttons: buys whatever is cheapest as soon as the money is there.</summary>
public sealed class AutomaticBuyer : Component
{
    const double SecondsPerPurchase = 0.5;

    readonly Dictionary<TestUpgradeTypes, double> _costs = [];

    [Inject] GameSettingsSO _settings = null!;
    [Inject] TestUpgradeSO _test = null!;
    double _nextPurchase;

    /// <summary>Test mode also passes over the lessons, which nobody would follow.</summary>
    public bool IsOn => _settings.GetTestMode();

    /// <summary>What it bought last.</summary>
    public string Latest { get; private set; } = "nothing yet";

    public void Switch()
    {
        _settings.Values = _settings.Values with { TestMode = !IsOn };
        if (IsOn) EventManager.InitializeTestMode?.Invoke();
    }

    protected override void Listen(Wires wires) =>
        wires.On(ref EventManager.PublishTestUpgradeCost, (type, cost) => _costs[type] = cost);

    protected override void Frame()
    {
        if (!IsOn || Time.Now < _nextPurchase) return;
        _nextPurchase = Time.Now + SecondsPerPurchase;
        var cheapest = _test.Upgrades
            .Where(upgrade => _costs.ContainsKey(upgrade.UpgradeType))
            .MinBy(upgrade => _costs[upgrade.UpgradeType]);
        if (cheapest is null || _costs[cheapest.UpgradeType] > EventManager.GetSoftCurrency()) return;

        // The next level tells its cost. There is none after the last.
        _costs.Remove(cheapest.UpgradeType);
        EventManager.ApplyTestUpgrade?.Invoke(cheapest.UpgradeType);
        Latest = cheapest.Debug;
    }
}
