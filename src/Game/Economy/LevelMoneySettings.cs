namespace Hairpin.Game;

/// <summary>What money is worth now. Rewards that count in upgrades keep up with the prices of the car that is driven.</summary>
public interface ILevelMoneySettingsProvider
{
    /// <summary>Sets how many upgrades a pack of money in the shop and an investor are worth.</summary>
    void Initialize(float shopMultiplier, float investorMultiplier);

    void UpdateButtonCost(int buttonId, double value, bool isMaximized);

    /// <summary>One upgrade's worth of money: the lowest price that can still be paid.</summary>
    double GetUpgradeMoney();

    double GetShopMoney();
    double GetInvestorMoney();
}

/// <inheritdoc cref="ILevelMoneySettingsProvider"/>
public sealed class LevelMoneySettings : ILevelMoneySettingsProvider
{
    readonly Dictionary<int, (double Price, bool IsMaximized)> _buttons = [];
    float _shopMultiplier, _investorMultiplier;

    public void Initialize(float shopMultiplier, float investorMultiplier) =>
        (_shopMultiplier, _investorMultiplier) = (shopMultiplier, investorMultiplier);

    public void UpdateButtonCost(int buttonId, double value, bool isMaximized) => _buttons[buttonId] = (value, isMaximized);

    // A car with nothing left to buy still earns by what it last cost.
    public double GetUpgradeMoney() =>
        _buttons.Values.OrderBy(button => button.IsMaximized).ThenBy(button => button.Price).FirstOrDefault().Price;

    public double GetShopMoney() => _shopMultiplier * GetUpgradeMoney();

    public double GetInvestorMoney() => _investorMultiplier * GetUpgradeMoney();
}
