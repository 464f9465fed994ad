namespace Hairpin.Game;

/// <summary>
/// The garage of a timed event. All its cars stand there at once, and choosing one moves only the camera: the car that drove in stays in
/// its place, and the others are copies to look at.
/// </summary>
public sealed class EventGarageController : Component
{
    [Inject] ILevelDatabaseProvider _levelDatabaseProvider = null!;
    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] IGameSettingsProvider _gameSettingsProvider = null!;
    [Inject] ICurrentEventProvider _currentEventProvider = null!;

    readonly List<DisplayCar> _completedCars = [];

    SceneObject? _playerCar;
    SceneObject? _currentPlayerCar;
    GarageCarPoint? _playerCarPoint;

    /// <summary>The place of each car, by its level id from 1.</summary>
    public required IReadOnlyList<GarageCarPoint> CarPoints { get; init; }

    public required GarageCameraController GarageCamera { get; init; }
    public required GarageBillboardAnimation GarageBillboardAnimation { get; init; }

    /// <summary>What stands round the cars in an event.</summary>
    public required IReadOnlyDictionary<EventTypes, SceneObject> Environments { get; init; }

    /// <summary>Which part of its picture the billboard shows in an event.</summary>
    public IReadOnlyDictionary<EventTypes, float> YOffsets { get; init; } = new Dictionary<EventTypes, float>();

    /// <summary>By level id, as the places.</summary>
    public required IReadOnlyList<SceneObject> CarCovers { get; init; }

    /// <summary>A copy that is looked at. The one made of a template that others hold has no reference of its own to give back.</summary>
    sealed record DisplayCar(
        SceneObject Car, GarageCarPoint Point, LevelData Level, (string Container, string Key) Keys, bool UsedIfLoaded);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnGarageOpened, OnGarageOpened);
        wires.On(ref EventManager.SetGaragePlayerCar, OnSetGaragePlayerCar);
        wires.On(ref EventManager.OnGarageClosed, OnGarageClosed);
        wires.On(ref EventManager.ChangeToNextCar, ChangeToNextCar);
        wires.On(ref EventManager.ChangeToPreviousCar, ChangeToPreviousCar);
        wires.On(ref EventManager.ChangeCarTo, ChangeCarTo);
        wires.On(ref EventManager.CurrentCarUnlocked, CurrentCarUnlocked);
        wires.On(ref EventManager.CreateNewPlayerCarToUnlock, CreateNewPlayerCarToUnlock);
    }

    protected override void Destroyed() => RemoveCars();

    /// <summary>It comes just before the garage opens.</summary>
    void OnSetGaragePlayerCar(SceneObject car) => _playerCar = car;

    void OnGarageOpened()
    {
        _playerCarPoint = PointOfCurrentCar();
        InspectPlayerCar(isAnimated: false);
        InitializePlayerCar();
        foreach (var copy in _completedCars) copy.Point.LevelData = copy.Level;
        SetEnvironment();
        UpdateCarCovers();
    }

    /// <summary>The copies stay for the next visit.</summary>
    void OnGarageClosed()
    {
        foreach (var point in CarPoints) point.LevelData = null;
        if (_playerCarPoint is { } driven) GarageCamera.Initialize(driven, animateStartPos: false);
        _playerCar = null;
    }

    void ChangeToNextCar() => ChangeCarTo(_levelDatabaseProvider.GetNextLevelData());

    void ChangeToPreviousCar() => ChangeCarTo(_levelDatabaseProvider.GetPreviousLevelData());

    void ChangeCarTo(LevelData? target)
    {
        if (target is null || !EventManager.IsGarageOpened) return;
        EventManager.ResetPreviews?.Invoke();
        _levelDatabaseProvider.SetCurrentLevelData(target, _levelDatabaseProvider.GetCurrentLevelData());
        EventManager.LoadParameterAssets?.Invoke();
        GarageSessionBridge.BeginGarageSession();
        InspectPlayerCar(isAnimated: true);
        EventManager.ChangeScreen?.Invoke(ScreenType.Garage);
    }

    void CurrentCarUnlocked()
    {
        if (_playerCar.Lives()) _playerCar.Active = true;
        UpdateCarCovers();
    }

    /// <summary>The car stands there already, below its cover; it only has to be dressed.</summary>
    void CreateNewPlayerCarToUnlock()
    {
        EventManager.ResetPreviews?.Invoke();
        EventManager.LoadParameterAssets?.Invoke();
        BuildCars();
        CurrentCarUnlocked();
    }

    GarageCarPoint? PointOf(LevelData? level) => level is null ? null : CarPoints.ElementAtOrDefault(level.LevelID - 1);

    GarageCarPoint? PointOfCurrentCar() => PointOf(_levelDatabaseProvider.GetCurrentLevelData());

    void InspectPlayerCar(bool isAnimated)
    {
        if (PointOfCurrentCar() is { } point) GarageCamera.Initialize(point, isAnimated);
    }

    void InitializePlayerCar()
    {
        if (!_playerCar.Lives() || _playerCarPoint is not { } point) return;
        point.Take(_playerCar);
        Tell(_playerCar, _levelDatabaseProvider.GetCurrentLevelData());
        if (_currentPlayerCar == _playerCar) return;
        _currentPlayerCar = _playerCar;
        BuildCars();
    }

    void BuildCars()
    {
        RemoveCars();
        foreach (var level in _levelDatabaseProvider.GetGarageCars())
        {
            // A garage may have more cars than places.
            if (PointOf(level) is not { } point || point == _playerCarPoint) continue;
            var keys = PlayerCarKeysHolder.GetPlayerCarKeys(level.CarType);
            var loaded = ProjectBuilder.GetGameAssetIfLoaded<Template>(keys.Container, keys.Key);
            var car = loaded?.Build() ?? ProjectBuilder.GetGameAsset(keys.Container, keys.Key, point.SceneObject);
            point.Take(car);
            DVK.SetControl(car.Require<DVK_CarControllerV4>(), isControllable: false);
            car.Require<DVK_CarControllerV4>().KillEngine();
            Tell(car, level);
            var loader = car.GetInChildren<CarModificationLoader>()!;
            loader.LevelData = level;
            loader.Initialize();
            _completedCars.Add(new(car, point, level, keys, loaded is not null));
        }
    }

    void RemoveCars()
    {
        foreach (var (car, _, _, keys, usedIfLoaded) in _completedCars)
        {
            if (usedIfLoaded) car.Destroy();
            else ProjectBuilder.DestroyGameAsset(car, keys.Container, keys.Key);
        }
        _completedCars.Clear();
    }

    void Tell(SceneObject car, LevelData? level)
    {
        foreach (var effect in car.GetAllInChildren<GarageSuspensionEffect>())
            (effect.LevelData, effect.CarModification, effect.GameSettingsProvider) = (level, _carModification, _gameSettingsProvider);
    }

    void SetEnvironment()
    {
        var current = _currentEventProvider.GetCurrentEventType();
        foreach (var (type, environment) in Environments) environment.Active = type == current;
        if (!Environments.ContainsKey(current)) Log.Warning($"Environment for event type {current} not found.");
        GarageBillboardAnimation.Initialize(YOffsets.GetValueOrDefault(current));
    }

    /// <summary>A locked car stands there, but nobody sees more of it than its cover.</summary>
    void UpdateCarCovers()
    {
        foreach (var (index, cover) in CarCovers.Index()) cover.Active = !_levelDatabaseProvider.IsLevelUnlocked(index + 1);
        foreach (var copy in _completedCars) copy.Car.Active = _levelDatabaseProvider.IsLevelUnlocked(copy.Level.LevelID);
    }
}
