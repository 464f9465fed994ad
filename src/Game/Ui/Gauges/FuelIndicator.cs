namespace Hairpin.Game;

/// <summary>Shows how full the tank is, 0 to 1, on the image of its object.</summary>
public class FuelIndicator : Component
{
    [Inject("Fuel")] GenericParameter<float> _fuel = null!;

    protected Image Filler => SceneObject.Require<Image>();

    protected override void Listen(Wires wires) => wires.On(ref _fuel.OnValueChanged, UpdateFuel);

    protected override void Enabled() => Filler.FillAmount = _fuel.Value;

    protected virtual void UpdateFuel(float fuel) => Filler.FillAmount = fuel;
}

/// <summary>Lies below a <see cref="FuelIndicator"/> and follows it slowly, so that what was burnt or filled in is seen.</summary>
public sealed class FuelRefillIndicator : FuelIndicator
{
    const float Seconds = 0.6f;

    protected override void Disabled() => Tween.KillAll(Filler);

    protected override void UpdateFuel(float fuel)
    {
        Tween.KillAll(Filler);
        Filler.TweenFill(fuel, Seconds);
    }
}
