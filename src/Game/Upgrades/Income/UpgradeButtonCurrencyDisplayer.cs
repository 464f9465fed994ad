namespace Hairpin.Game;

/// <summary>A label on the screen for an amount of money.</summary>
public sealed class UpgradeButtonCurrencyDisplayer : Component
{
    public required Text CurrencyText { get; init; }

    public void SetCurrencyText(string currency) => CurrencyText.Value = $"${currency}";
}

/// <summary>A label in the world that shows what the drive has earned. It stands on the root of its canvas.</summary>
public sealed class UpgradeButtonCurrencyDisplayerWorld : Component
{
    public required Text CurrencyText { get; init; }
    public required TextStyle DefaultStyle { get; init; }
    public required TextStyle BoostedStyle { get; init; }
    public required TextStyle MoneyRacePointsStyle { get; init; }

    public void SetCurrencyText(string currency, bool boostedCurrency) =>
        (CurrencyText.Value, CurrencyText.Style) = ($"$ {currency}", boostedCurrency ? BoostedStyle : DefaultStyle);

    public void SetMoneyRacePointsText(string points) => (CurrencyText.Value, CurrencyText.Style) = (points, MoneyRacePointsStyle);
}
