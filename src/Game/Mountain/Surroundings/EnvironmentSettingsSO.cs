namespace Hairpin.Game;

/// <summary>All environments, by day and by night.</summary>
public sealed class EnvironmentSettingsSO(Func<RollScreenEnvironmentType, bool, Scenery> sceneries, Evening evening)
{
    /// <summary>The one that the hub has selected.</summary>
    public Scenery Selected => SceneryOf(EventManager.SelectedRollScreenEnvironment, EventManager.IsRollScreenNight);

    public Scenery SceneryOf(RollScreenEnvironmentType type, bool isNight) => sceneries(type, isNight);

    public LightningSettings GetLightningSettings() =>
        Selected.Lighting with { Atmosphere = evening.LayOver(Selected.Lighting.Atmosphere, EventManager.Lateness) };
}
