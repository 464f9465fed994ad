namespace Hairpin.Game;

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
