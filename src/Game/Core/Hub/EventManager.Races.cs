namespace Hairpin.Game;

// Races, road quests, the car reveal, the formula car and timed events.
public static partial class EventManager
{
    [ThreadStatic] static RollScreenEnvironmentType? _selectedRollScreenEnvironment;

    /// <summary>Asks for a race.</summary>
    [ThreadStatic] public static Action? BuildRace;

    /// <summary>Asks for the way back from a race.</summary>
    [ThreadStatic] public static Action? ExitRace;

    /// <summary>A race is starting.</summary>
    [ThreadStatic] public static bool RaceStart;

    /// <summary>The race's countdown is over.</summary>
    [ThreadStatic] public static bool RaceLaunch;

    /// <summary>The countdown has reached zero.</summary>
    [ThreadStatic] public static Action? RaceCountdownComplete;

    /// <summary>The cars are off.</summary>
    [ThreadStatic] public static Action? RaceLaunched;

    /// <summary>The race is decided.</summary>
    [ThreadStatic] public static Action? RaceEnd;

    /// <summary>The camera stays at the finish line.</summary>
    [ThreadStatic] public static Action? RaceFinishStopCameraFollow;

    /// <summary>Asks for that car to be revealed in that scenery.</summary>
    [ThreadStatic] public static Action<CarType, RollScreenEnvironmentType>? RollScreenCameraFocusRequested;

    /// <summary>The reveal is over.</summary>
    [ThreadStatic] public static Action? RollScreenCameraFocusReleased;

    /// <summary>The scenery of the road has been applied again.</summary>
    [ThreadStatic] public static Action? RollScreenEnvironmentChanged;

    /// <summary>The reveal's transition covers the view.</summary>
    [ThreadStatic] public static Action? RollScreenTransitionCovered;

    /// <summary>The scenery in which the next car is revealed.</summary>
    public static RollScreenEnvironmentType SelectedRollScreenEnvironment
    {
        get => _selectedRollScreenEnvironment ?? RollScreenEnvironmentType.Forest;
        set => _selectedRollScreenEnvironment = value;
    }

    /// <summary>The next car is revealed at night.</summary>
    [ThreadStatic] public static bool IsRollScreenNight;

    /// <summary>Stops both cars behind the finish line.</summary>
    [ThreadStatic] public static Action? RaceFinishFreezeVehicles;

    /// <summary>A new event's challenges start from nothing.</summary>
    [ThreadStatic] public static Action? ResetChallengeEventData;

    /// <summary>The event popup is ready for its content.</summary>
    [ThreadStatic] public static Action? EventPopupInitialized;

    /// <summary>The player has finished the event.</summary>
    [ThreadStatic] public static Action? EventCompleted;

    /// <summary>This week's event is set up.</summary>
    [ThreadStatic] public static Action? EventInitialized;

    /// <summary>The event popup is in front again.</summary>
    [ThreadStatic] public static Action? EventPopupCanvasActivated;

    /// <summary>The weekend event is being played, with its own cars, money and distances.</summary>
    [ThreadStatic] public static bool WeekendEventLoaded;

    /// <summary>The weekend event is the American one.</summary>
    [ThreadStatic] public static bool WeekendEventAmerica;

    /// <summary>A race is being played.</summary>
    [ThreadStatic] public static bool RaceModeLoaded;

    /// <summary>The event popup offers nothing but the way out.</summary>
    [ThreadStatic] public static bool ForceWeekendEventPopupExitOnly;

    /// <summary>Asks for the weekend event.</summary>
    [ThreadStatic] public static Action? BuildWeekendEvent;

    /// <summary>Asks for the way back from the weekend event.</summary>
    [ThreadStatic] public static Action? ExitWeekendEvent;

    /// <summary>The distances have switched between road and weekend event.</summary>
    [ThreadStatic] public static Action? WeekendDistanceSlotCommitted;

    /// <summary>The purse has switched between road and weekend event.</summary>
    [ThreadStatic] public static Action? WeekendEconomySlotCommitted;

    /// <summary>The preference that counts how many weekend events have been set up.</summary>
    public const string WeekendEventGenerationPrefKey = "WeekendEventGeneration";

    /// <summary>A new calendar day has begun.</summary>
    [ThreadStatic] public static Action? UtcMidnightReached;

    /// <summary>Sets the number of dungeon keys.</summary>
    [ThreadStatic] public static Action<double>? SetDungeonKey;

    /// <summary>A cargo waits beside the road.</summary>
    [ThreadStatic] public static TelemetryRoadQuestData? OnRoadQuestSpawned;

    /// <summary>Developer: finishes the rival race.</summary>
    [ThreadStatic] public static Action? RivalRaceCompleted;

    /// <summary>Grants a race's reward.</summary>
    [ThreadStatic] public static Action<IAPRewardMap>? GiveReward;

    /// <summary>Shows a race's reward.</summary>
    [ThreadStatic] public static Action<IAPRewardMap, bool>? ShowReward;

    /// <summary>All of the race's rewards have been shown.</summary>
    [ThreadStatic] public static Action? RewardProcessCompleted;

    /// <summary>One of the race panels is open.</summary>
    [ThreadStatic] public static bool IsAnyRacePanelActive;

    /// <summary>The race button should stand out after a rival race.</summary>
    [ThreadStatic] public static bool HighlightAfterRivalRace;

    /// <summary>The player is returning from a rival race.</summary>
    [ThreadStatic] public static bool ComingBackFromRivalRace;

    /// <summary>The formula car stands in for the player's car.</summary>
    [ThreadStatic] public static bool FormulaActive;

    /// <summary>The formula car's engine is heard (true) or the usual one.</summary>
    [ThreadStatic] public static Action<bool>? FormulaSoundStatusChange;

    /// <summary>The car has been swapped for the formula car, or back.</summary>
    [ThreadStatic] public static Action? FreshBuildForF1;

    /// <summary>Puts the formula car away.</summary>
    [ThreadStatic] public static Action? DisableF1Car;

    /// <summary>Brings the formula car out.</summary>
    [ThreadStatic] public static Action? EnableF1Car;

    /// <summary>A road quest is on offer.</summary>
    [ThreadStatic] public static Action? OnMountainEventOffered;

    /// <summary>The road quest was accepted (true) or declined.</summary>
    [ThreadStatic] public static Action<bool>? OnMountainEventAccepted;

    /// <summary>The road quest's reward was claimed, with a clip (true) or without.</summary>
    [ThreadStatic] public static Action<bool>? OnMountainEventCompleted;

    /// <summary>The cargo must be fitted to the car again.</summary>
    [ThreadStatic] public static Action? RefreshQuestCargo;
}
