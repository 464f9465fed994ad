namespace Hairpin.Game;

/// <summary>
/// Writes a balance into a label whenever it changes. While a fly pays, the label is blocked and keeps the old number, which the
/// fly then counts up; when the fly is over, the true balance stands there again.
/// </summary>
public abstract class CurrencyIndicator(RewardType type) : Component
{
    bool _isBlocked;

    public required Text CurrencyText { get; init; }

    protected abstract double Balance { get; }

    public void UpdateDisplay()
    {
        if (!_isBlocked)
            CurrencyText.Value = CurrencyFormatter.Format(Balance);
    }

    public void BlockDisplay(bool isBlocked) => _isBlocked = isBlocked;

    /// <summary>Begins or ends listening to this currency's signals.</summary>
    protected abstract void Listen(bool listens);

    protected static void Wire<T>(ref T? signal, T handler, bool listens) where T : Delegate =>
        signal = (T?)(listens ? Delegate.Combine(signal, handler) : Delegate.Remove(signal, handler));

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.StartGame, UpdateDisplay);
        wires.On(ref EventManager.CurrencyFlyCompleted, OnFlyCompleted);
    }

    protected override void Enabled()
    {
        Listen(true);
        UpdateDisplay();
    }

    protected override void Disabled() => Listen(false);

    void OnFlyCompleted(RewardType flown)
    {
        if (flown == type)
            UpdateDisplay();
    }
}

/// <summary>The money.</summary>
public sealed class SoftCurrencyIndicator() : CurrencyIndicator(RewardType.Money)
{
    protected override double Balance => EventManager.GetSoftCurrency();

    protected override void Listen(bool listens)
    {
        Wire(ref EventManager.OnSoftCurrencyChanged, UpdateDisplay, listens);
        Wire(ref EventManager.BlockSoftCurrencyDisplay, BlockDisplay, listens);
    }
}

/// <summary>The gold.</summary>
public sealed class HardCurrencyIndicator() : CurrencyIndicator(RewardType.Gold)
{
    protected override double Balance => EventManager.GetHardCurrency();

    protected override void Listen(bool listens)
    {
        Wire(ref EventManager.OnHardCurrencyChanged, UpdateDisplay, listens);
        Wire(ref EventManager.BlockHardCurrencyDisplay, BlockDisplay, listens);
    }
}

/// <summary>The bolts.</summary>
public sealed class UpgradeCurrencyIndicator() : CurrencyIndicator(RewardType.UpgradeCurrency)
{
    protected override double Balance => EventManager.GetUpgradeCurrency();

    protected override void Listen(bool listens)
    {
        Wire(ref EventManager.OnUpgradeCurrencyChanged, UpdateDisplay, listens);
        Wire(ref EventManager.BlockUpgradeCurrencyDisplay, BlockDisplay, listens);
    }
}

/// <summary>The keys. They are never blocked, so a fly doesn't count them up.</summary>
public sealed class KeyCurrencyIndicator() : CurrencyIndicator(RewardType.TuningKey)
{
    protected override double Balance => EventManager.GetKeyCurrency();

    protected override void Listen(bool listens) => Wire(ref EventManager.OnKeyCurrencyChanged, UpdateDisplay, listens);
}
