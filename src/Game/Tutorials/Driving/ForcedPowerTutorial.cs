namespace Hairpin.Game;

/// <summary>A driving lesson that takes over the car's power, so that the car needs what is taught just where it is taught.</summary>
public abstract class ForcedPowerTutorial : BaseTutorial
{
    /// <summary>So far behind its stretch the lesson has nothing to point at any more.</summary>
    const float PassedMetres = 50;

    [Inject("CarThrottleInput")] GenericParameter<bool> _carThrottleInput = null!;

    [field: Inject] protected IHillDistanceParameters HillDistance { get; private set; } = null!;

    public ForcedPowerIntervalSO Interval { get; init; } = new();

    /// <summary>Seconds of throttle on the second part of the stretch, over all attempts.</summary>
    public float CurrentThrottleDuration { get; private set; }

    /// <summary>The player drives, and has this lesson still before him.</summary>
    protected bool IsAhead => EventManager.GameStarted && !_isTutorialTriggered && !EventManager.IsTutorialCompleted(TutorialType);

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.CompleteTutorial, OnTutorialCompleted);
    }

    protected override void Disabled()
    {
        base.Disabled();
        EventManager.IsForcedPowerActive = false;
    }

    /// <summary>Weakens the car on the stretch, and teaches at its end or once the car is stuck on it.</summary>
    protected void TeachOnTheStretch()
    {
        var distance = HillDistance.Current.Value;
        if (!IsAhead || distance < Interval.PreTriggerDistance) return;
        if (distance > Interval.TriggerDistance + PassedMetres)
        {
            Pass();
            return;
        }

        SetForcedPower();
        if (distance < Interval.TriggerDistance && CurrentThrottleDuration < Interval.ThrottleDurationForTrigger) return;
        _isTutorialTriggered = true;
        TriggerTutorial();
    }

    /// <summary>A saved game that comes from behind the stretch, and doesn't know the lesson: its button comes without a word.</summary>
    void Pass()
    {
        _isTutorialTriggered = true;
        EventManager.CompleteSpesificTutorial?.Invoke(TutorialType);
        ForceCompleteVisual();
    }

    void SetForcedPower()
    {
        var distance = HillDistance.Current.Value;
        var power = Interval.PowerAt(distance);
        EventManager.IsForcedPowerActive = power is not null;
        EventManager.ForcedPower = power ?? 0;
        if (power is not null && distance >= Interval.MiddleTriggerDistance && _carThrottleInput.Value) CurrentThrottleDuration += Time.Delta;
    }

    void OnTutorialCompleted(TutorialType type)
    {
        if (type == TutorialType) EventManager.IsForcedPowerActive = false;
    }
}
