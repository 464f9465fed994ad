namespace Hairpin.Game;

/// <summary>Publishes the revs and the gear of the car on the road, for the gauges.</summary>
public sealed class EngineTelemetry : Component
{
    [Inject("RpmNormalization")] GenericParameter<float> _revs = null!;
    [Inject("Shifting")] GenericParameter<bool> _shifting = null!;
    [Inject("Gear")] GenericParameter<int> _gear = null!;

    protected override void Frame()
    {
        if (DVK_GameInputProvider.CurrentCarController is not { } car)
            return;
        if (_shifting.Value != car.changingGear)
            _shifting.Value = car.changingGear;
        if (_gear.Value != car.currentGear + 1)
            _gear.Value = car.currentGear + 1;
        _revs.Value = Maths.Clamp01(car.engineRPM / car.GetEffectiveMaxEngineRPM());
    }
}

/// <summary>The revs as a fill. It holds still during a shift, and then drops to the new gear's.</summary>
public sealed class RpmIndicator : Component
{
    [Inject("RpmNormalization")] GenericParameter<float> _revs = null!;
    [Inject("Shifting")] GenericParameter<bool> _shifting = null!;

    public required Image MainFiller { get; init; }

    protected override void Enabled() => _revs.OnValueChanged += Show;

    protected override void Disabled() => _revs.OnValueChanged -= Show;

    void Show(float revs)
    {
        if (!_shifting.Value)
            MainFiller.FillAmount = revs;
    }
}

/// <summary>Writes the gear into the text on its object.</summary>
public sealed class GearIndicator : Component
{
    [Inject("Gear")] GenericParameter<int> _gear = null!;

    protected override void Enabled()
    {
        _gear.OnValueChanged += Show;
        Show(_gear.Value);
    }

    protected override void Disabled() => _gear.OnValueChanged -= Show;

    void Show(int gear) => SceneObject.Require<Text>().Value = gear.ToString();
}
