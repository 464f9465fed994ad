namespace Hairpin.Game;

/// <summary>
/// Lights the lamps in the body on its object: the brake lamps whenever the driver's foot is off the throttle, the reversing lamps in
/// reverse. The player's foot is his finger.
/// </summary>
public sealed class CarLightController : Component
{
    // The materials of those lamps
    public const string Breaklight = "lamp_brake";
    public const string RearGear = "lamp_reverse";

    const float LitGlow = 2.4f;

    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;
    [Inject("CarThrottleInput")] GenericParameter<bool> _carThrottleInput = null!;

    DVK_CarControllerV4? _rival;
    (bool Drives, bool Reverses) _shown;

    (bool Drives, bool Reverses) State => _rival is { } car
        ? (car.IsPulling, car.IsInReverse)
        : (_carThrottleInput.Value, _isReverse.Value);

    protected override void Listen(Wires wires)
    {
        wires.On(ref _isReverse.OnValueUpdated, Show);
        wires.On(ref _carThrottleInput.OnValueUpdated, Show);
    }

    protected override void Enabled()
    {
        _rival = GetInParents<DVK_CarControllerV4>() is { IsRival: true } car ? car : null;
        Show();
    }

    protected override void Frame()
    {
        if (_shown != State) Show();
    }

    void Show()
    {
        _shown = State;
        Switch(Breaklight, !_shown.Drives);
        Switch(RearGear, _shown.Reverses);
    }

    void Switch(string lamps, bool isLit)
    {
        var values = SceneObject.Require<MeshRenderer>().OverridesOf(lamps);
        if (isLit) values.SetFloat(Material.Glow, LitGlow);
        else values.Remove(Material.Glow);
    }
}
