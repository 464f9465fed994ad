namespace Hairpin.Content;

/// <summary>The pages of the developer console on which a designer sees what the sheets have become.</summary>
static class DataPages
{
    /// <summary>The current car: its stats as they are now, its prices, and its row of LevelSettings.csv.</summary>
    [DevPage("Prices")]
    static IEnumerable<DevRow> Prices()
    {
        var container = Container.Current;
        var (levels, stats) = (container.Resolve<ILevelDatabaseProvider>(), container.Resolve<ILevelSettingsProvider>());
        yield return new("Level", () => $"{levels.GetRealLevelID()}: {levels.GetUniqueSaveKey(levels.GetCurrentLevelData())}");
        yield return new("Power", () => stats.GetFinalPower());
        yield return new("Stamina", () => stats.GetFinalStamina(),
            new DevAction("1000", () => LevelSettingsProvider.InfiniteStaminaToggleOn = !LevelSettingsProvider.InfiniteStaminaToggleOn));
        yield return new("Income", () => Math.Round(stats.GetFinalIncome(), 2));
        foreach (var button in container.Resolve<UpgradeShop>().All)
            yield return new($"Next {button.Condition} level", () => Math.Round(button.ComputeUpgradeCost(), 2));
        foreach (var step in container.Resolve<CrestwayData>().TuningCostData.Where(step => step.LevelID == levels.GetRealLevelID()))
            yield return new($"Tuning {step.TuningID}: {step.StatType} +{step.StatAmount}", () => step.Cost);
        foreach (var column in typeof(LevelSettings).GetProperties())
            yield return new(column.Name, () => column.GetValue(stats.LevelSettings));
    }

    /// <summary>What pays on the current mountain, by hill and metres from the hill's start, as the sheets name it.</summary>
    [DevPage("Hills")]
    static IEnumerable<DevRow> Hills()
    {
        if (EventManager.MountainManager is not { MountainSO: { } road, MountainDataSO: { } difficulty } mountain) yield break;

        float Here() => mountain.GetSegmentRelativeDistance(mountain.CurrentDistance);

        yield return new("Difficulty here", () => Math.Round(mountain.GetTerrainDifficultyAtX(Here()), 1));
        foreach (var (index, hill) in road.MountainSegments.Index())
        {
            yield return new(hill.GetSegmentAssetPath(), () => $"{hill.GetTotalLength()} m, from {mountain.GetSegmentCumulativeStart(index)} m");
            foreach (var (mark, income) in difficulty.GetHeightDifficulty(index)!.milestoneIncomes)
                yield return new($"Milestone at {mark} m", () => income);
            foreach (var (distance, rewards) in hill.roadRewards)
                yield return new($"Pick-up at {hill.GetActualRewardPos(distance):0} m",
                    () => $"{rewards[0].rewardAmount} {rewards[0].rewardType}");
        }
    }
}
