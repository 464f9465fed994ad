namespace Hairpin.Game;

/// <summary>Switches on the objects that make the selected environment's weather. The two lowest quality tiers have none.</summary>
public sealed class EnvironmentPropsApplier : Component
{
    [Inject] EnvironmentSettingsSO _settings = null!;

    public required IReadOnlyList<EnvironmentPropsMap> EnvironmentPropsMaps { get; init; }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.EnvironmentInitialized, Apply);
        wires.On(ref QualityController.TierChanged, OnTierChanged);
    }

    void OnTierChanged(QualityLevel tier) => Apply();

    void Apply()
    {
        var wanted = QualityController.CurrentTier >= QualityLevel.Medium ? _settings.GetLightningSettings().EnvironmentProps : [];
        foreach (var (type, props) in EnvironmentPropsMaps)
        {
            foreach (var prop in props) prop.Active = wanted.Contains(type);
        }
    }
}

/// <summary>The objects that belong to a kind of weather.</summary>
public sealed record EnvironmentPropsMap(EnvironmentPropType EnvironmentPropType, params IReadOnlyList<SceneObject> Props);
