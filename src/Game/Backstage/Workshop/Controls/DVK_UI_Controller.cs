namespace Hairpin.Game;

/// <summary>
/// A pedal on the screen: it goes down while the finger holds its button, or as far as the finger moves its slider, which springs back.
/// </summary>
public sealed class DVK_UI_Controller : DVK_Core, IPointerHandler
{
    Button? button;
    Slider? slider;

    /// <summary>From 0 to 1.</summary>
    public float input { get; private set; }

    public bool pressing { get; private set; }

    // In shares of the whole way a second
    static float Sensitivity => Settings.UIButtonSensitivity;
    static float Gravity => Settings.UIButtonGravity;

    public void OnPointerDown(PointerEvent finger) => pressing = true;

    public void OnPointerUp(PointerEvent finger) => pressing = false;

    protected override void Created() => (button, slider) = (Get<Button>(), Get<Slider>());

    protected override void Enabled() => LetGo();

    protected override void Disabled() => LetGo();

    protected override void LateFrame()
    {
        if (button is { Interactable: false } || slider is { Interactable: false }) LetGo();
        else if (slider is not null) slider.SetValueWithoutNotify(input = pressing ? slider.Value : 0);
        else input = Maths.Clamp01(input + Time.Delta * (pressing ? Sensitivity : -Gravity));
    }

    void LetGo()
    {
        (input, pressing) = (0, false);
        slider?.SetValueWithoutNotify(0);
    }
}
