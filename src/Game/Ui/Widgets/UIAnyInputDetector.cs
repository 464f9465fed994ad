namespace Hairpin.Game;

/// <summary>Tells the hub of whatever the pointer does on the interface, whichever control it meets.</summary>
public sealed class UIAnyInputDetector : Component
{
    const float ClickSeconds = 0.25f;

    /// <summary>A finger that has moved no further is still where it came down.</summary>
    const float Slack = 18;

    double _downAt = double.MinValue;

    /// <summary>Where the finger came down, if that was on the interface.</summary>
    Vector2? _downOn;

    /// <summary>By now a tap may have closed what it met.</summary>
    bool HasTapped => _downOn is { } place && Vector2.Distance(place, Pointer.Position) <= Slack;

    protected override void Frame()
    {
        if (Pointer.Pressed) Press();
        if (Pointer.Released && (HasTapped || EventSystem.IsPointerOverInterface))
        {
            EventManager.PointerUp?.Invoke();
            if (Time.Unscaled - _downAt <= ClickSeconds) EventManager.PointerClick?.Invoke();
        }
        if (Pointer.Scroll != 0 && EventSystem.IsPointerOverInterface) EventManager.PointerScroll?.Invoke();
    }

    void Press()
    {
        _downOn = EventSystem.PressBeganOnInterface ? Pointer.Position : null;
        if (_downOn is null) return;
        _downAt = Time.Unscaled;
        EventManager.PointerDown?.Invoke();
    }
}
