/*
 * Keeps tuning prices in tables that map a level ID to its rows; they are empty until
 * LoadFromRawData fills them. Each query picks its table from global state at the moment of the
 * call: KeyTuningState chooses between money and keys, and a loaded weekend event can replace the
 * money table. The level's rows are then scanned in order. Availability and the totals of
 * completed steps also ask the car modification provider which steps are open or completed.
 */
using CostTable = System.Collections.Generic.Dictionary<int, Hairpin.Game.TuningCost[]>;

namespace Hairpin.Game;

/// <summary>The tuning price lists by level: one in money, two in keys, and one for each weekend event.</summary>
public sealed class TuningCostHolderSO : ITuningCostHolderProvider, IExcelDataSO
{
    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] ICurrentEventProvider _currentEvent = null!;

    CostTable _money = [];
    CostTable _keysA = [];
    CostTable _keysB = [];
    Dictionary<EventTypes, CostTable> _events = [];

    static bool GivesMultipliers => KeyTuningState.ActiveVariant == KeyTuningVariant.B;

    /// <summary>The prices in money, and what the steps add to the stats.</summary>
    public CostTable GetTuningCosts() => EventManager.WeekendEventLoaded ? _events.GetValueOrDefault(_currentEvent.GetCurrentEventType(), _money) : _money;
    /// <summary>The prices in keys.</summary>
    public CostTable GetTuningKeyCosts() => GivesMultipliers ? _keysB : _keysA;
    /// <summary>
    /// Tests the same flag as GetBalance, so a price from here and that balance are in the same
    /// currency.
    /// </summary>
    CostTable Prices => KeyTuningState.IsActive ? GetTuningKeyCosts() : GetTuningCosts();

    public string SheetName => "TuningCostHolder";

    public void LoadFromRawData(CrestwayData rawData)
    {
        _money = TableOf(rawData.TuningCostData);
        _keysA = TableOf(rawData.TuningKeyCostData_A);
        _keysB = TableOf(rawData.TuningKeyCostData_B);
        // An event type without rows gets no entry, and GetTuningCosts then falls back to the
        // money table. The fallback is for the whole table: a level missing from an existing event
        // table has no rows.
        _events = rawData.EventTuningCostData.GroupBy(row => row.EventTypes).ToDictionary(rows => rows.Key, TableOf);
    }

    public double GetCost(int levelID, int tuningID) => Find(GetTuningCosts(), levelID, tuningID)?.Cost ?? 0;
    public double GetKeyCost(int levelID, int tuningID) => Find(GetTuningKeyCosts(), levelID, tuningID)?.Cost ?? 0;
    public double? GetPrice(int levelID, int tuningID) => Find(Prices, levelID, tuningID)?.Cost;
    public double GetTuningMultiplier(int levelID, int tuningID) => Find(_keysB, levelID, tuningID)?.MultiplierAmount ?? 0;
    /// <summary>
    /// Counts as 0 when no handler is attached.
    /// </summary>
    public double GetBalance() => (KeyTuningState.IsActive ? EventManager.GetKeyCurrency : EventManager.GetSoftCurrency)?.Invoke() ?? 0;

    public double GetCompletedTuningKeyCost(LevelData levelData) => SumOfCompleted(GetTuningKeyCosts(), levelData, row => row.Cost);
    public double GetCompletedTuningMultiplier(LevelData levelData) => SumOfCompleted(_keysB, levelData, row => row.MultiplierAmount);

    public TuningCost? GetTuningCostData(int levelID, int tuningID)
    {
        if (Find(GetTuningCosts(), levelID, tuningID) is { } row) return row;

        Log.Warning($"[TuningCostHolderSO] Missing tuning cost {(GetTuningCosts().ContainsKey(levelID) ? "entry" : "level data")}. " +
            $"LevelID: {levelID}, TuningID: {tuningID}, WeekendEventLoaded: {EventManager.WeekendEventLoaded}");
        return null;
    }

    public bool IsAnyTuningAvailable(int levelID)
    {
        foreach (var row in RowsOf(Prices, levelID))
        {
            if (IsAvailable(row)) return true;
        }
        return false;
    }

    /// <summary>
    /// Looks only at the first row in table order. Once that step is completed the answer is false,
    /// even if a later one could be paid; a level without rows fails the list pattern and gives
    /// false too.
    /// </summary>
    public bool IsFirstTuningAvailable(int levelID) => RowsOf(Prices, levelID) is [var first, ..] && IsAvailable(first);

    // The car asks in every physics step, so this allocates nothing.
    public int GetTuningStatUpgradeLevel(CarUpgradeCondition_A statType, LevelData levelData)
    {
        if (GivesMultipliers) return 0;

        var tuning = _carModification.GetTuningState(levelData);
        var levels = 0;
        // Gains come from the money table even while steps are paid in keys. Two completed rows of
        // this stat with amounts 2 and 3 give 5.
        foreach (var row in RowsOf(GetTuningCosts(), levelData.LevelID))
        {
            if (row.StatType == statType && tuning.IsCompleted(row.TuningID)) levels += row.StatAmount;
        }
        return levels;
    }

    /// <summary>
    /// Keeps the order of the raw rows, on which IsFirstTuningAvailable relies, and the first of
    /// duplicate IDs: rows 7, 9, 7 of one level become 7, 9.
    /// </summary>
    static CostTable TableOf(IEnumerable<TuningCostData> rows) => rows.GroupBy(row => row.LevelID).ToDictionary(
        level => level.Key,
        level => level.DistinctBy(row => row.TuningID)
            .Select(row => new TuningCost(row.TuningID, row.Cost, row.StatType, row.StatAmount, row.MultiplierAmount))
            .ToArray());

    static TuningCost[] RowsOf(CostTable table, int levelID) => table.GetValueOrDefault(levelID) ?? [];

    static TuningCost? Find(CostTable table, int levelID, int tuningID)
    {
        foreach (var row in RowsOf(table, levelID))
        {
            if (row.TuningID == tuningID) return row;
        }
        return null;
    }

    /// <summary>
    /// Whether the step is open is asked of the current level, whatever level ID the row was found
    /// under; without a current level nothing is available.
    /// </summary>
    bool IsAvailable(TuningCost row) =>
        row.Cost <= GetBalance()
        && _carModification.GetCurrentLevelData() is { } level
        && _carModification.GetTuningState(level).IsOpen(row.TuningID);

    double SumOfCompleted(CostTable table, LevelData level, Func<TuningCost, double> amount)
    {
        var tuning = _carModification.GetTuningState(level);
        var sum = 0.0;
        foreach (var row in RowsOf(table, level.LevelID))
        {
            if (tuning.IsCompleted(row.TuningID)) sum += amount(row);
        }
        return sum;
    }
}
