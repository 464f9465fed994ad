namespace Hairpin.Game;

/// <summary>The controller of a screen or a panel. It is initialised at every show, so that must be repeatable.</summary>
public interface IInitializable
{
    void Initialize();
}

/// <summary>Makes an object a screen or a popup. Only the <see cref="ScreenLoader"/> shows and hides it.</summary>
public class UIScreen : Component
{
    const float AppearSeconds = 0.1f;
    const float AppearFromScale = 0.9f;

    /// <summary>The part that grows in, and fades in from the alpha that it has. Without it the screen is simply there.</summary>
    public CanvasGroup? CanvasGroup { get; set; }

    public virtual void Show()
    {
        SceneObject.Active = true;
        if (CanvasGroup is { } group) Appear(group);
        foreach (var controller in SceneObject.Components.OfType<IInitializable>().ToList()) controller.Initialize();
    }

    public virtual void Hide(bool shouldDestroy)
    {
        if (shouldDestroy) SceneObject.Destroy();
        else SceneObject.Active = false;
    }

    static void Appear(CanvasGroup group)
    {
        Tween.KillAll(group);
        group.Interactable = group.BlocksRaycasts = true;
        var alpha = group.Alpha;
        Tween.Value(0, 1, AppearSeconds, Apply).SetUnscaled().SetTarget(group);
        Apply(0);

        void Apply(float share)
        {
            group.Alpha = float.Lerp(alpha, 1, share);
            group.Transform.LocalScale = new(float.Lerp(AppearFromScale, 1, share));
        }
    }
}
