namespace Hairpin.Game;

/// <summary>
/// Lights the lamps in the body on its object: the brake lamps whenever the finger is up, the reversing lamps in reverse.
/// </summary>
public sealed class CarLightController : Component
{
    // The materials of those lamps
    public const string Breaklight = "lamp_brake";
    public const string RearGear = "lamp_reverse";

    const float LitGlow = 2.4f;

    [Inject("IsReverse")] GenericParameter<bool> _isReverse = null!;
    [Inject("CarThrottleInput")] GenericParameter<bool> _carThrottleInput = null!;

    protected override void Listen(Wires wires)
    {
        wires.On(ref _isReverse.OnValueUpdated, Show);
        wires.On(ref _carThrottleInput.OnValueUpdated, Show);
    }

    protected override void Enabled() => Show();

    void Show()
    {
        Switch(Breaklight, !_carThrottleInput.Value);
        Switch(RearGear, _isReverse.Value);
    }

    void Switch(string lamps, bool isLit)
    {
        var values = SceneObject.Require<MeshRenderer>().OverridesOf(lamps);
        if (isLit)
            values.SetFloat(Material.Glow, LitGlow);
        else
            values.Remove(Material.Glow);
    }
}
