namespace Hairpin.Game;

/// <summary>Makes an object a screen or a popup. Only the <see cref="ScreenLoader"/> shows and hides it.</summary>
public class UIScreen : Component
{
    CanvasGroup? _canvasGroup;

    /// <summary>Names the part that grows in, and fades in from the alpha that it has. Without it the screen is simply there.</summary>
    public void SetCanvasGroup(CanvasGroup? group) => _canvasGroup = group;

    public virtual void Show()
    {
        SceneObject.Active = true;
        if (_canvasGroup is { } group) CanvasUtilities.SetPanelVisibility(group, visible: true).SetUnscaled();
        foreach (var controller in SceneObject.Components.OfType<IInitializable>().ToList()) controller.Initialize();
    }

    public virtual void Hide(bool shouldDestroy)
    {
        if (shouldDestroy) SceneObject.Destroy();
        else SceneObject.Active = false;
    }
}
