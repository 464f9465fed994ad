namespace Hairpin.Game;

/// <summary>Takes the player from a summit to the next mountain: a new car, and money, keys, upgrades and tuning anew.</summary>
public sealed class MountainSwitch : Component
{
    const float SpawnHeight = 0.3f;

    [Inject] ILevelDatabaseProvider _levelDatabase = null!;
    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] AllMountainsSO _allMountains = null!;
    [Inject] EndRewards _rewards = null!;
    [Inject("KeyMultiplierAmount")] GenericParameter<int> _keyMultiplierAmount = null!;
    [Inject("CurrentMountain")] GenericParameter<int> _currentMountain = null!;
    [Inject("mountainId")] GenericParameter<int> _mountainId = null!;
    [Inject("mountainCount")] GenericParameter<int> _mountainCount = null!;

    public required MountainCurtain Curtain { get; init; }

    public void SwitchToNewMountain()
    {
        if (EventManager.RaceModeLoaded) return;
        if (EventManager.MountainSwitchActive || !Scene.FindAll<MountainFinishPoint>().Any(finish => finish.IsWaitingForClaim))
        {
            Log.Warning("[MountainManager] Duplicate mountain switch request ignored for current completion cycle.");
            return;
        }
        if (NextCar.Prepare(_levelDatabase.GetCurrentLevelData(), FirstLevelOfNextMountain()) is not { } next) return;

        Log.Info("Switching to new mountain");
        EventManager.MountainSwitchActive = true;
        try
        {
            var rewards = _rewards.OfMountain;
            StartAnew(next);
            BuildRoadAndCar(next);
            next.Announce(rewards);
            ShowOnceInView(rewards).Forget();
            EventManager.MountainSwitchEnded?.Invoke();
        }
        finally
        {
            EventManager.MountainSwitchActive = false;
        }
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnMountainSwitchNeeded, SwitchToNewMountain);

    /// <summary>After the last mountain the road goes on with the second, and so with that one's first car.</summary>
    LevelData? FirstLevelOfNextMountain()
    {
        var mountain = MountainManager.GetLoopedMountainIndex(_currentMountain.Value + 1, _allMountains.NormalMountainDatas.Count);
        return _levelDatabase.GetLevelDataByID(HillNumbering.FirstLevelOf(mountain));
    }

    void StartAnew(NextCar next)
    {
        EventManager.RemoveSoftCurrency?.Invoke(EventManager.GetSoftCurrency());
        _keyMultiplierAmount.Reset();
        _currentMountain.Value++;
        _mountainId.Value = _mountainCount.Value = _currentMountain.Value + 1;
        next.Unlock(distance: 0);

        // Only now, for leaving a level saves its upgrades once more.
        _carModification.ResetAllCustomizationAndTuningData();
        _carModification.DeleteAllLevelUpgradeSaves();
        EventManager.LoadParameterAssets?.Invoke();
        VelloranAPI.TrackEvent(nameof(AnalyticEventTypeEnum.mountainUnl));
    }

    async Task ShowOnceInView(IReadOnlyList<Reward> rewards)
    {
        await Wait.Until(() => !Curtain.IsDrawn, Lifetime);
        RewardClaimHelper.ShowIdleScreenAnimation(rewards, isX2: false);
    }

    static void BuildRoadAndCar(NextCar next)
    {
        DVK_GameInputProvider.CurrentCarController?.SceneObject.Destroy();
        DVK_SkidmarksManager.Instance.CleanSkidmarks();
        EventManager.MountainManager?.InitializeRollScreenEnvironmentFromCurrentLevel();
        EventManager.CreateNewMountain?.Invoke();
        EventManager.MountainManager?.ApplyRollScreenEnvironmentToAllInstances();
        var start = RoadPoint.At(0) ?? throw new ReadableException("The next mountain has no road at its foot.");
        next.Spawn(start.Position + Vector3.UnitY * SpawnHeight, start.Facing);
    }
}
