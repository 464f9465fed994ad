using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// Chests, quests and tutorials.
public static partial class EventManager
{
    [ThreadStatic] static bool? _questPanelActivity;

    /// <summary>A chest or a chest offer has paid.</summary>
    [ThreadStatic] public static Action? OnChestRewardGranted;

    /// <summary>A chest of that kind has joined the queue.</summary>
    [ThreadStatic] public static Action<ChestType>? OnChestAdded;

    /// <summary>A chest offer is shown.</summary>
    [ThreadStatic] public static bool ChestOfferPopUpStatus;

    /// <summary>The chest screen is shown.</summary>
    [ThreadStatic] public static bool ChestOpenedPopUpStatus;

    /// <summary>A chest has given these cards.</summary>
    [ThreadStatic] public static Action<List<CustomizationCardData>>? OnChestOpened;

    /// <summary>A chest of that kind has been opened.</summary>
    [ThreadStatic] public static Action<ChestType>? OnChestOpeningCompleted;

    /// <summary>A chest's cards were claimed and fly from these places.</summary>
    [ThreadStatic] public static Action<List<RectTransform>, ChestContentType>? OnChestClaimed;

    /// <summary>The claimed cards have landed.</summary>
    [ThreadStatic] public static Action<ChestContentType>? OnClaimAnimationCompleted;

    /// <summary>The double chest has been announced.</summary>
    [ThreadStatic] public static Action? DoubleChestTriggerAnimationCompleted;

    /// <summary>The second chest has appeared.</summary>
    [ThreadStatic] public static Action? DoubleStateChangedAnimationCompleted;

    /// <summary>Whether that driver chest has scripted content.</summary>
    [ThreadStatic, AllowNull] public static Func<InventorySystem.ChestType, ChestDropType, bool> GetDriverChestManipulationStatus;

    /// <summary>Whether that parts chest has scripted content.</summary>
    [ThreadStatic, AllowNull] public static Func<ChestType, bool> GetCustomizationChestManipulationStatus;

    /// <summary>The last queued chest has been opened.</summary>
    [ThreadStatic] public static Action? ChestQueueFinished;

    /// <summary>The closed chest was put away again.</summary>
    [ThreadStatic] public static Action? ChestPreOpenPanelClosed;

    /// <summary>A flying chest has reached its button.</summary>
    [ThreadStatic] public static Action<ChestType, bool>? ChestFlyCompleted;

    /// <summary>Holds the chest counter (true) or lets it go.</summary>
    [ThreadStatic] public static Action<bool>? BlockChestCurrencyDisplay;

    /// <summary>Holds the driver chest counter (true) or lets it go.</summary>
    [ThreadStatic] public static Action<bool>? BlockDriverChestAmountDisplay;

    /// <summary>Holds the parts chest counter (true) or lets it go.</summary>
    [ThreadStatic] public static Action<bool>? BlockCustomizationChestAmountDisplay;

    /// <summary>Asks for the details of an item at the merchant's.</summary>
    [ThreadStatic] public static Action<BlackMarketDriverItemData, ShopEventItems>? ShowDriverItemInfo;

    /// <summary>The number of chests has changed.</summary>
    [ThreadStatic] public static Action? ChestCountChanged;

    /// <summary>A fitted part counts for quests.</summary>
    [ThreadStatic] public static Action<CustomizationItemBase>? CustomizationAppliedQuest;

    /// <summary>A car-upgrade quest is done.</summary>
    [ThreadStatic] public static Action? OnUpgradeQuestCompleted;

    /// <summary>That car-upgrade quest is at that level.</summary>
    [ThreadStatic] public static Action<CarUpgradeQuestType, int>? PublishUpgradeQuestLevel;

    /// <summary>The garage button was pressed.</summary>
    [ThreadStatic] public static Action? OnGarageButtonClicked;

    /// <summary>That skill of the player has gone up.</summary>
    [ThreadStatic] public static Action<PlayerUpgradeType>? OnPlayerUpgradedWithType;

    /// <summary>Asks for a tutorial.</summary>
    [ThreadStatic] public static Action<TutorialType>? TriggerTutorial;

    /// <summary>That tutorial has begun.</summary>
    [ThreadStatic] public static Action<TutorialDataSO>? OnTutorialTriggered;

    /// <summary>Completes the running tutorial of that kind.</summary>
    [ThreadStatic] public static Action<TutorialType>? CompleteTutorial;

