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
    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;

    /// <summary>Where the car stood when it began to back up: it may have slipped down the wall before.</summary>
    float? _start;

    public float BackDistanceThreshold { get; init; } = 5;

    /// <summary>Enough behind the furthest point in any case: the car won't back up much further.</summary>
    public float FurthestBack { get; init; } = 8;

    protected override void Frame()
    {
        if (!IsAhead || !EventManager.IsTutorialCompleted(TutorialType.Reverse)) return;
        if (!_isReverse.Value)
        {
            _start = null;
            return;
        }
        var distance = HillDistance.Current.Value;
        _start ??= distance;
        if (_start - distance <= BackDistanceThreshold && HillDistance.Max.Value - distance <= FurthestBack) return;

        _isTutorialTriggered = true;
        EventManager.ReverseTutorialIdleScreenNeeded?.Invoke(false);
        TriggerTutorial();
    }
}
