namespace Hairpin.Game;

// The hub's members for races and the formula car.
public static partial class EventManager
{
    /// <summary>Asks for a race.</summary>
    [ThreadStatic] public static Action? BuildRace;

    /// <summary>Asks for the way back from a race.</summary>
    [ThreadStatic] public static Action? ExitRace;

    /// <summary>A race is starting.</summary>
    [field: ThreadStatic, Transient]
    public static bool RaceStart { get => RaceModeLoaded && field; set; }

    /// <summary>The race's countdown is over.</summary>
    [field: ThreadStatic, Transient]
    public static bool RaceLaunch { get => RaceModeLoaded && field; set; }

    /// <summary>The countdown has reached zero.</summary>
    [ThreadStatic] public static Action? RaceCountdownComplete;

    /// <summary>The cars are off.</summary>
    [ThreadStatic] public static Action? RaceLaunched;

    /// <summary>The race is decided.</summary>
    [ThreadStatic] public static Action? RaceEnd;

    /// <summary>The camera stays at the finish line.</summary>
    [ThreadStatic] public static Action? RaceFinishStopCameraFollow;

    /// <summary>Stops both cars behind the finish line.</summary>
    [ThreadStatic] public static Action? RaceFinishFreezeVehicles;

    /// <summary>Developer: finishes the rival race.</summary>
    [ThreadStatic] public static Action? RivalRaceCompleted;

    /// <summary>Grants a race's reward.</summary>
    [ThreadStatic] public static Action<IAPRewardMap>? GiveReward;

    /// <summary>Shows a race's reward.</summary>
    [ThreadStatic] public static Action<IAPRewardMap, bool>? ShowReward;

    /// <summary>All of the race's rewards have been shown.</summary>
    [ThreadStatic] public static Action? RewardProcessCompleted;

    /// <summary>One of the race panels is open.</summary>
    [ThreadStatic, Transient] public static bool IsAnyRacePanelActive;

    /// <summary>The race button should stand out after a rival race.</summary>
    [ThreadStatic, Transient] public static bool HighlightAfterRivalRace;

    /// <summary>The player is returning from a rival race.</summary>
    [ThreadStatic, Transient] public static bool ComingBackFromRivalRace;

    /// <summary>The formula car stands in for the player's car.</summary>
    [ThreadStatic, Transient] public static bool FormulaActive;

    /// <summary>The formula car's engine is heard (true) or the usual one.</summary>
    [ThreadStatic] public static Action<bool>? FormulaSoundStatusChange;

    /// <summary>The car has been swapped for the formula car, or back.</summary>
    [ThreadStatic] public static Action? FreshBuildForF1;

    /// <summary>Puts the formula car away.</summary>
    [ThreadStatic] public static Action? DisableF1Car;

    /// <summary>Brings the formula car out.</summary>
    [ThreadStatic] public static Action? EnableF1Car;

    /// <summary>Floats race points: their text, where they start, their parent.</summary>
    [ThreadStatic] public static Action<string, Transform, Transform>? ShowMoneyRacePointsGain;

    /// <summary>Asks for money-race points to be shown at the car.</summary>
    [ThreadStatic] public static Action<float>? DisplayMoneyRacePoints;

    /// <summary>A money race has a new best score.</summary>
    [ThreadStatic] public static Action<float>? MoneyRaceHighscoreBeaten;

    /// <summary>The driver chests that the last race has won, by kind.</summary>
    [field: ThreadStatic, Transient]
    public static Dictionary<InventorySystem.ChestType, int> RaceDriverChestRewards { get => field ??= []; set; }
}
