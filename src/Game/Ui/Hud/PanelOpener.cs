namespace Hairpin.Game;

/// <summary>Makes the button on its object open one of the lower panels.</summary>
public sealed class PanelOpener : Component
{
    public required PanelType PanelType { get; init; }

    protected override void Created() => SceneObject.Require<Button>().Clicked += () => EventManager.OnPanelChanged?.Invoke(PanelType);
}
