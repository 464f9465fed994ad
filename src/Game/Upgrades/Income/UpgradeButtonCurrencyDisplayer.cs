namespace Hairpin.Game;

/// <summary>A label on the screen for an amount of money.</summary>
public sealed class UpgradeButtonCurrencyDisplayer : Component
{
    public required Text CurrencyText { get; init; }

    public void SetCurrencyText(string currency) => CurrencyText.Value = $"${currency}";
}
