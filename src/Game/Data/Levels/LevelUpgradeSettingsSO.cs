namespace Hairpin.Game;

/// <summary>How far a car's upgrades go, and how often they earn a wrench.</summary>
public sealed record LevelUpgradeData(int LevelID, int RequiredUpgradeForWrench, int MaxUpgradeAmount)
{
    /// <summary>The highest level that can be bought; wrenches end at <see cref="MaxUpgradeAmount"/> all the same.</summary>
    public int VariantMaxUpgradeAmount => EventManager.UnlimitedUpgradeA ? 1000 : MaxUpgradeAmount;
}

/// <summary>The upgrade limits of the levels, and the wrenches of the current car.</summary>
public interface ILevelUpgradeSettingsProvider
{
    LevelUpgradeData? GetLevelUpgradeSettings(int currentLevelID);
    double GetRemainingWrenchAmountFromUpgrades();
    double GetEarnedWrenchAmountFromUpgrades();
}

/// <inheritdoc cref="ILevelUpgradeSettingsProvider"/>
public sealed class LevelUpgradeSettingsSO : ILevelUpgradeSettingsProvider, IExcelDataSO
{
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject("StaminaUpgradeLevel")] GenericParameter<int> _staminaLevel = null!;
    [Inject("PowerUpgradeLevel")] GenericParameter<int> _powerLevel = null!;
    [Inject("IncomeUpgradeLevel")] GenericParameter<int> _incomeLevel = null!;

    public string SheetName => "LevelUpgradeSettings";

    public List<LevelUpgradeData> LevelUpgradeSettings { get; private set; } = [];

    /// <summary>The limits of a weekend event's cars. The game gives them all that of level 1.</summary>
    public List<LevelUpgradeData> EventLevelUpgradeSettings { get; private set; } = [];

    public void LoadFromRawData(CrestwayData rawData) =>
        (LevelUpgradeSettings, EventLevelUpgradeSettings) = (Import(rawData.LevelUpgradeData), Import(rawData.EventLevelUpgradeData));

    /// <summary>The cars of a weekend event all use the row of level 1.</summary>
    public LevelUpgradeData? GetLevelUpgradeSettings(int currentLevelID)
    {
        // A loop, because the upgrade cards ask all the time and a lambda would leave garbage.
        foreach (var row in LevelUpgradeSettings)
        {
            if (row.LevelID == (EventManager.WeekendEventLoaded ? 1 : currentLevelID)) return row;
        }
        return null;
    }

    public double GetRemainingWrenchAmountFromUpgrades() => SumOverStats(GetRemainingWrenches);
    public double GetEarnedWrenchAmountFromUpgrades() => SumOverStats(GetEarnedWrenches);

    static List<LevelUpgradeData> Import(IEnumerable<UpgradeData> rows) =>
        [.. rows.Select(row => new LevelUpgradeData(row.LevelID, row.RequiredUpgradeForWrench, row.MaxUpgradeAmount))];

    double SumOverStats(Func<int, LevelUpgradeData?, int> wrenches)
    {
        var row = _levels.GetCurrentLevelData() is { } level ? GetLevelUpgradeSettings(level.LevelID) : null;
        return wrenches(_staminaLevel.Value, row) + wrenches(_powerLevel.Value, row) + wrenches(_incomeLevel.Value, row);
    }

    public static int GetEarnedWrenches(int currentUpgradeLevel, LevelUpgradeData? data) =>
        data is { RequiredUpgradeForWrench: > 0, MaxUpgradeAmount: > 0 }
            ? Math.Clamp(currentUpgradeLevel, 0, data.MaxUpgradeAmount) / data.RequiredUpgradeForWrench
            : 0;

    public static int GetRemainingWrenches(int currentUpgradeLevel, LevelUpgradeData? data) =>
        GetEarnedWrenches(int.MaxValue, data) - GetEarnedWrenches(currentUpgradeLevel, data);
}
