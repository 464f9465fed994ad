/*
 * Builds the rows of the page from the hill the car is on, reading its nodes, its sampled curve
 * and the power of the last run. The buttons write straight to that hill. A text passed as a
 * lambda reads the hill again when it is asked for, but the numbers captured in it stay those of
 * the moment the row was built.
 */
namespace Hairpin.Content;

/// <summary>A page of the developer console on which the current hill's difficulty can be bent while the car drives.</summary>
static class DifficultyPage
{
    /// <summary>What is changed here lasts until the game ends; DifficultyNodes.csv keeps it.</summary>
    [DevPage("Difficulty")]
    static IEnumerable<DevRow> Difficulty()
    {
        // Without a mountain or a current hill the page has no rows.
        if (EventManager.MountainManager is not { } mountain || mountain.GetCurrentHeightDifficulty() is not { } hill) yield break;

        // Nodes are added at whole metres: at 41.7 m the button adds one at 42, with the
        // difficulty the curve has there.
        var here = MathF.Round(mountain.GetSegmentRelativeDistance(mountain.CurrentDistance));
        hill.TrySampleCurveDifficultyAtX(here, out var curve, out _);
        yield return new($"Here, at {here} m", () => $"{hill.baseDifficulty:0} + {curve:0.0}",
            new DevAction("add node", () => hill.AddNode(here, curve)));
        yield return new("Power of the last run", () => $"{hill.lastRunPowerData.Count} m, {hill.lastRunSeconds:0} s",
            new("record", () => SwitchRecorder(mountain)),
            new("clear", hill.ClearPowerData));
        yield return new("Quests and pick-ups", null, new DevAction("to the log", () => WriteListings(mountain.MountainSO!)));
        foreach (var (index, (x, difficulty)) in hill.nodes.Index())
        {
            // Without a recorded run the power is left out and not asked for.
            var power = hill.lastRunPowerData.Count > 0 ? $", power {hill.GetPowerAtDistance(x):0}" : "";
            // A node of difficulty 4 gets buttons that write 3 and 5.
            yield return new($"{x} m", () => $"{hill.baseDifficulty + difficulty:0.0}{power}",
                new("-1", () => hill.UpdateNode(index, x, difficulty - 1)),
                new("+1", () => hill.UpdateNode(index, x, difficulty + 1)),
                new("remove", () => hill.RemoveNode(index)));
        }
    }

    static void WriteListings(MountainSO mountain)
    {
        mountain.RefreshEventDebugInfo();
        mountain.RefreshRewardDataInfo();
        Log.Info($"{mountain.Name}\n{mountain.eventDataDebugInfo}\n{mountain.rewardDataDebugInfo}");
    }

    static void SwitchRecorder(MountainManager mountain)
    {
        // The component's presence is the switch: one press adds it, the next removes it.
        if (mountain.SceneObject.Get<PowerRecorder>() is { } recorder) recorder.Remove();
        else mountain.SceneObject.Add(new PowerRecorder());
    }
}
