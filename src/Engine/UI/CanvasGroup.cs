namespace Hairpin.Engine;

/// <summary>Fades everything below it, and decides whether it takes taps. What it hides stays active and goes on listening.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>Without it, controls swallow taps and do nothing.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Without it, taps go through to whatever lies behind.</summary>
    public bool BlocksRaycasts { get; set; } = true;

    /// <summary>Shows or hides the group at once, for the eye and for the finger.</summary>
    public void SetVisible(bool visible) => (Alpha, Interactable, BlocksRaycasts) = (visible ? 1 : 0, visible, visible);
}
