namespace Hairpin.Game;

/// <summary>
/// Introduces a button once the car has passed the point of the road that opens its feature. Until the lesson before it is over, the button
/// isn't shown at all.
/// </summary>
public abstract class UnlockPointTutorial(UnlockType point) : DistanceTutorial
{
    const double PauseSeconds = 0.1;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnScreenChanged, OnScreenChanged);
        wires.On(ref EventManager.TriggerTutorial, OnTutorialTriggered);
        wires.On(ref EventManager.OnSpesificTutorialCompleted, OnTutorialTriggered);
        wires.On(ref EventManager.OnUpgraded, CheckVisibility);
    }

    protected override void Enabled()
    {
        base.Enabled();
        CheckTutorial().Forget();
    }

    /// <summary>Every lesson begins by hiding its button.</summary>
    protected override void Started()
    {
        base.Started();
        if (this.Lives()) CheckVisibility();
    }

    protected override void OnMaxDistanceChanged()
    {
        if (CanTrigger()) CheckTutorial().Forget();
    }

    void OnScreenChanged(ScreenType screen) => CheckTutorial().Forget();

    void OnTutorialTriggered(TutorialType lesson)
    {
        if (lesson == _tutorialConditionProvider.GetDependencyForDisplay(TutorialType)) Show(isInstant: false);
    }

    void CheckVisibility()
    {
        if (_gameSettingsProvider.IsTutorialSkipped()) return;
        var before = _tutorialConditionProvider.GetDependencyForDisplay(TutorialType);
        if (EventManager.IsTutorialCompleted(TutorialType) || EventManager.IsTutorialCompleted(before)) Show(isInstant: true);
        else Hide();
    }

    bool CanTrigger() =>
        !_isTutorialTriggered && EventManager.GameStarted && !_gameSettingsProvider.IsTutorialSkipped()
        && !EventManager.IsTutorialCompleted(TutorialType) && EventManager.IsFeatureUnlocked?.Invoke(point) == true;

    async Task CheckTutorial()
    {
        await Wait.Frame(Lifetime);
        if (!CanTrigger()) return;
        _isTutorialTriggered = true;
        await Wait.Seconds(PauseSeconds, Lifetime);
        await Wait.Until(() => EventManager.RecentMainScreen == ScreenType.Idle, Lifetime);
        TriggerTutorial();
    }
}

/// <summary>The way to the shop.</summary>
public sealed class ShopButtonTutorial() : UnlockPointTutorial(UnlockType.Shop);
