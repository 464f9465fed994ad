namespace Hairpin.Game;

/// <summary>Lets a cherry tree's crown glow in its own colour, and dimly in the nights of Tokyo.</summary>
public sealed class SakuraTreeEmission : Component
{
    [Inject] EnvironmentSettingsSO _environments = null!;

    Material _canopy = null!;
    Color _day, _night;

    public required MeshRenderer CanopyRenderer { get; init; }

    /// <summary>The share of the crown's colour that is left at night.</summary>
    public float NightDimFactor { get; init; } = 0.4f;

    protected override void Created()
    {
        CanopyRenderer.Material = _canopy = CanopyRenderer.Material!.Copy();
        _day = _canopy.GetColor(Material.BaseColor) ?? Color.White;
        _night = new(_day.R * NightDimFactor, _day.G * NightDimFactor, _day.B * NightDimFactor, _day.A);
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.RollScreenCameraFocusReleased, Refresh);

    protected override void Enabled() => Refresh();

    void Refresh()
    {
        var isNight = EventManager.IsRollScreenNight && _environments.GetCurrentEnvironmentType() == EnvironmentType.Tokyo;
        _canopy.SetColor(Material.EmissionColor, isNight ? _night : _day);
    }
}
