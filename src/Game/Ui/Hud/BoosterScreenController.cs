namespace Hairpin.Game;

/// <summary>Lists all that raises the income now, and what it comes to.</summary>
public sealed class BoosterScreenController : Component
{
    [Inject] BoostManager _boosts = null!;
    [Inject] IncomeFactors _factors = null!;

    double _nextRefresh;

    /// <summary>The same factor as on the plate that opens this list. What is worn and the like comes on top.</summary>
    public required Text TotalText { get; init; }

    /// <summary>What the car earns, and how often. The road shows it in two halves.</summary>
    public required Text TickText { get; init; }

    /// <summary>Those that aren't needed are hidden.</summary>
    public required IReadOnlyList<BoostElementUI> Rows { get; init; }

    protected override void Enabled() => Refresh();

    // A boost can run out while the list is open.
    protected override void Frame()
    {
        if (Time.Now >= _nextRefresh) Refresh();
    }

    void Refresh()
    {
        _nextRefresh = Time.Now + 1;
        TotalText.Value = GameUtilities.FormatMultiplier(BoostManager.TotalMultiplier);
        ShowTick();
        BoostType[] running = [.. _boosts.ActiveBoosts.Select(boost => boost.Type).Where(Counts)];
        var shares = _factors.Shares;
        foreach (var (index, row) in Rows.Index())
        {
            row.SceneObject.Active = index < running.Length + shares.Count;
            if (index < running.Length) row.ConfigureBoostElement(running[index]);
            else if (row.SceneObject.Active) row.ConfigureShare(shares[index - running.Length]);
        }
    }

    void ShowTick()
    {
        if (Scene.Find<CurrencyEarnPointController>() is not { } pay) return;
        TickText.SetTerm("Boost/EachTick", $"$ {CurrencyFormatter.FormatGain(pay.TickIncome)}", MathF.Round(pay.GetEffectiveIncomeInterval(), 2));
    }

    /// <summary>The generator's factor stands in the keys' row.</summary>
    bool Counts(BoostType type) =>
        type != BoostType.GeneratorBoost && _boosts.IsBoostActive(type, out _) && _boosts.GetShownItem(type)?.GetBoostValue() > 1;
}
