namespace Hairpin.Game;

/// <summary>For developers: puts the car down just before the end of its hill, or before the next point that unlocks a feature.</summary>
public sealed class ProgressTeleport : Component
{
    /// <summary>Far enough from a hill's end to drive through its finish.</summary>
    const float BeforeHillEnd = 56;

    const float BeforeUnlockPoint = 35;
    const float LeastStep = 0.5f;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] EndRewards _rewards = null!;

    float Current => _hillDistance.Current.Value;

    // The car's own hill, not the one under its wheels: a new car starts a few metres before its hill begins.
    float HillEnd => EventManager.MountainManager?.GetSegmentCumulativeEnd(_rewards.Hill) ?? 0;

    public void CompleteCurrentHill()
    {
        if (HillEnd - BeforeHillEnd > Current) EventManager.SetDistance?.Invoke(HillEnd - BeforeHillEnd);
        else Log.Info("[MountainManager] CompleteCurrentHill: already past target; skipping.");
    }

    public void TeleportNextProgressMilestone()
    {
        var ahead = EventManager.MountainManager?.MountainSO?.ProgressMapPointsData.UnlocksBetween(Current + LeastStep, HillEnd);
        if (ahead?.FirstOrDefault(unlock => unlock.UnlockType != UnlockType.DriverSlot) is { } next)
            EventManager.SetDistance?.Invoke(MathF.Max(next.UnlockPoint - BeforeUnlockPoint, Current + LeastStep));
        else
            CompleteCurrentHill();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.CompleteCurrentHill, CompleteCurrentHill);
        wires.On(ref EventManager.TeleportNextProgressMilestone, TeleportNextProgressMilestone);
    }
}
