using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// The hub's members for the shop, offers, investors and offline earnings.
public static partial class EventManager
{
    /// <summary>A timed income boost was bought.</summary>
    [ThreadStatic] public static Action? TimerProductPurchased;

    /// <summary>A purchase has gone through.</summary>
    [ThreadStatic] public static Action? OnAnyPurchaseCompleted;

    /// <summary>The shop's waiting screen has closed.</summary>
    [ThreadStatic] public static Action? CloseShopLoadingScreen;

    /// <summary>The investor's offer is shown.</summary>
    [ThreadStatic] public static Action? OnInvestorScreenOpened;

    /// <summary>The investor's offer has closed.</summary>
    [ThreadStatic] public static Action? OnInvestorScreenClosed;

    /// <summary>The investor's offer was taken.</summary>
    [ThreadStatic] public static Action? OnInvestorOfferAccepted;

    /// <summary>Asks for the investor's sum to be worked out.</summary>
    [ThreadStatic] public static Action? CalcucalteInvestorOffer;

    /// <summary>A purchase has ended, well (true) or not.</summary>
    [ThreadStatic] public static Action<bool>? OnPurchaseStatePublished;

    /// <summary>The section at which the shop opens.</summary>
    [ThreadStatic] public static ShopSectionType ShopSection;

    /// <summary>Which investor comes next.</summary>
    [ThreadStatic] public static int InvestorIndex;

    /// <summary>That investor slides in.</summary>
    [ThreadStatic] public static Action<InvestorType>? ShowInvestorOffer;

    /// <summary>That investor slides out, or is gone at once (true) because somebody else takes his place.</summary>
    [ThreadStatic] public static Action<InvestorType, bool>? HideInvestorOffer;

    /// <summary>An investor has slid in.</summary>
    [ThreadStatic] public static Action? InvestorShown;

    /// <summary>An investor has slid out.</summary>
    [ThreadStatic] public static Action? InvestorHid;

    /// <summary>How long that investor still waits.</summary>
    [ThreadStatic] public static Action<InvestorType, float>? InvestorDurationPublished;

    /// <summary>That investor was tapped.</summary>
    [ThreadStatic] public static Action<InvestorType>? InvestorOfferClicked;

    /// <summary>That investor's offer was taken.</summary>
    [ThreadStatic] public static Action<InvestorType>? InvestorOfferAccepted;

    /// <summary>The height at which that investor appears.</summary>
    [ThreadStatic, AllowNull] public static Func<InvestorType, float> GetInvestorPosY;

    /// <summary>Shows the countdown of that investor's boost.</summary>
    [ThreadStatic] public static Action<InvestorType>? ShowInvestorCounter;

    /// <summary>Hides the countdown of that investor's boost, at once (true) if another one takes his place.</summary>
    [ThreadStatic] public static Action<InvestorType, bool>? HideInvestorCounter;

    /// <summary>What is left of that investor's boost.</summary>
    [ThreadStatic] public static Action<InvestorType, TimeSpan>? InvestorCounterTimePublished;

    /// <summary>How long the player was away.</summary>
    [ThreadStatic, AllowNull] public static Func<TimeSpan> GetOfflineEarningTime;

    /// <summary>The money earned while the player was away.</summary>
    [ThreadStatic, AllowNull] public static Func<double> GetOfflineEarningReward;

    /// <summary>The factor on money earned while away.</summary>
    [ThreadStatic, AllowNull] public static Func<float> GetOfflineEarningMultiplier;

    /// <summary>The longest absence that pays.</summary>
    [ThreadStatic, AllowNull] public static Func<TimeSpan> GetOfflineEarningTimeLimit;

    /// <summary>The money earned while away was claimed.</summary>
    [ThreadStatic] public static Action? OfflineEarningRewardClaimed;

    /// <summary>That offer should be presented.</summary>
    [ThreadStatic] public static Action<OfferData>? RewardedOfferRequested;

    /// <summary>Asks for that offer's details.</summary>
    [ThreadStatic] public static Action<OfferRewardedType>? RewardedInfoRequested;

    /// <summary>The offer's details were closed without taking it.</summary>
    [ThreadStatic] public static Action? RewardedInfoDenied;

    /// <summary>A taken offer's countdown begins.</summary>
    [ThreadStatic] public static Action<OfferData>? RewardedCounterRequested;

    /// <summary>That offer was taken.</summary>
    [ThreadStatic] public static Action<OfferData>? RewardedOfferClaimed;

    /// <summary>That offer has passed.</summary>
    [ThreadStatic] public static Action<OfferRewardedType>? RewardedOfferExpired;

    /// <summary>That offer's effect has run out.</summary>
    [ThreadStatic] public static Action<OfferRewardedType>? RewardedOfferCounterExpired;

    /// <summary>An offer is on the screen.</summary>
    [ThreadStatic] public static bool IsAnyOfferActive;

    /// <summary>Takes every offer off the screen.</summary>
    [ThreadStatic] public static Action? ClearAllOffers;

    /// <summary>Whether the offers' clocks stand still.</summary>
    [ThreadStatic, AllowNull] public static Func<bool> OffersPaused;

    /// <summary>The clock of an offer that waits to be taken.</summary>
    [ThreadStatic] public static Action<OfferRewardedType, float, float>? RewardedOfferTimePublished;

    /// <summary>What is left of that offer's effect.</summary>
    [ThreadStatic] public static Action<OfferRewardedType, TimeSpan>? RewardedCounterTimePublished;

    /// <summary>Whether that offer's effect is running.</summary>
    [ThreadStatic, AllowNull] public static Func<OfferRewardedType, bool> GetOfferStatus;

    /// <summary>Whether any offer's effect is running.</summary>
    [ThreadStatic, AllowNull] public static Func<bool> GetAnyOfferStatus;

    /// <summary>That offer's factor; 1 while it isn't running.</summary>
    [ThreadStatic, AllowNull] public static Func<OfferRewardedType, float> GetOfferEffect;

    /// <summary>Whether that offer waits to be taken.</summary>
    [ThreadStatic, AllowNull] public static Func<OfferRewardedType, bool> IsOfferActive;

    /// <summary>That offer's effect has begun.</summary>
    [ThreadStatic] public static Action<OfferRewardedType>? RewardedEffectActivated;

    /// <summary>What is left of that offer's effect.</summary>
    [ThreadStatic, AllowNull] public static Func<OfferRewardedType, TimeSpan> GetRemainingCounterTime;

    /// <summary>The seconds for which that offer still waits.</summary>
    [ThreadStatic, AllowNull] public static Func<OfferRewardedType, int> GetRemainingOfferTime;

    /// <summary>The seconds that that offer's effect lasts.</summary>
    [ThreadStatic, AllowNull] public static Func<OfferRewardedType, int> GetOfferDuration;

    /// <summary>An offer's effect has begun or ended.</summary>
    [ThreadStatic] public static Action? RewardedEffectStatusChanged;

    /// <summary>Asks for that offer to slide in.</summary>
    [ThreadStatic] public static Action<OfferRewardedType>? ShowRewardedOffer;

    /// <summary>How long the investor's boost lasts.</summary>
    [ThreadStatic, AllowNull] public static Func<float> GetIncomeBoostDuration;

    /// <summary>The factor of the investor's boost.</summary>
    [ThreadStatic, AllowNull] public static Func<float> GetIncomeBoostMultiplier;

    /// <summary>The shop's daily driver bag was taken.</summary>
    [ThreadStatic] public static Action? DailyDriverBagGranted;
}
