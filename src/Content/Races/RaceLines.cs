namespace Hairpin.Content;

/// <summary>Puts the rules of start and finish on the pieces of a race road that have such a line drawn on them.</summary>
static class RaceLines
{
    /// <summary>As wide as the road with its verges, and higher than any car jumps.</summary>
    static readonly Vector3 FinishSize = new(0.5f, 8, 14);

    /// <summary>Beside the road, where the driving camera looks.</summary>
    static readonly Vector3 FlagPlace = new(4, 0, 6);

    public static void AddTo(SceneObject marks)
    {
        marks.Find("race_start")?.Add(new StartLineRace());
        if (marks.Find("race_finish") is not { } line) return;

        var finish = line.Add(new RaceFinishLine
        {
            StopCameraFollowOnFinish = false,
            InputBlockDelaySeconds = 1.4f,
            KinematicDelayAfterInputBlockSeconds = 0.3f,
            ResultScreenDelaySeconds = 0.3f,
        });
        var flag = line.Add(new SceneObject("Turning flag") { Position = FlagPlace, Scale = new(1.4f) });
        flag.Add(RoadProps.Show("chequered_flag").With(new RaceFlagRotator()));
        line.Add(new SceneObject("Finish trigger").With(new Trigger { Size = FinishSize }, new RaceFinishLineTrigger { Owner = finish }));
    }
}
