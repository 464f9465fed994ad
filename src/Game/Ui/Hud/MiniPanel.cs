namespace Hairpin.Game;

/// <summary>One of the idle screen's lower panels. Hidden, it is only invisible: it stays active and goes on listening.</summary>
public class MiniPanel : Component
{
    public required PanelType PanelType { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.OnPanelChanged, OnPanelChanged);

    protected virtual void Show()
    {
        SetVisible(true);
        Get<IInitializable>()?.Initialize();
    }

    protected virtual void Hide() => SetVisible(false);

    void OnPanelChanged(PanelType type)
    {
        if (type == PanelType) Show();
        else Hide();
    }

    void SetVisible(bool isVisible) => SceneObject.Require<CanvasGroup>().SetVisible(isVisible);
}
