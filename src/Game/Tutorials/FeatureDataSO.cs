/*
 * Keeps the opened features as a saved list and answers whether a feature, or the one a lesson
 * introduces, is open. The list is read from the save on first use and then held in memory, and
 * each change made here is written back at once. Calls that name a lesson are turned into a
 * feature by one table, with a few lessons answered separately. A feature that the settings force
 * off counts as closed, even when it is in the list or the lessons are skipped.
 */
namespace Hairpin.Game;

/// <summary>The features that tutorials have opened so far.</summary>
public interface IFeatureDataProvider
{
    /// <summary>Unlocks the feature that the tutorial introduces, if any.</summary>
    void FeatureUnlocked(TutorialType tutorialType);
    void FeatureUnlocked(FeatureType featureType);
    bool IsFeatureUnlocked(FeatureType featureType);
    bool IsFeatureUnlocked(TutorialType tutorialType);
    void RemoveUnlockedFeature(FeatureType featureType);
    void Load();
}

/// <inheritdoc cref="IFeatureDataProvider"/>
public sealed class FeatureDataSO : IFeatureDataProvider
{
    const string SaveKey = "UnlockedFeatures";

    [Inject] IGameSettingsProvider _gameSettings = null!;

    List<FeatureType>? _loaded;

    public IReadOnlyList<FeatureType> UnlockedFeatures => Unlocked;

    /// <summary>Read at the first question: whoever unlocks something early must not write over what was saved.</summary>
    List<FeatureType> Unlocked => _loaded ??= SaveSystem.LoadList<FeatureType>(SaveKey);

    /// <summary>
    /// Only drops the list in memory, so the next access reads the save again. A list handed out
    /// earlier through UnlockedFeatures doesn't follow later changes.
    /// </summary>
    public void Load() => _loaded = null;

    public void Save() => SaveSystem.Save(SaveKey, Unlocked);

    public void FeatureUnlocked(TutorialType tutorialType)
    {
        // This runs before the check for duplicates, so a repeated call asks for the tab again,
        // though the feature's own event isn't raised twice.
        if (tutorialType == TutorialType.HatButtonForce) InventoryEventManager.UnlockTab?.Invoke(ItemType.HatTab);
        FeatureUnlocked(FeatureOf(tutorialType));
    }

    public void FeatureUnlocked(FeatureType featureType)
    {
        // None arrives here from lessons without a feature.
        if (featureType == FeatureType.None || Unlocked.Contains(featureType)) return;

        // Added and saved before the event, so a listener that asks back already finds the feature
        // in the list.
        Unlocked.Add(featureType);
        Save();
        EventManager.FeatureUnlocked?.Invoke(featureType);
    }

    public void RemoveUnlockedFeature(FeatureType featureType)
    {
        if (Unlocked.Remove(featureType)) Save();
    }

    public bool IsFeatureUnlocked(FeatureType featureType) =>
        featureType == FeatureType.None || (!_gameSettings.IsFeatureForceDisabled(featureType) && IsOpen(featureType));

    /// <summary>
    /// Differs from the question by feature: a lesson that maps to None is closed here unless
    /// lessons are skipped, while None itself is open there. Likewise HatButtonForce answers false
    /// even after it has put HatTab in the list.
    /// </summary>
    public bool IsFeatureUnlocked(TutorialType tutorialType) => !_gameSettings.IsFeatureForceDisabled(tutorialType) && tutorialType switch
    {
        TutorialType.HatButtonForce or TutorialType.Shop => false,
        TutorialType.TabDependentTuning => IsOpen(FeatureType.Garage) || IsOpen(FeatureType.Shop),
        _ => IsOpen(FeatureOf(tutorialType)),
    };

    /// <summary>Whoever skips the lessons has every feature from the start.</summary>
    bool IsOpen(FeatureType featureType) => _gameSettings.IsTutorialSkipped() || Unlocked.Contains(featureType);

    static FeatureType FeatureOf(TutorialType tutorial) => tutorial switch
    {
        TutorialType.FirstTuning => FeatureType.Tuning,
        TutorialType.FirstUpgrade => FeatureType.Income,
        TutorialType.TabDependentTuning => FeatureType.Garage,
        TutorialType.RaceButton => FeatureType.TimeAgainst,
        TutorialType.RivalRaceButton => FeatureType.RivalRace,
        TutorialType.InventoryButtonForce => FeatureType.DriverButton,
        TutorialType.InventoryInside => FeatureType.DriverInside,
        TutorialType.InventoryChestOpenButton => FeatureType.DriverChest,
        TutorialType.CardUpgradeButton => FeatureType.CardUpgrade,
        TutorialType.EventsButton => FeatureType.Events,
        TutorialType.SevenDayChallenge => FeatureType.SevenDayChallenge,
        TutorialType.DungeonButton => FeatureType.Dungeon,
        TutorialType.AutoPilotButton => FeatureType.AutoPilot,
        TutorialType.EnergySystem => FeatureType.EnergySystem,
        TutorialType.HatButtonForce => FeatureType.HatTab,
        TutorialType.Shop => FeatureType.Shop,
        _ => FeatureType.None,
    };
}
