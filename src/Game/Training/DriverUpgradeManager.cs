namespace Hairpin.Game;

/// <summary>
/// The driver's training: levels that are done one after another, each with some presses that cost bolts. A finished level multiplies one
/// of the drive's values for good.
/// </summary>
[Order(-500)]
public sealed class DriverUpgradeManager : Component
{
    /// <summary>The end of the track. It can be seen, not done.</summary>
    public const int LastLevel = 100;

    [Inject] IDriverUpgradeDatabaseProvider _driverUpgradeDatabaseProvider = null!;
    [Inject] IGameSettingsProvider _gameSettingsProvider = null!;
    [Inject] ExcelDataLoaderSO _sheets = null!;

    readonly Dictionary<DriverUpgradeType, float> _upgradeMultipliers = [];
    List<DriverUpgrade> _driverUpgrades = [];
    DriverUpgrade? _currentUpgrade;

    public DriverUpgrade? GetCurrentUpgrade() => _currentUpgrade;

    protected override void Created() => Load();

    void Load()
    {
        if (_gameSettingsProvider.DisableMetaFeatures) return;

        _upgradeMultipliers.Clear();
        _driverUpgrades = _driverUpgradeDatabaseProvider.GetUpgrades();
        foreach (var saved in DriverUpgradeSaveSystem.LoadDriverUpgradeDatas())
        {
            if (_driverUpgrades.Find(level => level.levelId == saved.ID) is not { completed: false } level) continue;
            (level.completed, level.progressLevel) = (saved.Completed, Math.Max(0, saved.ProgressLevel));
            if (level.completed) ApplyEffect(level);
        }
        _currentUpgrade = _driverUpgrades.ElementAtOrDefault(_driverUpgrades.FindLastIndex(level => level.completed) + 1);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref _sheets.Loaded, Load);
        wires.On(ref EventManager.DriverUpgradeProcessStarted, LevelUp);
        wires.On(ref EventManager.GetDriverUpgradeByLevel, levelId => _driverUpgrades.Find(level => level.levelId == levelId));
        wires.On(ref EventManager.GetCurrentDriverUpgrade, GetCurrentUpgrade);
        wires.On(ref EventManager.GetDriverUpgradeMultiplier, type => _upgradeMultipliers.GetValueOrDefault(type, 1));
        wires.On(ref EventManager.IsDriverUpgradeAvailable, () => _currentUpgrade?.levelId < LastLevel);
    }

    void ApplyEffect(DriverUpgrade level) =>
        _upgradeMultipliers[level.type] = _upgradeMultipliers.GetValueOrDefault(level.type, 1) * level.multiplier;

    /// <summary>One press, if the player can pay for it.</summary>
    void LevelUp()
    {
        if (_currentUpgrade is not { levelId: < LastLevel } level || EventManager.GetWrenchCount() < level.cost) return;

        level.progressLevel++;
        if (level.progressLevel >= level.upgradesNeeded)
        {
            level.completed = true;
            ApplyEffect(level);
            _currentUpgrade = _driverUpgrades.ElementAtOrDefault(_driverUpgrades.IndexOf(level) + 1);
        }
        DriverUpgradeSaveSystem.SaveDriverUpgradeDatas(_driverUpgrades);
        EventManager.RemoveWrench?.Invoke(level.cost);
        EventManager.DriverUpgradeProcessCompleted?.Invoke(level);
    }
}
