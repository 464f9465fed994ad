namespace Hairpin.Game;

/// <summary>Keeps the button on its object locked until its feature opens, and says on a tap what opens it.</summary>
public sealed class FeatureLock : Component
{
    public required Func<bool> IsOpen { get; init; }

    /// <summary>What opens the feature: a term, or words that stand as they are.</summary>
    public required Func<string> Condition { get; init; }

    QVButton Button => SceneObject.Require<QVButton>();

    protected override void Created() => Button.Refused += () =>
    {
        if (!IsOpen()) EventManager.ShowLockedButtonInfo?.Invoke(Condition());
    };

    protected override void Enabled() => Refresh();

    // Polled, because nothing tells a button that its feature has opened, and other components write its state too.
    protected override void LateFrame() => Refresh();

    void Refresh()
    {
        var isOpen = IsOpen();
        Button.Interactable = isOpen;
        if (!isOpen) Button.State = ControlState.Locked;
        else if (Button.State == ControlState.Locked) Button.State = ControlState.Normal;
    }
}
