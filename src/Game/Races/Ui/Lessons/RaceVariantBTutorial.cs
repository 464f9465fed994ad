/*
 * Triggers its lesson once, as soon as the conditions in Check hold together. Check is called when
 * the button tells its difficulty anew, when the distance changes, and a second after the AWD
 * lesson is over. Highlighting reveals the button first, since the player may not see it until
 * then.
 */
namespace Hairpin.Game;

/// <summary>Shows the race button when the first race has become easy.</summary>
public sealed class RaceVariantBTutorial : BaseTutorial
{
    const float MinimumDistance = 675;
    const float SecondsAfterAWD = 1;

    [Inject] IHillDistanceParameters _hillDistance = null!;

    GenericParameter<float>? _distance;

    public required StartRaceButton RaceButton { get; init; }

    public override void HighlightButton()
    {
        RaceButton.Reveal();
        base.HighlightButton();
    }

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.CompleteTutorial, OnLessonOver);
    }

    protected override void Enabled()
    {
        base.Enabled();
        RaceButton.OnDifficultyChanged += Check;
        // Kept in a field, so that Disabled unsubscribes from this same parameter even if Current
        // has changed since.
        _distance = _hillDistance.Current;
        _distance.OnValueUpdated += Check;
    }

    protected override void Disabled()
    {
        base.Disabled();
        RaceButton.OnDifficultyChanged -= Check;
        _distance?.OnValueUpdated -= Check;
    }

    protected override void Started()
    {
        if (_gameSettingsProvider.RaceVariantB) base.Started();
    }

    void OnLessonOver(TutorialType lesson)
    {
        if (lesson == TutorialType.AWD) CheckSoon().Forget();
    }

    async Task CheckSoon()
    {
        await Wait.Seconds(SecondsAfterAWD, WhileEnabled);
        Check();
    }

    void Check()
    {
        if (_isTutorialTriggered || !EventManager.GameStarted || _distance!.Value < MinimumDistance) return;
        if (_gameSettingsProvider.IsTutorialSkipped() || !EventManager.IsTutorialCompleted(TutorialType.AWD)) return;
        if (EventManager.IsTutorialCompleted(TutorialType) || !RaceButton.IsRaceEasy()) return;
        // Set before the trigger: Reveal can make the button raise OnDifficultyChanged, which
        // calls Check again.
        _isTutorialTriggered = true;
        TriggerTutorial();
    }
}
