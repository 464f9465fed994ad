namespace Hairpin.Game;

// Takes the player from one mountain to the next: a new car, and money, keys, upgrades and tuning anew.
public sealed partial class MountainManager
{
    [Inject] ICarModificationProvider _carModification = null!;
    [Inject] EndRewards _rewards = null!;
    [Inject] UnpaidWin _win = null!;
    [Inject("KeyMultiplierAmount")] GenericParameter<int> _keyMultiplierAmount = null!;
    [Inject("mountainId")] GenericParameter<int> _mountainId = null!;
    [Inject("mountainCount")] GenericParameter<int> _mountainCount = null!;

    /// <summary>From a switch until the new mountain can be seen.</summary>
    bool _mountainSwitchHandledThisCycle;

    /// <summary>The level whose car comes after the current one; none after the last of an event.</summary>
    public LevelData? FollowingLevel =>
        _climbed.HillOf(_levelDatabase.GetRealLevelID()) < _climbed.HillsPerMountain ? _levelDatabase.GetNextLevelData()
        : EventManager.WeekendEventLoaded ? null
        : FirstLevelOfNextMountain();

    /// <summary>Whoever asks for it, it pays the summit that is left. A race or an event has no next mountain.</summary>
    public void SwitchToNewMountain()
    {
        if (EventManager.RaceModeLoaded || EventManager.WeekendEventLoaded) return;
        if (_mountainSwitchHandledThisCycle || EventManager.MountainSwitchActive)
        {
            Log.Warning("[MountainManager] Duplicate mountain switch request ignored for current completion cycle.");
            return;
        }
        var next = NextCar.Prepare(nameof(MountainManager), "Mountain", _levelDatabase.GetCurrentLevelData(), FirstLevelOfNextMountain());
        if (next is null) return;

        Log.Info("Switching to new mountain");
        _mountainSwitchHandledThisCycle = EventManager.MountainSwitchActive = true;
        var rewards = _rewards.OfMountain;
        try
        {
            StartAnew(next);
            next.Announce(rewards);
            EventManager.MountainSwitchEnded?.Invoke();
            EndSwitchCycle(rewards).Forget();
        }
        catch
        {
            _mountainSwitchHandledThisCycle = false;
            throw;
        }
        finally
        {
            EventManager.MountainSwitchActive = false;
            EventManager.ProgressTelemetryUpdate?.Invoke();
            EventManager.BlockChestReward = false;
        }
        EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);
        SoundManager.PlaySound(SoundType.SwitchCar);
    }

    /// <summary>After the last mountain the road goes on with the second, and so with that one's first car.</summary>
    LevelData? FirstLevelOfNextMountain()
    {
        var mountain = GetLoopedMountainIndex(_currentMountain.Value + 1, _allMountains.NormalMountainDatas.Count);
        return _levelDatabase.GetLevelDataByID(_climbed.FirstLevelOf(mountain));
    }

    void StartAnew(NextCar next)
    {
        if (UnpaidWin.Exists) _win.PayAllButMoney();
        EventManager.RemoveSoftCurrency?.Invoke(EventManager.GetSoftCurrency());
        KeyTuningState.ConsumeBVariantExcess();
        _keyMultiplierAmount.Reset();
        _currentMountain.Value++;
        _mountainId.Value = _mountainCount.Value = _currentMountain.Value + 1;
        next.Unlock(distance: 0);
        VelloranAPI.TrackEvent(nameof(AnalyticEventTypeEnum.mountainUnl));

        // Not earlier: leaving a level saves its upgrades once more.
        _carModification.ResetAllCustomizationAndTuningData();
        _carModification.DeleteAllLevelUpgradeSaves();
        SaveSystem.SaveCommonParameterAssets();

        InitializeRollScreenEnvironmentFromCurrentLevel();
        EventManager.CreateNewMountain?.Invoke();
        EventManager.LoadParameterAssets?.Invoke();
        ApplyRollScreenEnvironmentToAllInstances();

        // The finish line has let go of the chests, and is gone.
        EventManager.BlockChestReward = true;
        DVK_GameInputProvider.CurrentCarController?.SceneObject.Destroy();
        DVK_SkidmarksManager.Instance.CleanSkidmarks();
        next.CreatePlayerCar(CarSpawnPoint.SpawnPosition, CarSpawnPoint.SpawnRotation);
    }

    async Task EndSwitchCycle(IReadOnlyList<Reward> rewards)
    {
        await Wait.Frame(Lifetime);
        await Wait.Until(() => Scene.Find<MountainCurtain>() is not { IsDrawn: true }, Lifetime);
        _mountainSwitchHandledThisCycle = false;
        RewardClaimHelper.ShowIdleScreenAnimation(rewards, isX2: false);
    }
}
