namespace Hairpin.Game;

// The hub's members for the garage as a place, where cars are chosen and unlocked.
public static partial class EventManager
{
    /// <summary>The old car is about to go.</summary>
    [ThreadStatic] public static Action? PreviousCarDestroying;

    /// <summary>The garage hands the same car back to the road.</summary>
    [ThreadStatic] public static Action? RestartIdleWithSameCar;

    /// <summary>The garage hands another car to the road.</summary>
    [ThreadStatic] public static Action? ReplacePlayerCarWithNewCar;

    /// <summary>A part was picked in the garage.</summary>
    [ThreadStatic] public static Action<CustomizationItemBase>? CustomizationButtonClicked;

    /// <summary>The garage button should look at its badge again.</summary>
    [ThreadStatic] public static Action? GarageButtonNotificationChanged;

    /// <summary>The garage's scene has become active.</summary>
    [ThreadStatic] public static Action? OnGarageOpened;

    /// <summary>The garage of a new division has opened.</summary>
    [ThreadStatic] public static Action? OnGarageOpenedForNewDivision;

    /// <summary>The garage shown has only just been unlocked.</summary>
    [ThreadStatic] public static Action? NewGarageUnlockedYet;

    /// <summary>The player has left the garage.</summary>
    [ThreadStatic] public static Action? OnGarageClosed;

    /// <summary>The garage is about to open.</summary>
    [ThreadStatic] public static Action? BeforeGarageOpened;

    /// <summary>Hands the player's car to the garage.</summary>
    [ThreadStatic] public static Action<SceneObject>? SetGaragePlayerCar;

    /// <summary>That tab of the garage was opened.</summary>
    [ThreadStatic] public static Action<CustomizationType>? OnGarageTabButtonClicked;

    /// <summary>The delivery screen is open.</summary>
    [ThreadStatic, Transient] public static bool DeliverCarsOpened;

    /// <summary>The car to return to when the garage closes.</summary>
    [ThreadStatic] public static LevelData? CachedLevelData;

    /// <summary>The first car of a new division has been chosen.</summary>
    [ThreadStatic, Transient] public static bool IsNewDivisonsFirstLevelSet;

    /// <summary>The way back from the race leads through the transition screen.</summary>
    [ThreadStatic, Transient] public static bool LoadIdleWithTransitionAfterRace;

    /// <summary>The garage screen was opened to unlock a car.</summary>
    [ThreadStatic, Transient] public static bool GarageScreenOpenedForUnlock;

    /// <summary>A customer's garage was opened to unlock a car.</summary>
    [ThreadStatic, Transient] public static bool CustomerGarageOpenedForUnlock;

    /// <summary>The player has just left a customer's garage.</summary>
    [ThreadStatic, Transient] public static bool LeavedCustomerGarage;

    /// <summary>The level rewards are shown.</summary>
    [ThreadStatic, Transient] public static bool IsLevelRewardsScreenActive;

    /// <summary>The garage's forecourt is shown.</summary>
    [ThreadStatic] public static Action? GarageFrontOpened;

    /// <summary>The garage's forecourt is no longer shown.</summary>
    [ThreadStatic] public static Action? GarageFrontClosed;

    /// <summary>The arcade's parts panel has closed.</summary>
    [ThreadStatic] public static Action? OnArcadeCustomizationPanelClosed;

    /// <summary>The car shown has only just been unlocked.</summary>
    [ThreadStatic, Transient] public static bool CarUnlockedYet;

    /// <summary>A new garage's welcome is shown.</summary>
    [ThreadStatic] public static Action? OnWelcomeScreenOpened;

    /// <summary>A new garage's welcome gift was claimed.</summary>
    [ThreadStatic] public static Action? OnWelcomeScreenClaimed;

    /// <summary>A new garage's welcome is open.</summary>
    [ThreadStatic, Transient] public static bool IsWelcomeScreenActive;

    /// <summary>A garage has been unlocked.</summary>
    [ThreadStatic] public static Action? NewGarageUnlocked;

    /// <summary>Shows the next car in the garage.</summary>
    [ThreadStatic] public static Action? ChangeToNextCar;

    /// <summary>Shows the previous car in the garage.</summary>
    [ThreadStatic] public static Action? ChangeToPreviousCar;

    /// <summary>Shows that car in the garage.</summary>
    [ThreadStatic] public static Action<LevelData>? ChangeCarTo;

    /// <summary>Shows the car that is to be unlocked.</summary>
    [ThreadStatic] public static Action? ChangeCarToUnlock;

    /// <summary>Builds the car that is to be unlocked.</summary>
    [ThreadStatic] public static Action? CreateNewPlayerCarToUnlock;

    /// <summary>Asks the garage to offer the shown car's unlock.</summary>
    [ThreadStatic] public static Action? CanUnlockCurrentCar;

    /// <summary>Shows the customer's car that is to be unlocked.</summary>
    [ThreadStatic] public static Action? CustomerGarageChangeCarToUnlock;

    /// <summary>The car shown in the garage has been unlocked.</summary>
    [ThreadStatic] public static Action? CurrentCarUnlocked;

    /// <summary>The garage was opened to unlock a car.</summary>
    [ThreadStatic, Transient] public static bool GarageOpenedForUnlock;

    /// <summary>The garage camera moves even if the tab stays the same.</summary>
    [ThreadStatic] public static bool ForceGarageCameraTabAnimation;

    /// <summary>Level rewards are due when the garage closes.</summary>
    [ThreadStatic, Transient] public static bool GiveLevelRewards;

    /// <summary>The car with that level id was chosen.</summary>
    [ThreadStatic] public static Action<int>? NewCarSelectedID;

    /// <summary>Asks whether a garage's welcome gift is due.</summary>
    [ThreadStatic] public static Action? CheckGarageWelcomeReward;
}
