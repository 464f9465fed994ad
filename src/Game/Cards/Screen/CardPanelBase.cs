namespace Hairpin.Game;

/// <summary>
/// One of the panels over the list of cards. Hidden, it is only invisible:
/// it goes on listening, and fills itself before it is shown.
/// </summary>
public abstract class CardPanelBase : Component
{
    bool _isPanelVisible;

    public required CardPanelType PanelType { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref CardUpgradeScreenController.ChangePanel, OnPanelChanged);

    protected override void Created() => SetPanelVisibility(false);

    protected void SetPanelVisibility(bool isVisible)
    {
        _isPanelVisible = isVisible;
        SceneObject.Require<CanvasGroup>().SetVisible(isVisible);
    }

    /// <summary>The panel has become visible.</summary>
    protected virtual void Initialize() { }

    void OnPanelChanged(CardPanelType type)
    {
        if (type == PanelType == _isPanelVisible) return;
        SetPanelVisibility(type == PanelType);
        if (_isPanelVisible) Initialize();
    }
}
