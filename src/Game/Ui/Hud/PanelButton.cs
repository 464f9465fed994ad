namespace Hairpin.Game;

/// <summary>Makes the button on its object open a lower panel, and look chosen while that is open. A second tap closes it again.</summary>
public sealed class PanelButton : Component
{
    public required PanelType ActivePanelType { get; init; }

    /// <summary>The panel to go back to.</summary>
    public PanelType InactivePanelType { get; init; } = PanelType.Upgrade;

    QVButton Button => SceneObject.Require<QVButton>();

    /// <summary>No part fits the formula car.</summary>
    bool IsShut => ActivePanelType == PanelType.Tuning && EventManager.FormulaActive;

    protected override void Created() => Button.Clicked += Toggle;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnPanelChanged, Show);

    protected override void Enabled() => Show(EventManager.CurrentPanelType);

    void Toggle()
    {
        if (IsShut) EventManager.ShowLockedButtonInfo?.Invoke("Hud/RaceCarActive");
        else EventManager.OnPanelChanged?.Invoke(Button.State == ControlState.Selected ? InactivePanelType : ActivePanelType);
    }

    void Show(PanelType open)
    {
        var isOpen = open == ActivePanelType;
        Button.State = isOpen ? ControlState.Selected : ControlState.Normal;
        Button.LeadsBack = isOpen && open != InactivePanelType;
    }
}
