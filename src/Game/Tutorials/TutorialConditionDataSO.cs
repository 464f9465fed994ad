namespace Hairpin.Game;

/// <summary>Something that opens with a car: the feature of a lesson, a tab of the driver's inventory, or one of the garage.</summary>
public readonly record struct LevelFeature(TutorialType? Tutorial = null, ItemType? DriverTab = null, CustomizationType? CustomizationTab = null);

/// <summary>How a feature is presented when it opens.</summary>
public sealed record TutorialVisualMapping(Sprite Sprite, string Description, Vector2 Position, Vector2 Size);

/// <summary>With which car each feature opens, which lesson must be over before its button is shown, and how it is presented.</summary>
public interface ITutorialConditionProvider
{
    IReadOnlyDictionary<TutorialType, int> GetConditionValues();
    IReadOnlyDictionary<ItemType, int> GetDriverTabConditions();
    int GetTutorialConditionValue(TutorialType type);
    int GetDriverTabConditionValue(ItemType tab);
    TutorialType GetDependencyForDisplay(TutorialType type);
    List<LevelFeature> GetCurrentLevelFeatures(int levelId);
    TutorialVisualMapping? GetTutorialSprite(TutorialType type);
    TutorialVisualMapping? GetDriverTabSprite(ItemType tab);
    TutorialVisualMapping? GetCustomizationTabSprite(CustomizationType tab);
}

/// <inheritdoc cref="ITutorialConditionProvider"/>
public sealed class TutorialConditionDataSO : ITutorialConditionProvider
{
    public OrderedDictionary<TutorialType, int> ConditionValues { get; } = [];
    public OrderedDictionary<ItemType, int> DriverTabConditions { get; } = [];
    public Dictionary<TutorialType, TutorialType> DisplayDependencies { get; } = [];
    public Dictionary<TutorialType, TutorialVisualMapping> TutorialSprites { get; } = [];
    public Dictionary<ItemType, TutorialVisualMapping> DriverTabSprites { get; } = [];
    public Dictionary<CustomizationType, TutorialVisualMapping> CustomizationTabSprites { get; } = [];

    public IReadOnlyDictionary<TutorialType, int> GetConditionValues() => ConditionValues;

    public IReadOnlyDictionary<ItemType, int> GetDriverTabConditions() => DriverTabConditions;

    public int GetTutorialConditionValue(TutorialType type) => Find(ConditionValues, type, $"Tutorial condition for {type} not found.");

    public int GetDriverTabConditionValue(ItemType tab) => Find(DriverTabConditions, tab, $"Driver tab condition for {tab} not found.");

    public TutorialType GetDependencyForDisplay(TutorialType type) =>
        Find(DisplayDependencies, type, $"Dependency for display not found for {type}.");

    public TutorialVisualMapping? GetTutorialSprite(TutorialType type) =>
        Find(TutorialSprites, type, $"Tutorial sprite for {type} not found.");

    public TutorialVisualMapping? GetDriverTabSprite(ItemType tab) => Find(DriverTabSprites, tab, $"Driver tab sprite for {tab} not found.");

    public TutorialVisualMapping? GetCustomizationTabSprite(CustomizationType tab) =>
        Find(CustomizationTabSprites, tab, $"Customization tab sprite for {tab} not found.");

    /// <summary>What a level's rewards present: lessons first, then tabs. The autopilot and energy open without being presented.</summary>
    public List<LevelFeature> GetCurrentLevelFeatures(int levelId) =>
    [
        .. from lesson in ConditionValues
           where lesson.Value == levelId && lesson.Key is not (TutorialType.AutoPilotButton or TutorialType.EnergySystem)
           select new LevelFeature(Tutorial: lesson.Key),
        .. from tab in DriverTabConditions where tab.Value == levelId select new LevelFeature(DriverTab: tab.Key),
    ];

    static TValue? Find<TKey, TValue>(IReadOnlyDictionary<TKey, TValue> table, TKey key, string complaint)
    {
        if (!table.TryGetValue(key, out var value)) Log.Error(complaint);
        return value;
    }
}
