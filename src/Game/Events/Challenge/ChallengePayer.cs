namespace Hairpin.Game;

/// <summary>Pays the tasks of a challenge, each once. What was done and not claimed is paid when the run ends.</summary>
public sealed class ChallengePayer : Component
{
    [Inject] ChallengeEventSO _challengeEventSO = null!;
    [Inject] EventReport _report = null!;

    /// <summary>False, and nothing has changed, if the task isn't done, has paid, or belongs to a run that is over.</summary>
    public bool TryClaim(ActiveEventInstance run, ChallengeEventRecord task)
    {
        if (ChallengeEventPool.Load(run) is not { } pool) return false;
        var index = pool.SelectedRecords.FindIndex(each => (each.ChallengeType, each.Difficulty) == (task.ChallengeType, task.Difficulty));
        if (index < 0 || !pool.SelectedRecords[index].CanBeClaimed) return false;

        pool.SelectedRecords[index].MarkAsCompleted();
        pool.Save(run);
        foreach (var reward in _challengeEventSO.GetRewardPackByDifficulty(task.Difficulty) ?? []) reward.Grant(ChestDropType.challengeEvent);
        _report.TaskDone(run.EventType, index + 1);
        return true;
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.EventRunEnds, PayTheRest);

    void PayTheRest(ActiveEventInstance run)
    {
        if (run.EventType != EventTypes.Challenge || ChallengeEventPool.Load(run) is not { } pool) return;
        var rewards = pool.SelectedRecords.Where(task => TryClaim(run, task))
            .SelectMany(task => _challengeEventSO.GetRewardPackByDifficulty(task.Difficulty) ?? [])
            .GroupBy(reward => reward.RewardType, reward => reward.RewardAmount)
            .Select(kind => new Reward(kind.Key, kind.Sum())).ToList();
        if (rewards.Count == 0) return;

        var tasks = ChallengeEventPool.Load(run)!.SelectedRecords;
        new EventResult(run.EventType, Rank: 0, tasks.Count(task => task.IsCompleted), tasks.Count, rewards).Save();
    }
}
