namespace Hairpin.Game;

/// <summary>
/// The only writer of its label, which shows a balance without what is still flying to the counter. In whatever order money is paid,
/// sets off, lands and is hidden, the number never falls unless something was spent, and it ends on the balance.
/// </summary>
public abstract class CurrencyIndicator(RewardType type) : Component
{
    [Inject] FlyingAmounts _flying = null!;

    bool _isBlocked;
    long _frame;
    (double Balance, double Shown) _now, _lastFrame;

    public required Text CurrencyText { get; init; }

    /// <summary>What stands around the number.</summary>
    public string CurrencyStringFormat { get; init; } = "{0}";

    /// <summary>Leads to the shop: seen on the driving screen, once the player has been shown the shop.</summary>
    public Button? PlusButton { get; init; }

    /// <summary>The screen that the counter is on.</summary>
    public ScreenType CurrentScreen { get; init; } = ScreenType.Idle;

    protected abstract double Balance { get; }

    public void Initialize() => UpdateDisplay();

    public void UpdateDisplay()
    {
        PlusButton?.SceneObject.Active = CurrentScreen == ScreenType.Idle && EventManager.IsTutorialCompleted(TutorialType.Shop);
        if (_isBlocked) return;

        // Compared with what the last frame showed: within a frame, paying and letting coins fly may come in any order.
        if (_frame != Time.FrameCount) (_frame, _lastFrame) = (Time.FrameCount, _now);
        var balance = Balance;
        var spent = Math.Max(0, _lastFrame.Balance - balance);
        var shown = Math.Max(_lastFrame.Shown - spent, balance - _flying.Of(type));
        _now = (balance, Math.Min(balance, Math.Max(0, shown)));
        CurrencyText.Value = string.Format(CurrencyStringFormat, CurrencyFormatter.FormatOwned(_now.Shown));
    }

    /// <summary>Keeps the number that stands there (true), or lets it follow the balance again.</summary>
    public void BlockDisplay(bool isBlocked)
    {
        _isBlocked = isBlocked;
        UpdateDisplay();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.StartGame, Initialize);
        wires.On(ref EventManager.OnSpesificTutorialCompleted, OnTutorialCompleted);
        wires.On(ref _flying.Changed, UpdateDisplay);
        wires.On(ref Localization.LanguageChanged, UpdateDisplay);
    }

    protected override void Enabled() => Initialize();

    // It doesn't hear the end of a block while it is hidden.
    protected override void Disabled() => _isBlocked = false;

    void OnTutorialCompleted(TutorialType lesson) => UpdateBesideUpgrades(WhileEnabled).Forget();

    async Task UpdateBesideUpgrades(CancellationToken token)
    {
        await Wait.Until(() => EventManager.CurrentPanelType == PanelType.Upgrade, token);
        UpdateDisplay();
    }
}

/// <summary>The money.</summary>
public sealed class SoftCurrencyIndicator() : CurrencyIndicator(RewardType.Money)
{
    protected override double Balance => EventManager.GetSoftCurrency();

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnSoftCurrencyChanged, UpdateDisplay);
        wires.On(ref EventManager.BlockSoftCurrencyDisplay, BlockDisplay);
    }
}

/// <summary>The gold.</summary>
public sealed class HardCurrencyIndicator() : CurrencyIndicator(RewardType.Gold)
{
    protected override double Balance => EventManager.GetHardCurrency();

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnHardCurrencyChanged, UpdateDisplay);
        wires.On(ref EventManager.BlockHardCurrencyDisplay, BlockDisplay);
    }
}

/// <summary>The bolts.</summary>
public sealed class UpgradeCurrencyIndicator() : CurrencyIndicator(RewardType.UpgradeCurrency)
{
    protected override double Balance => EventManager.GetUpgradeCurrency();

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnUpgradeCurrencyChanged, UpdateDisplay);
        wires.On(ref EventManager.BlockUpgradeCurrencyDisplay, BlockDisplay);
    }
}

/// <summary>The keys.</summary>
public sealed class KeyCurrencyIndicator() : CurrencyIndicator(RewardType.TuningKey)
{
    protected override double Balance => EventManager.GetKeyCurrency();

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnKeyCurrencyChanged, UpdateDisplay);
    }
}
