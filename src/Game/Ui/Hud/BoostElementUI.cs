namespace Hairpin.Game;

/// <summary>
/// One boost in a list: its name, the time that it has left, and its factor. It looks them up every second. A share of all income takes
/// the same place.
/// </summary>
public sealed class BoostElementUI : Component
{
    /// <summary>What was bought for good runs for a hundred years.</summary>
    static readonly TimeSpan Forever = TimeSpan.FromDays(3650);

    [Inject] BoostManager _boosts = null!;

    public BoostType BoostType { get; private set; }

    /// <summary>What it shows in place of a boost.</summary>
    public IncomeShare? Share { get; private set; }

    public required Text HeaderText { get; init; }
    public required Text DurationText { get; init; }
    public required Text MultiplierText { get; init; }

    public void ConfigureBoostElement(BoostType type)
    {
        (BoostType, Share) = (type, null);
        RefreshUIData();
    }

    public void ConfigureShare(IncomeShare share)
    {
        (BoostType, Share) = (BoostType.None, share);
        (HeaderText.Term, DurationText.Value, MultiplierText.Value) = (share.Name, " ", Localization.Percent(share.Percent, "+0.#;-0.#"));
    }

    /// <summary>A boost that the game doesn't know leaves the texts as they are.</summary>
    public void RefreshUIData()
    {
        if (_boosts.GetBoostItem(BoostType) is not { } boost) return;
        _boosts.IsBoostActive(BoostType, out var timeLeft);

        // Rounded up, as on the rings beside the road.
        DurationText.Value = boost.Infinite || timeLeft > Forever
            ? " " : GameUtilities.FormatTime(TimeSpan.FromSeconds(Math.Ceiling(timeLeft.TotalSeconds)));

        var shown = _boosts.GetShownItem(BoostType);
        HeaderText.Term = shown == boost ? $"Boost/{BoostType}" : "Boost/UpgradeMultiplier";
        MultiplierText.Value = GameUtilities.FormatMultiplier(shown?.GetBoostValue() ?? 1);
    }

    protected override void Listen(Wires wires) => wires.On(ref Localization.LanguageChanged, RefreshUIData);

    protected override void Enabled() => KeepFresh(WhileEnabled).Forget();

    async Task KeepFresh(CancellationToken token)
    {
        await Wait.Frame(token);
        while (true)
        {
            RefreshUIData();
            await Wait.Seconds(1, token);
        }
    }
}
