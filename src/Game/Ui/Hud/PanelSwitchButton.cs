namespace Hairpin.Game;

/// <summary>Shows one thing while its panel is open, and another while it isn't.</summary>
public sealed class PanelSwitchButton : Component
{
    public required PanelType PanelType { get; init; }
    public required SceneObject ActiveObject { get; init; }
    public required SceneObject DeactiveObject { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnPanelChanged, Show);

    protected override void Enabled() => Show(EventManager.CurrentPanelType);

    void Show(PanelType open)
    {
        ActiveObject.Active = open == PanelType;
        DeactiveObject.Active = open != PanelType;
    }
}
