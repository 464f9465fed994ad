/*
 * Chooses how a car gets its look and passes the work to the tuning and customization controllers.
 * On StartGame, Initialize loads the saved data once and then applies it; the opponent methods
 * skip loading and mark the car as a rival, after which Initialize does nothing.
 */
namespace Hairpin.Game;

/// <summary>Dresses the car it is on: with what its level has saved, or as a rival. Set <see cref="LevelData"/> first.</summary>
public sealed class CarModificationLoader : Component
{
    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;

    bool _loadedData;
    bool _isRivalCar;

    public required CustomizationController CustomizationController { get; init; }
    public required TuningController TuningController { get; init; }
    public LevelData? LevelData { get; set; }

    LevelData Level => LevelData ?? throw new InvalidOperationException($"{this} has not been told its level.");

    /// <summary>Reads the saved game the first time, and puts on what the car owns every time.</summary>
    public void Initialize()
    {
        if (_isRivalCar || LevelData is null) return;

        if (!_loadedData) LoadData();
        ApplyModifications();
    }

    public void ApplyModifications()
    {
        TuningController.Initialize(Level);
        CustomizationController.Initialize(Level);
    }

    /// <summary>
    /// Neither loads data nor marks a rival, so a later Initialize puts the saved look back on.
    /// </summary>
    public void ApplyDefaultCustomizations() => CustomizationController.ApplyDefaultCustomizations(Level);

    public void ApplyRandomCustomizations()
    {
        _isRivalCar = true;
        CustomizationController.ApplyOpponentRandomCustomizations(Level);
    }

    public void ApplyOpponentCustomizations(IReadOnlyList<CustomizationItemBase> items)
    {
        // Without this mark the next StartGame would dress the rival in the level's saved look.
        _isRivalCar = true;
        CustomizationController.ApplyOpponentCustomizationsFromItems(Level, items);
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.StartGame, Initialize);

    void LoadData()
    {
        _loadedData = true;
        // Tuning is read for every car in the list, with an event after each, but customization
        // only for this car's own level.
        foreach (var level in EventManager.WeekendEventLoaded ? _levelDatabase.GetCurrentEventDataList() : _levelDatabase.GetGarageCars())
        {
            _carModification.LoadTuningData(level);
            EventManager.TuningsLoaded?.Invoke();
        }
        _carModification.LoadCustomizationData(Level);
        EventManager.OnTuningDataLoaded?.Invoke();
    }
}
