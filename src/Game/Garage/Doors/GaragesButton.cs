namespace Hairpin.Game;

/// <summary>
/// Opens and closes the list of the player's garages; a press beside it closes it too. The button and the list lie on
/// <see cref="GarageInputManager.OpenLayer"/>. It is hidden until somebody has a choice to offer.
/// </summary>
public sealed class GaragesButton : Component
{
    bool _showingButtons;

    public required QVButton Button { get; init; }
    public required GarageChangeButtonsController GarageChangeButtonsController { get; init; }
    public required CanvasGroup CanvasGroup { get; init; }
    public required SceneObject OpenArrow { get; init; }
    public SceneObject? GarageUnlockInfoButton { get; init; }

    public void SetActivity(bool isActive)
    {
        CanvasGroup.SetVisible(isActive);
        GarageUnlockInfoButton?.Active = false;
    }

    public void OnGaragesButtonClicked()
    {
        if (_showingButtons) Hide(isInstant: false);
        else Show();
    }

    public void Show()
    {
        OpenArrow.Active = _showingButtons = true;
        GarageChangeButtonsController.ShowButtons().Forget();
    }

    public void Hide(bool isInstant)
    {
        OpenArrow.Active = _showingButtons = false;
        GarageChangeButtonsController.HideButtons(isInstant).Forget();
    }

    protected override void Created() => Button.Clicked += OnGaragesButtonClicked;

    protected override void Enabled() => SetActivity(false);

    protected override void Frame()
    {
        if (!_showingButtons || !Pointer.Pressed) return;
        if (PointerUtility.GetUIObjectUnderPointer() is not { Layer: GarageInputManager.OpenLayer }) Hide(isInstant: false);
    }
}
