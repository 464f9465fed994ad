/*
 * Switches the counters for gold, upgrade currency and keys on or off from the level reached and
 * the balances. Initialize works everything out anew, so the signals that call it may come in any
 * order or repeatedly.
 */
namespace Hairpin.Game;

/// <summary>Decides which counters beside the money are shown: none of a kind that the player has not met yet.</summary>
public sealed class CurrencyIndicatorsHolder : Component
{
    [Inject] IGameSettingsProvider _gameSettings = null!;
    [Inject("ReachedMaxLevelID")] GenericParameter<int> _reachedMaxLevelID = null!;

    public required SceneObject HardCurrencyIndicator { get; init; }
    public required SceneObject UpgradeCurrencyIndicator { get; init; }
    public required SceneObject KeyCurrencyIndicator { get; init; }

    public void Initialize()
    {
        // A skipped tutorial counts as the highest level, which passes both thresholds below.
        var level = _gameSettings.IsTutorialSkipped() ? int.MaxValue : _reachedMaxLevelID.Value;
        HardCurrencyIndicator.Active = level > 1 || EventManager.GetHardCurrency() > 0;
        UpgradeCurrencyIndicator.Active = level > 2;
        // Reads its own earlier result: at level 1 a player who spends his last key keeps the
        // counter, whereas the gold counter goes when the gold is 0.
        var knowsKeys = level > 1 || KeyCurrencyIndicator.Active || EventManager.GetKeyCurrency() > 0;
        KeyCurrencyIndicator.Active = KeyTuningState.IsActive && knowsKeys;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.StartGame, Initialize);
        wires.On(ref EventManager.OnHardCurrencyChanged, Initialize);
        wires.On(ref EventManager.LevelIncreased, Initialize);
        wires.On(ref EventManager.OnKeyCurrencyChanged, Initialize);
        wires.On(ref EventManager.ChangeScreen, OnScreenRequested);
    }

    protected override void Enabled() => Initialize();

    /// <summary>A chest may hold what has no counter yet.</summary>
    void OnScreenRequested(ScreenType screen)
    {
        if (screen == ScreenType.Chest) Initialize();
    }
}
