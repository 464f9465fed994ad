namespace Hairpin.Game;

/// <summary>
/// The step from one level to the next, as the end of a hill and of a mountain share it. Whatever can fail is done by
/// <see cref="Prepare"/>, which changes nothing; the rest happens within one frame, and so is saved as a whole.
/// </summary>
sealed class NextCar
{
    [Inject] ILevelDatabaseProvider _levelDatabase = null!;
    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] ICarUpgradeQuestHolderProvider _shifts = null!;
    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("carID")] GenericParameter<int> _carID = null!;
    [Inject("carUnlockCount")] GenericParameter<int> _carUnlockCount = null!;
    [Inject("LastDrivenCarID")] GenericParameter<int> _lastDrivenCarID = null!;
    [Inject("IsAWD")] GenericParameter<bool> _isAWD = null!;

    readonly LevelData _completed;
    readonly LevelData _next;
    readonly SceneObject _vehicle;

    NextCar(LevelData completed, LevelData next)
    {
        (_completed, _next) = (completed, next);
        _vehicle = PlayerCarVehiclePrefabLoader.LoadVehiclePrefabForCarType(next.CarType).Build();

        // A template that is no car must fail now, and not in the middle of the switch.
        _vehicle.Require<DVK_CarControllerV4>();
        _vehicle.Add(new HeldAsset(PlayerCarKeysHolder.GetPlayerCarKeys(next.CarType)));
    }

    /// <summary>Builds the car of the next level. If that fails, it is logged and the player keeps what he has.</summary>
    /// <param name="source">Who asks, for the log.</param>
    /// <param name="step">What is switched, for the log.</param>
    public static NextCar? Prepare(string source, string step, LevelData? completed, LevelData? next)
    {
        if (completed is null)
        {
            Log.Error($"[{source}] Current level data is null. {step} switch aborted.");
            return null;
        }
        if (next is null)
        {
            Log.Warning($"[{source}] Next level data is null. {step} switch aborted. "
                + $"WeekendLoaded: {EventManager.WeekendEventLoaded}, CurrentLevelID: {completed.LevelID}");
            return null;
        }
        try
        {
            return Container.Current.Inject(new NextCar(completed, next));
        }
        catch (Exception error)
        {
            Log.Error($"[{source}] The next car", error);
            return null;
        }
    }

    /// <summary>Makes the next level the current one, with its car at a hill distance.</summary>
    public void Unlock(float distance)
    {
        _hillDistance.Max.Value = _hillDistance.Current.Value = distance;
        _carModification.OpenTabsOfPrizes(_completed);

        // After the last summit it may be a car that was driven before. It comes as new, and with the gift for a new one.
        _shifts.DeleteQuestData(_next, _carModification.GetSaveKey(_next));
        var comesAgain = !EventManager.WeekendEventLoaded && _levelDatabase.IsLevelUnlocked(_next.LevelID);
        _levelDatabase.SetCurrentLevelData(_next, _completed);
        _levelDatabase.UnlockCurrentLevel();
        if (comesAgain) _levelDatabase.GrantOpeningBonus();
        _carID.Value++;
        if (!EventManager.WeekendEventLoaded) _carUnlockCount.Value++;
        _lastDrivenCarID.Value = _next.LevelID;

        // It costs stamina, and nobody looks for a switch that he set in another car.
        _isAWD.Value = false;
        VelloranAPI.TrackEvent(nameof(AnalyticEventTypeEnum.carUnl));
        if (!EventManager.WeekendEventLoaded) AdjustTokens.TrackCarUnlocked(_carUnlockCount.Value);
    }

    public void CreatePlayerCar(Vector3 position, Quaternion rotation)
    {
        var car = DVK.SpawnDVK(
            _vehicle, position, rotation, registerAsPlayerVehicle: true, isControllable: true, isEngineRunning: true, _carModification);
        car.SceneObject.SetParent(DVK_AsyncVehicleBuilder.VehicleBuilderTransform?.SceneObject, keepWorldPose: true);
        ProjectBuilder.ReleaseAllLoadedRefsForCarGameContainer(PlayerCarKeysHolder.GetPlayerCarKeys(_completed.CarType).Container);
    }

    /// <summary>Tells the game that the hill is behind the player, and pays for it.</summary>
    public void Announce(IReadOnlyList<Reward> rewards)
    {
        // The keys of the completed hill are taken away, but not those that it pays.
        EventManager.HillCompleted?.Invoke(_completed.LevelID);
        RewardClaimHelper.ClaimRewards(rewards, isX2: false);
        EventManager.CarUnlockCompleted?.Invoke();
    }
}
