namespace Hairpin.Game;

/// <summary>
/// A popup that shows what an end of the road is worth, and whose one button asks for the switch. The switch pays and closes it; if
/// the switch fails, the popup stays and can be claimed again.
/// </summary>
public abstract class EndPopup : Component, IInitializable
{
    public required Text Title { get; init; }
    public required Button ClaimButton { get; init; }
    public required IReadOnlyList<RewardWidget> RewardWidgets { get; init; }

    public abstract void Initialize();

    protected abstract void Claim();

    /// <summary>Leaves the rest to the roll screen, which ends with the switch.</summary>
    protected static void RevealOnRollScreen(ILevelDatabaseProvider levels, LevelData next)
    {
        EventManager.RollScreenCameraFocusRequested?.Invoke(next.CarType, levels.GetEffectiveRollScreenEnvironmentType(next));
        if (EventManager.RecentPopupScreen != ScreenType.TutorialScreen) EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);
    }

    protected override void Created() => ClaimButton.Clicked += ClaimIfDue;

    protected void Show(IReadOnlyList<Reward> rewards)
    {
        foreach (var (index, widget) in RewardWidgets.Index())
        {
            widget.SceneObject.Active = index < rewards.Count;
            if (index < rewards.Count) widget.Initialize(rewards[index].rewardAmount, rewards[index].rewardType);
        }
    }

    /// <summary>One that was opened away from the road's ends, or over the roll that it led to, has nothing to give, and only closes.</summary>
    void ClaimIfDue()
    {
        var isDue = Scene.FindAll<RoadEnd>().Exists(end => end.IsWaitingForClaim && end.Popup == EventManager.RecentPopupScreen);
        if (isDue && !RollScreenCameraController.IsAway) Claim();
        else EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);
    }
}
