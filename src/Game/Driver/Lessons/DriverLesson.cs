namespace Hairpin.Game;

/// <summary>A lesson about the driver that may begin when the car gets to a certain point of the road.</summary>
public abstract class DriverLesson : BaseTutorial
{
    [Inject] IHillDistanceParameters _hillDistance = null!;

    GenericParameter<float>? _boundMax;

    /// <summary>The lessons run, and this one is still to come.</summary>
    protected bool IsPending =>
        !_isTutorialTriggered && EventManager.GameStarted && !_gameSettingsProvider.IsTutorialSkipped()
        && !EventManager.IsTutorialCompleted(TutorialType);

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnScreenChanged, OnScreenChanged);
        wires.On(ref EventManager.OnUpgraded, Refresh);
        wires.On(ref EventManager.OnSpesificTutorialCompleted, OnLessonOver);
    }

    protected override void Enabled()
    {
        base.Enabled();
        HillDistanceModeSubscription.AddSlotChangeListener(RewireMaxDistanceSubscription);
        RewireMaxDistanceSubscription();
        Refresh();
    }

    protected override void Disabled()
    {
        base.Disabled();
        HillDistanceModeSubscription.RemoveSlotChangeListener(RewireMaxDistanceSubscription);
        _boundMax?.OnValueUpdated -= Refresh;
    }

    /// <summary>Something has changed that the lesson may have waited for.</summary>
    protected abstract void Refresh();

    /// <summary>Asks for the chat, once; it comes as soon as nothing else has the player's attention.</summary>
    protected void Begin()
    {
        _isTutorialTriggered = true;
        TriggerTutorial();
    }

    void RewireMaxDistanceSubscription()
    {
        _boundMax?.OnValueUpdated -= Refresh;
        _boundMax = _hillDistance.Max;
        _boundMax.OnValueUpdated += Refresh;
    }

    void OnScreenChanged(ScreenType screen) => Refresh();

    void OnLessonOver(TutorialType lesson) => Refresh();
}
