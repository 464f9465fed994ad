namespace Hairpin.Game;

/// <summary>A marker beside the road that pays money once, when the car first gets there.</summary>
public sealed class Milestone : Component
{
    [Inject("MilestoneId")] GenericParameter<int> _milestoneId = null!;
    [Inject] PaidMarks _paidMarks = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;

    FurthestPaidMark _paid;
    double _baseIncome;

    /// <summary>This milestone has paid.</summary>
    public event Action? OnMilestoneReached;

    /// <summary>A card has changed what it pays.</summary>
    public event Action? IncomeChanged;

    /// <summary>Whole metres from the foot of the mountain.</summary>
    public float Distance { get; private set; }

    /// <summary>It has paid, or lay behind the car when it was placed.</summary>
    public bool IsClaimed { get; private set; }

    /// <summary>What it pays, with the bonus of the milestone card.</summary>
    public double Income { get; private set; }

    /// <summary>The distance as a sign tells it, in metres or feet: in fives, and in tens above a thousand.</summary>
    public static int RoundForSign(float metres, bool inFeet)
    {
        var value = Units.Distance(metres, inFeet);
        var step = value > 1000 ? 10 : 5;
        return (int)MathF.Round(value / step) * step;
    }

    public void SetRoundedDistance(float distance)
    {
        Distance = MathF.Round(distance);
        _paid = _paidMarks.Of(PaidMarkKind.Milestone);
        IsClaimed = _hillDistance.Max.Value > Distance || _paid.Includes(Distance);
    }

    /// <summary>Comes after the distance, and tells the maps about the milestone.</summary>
    public void SetIncome(double income)
    {
        _baseIncome = income;
        RefreshIncome();
        Announce().Forget();
    }

    public void RefreshIncome()
    {
        var bonus = EventManager.IsCardUnlocked(CardUpgradeType.MilestoneIncome)
            ? EventManager.GetCardEffectValue(CardUpgradeType.MilestoneIncome) / 100.0
            : 0;
        Income = _baseIncome * (1 + bonus);
        IncomeChanged?.Invoke();
    }

    /// <summary>Pays, unless it has. The coins that fly afterwards only show it.</summary>
    public void ShowCurrencyGain()
    {
        if (IsClaimed) return;

        IsClaimed = true;
        if (!_paid.TryAdd(Distance)) return;

        EventManager.AddSoftCurrency?.Invoke(Income);
        SoundManager.PlayUISound?.Invoke(SoundType.Milestone);
        EventManager.HapticPulse?.Invoke(HapticType.Medium);
        OnMilestoneReached?.Invoke();
        _milestoneId.Value++;
        SaveSystem.SaveCommonParameterAssets();
        EventManager.OnMilestoneCurrencyAnimation?.Invoke(Income);
        VelloranAPI.TrackEvent("milesComp");
        EventManager.OnMilestoneReached?.Invoke();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.TotalUnlockedCardCountChanged, RefreshIncome);
        wires.On(ref EventManager.CardUpgradeLevelUpCompleted, OnCardLevelUp);
    }

    void OnCardLevelUp(CardUpgradeData card) => RefreshIncome();

    async Task Announce()
    {
        await Wait.EndOfFrame(Lifetime);
        await Wait.Until(() => EventManager.TelemetryMapInstantiated, Lifetime);
        EventManager.OnMilestoneSpawned?.Invoke(this, Distance, Income);
    }
}
