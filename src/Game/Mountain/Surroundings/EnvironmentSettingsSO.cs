namespace Hairpin.Game;

/// <summary>All environments, by day and by night: those of the main road, and those of the weekend events.</summary>
public sealed class EnvironmentSettingsSO(
    Func<RollScreenEnvironmentType, bool, Scenery> sceneries, Func<EnvironmentType, bool, Scenery> weekends, Evening evening)
{
    [Inject] ICurrentEventProvider _currentEvent = null!;

    /// <summary>That of the running weekend event, or on the main road the one that the hub has selected.</summary>
    public Scenery Selected => GetCurrentEnvironmentType() is not EnvironmentType.Default and var land
        ? weekends(land, EventManager.IsRollScreenNight)
        : SceneryOf(EventManager.SelectedRollScreenEnvironment, EventManager.IsRollScreenNight);

    /// <summary>Where the running weekend event is driven; Default on the main road.</summary>
    public EnvironmentType GetCurrentEnvironmentType() => GameUtilities.GetWeekendEventEnvironmentType(_currentEvent.GetCurrentEventType());

    public Scenery SceneryOf(RollScreenEnvironmentType type, bool isNight) => sceneries(type, isNight);

    public LightningSettings GetLightningSettings() =>
        Selected.Lighting with { Atmosphere = evening.LayOver(Selected.Lighting.Atmosphere, EventManager.Lateness) };
}
