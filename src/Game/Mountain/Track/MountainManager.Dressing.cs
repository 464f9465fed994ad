namespace Hairpin.Game;

// Keeps the road in the selected environment, and gives each piece its surfaces.
public sealed partial class MountainManager
{
    /// <summary>Metres ahead of the car at which a new environment begins.</summary>
    const float TransitionLead = 4;

    [Inject] EnvironmentSettingsSO _environments = null!;

    /// <summary>Up to this world x the ground is still that of an earlier environment.</summary>
    (RollScreenEnvironmentType Land, float X)? _border;

    /// <summary>Selects the environment and the time of day of the current car. A weekend event has a land of its own.</summary>
    public void InitializeRollScreenEnvironmentFromCurrentLevel()
    {
        if (_levelDatabase.GetCurrentLevelData() is not { } level) return;
        if (!EventManager.WeekendEventLoaded)
            EventManager.SelectedRollScreenEnvironment = _levelDatabase.GetEffectiveRollScreenEnvironmentType(level);
        EventManager.IsRollScreenNight = _levelDatabase.GetEffectiveRollScreenIsNight(level);
        EventManager.Lateness = Evening.LatenessOf(level);
        ApplyRollScreenEnvironmentToAllInstances();
        PrepareAhead().Forget();
    }

    /// <summary>Puts the selected environment on road, sky and weather.</summary>
    public void ApplyRollScreenEnvironmentToAllInstances()
    {
        EventManager.RollScreenEnvironmentChanged?.Invoke();
        foreach (var spawned in _spawnedRoadSets) ApplyRoadMaterial(spawned);
        EventManager.EnvironmentInitialized?.Invoke();
    }

    /// <summary>Likewise, but the ground that the car has come over keeps the colours of the previous environment.</summary>
    public void ReapplyRollScreenTransition(RollScreenEnvironmentType previousType)
    {
        if (previousType != EventManager.SelectedRollScreenEnvironment && !RollScreenCarRevealAction.IsFirstEverRoll)
            _border = (previousType, CurrentDistance + TransitionLead);
        ApplyRollScreenEnvironmentToAllInstances();
        PrepareAhead().Forget();
    }

    void OnStartGameReapplyRollScreenEnvironment() => ReapplyRollScreenEnvironmentAfterStartGame().Forget();

    /// <summary>Sky and weather hear of the environment only when it is applied, and may wake a little after the road.</summary>
    async Task ReapplyRollScreenEnvironmentAfterBoot()
    {
        for (var frame = 1; frame <= 15; frame++)
        {
            await Wait.Frame(Lifetime);
            if (frame % 5 == 0) ApplyRollScreenEnvironmentToAllInstances();
        }
    }

    /// <summary>A frame later, because others that hear of the start may still change the road.</summary>
    async Task ReapplyRollScreenEnvironmentAfterStartGame()
    {
        await Wait.Frame(Lifetime);
        InitializeRollScreenEnvironmentFromCurrentLevel();
    }

    void ApplyRoadMaterial(SpawnedRoadSet spawned)
    {
        var info = _roadSetInfos[spawned.InfoIndex];
        var previous = _roadSetInfos[Math.Max(spawned.InfoIndex - 1, 0)].RoadSetProperties;

        // A piece at either end of the mountain holds a run-out, which is dressed like it.
        foreach (var ground in spawned.Instance.GetAllInChildren<RollScreenRoadBlendMaterial>())
        {
            var before = ground.IsOf(spawned.RoadSetComponent) ? previous : info.RoadSetProperties;
            ground.SetSurfaces(info.RoadSetProperties, before, info.CumulativeStart);
            if (_border is var (land, x) && info.CumulativeStart < x) ground.ApplyRollScreenTransition(land, x);
            else ground.ApplyRollScreenEnvironment();
        }
    }
}
