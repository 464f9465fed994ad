namespace Hairpin.Game;

/// <summary>Pays the car for shifting up and for overtaking, and counts how many it overtakes in a row.</summary>
public sealed class CarUpgradeQuestConditionController : Component
{
    /// <summary>The next car must be overtaken within this time to count as one more in a row.</summary>
    const float ComboSeconds = 5;

    [Inject] ICarUpgradeQuestHolderProvider _quests = null!;
    [Inject] IncomeFactors _factors = null!;
    [Inject("Gear")] GenericParameter<int> _gear = null!;
    [Inject("OvertakeComboCount")] GenericParameter<int> _overtakeComboCount = null!;
    [Inject("OvertakeCombo")] GenericParameter<bool> _overtakeCombo = null!;
    [Inject("RaceActive")] GenericParameter<bool> _raceActive = null!;

    int _recentGear;
    bool _shifted;
    CancellationTokenSource? _overtakeToken;

    /// <summary>The amount rises from here…</summary>
    public required Transform AnimationStartPoint { get; init; }

    /// <summary>…to here.</summary>
    public required Transform AnimationEndPoint { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.IdleOvertakeOccurred, HandleIdleOvertake);

    protected override void Frame()
    {
        if (_raceActive.Value) return;

        // The gear in which a car starts is no shift: it would pay at every start of the game.
        var gear = _gear.Value;
        var isShift = gear > _recentGear && _recentGear > 0 && !_shifted;
        _recentGear = gear;
        _shifted = isShift && TryPay(_quests.GetUpgradeValues().ShiftIncome, isOvertake: false);
    }

    protected override void Destroyed() => _overtakeToken?.Cancel();

    void HandleIdleOvertake()
    {
        if (!_raceActive.Value) TryPay(_quests.GetUpgradeValues().OvertakeIncome, isOvertake: true);
        if (!_overtakeCombo.Value) return;

        _overtakeComboCount.Value++;
        _overtakeToken?.Cancel();
        _overtakeToken = new();
        EndComboLater(_overtakeToken.Token).Forget();
    }

    async Task EndComboLater(CancellationToken token)
    {
        await Wait.Seconds(ComboSeconds, token);
        _overtakeComboCount.Value = 0;
    }

    bool TryPay(double income, bool isOvertake)
    {
        var amount = _factors.OfShift(income);
        if (amount == 0) return false;

        EventManager.AddSoftCurrency?.Invoke(amount);
        EventManager.IncomeUpgradePaid?.Invoke(amount);
        EventManager.ShowIncomeCurrencyGain?.Invoke(
            CurrencyFormatter.FormatGain(amount), AnimationStartPoint, AnimationEndPoint, false, isOvertake);
        return true;
    }
}
