namespace Hairpin.Game;

/// <summary>Something that opens with a car: the feature of a lesson, or a tab of the driver's inventory.</summary>
public readonly record struct LevelFeature(TutorialType? Tutorial = null, ItemType? DriverTab = null);

/// <summary>With which car each feature opens, and which lesson must be over before its button is shown at all.</summary>
public sealed class TutorialConditionDataSO
{
    public OrderedDictionary<TutorialType, int> ConditionValues { get; } = [];
    public OrderedDictionary<ItemType, int> DriverTabConditions { get; } = [];
    public Dictionary<TutorialType, TutorialType> DisplayDependencies { get; } = [];

    public int GetTutorialConditionValue(TutorialType type) => Find(ConditionValues, type, $"Tutorial condition for {type} not found.");

    public int GetDriverTabConditionValue(ItemType tab) => Find(DriverTabConditions, tab, $"Driver tab condition for {tab} not found.");

    public TutorialType GetDependencyForDisplay(TutorialType type) =>
        Find(DisplayDependencies, type, $"Dependency for display not found for {type}.");

    /// <summary>What a level's rewards present: lessons first, then tabs. The autopilot and energy open without being presented.</summary>
    public List<LevelFeature> GetCurrentLevelFeatures(int levelId) =>
    [
        .. from lesson in ConditionValues
           where lesson.Value == levelId && lesson.Key is not (TutorialType.AutoPilotButton or TutorialType.EnergySystem)
           select new LevelFeature(Tutorial: lesson.Key),
        .. from tab in DriverTabConditions where tab.Value == levelId select new LevelFeature(DriverTab: tab.Key),
    ];

    static TValue Find<TKey, TValue>(IReadOnlyDictionary<TKey, TValue> table, TKey key, string complaint) where TValue : struct
    {
        if (!table.TryGetValue(key, out var value)) Log.Error(complaint);
        return value;
    }
}
