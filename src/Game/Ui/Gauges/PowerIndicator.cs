namespace Hairpin.Game;

/// <summary>The car's rating: what it came with, and one more for every upgrade.</summary>
public sealed class PowerIndicator : Component
{
    [Inject] ILevelSettingsProvider _stats = null!;
    [Inject("ParameterAssetsLoaded")] GenericParameter<bool> _loaded = null!;

    public required Text PowerText { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.OnUpgraded, Show);
        wires.On(ref _loaded.OnValueUpdated, Show);
    }

    protected override void Enabled() => Show();

    void Show() => PowerText.Value = $"{_stats.GetCarRating()}";
}
