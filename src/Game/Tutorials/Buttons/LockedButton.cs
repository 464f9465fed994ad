namespace Hairpin.Game;

/// <summary>Says on a tap what opens the feature of its button: a message of its own, or the car with which the feature's lesson comes.</summary>
public sealed class LockedButton : Component
{
    [Inject] ITutorialConditionProvider _tutorialConditionProvider = null!;

    public required Button Button { get; init; }

    /// <summary>A term, or words that stand as they are.</summary>
    public string Message { get; init; } = "";

    /// <summary>If it is set, the message names the car with which this lesson comes.</summary>
    public TutorialType? TutorialType { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref Button.Clicked, OnButtonClick);

    void OnButtonClick() => EventManager.ShowLockedButtonInfo?.Invoke(TutorialType is { } type
        ? Localization.Format("Tutorial/UnlocksAtCar", _tutorialConditionProvider.GetTutorialConditionValue(type))
        : Message);
}
