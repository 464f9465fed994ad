namespace Hairpin.Game;

/// <summary>A marker beside the road that pays money once, when the car first gets there.</summary>
public sealed class Milestone : Component
{
    [Inject("MilestoneId")] GenericParameter<int> _milestoneId = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _mountain = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;

    PaidMarks _paid;
    double _baseIncome;

    /// <summary>This milestone has paid.</summary>
    public event Action? OnMilestoneReached;

    /// <summary>Whole metres from the foot of the mountain.</summary>
    public float Distance { get; private set; }

    /// <summary>It has paid, or lay behind the car when it was placed.</summary>
    public bool IsClaimed { get; private set; }

    /// <summary>What it pays, with the bonus of the milestone card.</summary>
    public double Income => EventManager.IsCardUnlocked(CardUpgradeType.MilestoneIncome)
        ? _baseIncome * (1 + EventManager.GetCardEffectValue(CardUpgradeType.MilestoneIncome) / 100.0)
        : _baseIncome;

    /// <summary>The distance as a sign tells it, in metres or feet: in fives, and in tens above a thousand.</summary>
    public static int RoundForSign(float metres, bool inFeet)
    {
        float value = Units.Distance(metres, inFeet);
        int step = value > 1000 ? 10 : 5;
        return (int)MathF.Round(value / step) * step;
    }

    public void SetUp(float distance, double income)
    {
        Distance = MathF.Round(distance);
        _baseIncome = income;
        _paid = new("Milestone", _mountain.Value);
        IsClaimed = _hillDistance.Max.Value > Distance || _paid.Includes(Distance);
        Announce().Forget();
    }

    /// <summary>Pays, unless it has. The coins that fly afterwards only show it.</summary>
    public void ShowCurrencyGain()
    {
        if (IsClaimed)
            return;

        IsClaimed = true;
        if (!_paid.TryAdd(Distance))
            return;

        double income = Income;
        _milestoneId.Value++;
        EventManager.AddSoftCurrency?.Invoke(income);
        SaveSystem.SaveCommonParameterAssets();

        SoundManager.PlayUISound?.Invoke(SoundType.Milestone);
        EventManager.HapticPulse?.Invoke(HapticType.Medium);
        OnMilestoneReached?.Invoke();
        EventManager.OnMilestoneCurrencyAnimation?.Invoke(income);
        VelloranAPI.TrackEvent("milesComp");
        EventManager.OnMilestoneReached?.Invoke();
    }

    async Task Announce()
    {
        await Wait.EndOfFrame(Lifetime);
        await Wait.Until(() => EventManager.TelemetryMapInstantiated, Lifetime);
        EventManager.OnMilestoneSpawned?.Invoke(this, Distance, Income);
    }
}
