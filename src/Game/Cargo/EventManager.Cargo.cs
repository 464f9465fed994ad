namespace Hairpin.Game;

// The hub's members for cargo.
public static partial class EventManager
{
    /// <summary>A cargo waits beside the road.</summary>
    [ThreadStatic] public static TelemetryRoadQuestData? OnRoadQuestSpawned;

    /// <summary>A road quest is on offer.</summary>
    [ThreadStatic] public static Action? OnMountainEventOffered;

    /// <summary>The road quest was accepted (true) or declined.</summary>
    [ThreadStatic] public static Action<bool>? OnMountainEventAccepted;

    /// <summary>The road quest's reward was claimed, with a clip (true) or without.</summary>
    [ThreadStatic] public static Action<bool>? OnMountainEventCompleted;

    /// <summary>The cargo must be fitted to the car again.</summary>
    [ThreadStatic] public static Action? RefreshQuestCargo;
}
