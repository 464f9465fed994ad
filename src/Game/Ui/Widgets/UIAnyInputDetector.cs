namespace Hairpin.Game;

/// <summary>Tells the hub of whatever the pointer does on the interface, whichever control it meets.</summary>
public sealed class UIAnyInputDetector : Component
{
    const float ClickSeconds = 0.25f;

    double _downAt = double.MinValue;

    protected override void Frame()
    {
        if (Pointer.Pressed && EventSystem.PressBeganOnInterface)
        {
            _downAt = Time.Unscaled;
            EventManager.PointerDown?.Invoke();
        }
        if (Pointer.Released && EventSystem.IsPointerOverInterface)
        {
            EventManager.PointerUp?.Invoke();
            if (Time.Unscaled - _downAt <= ClickSeconds)
                EventManager.PointerClick?.Invoke();
        }
        if (Pointer.Scroll != 0 && EventSystem.IsPointerOverInterface)
            EventManager.PointerScroll?.Invoke();
    }
}
