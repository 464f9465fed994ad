namespace Hairpin.Game;

// Keeps the road in the selected environment, and gives each piece its surfaces.
public sealed partial class MountainManager
{
    /// <summary>Metres ahead of the car at which a new environment begins.</summary>
    const float TransitionLead = 4;

    [Inject] RoadSetMaterialMapping _materials = null!;
    [Inject] EnvironmentSettingsSO _environments = null!;

    /// <summary>Selects the environment and the time of day of the current car. A weekend event has its own.</summary>
    public void InitializeRollScreenEnvironmentFromCurrentLevel()
    {
        if (EventManager.WeekendEventLoaded || _levelDatabase.GetCurrentLevelData() is not { } level) return;
        EventManager.SelectedRollScreenEnvironment = _levelDatabase.GetEffectiveRollScreenEnvironmentType(level);
        EventManager.IsRollScreenNight = _levelDatabase.GetEffectiveRollScreenIsNight(level);
        EventManager.Lateness = Evening.LatenessOf(level);
        ApplyRollScreenEnvironmentToAllInstances();
    }

    /// <summary>Puts the selected environment on road, sky and weather.</summary>
    public void ApplyRollScreenEnvironmentToAllInstances()
    {
        EventManager.RollScreenEnvironmentChanged?.Invoke();
        foreach (var spawned in _spawnedRoadSets) ApplyRoadMaterial(spawned);
        EventManager.EnvironmentInitialized?.Invoke();
        PrepareAhead().Forget();
    }

    /// <summary>Likewise, but the ground that the car has come over keeps the colours of the previous environment.</summary>
    public void ReapplyRollScreenTransition(RollScreenEnvironmentType previousType)
    {
        ApplyRollScreenEnvironmentToAllInstances();
        if (previousType == EventManager.SelectedRollScreenEnvironment) return;
        foreach (var (_, roadSet, index) in _spawnedRoadSets)
        {
            var road = _roadSetInfos[index].RoadSetProperties;
            roadSet.SetRoadMaterial(_materials.GetTransitionMaterial(road, previousType, CurrentDistance + TransitionLead));
        }
    }

    void ApplyRoadMaterial(SpawnedRoadSet spawned)
    {
        var info = _roadSetInfos[spawned.InfoIndex];
        var road = info.RoadSetProperties;
        var previous = _roadSetInfos[Math.Max(spawned.InfoIndex - 1, 0)].RoadSetProperties;

        // A piece at either end of the mountain holds a run-out, which is dressed like it.
        foreach (var roadSet in spawned.Instance.GetAllInChildren<IRoadSet>())
        {
            if (road == previous || roadSet != spawned.RoadSetComponent)
            {
                roadSet.SetRoadType(road.roadPathType);
                roadSet.SetRoadMaterial(_materials.GetSingleMaterialForRoadSet(road));
            }
            else
            {
                roadSet.SetRoadType(road.roadPathType, previous.roadPathType);
                roadSet.SetRoadMaterial(_materials.GetBlendMaterialForRoadSet(road, previous, info.CumulativeStart));
            }
        }
    }
}
