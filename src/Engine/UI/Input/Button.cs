namespace Hairpin.Engine;

/// <summary>A tap on it raises <see cref="PointerDown"/>, <see cref="PointerUp"/> and <see cref="Clicked"/>, in that order.</summary>
public class Button : Control
{
    public Action? PointerDown;

    /// <summary>Follows every <see cref="PointerDown"/>: the finger was lifted, slid off, or the button went away or was closed under it.</summary>
    public Action? PointerUp;

    public Action? Clicked;

    /// <summary>It was tapped while its own switch was off: the moment to say why.</summary>
    public Action? Refused;

    /// <summary>
    /// It costs something, leads to another screen or puts away what has just come. So it isn't pressed by a second click on what lay in its
    /// place a moment ago.
    /// </summary>
    public bool Commits { get; set; }

    public bool IsPressed { get; private set; }

    /// <summary>What a tap does, for an object initialiser.</summary>
    public Action OnClick
    {
        init => Clicked += value;
    }

    protected virtual void Click() => Clicked?.Invoke();

    protected override void Disabled() => LetGo();

    internal override void OnDown(Vector2 point)
    {
        IsPressed = IsUsable;
        if (IsPressed) PointerDown?.Invoke();
        else if (IsAllowedByGroups) Refused?.Invoke();
    }

    internal override void OnMove(Vector2 point)
    {
        if (!this.RectTransform.CanvasRect.Grow(EventSystem.Slack).Contains(point)) LetGo();
    }

    internal override void OnUp(bool over)
    {
        var wasPressed = IsPressed;
        LetGo();
        if (wasPressed && over && IsUsable) Click();
    }

    internal void LetGo()
    {
        if (!IsPressed) return;
        IsPressed = false;
        PointerUp?.Invoke();
    }
}
