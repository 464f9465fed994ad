namespace Hairpin.Game;

/// <summary>A label on the screen for what a shift or an overtaking car has earned. It rises from one place to another.</summary>
public sealed class IncomeButtonCurrencyDisplay : Component
{
    public const string PoolKey = "IncomeButtonCurrencyDisplay";

    public required Text CurrencyText { get; init; }
    public required TextStyle OvertakeDefaultStyle { get; init; }
    public required TextStyle OvertakeBoostedStyle { get; init; }
    public required TextStyle ShiftDefaultStyle { get; init; }
    public required TextStyle ShiftBoostedStyle { get; init; }

    public void SetCurrencyText(string currency, bool boostedCurrency, bool isOvertake)
    {
        CurrencyText.Value = $"$ {currency}";
        CurrencyText.Style = (isOvertake, boostedCurrency) switch
        {
            (true, true) => OvertakeBoostedStyle,
            (true, false) => OvertakeDefaultStyle,
            (false, true) => ShiftBoostedStyle,
            _ => ShiftDefaultStyle,
        };
    }
}
