namespace Hairpin.Engine;

/// <summary>How much a control wants to be worked next, from the least on: there keys begin to choose.</summary>
public enum Appeal
{
    /// <summary>It only explains something, takes time, or gives something up.</summary>
    Aside,

    WayBack,
    Usual,

    /// <summary>It catches the eye, but can wait.</summary>
    Inviting,

    /// <summary>What most players do next on a screen.</summary>
    Main,

    /// <summary>It catches the eye now.</summary>
    Calling,

    WayOn,
}

/// <summary>Something the finger can work. Its whole rectangle takes taps, and so do those of its children.</summary>
public abstract class Control : Component
{
    /// <summary>Its own switch. Without it, the control swallows taps and does nothing.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>A tap on it closes what lies on top, or leads to the settings: the control for the key Escape.</summary>
    public bool LeadsBack { get; set; }

    /// <summary>A tap on it goes on with what is being told: the control for the key that drives, whatever else can be tapped.</summary>
    public bool LeadsOn { get; set; }

    /// <summary>It is running, and neither its own switch nor a group above it forbids using it.</summary>
    public bool IsUsable => IsRunning && Interactable && IsAllowedByGroups;

    /// <summary>A tap would do what it is for, and not just say why it can't; perhaps in a moment, if a group above it holds it back.</summary>
    public virtual bool IsReady => IsRunning && Interactable;

    public virtual Appeal Appeal => LeadsOn ? Appeal.WayOn : LeadsBack ? Appeal.WayBack : Appeal.Usual;

    /// <summary>Keys have chosen it, or else a mouse points at it, and a click would work it.</summary>
    public bool IsHovered => (EventSystem.Chosen ?? EventSystem.Hovered) == this;

    internal bool IsAllowedByGroups
    {
        get
        {
            for (var above = SceneObject; above is not null; above = above.Parent)
            {
                if (above.Get<CanvasGroup>() is { Interactable: false }) return false;
            }
            return true;
        }
    }

    /// <summary>It keeps a moving finger for itself; else an <see cref="IDragHandler"/> around it, such as a list, takes over.</summary>
    internal virtual bool Drags => false;

    internal virtual void OnDown(Vector2 point) { }
    internal virtual void OnMove(Vector2 point) { }

    /// <param name="over">The finger was lifted over the control.</param>
    internal virtual void OnUp(bool over) { }
}
