namespace Hairpin.Game;

/// <summary>
/// Teaches four-wheel drive on a wall that two wheels don't climb. One component, with <see cref="BaseTutorial.ButtonID"/> 0, watches the
/// road; another one's button covers the screen, and is there only while its message is.
/// </summary>
public sealed class AWDTutorial : ForcedPowerTutorial
{
    bool WatchesRoad => ButtonID == 0;

    public override void HighlightButton()
    {
        base.HighlightButton();
        if (!WatchesRoad) TargetButton?.SceneObject.Active = true;
    }

    protected override void Frame()
    {
        if (WatchesRoad) TeachOnTheStretch();
    }

    protected override void Disabled()
    {
        base.Disabled();
        if (!WatchesRoad) TargetButton?.SceneObject.Active = false;
    }
}

/// <summary>Teaches to steer where a straight way up is too slippery. Its button covers the screen, and is there only during the lesson.</summary>
public sealed class SteerTutorial : ForcedPowerTutorial
{
    public override void HighlightButton()
    {
        base.HighlightButton();
        TargetButton?.SceneObject.Active = true;
    }

    protected override void Frame() => TeachOnTheStretch();

    protected override void Disabled()
    {
        base.Disabled();
        TargetButton?.SceneObject.Active = false;
    }
}

/// <summary>Teaches to back up from a wall that needs a run-up.</summary>
public sealed class ReverseTutorial : ForcedPowerTutorial
{
    protected override void Frame() => TeachOnTheStretch();
}

/// <summary>The second half of reversing: the car has backed up far enough to turn round again.</summary>
public sealed class ReverseFinishTutorial : ForcedPowerTutorial
{
    public float BackDistanceThreshold { get; init; } = 5;

    protected override void Frame()
    {
        if (!IsAhead || !EventManager.IsTutorialCompleted(TutorialType.Reverse)) return;
        if (HillDistance.Max.Value - HillDistance.Current.Value <= BackDistanceThreshold) return;

        _isTutorialTriggered = true;
        EventManager.ReverseTutorialIdleScreenNeeded?.Invoke(false);
        TriggerTutorial();
    }
}
