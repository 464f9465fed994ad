namespace Hairpin.Game;

/// <summary>
/// Keeps the one car that the garage shows. The car that drove in waits out of sight while another one is looked at, and drives out again
/// whatever was shown last.
/// </summary>
public sealed class GarageController : Component
{
    [Inject] ILevelDatabaseProvider _levelDatabaseProvider = null!;
    [Inject] ICarModificationProvider _carModification = null!;

    SceneObject? _playerCar;
    SceneObject? _drivenCar;
    LevelData? _drivenLevel;
    Task _change = Task.CompletedTask;
    CancellationTokenSource _visit = new();

    public required GarageCarPoint PlayerCarPoint { get; init; }
    public required GarageCameraController GarageCamera { get; init; }

    /// <summary>Lies over a car that is still locked.</summary>
    public SceneObject? CarCover { get; init; }

    public IReadOnlyList<Material?> CarCoverMaterials { get; init; } = [];

    /// <summary>Requests for another car are ignored meanwhile.</summary>
    bool IsCreatingNewCar => !_change.IsCompleted;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnGarageOpened, OnGarageOpened);
        wires.On(ref EventManager.SetGaragePlayerCar, OnSetGaragePlayerCar);
        wires.On(ref EventManager.OnGarageClosed, OnGarageClosed);
        wires.On(ref EventManager.OnGarageOpenedForNewDivision, OnGarageOpenedForNewDivision);
        wires.On(ref EventManager.NewGarageUnlockedYet, NewGarageUnlockedYet);
        wires.On(ref EventManager.ChangeCarTo, ChangeCarTo);
        wires.On(ref EventManager.ChangeToNextCar, ChangeToNextCar);
        wires.On(ref EventManager.ChangeToPreviousCar, ChangeToPreviousCar);
        wires.On(ref EventManager.CustomerGarageChangeCarToUnlock, CustomerGarageChangeCarToUnlock);
        wires.On(ref EventManager.CreateNewPlayerCarToUnlock, CreateNewPlayerCarToUnlock);
        wires.On(ref EventManager.CurrentCarUnlocked, CurrentCarUnlocked);
    }

    protected override void Destroyed() => _visit.Cancel();

    void OnGarageOpened()
    {
        EventManager.ChangeScreen?.Invoke(ScreenType.Garage);
        GarageCamera.Initialize(PlayerCarPoint, animateStartPos: false);
    }

    void OnSetGaragePlayerCar(SceneObject car)
    {
        (_drivenCar, _drivenLevel) = (car, _levelDatabaseProvider.GetCurrentLevelData());
        Show(car);
        SetCarCoverActivity(false);
    }

    /// <summary>What is not the road's goes. The car that drove in is taken back by whoever lent it.</summary>
    void OnGarageClosed()
    {
        _visit.Cancel();
        _visit = new();
        if (_playerCar != _drivenCar) _playerCar?.Destroy();
        if (_drivenCar.Lives()) _drivenCar.Active = true;
        (_playerCar, _drivenCar, _drivenLevel) = (null, null, null);
        SetCarCoverActivity(false);
    }

    void OnGarageOpenedForNewDivision() => ReCreatePlayerCar(newUnlock: false);

    void NewGarageUnlockedYet() => ReCreatePlayerCar(newUnlock: true);

    void ChangeToNextCar() => ChangeCarTo(_levelDatabaseProvider.GetNextLevelData4Group());

    void ChangeToPreviousCar() => ChangeCarTo(_levelDatabaseProvider.GetPreviousLevelData4Group());

    void ChangeCarTo(LevelData? target)
    {
        if (IsCreatingNewCar || !EventManager.IsGarageOpened || target is null) return;
        var visit = _visit.Token;
        _change = Run();
        _change.Forget();

        async Task Run()
        {
            try
            {
                EventManager.ResetPreviews?.Invoke();
                _levelDatabaseProvider.SetCurrentLevelData(target, _levelDatabaseProvider.GetCurrentLevelData());
                EventManager.LoadParameterAssets?.Invoke();
                if (_levelDatabaseProvider.IsCurrentLevelLocked())
                {
                    if (_playerCar.Lives()) _playerCar.Active = false;
                    SetCarCoverActivity(true);
                }
                else
                {
                    SetCarCoverActivity(false);
                    OpenTabsLeftBehind(target);
                    await ReplaceCar();
                }
            }
            finally
            {
                if (!visit.IsCancellationRequested) EventManager.ChangeScreen?.Invoke(ScreenType.Garage);
            }
        }
    }

    /// <summary>Earlier versions left cars behind with parts that they had won and nobody could put on.</summary>
    void OpenTabsLeftBehind(LevelData shown)
    {
        if (_drivenLevel?.IsSameCar(shown) == false) _carModification.OpenTabsOfPrizes(shown);
    }

    /// <summary>The next car of a customer, hidden below its cover until it is unlocked.</summary>
    void CustomerGarageChangeCarToUnlock() => AfterOtherChanges(async () =>
    {
        SetCarCoverActivity(true);
        await ReplaceCar();
        _playerCar?.Active = false;
        EventManager.GarageOpenedForUnlock = true;
        EventManager.ChangeScreen?.Invoke(ScreenType.Garage);
    });

    void CreateNewPlayerCarToUnlock() => AfterOtherChanges(async () =>
    {
        await ReplaceCar();
        CurrentCarUnlocked();
    });

    void CurrentCarUnlocked()
    {
        if (_playerCar.Lives()) _playerCar.Active = true;
        SetCarCoverActivity(false);
    }

    void AfterOtherChanges(Func<Task> change)
    {
        var visit = _visit.Token;
        _change = Run(_change);
        _change.Forget();

        async Task Run(Task before)
        {
            await Wait.Until(() => before.IsCompleted, visit);
            EventManager.ResetPreviews?.Invoke();
            EventManager.LoadParameterAssets?.Invoke();
            await change();
        }
    }

    /// <summary>The same garage with other cars in it.</summary>
    void ReCreatePlayerCar(bool newUnlock) => AfterOtherChanges(async () =>
    {
        await ReplaceCar();
        OnGarageOpened();
        if (newUnlock) EventManager.ChangeScreen?.Invoke(ScreenType.None);
    });

    /// <summary>
    /// Shows the current level's car in place of the one before, within one frame, and lets go of all that was loaded for that one.
    /// </summary>
    async Task ReplaceCar()
    {
        await Wait.Frame(_visit.Token);
        if (_playerCar == _drivenCar) _drivenCar?.Active = false;
        else _playerCar?.Destroy();
        _playerCar = null;
        GarageSessionBridge.BeginGarageSession();

        var isDriven = _drivenCar.Lives() && _drivenLevel?.IsSameCar(_levelDatabaseProvider.GetCurrentLevelData()) == true;
        if (isDriven) _drivenCar!.Active = true;
        Show(isDriven ? _drivenCar! : CreatePlayerCar());
    }

    SceneObject CreatePlayerCar()
    {
        var carType = _levelDatabaseProvider.GetCurrentCarType();
        var template = PlayerCarVehiclePrefabLoader.LoadVehiclePrefabForCarType(carType);
        var place = PlayerCarPoint.CarPoint;
        var car = DVK.SpawnDVK(
            template, place.Position, place.Rotation, registerAsPlayerVehicle: false, isControllable: false, isEngineRunning: false, _carModification);
        car.SceneObject.Add(new HeldAsset(PlayerCarKeysHolder.GetPlayerCarKeys(carType)));
        return car.SceneObject;
    }

    void Show(SceneObject car)
    {
        _playerCar = car;
        PlayerCarPoint.Take(car);
        if (CarCover is { Active: true }) PlayerCarPoint.FitCamera(CarCover);
        foreach (var effect in car.GetAllInChildren<GarageSuspensionEffect>())
            (effect.LevelData, effect.CarModification) = (_levelDatabaseProvider.GetCurrentLevelData(), _carModification);
    }

    void SetCarCoverActivity(bool isActive)
    {
        if (CarCover is null) return;
        CarCover.Active = isActive;
        var shown = isActive ? CarCover : _playerCar;
        if (shown.Lives()) PlayerCarPoint.FitCamera(shown);
        if (!isActive || CarCoverMaterials.Count == 0) return;
        if (CarCoverMaterials[_levelDatabaseProvider.GetRealLevelID() % CarCoverMaterials.Count] is { } material)
            CarCover.GetInChildren<MeshRenderer>()?.Material = material;
    }
}
