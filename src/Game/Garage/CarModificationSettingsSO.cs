/*
 * Makes a CarCustomizationState and a CarTuningState for a car when it is first asked for, loads
 * them from the saves and keeps them in two dictionaries by level, car type and variant. Questions
 * about steps, counts and waiting parts are answered from these states, with step lists and costs
 * from the injected holders. CompleteTuning turns a step into parts on the car and saves both
 * states; loading a look derives such parts again from the completed steps. The delete methods
 * remove saves and, where they wipe a car's modifications, also drop its two cached states.
 */
namespace Hairpin.Game;

/// <summary>Keeps the looks and the tuning of each level's car, and knows under which keys they are saved.</summary>
public sealed class CarModificationSettingsSO : ICarModificationProvider
{
    // By what a row says, not by the row: a designer may read the sheets again while the car stands there.
    readonly Dictionary<(int, int, int), CarCustomizationState> _looks = [];
    readonly Dictionary<(int, int, int), CarTuningState> _tunings = [];

    [Inject] CarCustomizationHolderSO _catalogues = null!;
    [Inject] ICarTuningHolderProvider _steps = null!;
    [Inject] ITuningCostHolderProvider _costs = null!;
    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject] ICarUpgradeQuestHolderProvider _incomeUpgrades = null!;

    /// <summary>For developers: any item can be worn, and all are listed.</summary>
    public bool testCustomization { get; set; }

    /// <summary>Wiped along with a weekend event's cars.</summary>
    public IReadOnlyList<ParameterAsset> commonParameterAssetsToDelete { get; init; } = [];

    /// <summary>
    /// GetCurrentCarSaveKey and the tuning queries that take no level go through this, so they
    /// throw when no level is current; GetCurrentLevelData gives null instead.
    /// </summary>
    LevelData Current => GetCurrentLevelData() ?? throw new InvalidOperationException("There is no current level.");

    public LevelData? GetCurrentLevelData() => _levels.GetCurrentLevelData();
    public string GetSaveKey(LevelData levelData) => _levels.GetUniqueSaveKey(levelData) ?? "";
    public string GetCurrentCarSaveKey() => GetSaveKey(Current);
    public bool TestCustomization() => testCustomization;

    public CarCustomizationSO? GetSelectedCarCustomization(CarType carType) => _catalogues.GetCarCustomization(carType);

    public CarCustomizationState GetCustomizationState(LevelData levelData)
    {
        if (_looks.TryGetValue(CarOf(levelData), out var look)) return look;

        // Stored before it is loaded, because LoadCustomizationData asks GetCustomizationState for
        // the same car; without the entry the two would call each other without end.
        _looks[CarOf(levelData)] = look = NewLook(levelData, GetSaveKey(levelData));
        LoadCustomizationData(levelData);
        return look;
    }

    public CarTuningState GetTuningState(LevelData levelData)
    {
        if (_tunings.TryGetValue(CarOf(levelData), out var tuning)) return tuning;

        _tunings[CarOf(levelData)] = tuning = NewTuning(levelData, GetSaveKey(levelData));
        tuning.LoadCurrentLevelData();
        return tuning;
    }

    /// <summary>
    /// A car without a row gets an empty list of steps, so callers can loop over it without a null
    /// check.
    /// </summary>
    public TuningItems GetSelectedCarTuningItems(LevelData levelData) =>
        _steps.GetCarTuningItems(levelData.CarType, levelData.CarVariantType) ?? new(levelData.CarVariantType, []);

    public List<TuningItem> GetSelectedCarCompletedTuningItems(LevelData levelData) => GetTuningState(levelData).GetCompletedTuningItems();
    public TuningItem? GetFirstAvailableTuningItem(LevelData levelData) => GetTuningState(levelData).GetFirstAvailableTuningItem();

    public double GetTuningCost(LevelData levelData, int tuningID) => _costs.GetCost(levelData.LevelID, tuningID);
    public TuningCost? GetTuningCostData(LevelData levelData, int tuningID) => _costs.GetTuningCostData(levelData.LevelID, tuningID);

    /// <summary>
    /// What is still to be paid, affordable or not: with steps of 100, 250 and 400 and the first
    /// one completed, it is 650.
    /// </summary>
    public double GetAvailableTuningItemsTotalCost() =>
        GetSelectedCarTuningItems(Current).TuningItemList.Sum(step => IsTuningCompleted(step.ID) ? 0 : GetTuningCost(Current, step.ID));

    public bool IsAnyTuningAvailable() => _costs.IsAnyTuningAvailable(Current.LevelID);
    public bool IsFirstTuningAvailable() => _costs.IsFirstTuningAvailable(Current.LevelID);
    public int GetTuningStatUpgradeLevel(CarUpgradeCondition_A statType) => _costs.GetTuningStatUpgradeLevel(statType, Current);

    public bool IsTuningCompleted(int tuningID) => GetTuningState(Current).IsCompleted(tuningID);

    public bool IsTuningCompleted(CustomizationType customizationType) =>
        GetSelectedCarCompletedTuningItems(Current).Exists(step => step.Type == customizationType);

    public bool IsAnyTuningCompleted() => CompletedTuningsCount() > 0;
    public bool IsAllTuningCompleted(LevelData levelData) => GetFirstAvailableTuningItem(levelData) is null;
    public int CompletedTuningsCount() => GetTuningCounts().Completed;

    public (int Total, int Completed) GetTuningCounts() => GetTuningCounts(Current);
    public (int Total, int Completed) GetTuningCounts(LevelData levelData) => GetTuningState(levelData).GetTuningCounts();

    public (int Total, int Completed) GetTuningCountsWithLevelID(int levelID) =>
        _levels.GetLevelDataByID(levelID) is { } level ? GetTuningCounts(level) : (0, 0);

    /// <summary>
    /// Parts that were won for a slot before its tuning. Once a completed step has the slot's type,
    /// nothing waits there any more.
    /// </summary>
    public List<CustomizationItemBase> GetWaitingItems(LevelData levelData, CustomizationType slot) =>
        GetSelectedCarCompletedTuningItems(levelData).Exists(step => step.Type == slot) ? [] : GetCustomizationState(levelData).GetWonItems(slot);

    public List<CustomizationItemBase> GetTuningRewards(LevelData levelData, TuningItem step)
    {
        var catalogue = GetSelectedCarCustomization(levelData.CarType);
        var items = step.SingleModify
            ? [catalogue?.GetSingleModificationItem(levelData, step.Type)]
            : step.ItemIDsToUnlock.Select(id => catalogue?.GetItem(step.Type, id));
        // The cleaned parts come before the step's own. OfType drops the nulls left by a missing
        // catalogue or an unknown id, and the list is filled here, before a caller changes what
        // the car wears.
        return [.. step.Type == CustomizationType.BodyRust ? CleanedToo(levelData) : [], .. items.OfType<CustomizationItemBase>()];
    }

    public void CompleteTuning(LevelData levelData, TuningItem step)
    {
        var look = GetCustomizationState(levelData);
        Give(look, GetTuningRewards(levelData, step));
        GetTuningState(levelData).Complete(step);
        // The step is saved before the look: if the look doesn't get saved, ApplyTunings can give
        // the parts again from the completed step at the next load.
        SaveTuningData(levelData);
        look.Save();
    }

    public void OpenTabsOfPrizes(LevelData levelData)
    {
        foreach (var step in GetSelectedCarTuningItems(levelData).TuningItemList)
        {
            // A slot with a completed step has nothing waiting, so an open tab is passed over and
            // not announced again.
            if (!step.UnlockTab || GetWaitingItems(levelData, step.Type).Count == 0) continue;
            CompleteTuning(levelData, step);
            EventManager.NotifyTab(step.Type, levelData.LevelID, levelData.CarType);
        }
    }

    public void SaveCustomizationData(LevelData levelData) => GetCustomizationState(levelData).Save();
    public void SaveTuningData(LevelData levelData) => GetTuningState(levelData).SaveCurrentLevelData();
    public void LoadTuningData(LevelData levelData) => GetTuningState(levelData).LoadCurrentLevelData();

    public void LoadCustomizationData(LevelData levelData)
    {
        GetCustomizationState(levelData).Load();
        // Must follow Load, since it fills the gaps in what was loaded.
        ApplyTunings(levelData);
    }

    /// <summary>What was paid for is owned, even if a list has been damaged, and worn unless the player has put on something else since.</summary>
    void ApplyTunings(LevelData levelData)
    {
        var look = GetCustomizationState(levelData);
        foreach (var step in GetSelectedCarCompletedTuningItems(levelData))
        {
            var items = GetTuningRewards(levelData, step);
            look.UnlockItems(items);
            // FindAll checks the whole list before the first Equip, so a part put on here can't
            // keep out a later one of the same slot.
            items.FindAll(item => !look.HasEquipped(item.CustomizationType)).ForEach(look.Equip);
        }
    }

    public void ResetAllCustomizationAndTuningData()
    {
        foreach (var level in AllLevels()) DeleteModifications(level, GetSaveKey(level));
    }

    public void DeleteAllLevelUpgradeSaves()
    {
        foreach (var level in AllLevels()) SaveSystem.DeleteLevelParameterAssets(level.LevelID, GetSaveKey(level));
    }

    public void DeleteWeekendEventLevelDataSave(LevelData levelData)
    {
        // The parameters also return to their defaults in memory, or the next save would write the old values again.
        foreach (var asset in commonParameterAssetsToDelete) asset.Instance.Reset();
        // Weekend events have their own lookup for the key, which need not give what GetSaveKey
        // gives.
        DeleteLevel(levelData, _levels.GetSaveKeyToDeleteForWeekendEvents(levelData) ?? "", commonParameterAssetsToDelete);
    }

    public void DeleteDungeonLevelDataSave(LevelData levelData) => DeleteLevel(levelData, GetSaveKey(levelData), []);

    /// <summary>Whoever takes the rust off a car also cleans its rims and windows, unless they are new.</summary>
    IEnumerable<CustomizationItemBase> CleanedToo(LevelData levelData)
    {
        var look = GetCustomizationState(levelData);
        // Ids 1 and 2 are the neglected and the clean item, so rims with id 1 become 2 while rims
        // with id 5 stay. Each of these slots must have something equipped.
        return look.Catalogue.Customizations
            .Where(slot => slot.ShowsNeglect && slot.CustomizationType != CustomizationType.BodyRust
                && look.GetEquippedItem(slot.CustomizationType)!.ID <= CustomizationBaseSO.Clean)
            .Select(slot => slot.GetItem(CustomizationBaseSO.Clean)!);
    }

    static void Give(CarCustomizationState look, List<CustomizationItemBase> items)
    {
        // Unlocked first, so that nothing is worn before it is owned. Unlike ApplyTunings, this
        // replaces what the slots hold.
        look.UnlockItems(items);
        items.ForEach(look.Equip);
    }

    static (int, int, int) CarOf(LevelData level) => (level.LevelID, (int)level.CarType, (int)level.CarVariantType);

    /// <summary>
    /// Level 12 with the car key "abc" gives "12abc", whatever the culture of the device. Changing
    /// the format would lose track of existing saves.
    /// </summary>
    static string KeyOf(LevelData level, string carKey) => FormattableString.Invariant($"{level.LevelID}{carKey}");

    /// <summary>
    /// A car type without a catalogue gets an empty one, so a state can still be made and deleted.
    /// </summary>
    CarCustomizationState NewLook(LevelData level, string carKey) =>
        new(GetSelectedCarCustomization(level.CarType) ?? new(level.CarType, []), level.CarVariantType, KeyOf(level, carKey));

    CarTuningState NewTuning(LevelData level, string carKey) => new(GetSelectedCarTuningItems(level), KeyOf(level, carKey));

    /// <summary>
    /// Level ids count from 1: a count of 3 asks for 1, 2 and 3, and ids without data are left out.
    /// </summary>
    IEnumerable<LevelData> AllLevels() =>
        Enumerable.Range(1, _levels.GetUniqueLevelCount()).Select(_levels.GetLevelDataByID).OfType<LevelData>();

    void DeleteLevel(LevelData level, string carKey, IReadOnlyList<ParameterAsset> commonAssets)
    {
        // The reload at the end would roll back whatever isn't saved.
        SaveSystem.SaveCommonParameterAssets();
        if (GetCurrentLevelData() is { } current) SaveSystem.SaveLevelParameterAssets(_levels.GetCurrentLevelID(), GetSaveKey(current));

        // Deleting comes after the saves above. If the wiped level is also the current one, saving
        // later would write its values back.
        SaveSystem.DeleteSpesificCommonParameterAssets(commonAssets);
        SaveSystem.DeleteLevelParameterAssets(level.LevelID, carKey);
        DeleteModifications(level, carKey);
        _incomeUpgrades.DeleteQuestData(level, carKey);
        EventManager.LoadParameterAssets?.Invoke();
    }

    void DeleteModifications(LevelData level, string carKey)
    {
        // Built from carKey, not taken from the dictionaries: a cached state may have been made
        // under another key, and asking for a missing one would first load what is to be deleted.
        NewLook(level, carKey).Delete();
        NewTuning(level, carKey).Delete();
        // Counted per car type, so other levels with this body also start again with their first
        // chests.
        GetSelectedCarCustomization(level.CarType)?.ForgetManipulations();
        GarageDots.Forget(level);
        // The next request makes a fresh state from the saves. One that a caller still holds is
        // cut off from this class, so it must be fetched again.
        _looks.Remove(CarOf(level));
        _tunings.Remove(CarOf(level));
    }
}
