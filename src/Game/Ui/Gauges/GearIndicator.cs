namespace Hairpin.Game;

/// <summary>Writes the gear into the text on its object.</summary>
public sealed class GearIndicator : Component
{
    [Inject("Gear")] GenericParameter<int> _gear = null!;

    /// <summary>A second text below it.</summary>
    public Text? GearTextShadow { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref _gear.OnValueChanged, Show);

    protected override void Enabled() => Show(_gear.Value);

    void Show(int gear)
    {
        SceneObject.Require<Text>().Value = gear.ToString();
        GearTextShadow?.Value = gear.ToString();
    }
}
