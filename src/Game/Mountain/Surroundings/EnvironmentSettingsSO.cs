namespace Hairpin.Game;

/// <summary>All environments, by day and by night: those of the main road, and those of the weekend events.</summary>
public sealed class EnvironmentSettingsSO(
    Func<RollScreenEnvironmentType, bool, EnvironmentSettings> sceneries, Func<EnvironmentType, bool, EnvironmentSettings> lands)
{
    [Inject] ICurrentEventProvider _currentEvent = null!;
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;

    /// <summary>The lands through which the main road goes, one a car. Without any, each mountain has its own environment.</summary>
    public IReadOnlyList<EnvironmentType> idleFunnelEnvironments { get; set; } = [];

    /// <summary>A land with a name of its own, or on the main road the environment that the hub has selected.</summary>
    public EnvironmentSettings Selected => GetCurrentEnvironmentType() is not EnvironmentType.Default and var land
        ? lands(land, EventManager.IsRollScreenNight)
        : SceneryOf(EventManager.SelectedRollScreenEnvironment, EventManager.IsRollScreenNight);

    /// <summary>Where the running weekend event is driven, or the main road's land.</summary>
    public EnvironmentType GetCurrentEnvironmentType() => EventManager.WeekendEventLoaded
        ? GameUtilities.GetWeekendEventEnvironmentType(_currentEvent.GetCurrentEventType())
        : GetIdleEnvironmentType();

    /// <summary>The land of the current car on the main road; Default while the mountains choose.</summary>
    public EnvironmentType GetIdleEnvironmentType() => idleFunnelEnvironments.Count == 0
        ? EnvironmentType.Default
        : idleFunnelEnvironments[_currentLevelID.Value % idleFunnelEnvironments.Count];

    public EnvironmentSettings SceneryOf(RollScreenEnvironmentType type, bool isNight) => sceneries(type, isNight);

    public LightningSettings GetLightningSettings() =>
        Selected.Lighting with { Atmosphere = Selected.Evening.LayOver(Selected.Lighting.Atmosphere, EventManager.Lateness) };
}