    /// <summary>Moves the tutorial on by one message.</summary>
    [ThreadStatic] public static Action? ShowNextTutorialMessage;

    /// <summary>A tutorial offers itself (true) or withdraws.</summary>
    [ThreadStatic] public static Action<BaseTutorial, bool>? SetAvailableTutorials;

    /// <summary>The tutorial of that kind.</summary>
    [ThreadStatic, AllowNull] public static Func<TutorialType, BaseTutorial> GetTutorial;

    /// <summary>Points at the button of that tutorial's step.</summary>
    [ThreadStatic] public static Action<TutorialDataSO, int>? HighlightButton;

    /// <summary>Whether the player has been through that tutorial.</summary>
    [ThreadStatic, AllowNull] public static Func<TutorialType, bool> IsTutorialCompleted;

    /// <summary>A tutorial has the player's attention; popups wait.</summary>
    [ThreadStatic] public static bool IsTutorialRunning;

    /// <summary>The tuning tutorial has begun.</summary>
    [ThreadStatic] public static bool TuningTutorialTriggered;

    /// <summary>The tutorial that is running.</summary>
    [ThreadStatic, AllowNull] public static Func<BaseTutorial> GetActiveTutorial;

    /// <summary>Completes that tutorial, running or not.</summary>
    [ThreadStatic] public static Action<TutorialType>? CompleteSpesificTutorial;

    /// <summary>Developer: completes the tutorials that a jump has skipped.</summary>
    [ThreadStatic] public static Action? CompleteLeveledPendingTutorials;

    /// <summary>That tutorial was completed by request.</summary>
    [ThreadStatic] public static Action<TutorialType>? OnSpesificTutorialCompleted;

    /// <summary>Says why a button is locked.</summary>
    [ThreadStatic] public static Action<string>? ShowLockedButtonInfo;

    /// <summary>That tutorial is done.</summary>
    [ThreadStatic] public static Action<TutorialDataSO>? OnTutorialCompleted;

    /// <summary>The tutorial's screen has closed.</summary>
    [ThreadStatic] public static Action? TutorialScreenClosed;

    /// <summary>Shows (true) or hides the hand that teaches reversing.</summary>
    [ThreadStatic] public static Action<bool>? ReverseTutorialIdleScreenNeeded;

    /// <summary>Shows (true) or hides the hand that teaches steering.</summary>
    [ThreadStatic] public static Action<bool>? SteerTutorialIdleScreenNeeded;

    /// <summary>The teaching hand is on the driving screen.</summary>
    [ThreadStatic] public static bool IsCustomTutorialActive;

    /// <summary>The car is stuck (true) and the reverse button should stand out.</summary>
    [ThreadStatic] public static Action<bool>? ReverseHelperNeeded;

    /// <summary>Whether the player has ever opened a chest.</summary>
    [ThreadStatic, AllowNull] public static Func<bool> IsFirstChestOpened;

    /// <summary>Asks for a chest's odds.</summary>
    [ThreadStatic] public static Action<ChestDropInfoParent>? ChestInfoClicked;

    /// <summary>The shop's daily driver bag was taken.</summary>
    [ThreadStatic] public static Action? DailyDriverBagGranted;

    /// <summary>The car with that level id was chosen.</summary>
    [ThreadStatic] public static Action<int>? NewCarSelectedID;

    /// <summary>Asks whether a garage's welcome gift is due.</summary>
    [ThreadStatic] public static Action? CheckGarageWelcomeReward;

    /// <summary>A money race has a new best score.</summary>
    [ThreadStatic] public static Action<float>? MoneyRaceHighscoreBeaten;

    /// <summary>The driver chests that the last race has won, by kind.</summary>
    [field: ThreadStatic]
    public static Dictionary<InventorySystem.ChestType, int> RaceDriverChestRewards { get => field ??= []; set; }

    /// <summary>The quest tracker shows its panel.</summary>
    public static bool QuestPanelActivity
    {
        get => _questPanelActivity ?? true;
        set => _questPanelActivity = value;
    }

    /// <summary><see cref="QuestPanelActivity"/> has changed.</summary>
    [ThreadStatic] public static Action? QuestPanelActivityChanged;

    /// <summary>No chest is offered while a hill or a mountain ends.</summary>
    [ThreadStatic] public static bool BlockChestReward;
}
