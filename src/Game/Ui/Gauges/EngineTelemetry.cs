namespace Hairpin.Game;

/// <summary>Publishes the revs and the gear of the car on the road, for the gauges.</summary>
public sealed class EngineTelemetry : Component
{
    [Inject("RpmNormalization")] GenericParameter<float> _revs = null!;
    [Inject("Shifting")] GenericParameter<bool> _shifting = null!;
    [Inject("Gear")] GenericParameter<int> _gear = null!;

    protected override void Frame()
    {
        if (DVK_GameInputProvider.CurrentCarController is not { } car) return;
        if (_shifting.Value != car.changingGear) _shifting.Value = car.changingGear;
        if (_gear.Value != car.currentGear + 1) _gear.Value = car.currentGear + 1;
        _revs.Value = Maths.Clamp01(car.engineRPM / car.GetEffectiveMaxEngineRPM());
    }
}
