namespace Hairpin.Game;

/// <summary>One boost in a list: its name, the time that it has left, and its factor. It looks them up every second.</summary>
public sealed class BoostElementUI : Component
{
    [Inject] BoostManager _boosts = null!;

    public required BoostType BoostType { get; set; }
    public required Text HeaderText { get; init; }
    public required Text DurationText { get; init; }
    public required Text MultiplierText { get; init; }

    /// <summary>A boost that the game doesn't know leaves the texts as they are.</summary>
    public void RefreshUIData()
    {
        if (_boosts.GetBoostItem(BoostType) is not { } boost)
            return;
        _boosts.IsBoostActive(BoostType, out var timeLeft);
        DurationText.Value = boost.Infinite ? " " : GameUtilities.FormatTime(timeLeft);

        // In this variant the upgrades raise the generator's factor instead of the keys', and take the keys' row.
        bool isOfUpgrades = BoostType == BoostType.KeyBoost && KeyTuningState.ActiveVariant == KeyTuningVariant.B;
        HeaderText.Term = isOfUpgrades ? "Boost/UpgradeMultiplier" : $"Boost/{BoostType}";
        var counted = isOfUpgrades ? _boosts.GetBoostItem(BoostType.GeneratorBoost) : boost;
        MultiplierText.Value = GameUtilities.FormatMultiplier(counted?.GetBoostValue() ?? 1);
    }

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
