namespace Hairpin.Game;

/// <summary>Puts the selected environment's sky, sun and fog on the world. In the two lowest quality tiers the sun throws no shadows.</summary>
public sealed class EnvironmentLightningApplier : Component
{
    [Inject] EnvironmentSettingsSO _settings = null!;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.EnvironmentInitialized, Apply);
        wires.On(ref QualityController.TierChanged, OnTierChanged);
    }

    void OnTierChanged(QualityLevel tier) => Apply();

    // The weather comes and goes with its own objects.
    void Apply() => Atmosphere.Current = _settings.GetLightningSettings().Atmosphere with
    {
        Weather = Atmosphere.Current.Weather,
        HasShadows = QualityController.CurrentTier >= QualityLevel.Medium,
    };
}
