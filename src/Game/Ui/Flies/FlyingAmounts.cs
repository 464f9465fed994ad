namespace Hairpin.Game;

/// <summary>What the player has already got, and is still shown flying to its counter. A counter shows the balance without it.</summary>
public sealed class FlyingAmounts
{
    readonly List<FlyingAmount> _all = [];

    /// <summary>Something has set off or landed.</summary>
    public Action? Changed;

    public double Of(RewardType type)
    {
        double sum = 0;
        foreach (var flying in _all) sum += flying.Type == type ? flying.Remaining : 0;
        return sum;
    }

    /// <summary>How many things of a whole number are already at their counter. One that has partly arrived is still on its way.</summary>
    public int Landed(int balance, IEnumerable<RewardType> kinds)
    {
        const double roundingError = 0.001;
        return Math.Max(0, balance - (int)Math.Ceiling(kinds.Sum(Of) - roundingError));
    }

    /// <summary>The amount is in the air until the result is disposed.</summary>
    public FlyingAmount TakeOff(RewardType type, double amount)
    {
        var flying = new FlyingAmount(this, type, amount);
        _all.Add(flying);
        Changed?.Invoke();
        return flying;
    }

    internal void Land(FlyingAmount flying)
    {
        if (_all.Remove(flying)) Changed?.Invoke();
    }
}

/// <summary>An amount on its way to a counter.</summary>
public sealed class FlyingAmount(FlyingAmounts all, RewardType type, double amount) : IDisposable
{
    public RewardType Type => type;

    public double Remaining => amount * (1 - Landed);

    /// <summary>The share that has arrived, 0 to 1. It never falls.</summary>
    public float Landed
    {
        get;
        set
        {
            if (value <= field) return;
            field = Math.Min(value, 1);
            all.Changed?.Invoke();
        }
    }

    /// <summary>All of it has arrived, however its flight ended.</summary>
    public void Dispose() => all.Land(this);
}
