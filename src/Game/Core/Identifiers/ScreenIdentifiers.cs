/*
 * Names the screens, popups and driving-screen panels, so that rules can ask for one without
 * holding it; a ScreenTypeParameter keeps a ScreenType as text, by the member's name.
 */
namespace Hairpin.Game;

/// <summary>The screens and popups. A screen's template is found under its name.</summary>
public enum ScreenType
{
    /// <summary>
    /// A member without a number is one more than the member before it: Garage is 6, and Transition
    /// after TutorialScreen is 16. The gaps belong to no screen, so EnumParameter can parse "5" but
    /// doesn't accept it. Inserting a name shifts those after it up to the next explicit number.
    /// </summary>
    None, Loading, Idle, Shop, UpgradeQuest, Garage = 6, TutorialScreen = 15, Transition, Settings = 18, Investor = 20,
    PurchaseConfirm, Booster, Connection, ShopLoading, Chest = 27, ChestOfferPopup, RaceScreen = 30, RaceProgressPopup,
    RaceWinScreen, RaceFailScreen, RaceRivalPopup = 38, InvestorBooster, EventPopup, EventBuyPass = 42, DriverScreen,
    DriverChestPreOpen, DriverChestOpen, EventWeekendLeaderboard = 47, EventWeekendDifficulty, CardUpgradeScreen,
    OfflineEarning, LevelRewards, PremiumMembership, PremiumDailyRewardPopup, GoldPopup, DriverMetaInfo, CardUpgradeInfo,
    NeedHigherRatingScreen, DriverItemInfo, SevenDayChallenge, DungeonMenu, DungeonFail = 62, DungeonRewards,
    RaceScreenMechanics = 70, CustomizationChestPreOpen, EnergyEmergencyBoostOffer, OutOfEnergyScreen,
    PremiumPlusMembership, PremiumPlusDailyRewardPopup, F1TransitionScreen, RoadQuestOfferPopup, HeadStartOfferPopup,
    CarSwitchPopup, RoadQuestCompletePopup, ProgressMap, MountainCompletePopup, RaceRoadScreen, RaceSettingsScreen,
    RoadQuestOfferPopup_B, RoadQuestContinuePopup_B, RoadQuestAreYouSurePopup_B, MoneyOfferPopup, RewardedOffer,
    EventResult,
}

/// <summary>The panels at the bottom of the driving screen.</summary>
public enum PanelType { Upgrade, Tuning, Quest, Customization, PlayerUpgrade, ChestUpgrade }
