namespace Hairpin.Game;

/// <summary>
/// The button that switches between forward and reverse. It lights up when the car has backed as far as it may, and is locked while a road
/// quest forbids reverse.
/// </summary>
public sealed class ReverseButton : Component
{
    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;
    [Inject(Optional = true)] IRoadQuestTradeoffs? _roadQuests = null;

    public required Button Button { get; init; }
    public required SceneObject ForwardDriveObject { get; init; }
    public required SceneObject ReverseDriveObject { get; init; }
    public required SceneObject HighlightObject { get; init; }

    /// <summary>Shown while a road quest forbids reverse.</summary>
    public required SceneObject PenaltyObject { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.ReverseHelperNeeded, Highlight);
        wires.On(ref EventManager.OnGarageOpened, HideHighlight);
        wires.On(ref EventManager.CompleteTutorial, OnTutorialCompleted);
        wires.On(ref EventManager.TriggerTutorial, OnTutorialTriggered);
        wires.On(ref Button.PointerDown, OnPointerDown);
        wires.On(ref _isReverse.OnValueChanged, Show);
    }

    protected override void Enabled() => Show(_isReverse.Value);

    protected override void Frame() => UpdatePenaltyDisplay();

    void UpdatePenaltyDisplay()
    {
        var isForbidden = _roadQuests?.ActiveTradeoff is { tradeoffType: RoadQuestTradeoffType.Reverse };
        if (PenaltyObject.Active == isForbidden) return;
        PenaltyObject.Active = isForbidden;
        Button.Interactable = !isForbidden;
        if (isForbidden) _isReverse.Value = false;
    }

    void OnPointerDown()
    {
        if (!Button.Interactable) return;
        _isReverse.Value = !_isReverse.Value;
        SoundManager.PlaySound(SoundType.AWDReverse);
    }

    void Show(bool isReverse)
    {
        ReverseDriveObject.Active = isReverse;
        ForwardDriveObject.Active = !isReverse;
        if (!isReverse) Highlight(false);
    }

    void HideHighlight() => Highlight(false);

    void Highlight(bool isOn) => HighlightObject.Active = isOn;

    // Between the two lessons the player is to back up, not to switch again.
    void OnTutorialCompleted(TutorialType tutorial)
    {
        if (tutorial == TutorialType.Reverse) Button.Interactable = false;
    }

    void OnTutorialTriggered(TutorialType tutorial)
    {
        if (tutorial == TutorialType.ReverseFinish) Button.Interactable = true;
    }
}
