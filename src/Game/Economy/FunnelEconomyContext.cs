namespace Hairpin.Game;

/// <summary>The purse that is in use: money and the key multiplier, of the main road or of the weekend event.</summary>
public interface IFunnelEconomyContext
{
    /// <summary>Always finite. Rules change it through the hub, which also saves and announces it.</summary>
    double SoftCurrency { get; set; }

    /// <summary>The upgrade milestones reached on this mountain; they raise all income.</summary>
    int KeyMultiplierAmount { get; set; }

    bool IsUsingWeekendSlot { get; }

    void SaveActiveEconomyParameters();

    void ResetWeekendSlot();
}

/// <summary>Keeps both purses and follows <see cref="EventManager.WeekendEventLoaded"/> from one to the other.</summary>
public sealed class FunnelEconomyContext(
    [Inject("SoftCurrency")] GenericParameter<double> softCurrency,
    [Inject("KeyMultiplierAmount")] GenericParameter<int> keyMultiplierAmount,
    [Inject("WeekendSoftCurrency")] GenericParameter<double> weekendSoftCurrency,
    [Inject("WeekendKeyMultiplierAmount")] GenericParameter<int> weekendKeyMultiplierAmount) : IFunnelEconomyContext
{
    readonly Slot _main = new("SoftCurrency", softCurrency, "KeyMultiplierAmount", keyMultiplierAmount);
    readonly Slot _weekend = new("WeekendSoftCurrency", weekendSoftCurrency, "WeekendKeyMultiplierAmount", weekendKeyMultiplierAmount);

    public double SoftCurrency
    {
        get => Finite(Active.Money.Value);
        set => Active.Money.Value = Finite(value);
    }

    public int KeyMultiplierAmount
    {
        get => Active.Multiplier.Value;
        set => Active.Multiplier.Value = value;
    }

    public bool IsUsingWeekendSlot => EventManager.WeekendEventLoaded;

    Slot Active => IsUsingWeekendSlot ? _weekend : _main;

    public void SaveActiveEconomyParameters()
    {
        if (!EventManager.SuppressFunnelEconomyDiskSave) Active.Save();
    }

    public void ResetWeekendSlot()
    {
        _weekend.Money.Value = 0;
        _weekend.Multiplier.Value = 0;
        _weekend.Save();
    }

    static double Finite(double amount) => double.IsFinite(amount) ? amount : double.IsNegativeInfinity(amount) ? 0 : double.MaxValue;

    sealed record Slot(string MoneyKey, GenericParameter<double> Money, string MultiplierKey, GenericParameter<int> Multiplier)
    {
        public void Save()
        {
            SaveSystem.SaveParameterAsset(MoneyKey, Money);
            SaveSystem.SaveParameterAsset(MultiplierKey, Multiplier);
        }
    }
}
