namespace Hairpin.Game;

/// <summary>
/// A level of power was worth more in version 0.1. A car that was under way then gets as many levels as it takes to keep its horsepower: its
/// place on the road asks for them.
/// </summary>
public sealed class SavedPower
{
    const string MarkKey = "PowerIsInSmallLevels";

    /// <summary>Horsepower for a level, by car. All further cars had as much as the last.</summary>
    static readonly float[] OldLevels = [12, 9, 8, 7, 6, 6, 5];

    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject("PowerUpgradeLevel")] GenericParameter<int> _power = null!;

    /// <summary>For the first car of a session, once its stats are known.</summary>
    public void Follow()
    {
        if (EventManager.WeekendEventLoaded || IsOfToday || _stats.LevelSettings is not { } row) return;

        Preferences.SetInt(MarkKey, 1);
        var gained = LevelsGained * OldLevels[Math.Min(_levels.GetRealLevelID(), OldLevels.Length) - 1];
        while (LevelsGained * row.TopSpeedIncreaseRate < gained) _power.Value++;
        SaveSystem.SaveLevelParameterAssets(_levels.GetCurrentLevelID(), _levels.GetUniqueSaveKey(_levels.GetCurrentLevelData()) ?? "");
    }

    /// <summary>The places on the road came with the small levels: a game that has lost its own mark still has theirs.</summary>
    static bool IsOfToday => Preferences.HasKey(MarkKey) || Preferences.HasKey(SavedPlaces.MarkKey);

    int LevelsGained => _stats.GetFinalPowerTotalLevel() - 1;
}
