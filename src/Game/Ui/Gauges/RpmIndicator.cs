namespace Hairpin.Game;

/// <summary>The revs as a fill. It holds still during a shift, and then drops to the new gear's.</summary>
public sealed class RpmIndicator : Component
{
    [Inject("RpmNormalization")] GenericParameter<float> _revs = null!;
    [Inject("Shifting")] GenericParameter<bool> _shifting = null!;

    public required Image MainFiller { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref _revs.OnValueChanged, Show);

    void Show(float revs)
    {
        if (!_shifting.Value)
            MainFiller.FillAmount = revs;
    }
}
