using static Hairpin.Game.EventManager;

namespace Hairpin.Game;

/// <summary>
/// Puts the hub into the state of a load that is about to begin, also when the game comes back to its first scene. It only assigns:
/// nobody is told, and nothing is saved.
/// </summary>
[Order(-1000)]
public sealed class StaticBooleanSetter : Component
{
    protected override void Created()
    {
        GameStarted = false;
        IsStartupLoading = true;
        StartupProgress = 0;
        LoadingProgressRunner.EnsureExists();

        ShowIdleWelcome = WeekendEventLoaded = SuppressHillDistanceDiskSave = false;
        RaceStart = RaceLaunch = IsAnyRacePanelActive = FormulaActive = false;
        HighlightAfterRivalRace = ComingBackFromRivalRace = LoadIdleWithTransitionAfterRace = false;
        AdditiveSceneLoaded = Transitioning = IsTutorialRunning = QuestPanelActivity = false;
        ChestOfferPopUpStatus = ChestOpenedPopUpStatus = false;
        ApplyingTuning = SkipTuningAnimation = false;
        IsGarageOpened = GarageOpenedForUnlock = GarageScreenOpenedForUnlock = GarageToIdleTransitionActive = false;
        CustomerGarageOpenedForUnlock = LeavedCustomerGarage = DeliverCarsOpened = false;
        OrderMapOpenedForInspect = StartOrderOpened = TruckArrived = false;
        CarUnlockedYet = IsNewDivisonsFirstLevelSet = IsWelcomeScreenActive = false;
        IsLevelRewardsScreenActive = GiveLevelRewards = false;
        RaceDriverChestRewards = [];
        IsTuningCameraResetted = true;
    }
}
