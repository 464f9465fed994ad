namespace Hairpin.Game;

/// <summary>Plays an effect whenever its object wakes, and lets the object sleep again at its end, so that it is free for the next one.</summary>
public sealed class PerkFxAnimationEvent : Component
{
    /// <summary>Begins the effect; it is over when the tween is.</summary>
    public required Func<Tween> Play { get; init; }

    /// <summary>The object above goes to sleep in its place.</summary>
    public bool closeParent { get; init; }

    public Action? OnPerkFxAnimationEndAction;

    public void OnPerkFxAnimationEnd()
    {
        OnPerkFxAnimationEndAction?.Invoke();
        (closeParent ? SceneObject.Parent! : SceneObject).Active = false;
    }

    protected override void Enabled() => Play().OnComplete(OnPerkFxAnimationEnd);
}
