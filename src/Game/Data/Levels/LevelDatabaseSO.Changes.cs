using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Hairpin.Game;

// What moves the player to another car, or opens one.
public sealed partial class LevelDatabaseSO
{
    public void SetCurrentLevelData(LevelData? targetLevelData, LevelData? currentLevelData)
    {
        if (IsMissing(targetLevelData)) return;

        if (InEvent) SetCurrentLevelForEvent(targetLevelData, currentLevelData);
        else SetCurrentLevelForDefault(targetLevelData, currentLevelData);

        _carStats.LevelSettings = FindLevelSettings();
        if (_carStats.LevelSettings is null)
        {
            Log.Error("[LevelDatabaseSO] GetCurrentLevelSettings returned null after level change. " +
                "Check LevelSettingsSO event lists or ECO_B/ID_D data.");
        }
    }

    public void SetCurrentLevelForDefault(LevelData? targetLevel, LevelData? currentLevel)
    {
        if (IsMissing(targetLevel)) return;

        MoveTo(targetLevel);

        // In the garage a car is only looked at: the one that drove in drives out.
        if (!IsCurrentLevelLocked() && !EventManager.IsGarageOpened) _lastActiveCar.Value = _currentLevel.Value;
        EventManager.ShowIdleWelcome = false;
        SaveSystem.SaveCommonParameterAssets();
        SettedCurrentLevelData = targetLevel != currentLevel;
    }

    public void SetCurrentLevelForEvent(LevelData? targetLevel, LevelData? currentLevel)
    {
        if (IsMissing(targetLevel)) return;

        MoveTo(targetLevel);

        // The same holds in the garage of an event.
        if (!EventManager.IsGarageOpened) _currentEventCar.Value = _currentLevel.Value;
        SaveSystem.SaveCommonParameterAssets();
        SettedCurrentLevelData = targetLevel != currentLevel;
    }

    public void UnlockCurrentLevel()
    {
        if (InEvent)
        {
            UnlockEventLevel();
            return;
        }
        if (_reachedLevel.Value < _currentLevel.Value)
        {
            _reachedLevel.Value = _currentLevel.Value;
            EventManager.NewCarUnlocked?.Invoke();
            GrantOpeningBonus();
        }
        _lastActiveCar.Value = _currentLevel.Value;
        EventManager.ShowIdleWelcome = true;
        EventManager.CurrentLevelData = GetCurrentLevelData();
        SaveSystem.SaveCommonParameterAssets();
        EventManager.LevelIncreased?.Invoke();
    }

    static bool IsMissing(
        [NotNullWhen(false)] LevelData? target,
        [CallerMemberName] string operation = "",
        [CallerArgumentExpression(nameof(target))] string argument = "")
    {
        if (target is not null) return false;

        Log.Error($"[LevelDatabaseSO] {operation}: {argument} is null. Garage navigation may be misconfigured.");
        return true;
    }

    void MoveTo(LevelData level)
    {
        // Before the id changes, or the upgrades would be stored under the next car.
        SaveSystem.SaveLevelParameterAssets(_currentLevel.Value, GetUniqueSaveKey(GetCurrentLevelData()) ?? "");
        _currentLevel.Value = level.LevelID;
        EventManager.CurrentLevelData = level;
    }

    LevelSettings? FindLevelSettings() => _levelSettings.GetCurrentLevelSettings(_currentLevel.Value, _currentEvent.GetCurrentEventType());

    void UnlockEventLevel()
    {
        if (_reachedEventLevel.Value >= _currentLevel.Value) return;

        _reachedEventLevel.Value = _currentLevel.Value;
        _currentEventCar.Value = _currentLevel.Value;
        EventManager.NewCarUnlocked?.Invoke();
        SaveSystem.SaveCommonParameterAssets();
    }

    public void GrantOpeningBonus()
    {
        _carStats.LevelSettings = FindLevelSettings() ?? _carStats.LevelSettings;
        double bonus = EventManager.GetCardEffectValue(CardUpgradeType.OpeningBonus);
        if (bonus > 0) EventManager.AddSoftCurrency?.Invoke(bonus);
    }

    public void SetCurrentLevelIDToLastActiveCar()
    {
        if (_lastActiveCar.Value < 1) return;

        _currentLevel.Value = InEvent ? EventManager.CachedLevelData?.LevelID ?? _currentEventCar.Value : _lastActiveCar.Value;
        SaveSystem.SaveCommonParameterAssets();
        EventManager.CurrentLevelData = GetCurrentLevelData();
    }
}
