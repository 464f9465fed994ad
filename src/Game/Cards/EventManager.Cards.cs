using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// The hub's members for cards and their collection.
public static partial class EventManager
{
    /// <summary>All cards by kind.</summary>
    [ThreadStatic, AllowNull] public static Func<IReadOnlyDictionary<CardUpgradeType, CardUpgradeData>> GetCardUpgrades;

    /// <summary>What that card does now, as the rules use it.</summary>
    [ThreadStatic, AllowNull] public static Func<CardUpgradeType, float> GetCardEffectValue;

    /// <summary>What that card does now, as it is printed on it.</summary>
    [ThreadStatic, AllowNull] public static Func<CardUpgradeType, float> GetCardExactEffectValue;

    /// <summary>The unit printed beside that card's effect.</summary>
    [ThreadStatic, AllowNull] public static Func<CardUpgradeType, string> GetCardEffectSign;

    /// <summary>Whether that unit stands before the number.</summary>
    [ThreadStatic, AllowNull] public static Func<string, bool> IsCardEffectSignSideLeft;

    /// <summary>That card's figure at its level.</summary>
    [ThreadStatic, AllowNull] public static Func<CardUpgradeType, float> GetCardUpgradeMultiplier;

    /// <summary>That card's figure at its next level.</summary>
    [ThreadStatic, AllowNull] public static Func<CardUpgradeType, float> GetNextCardUpgradeMultiplier;

    /// <summary>Asks for that card to go up a level.</summary>
    [ThreadStatic] public static Action<CardUpgradeType>? LevelUpCardUpgrade;

    /// <summary>These cards were drawn and should be shown.</summary>
    [ThreadStatic] public static Action<List<CardUpgradeData>>? CardUnlockRequested;

    /// <summary>That card has gone up a level.</summary>
    [ThreadStatic] public static Action<CardUpgradeData>? CardUpgradeLevelUpCompleted;

    /// <summary>Whether that card is at its last level.</summary>
    [ThreadStatic, AllowNull] public static Func<CardUpgradeType, bool> CardUpgradeMaxed;

    /// <summary>Asks for that card's details.</summary>
    [ThreadStatic] public static Action<CardUpgradeData>? CardUpgradeInfoPanelRequested;

    /// <summary>Asks for the summary of all cards.</summary>
    [ThreadStatic] public static Action? CardUpgradeStatsPanelRequested;

    /// <summary>Draws so many cards.</summary>
    [ThreadStatic] public static Action<int>? UnlockCards;

    /// <summary>The drawn cards were claimed.</summary>
    [ThreadStatic] public static Action<List<CardUpgradeData>>? CardUnlockCompleted;

    /// <summary>Whether so many cards can be drawn.</summary>
    [ThreadStatic, AllowNull] public static Func<int, bool> CanOpenCards;

    /// <summary>Whether the timed card rewards have been refreshed.</summary>
    [ThreadStatic, AllowNull] public static Func<bool> IsCardRewardsUpdated;

    /// <summary>A card has been unlocked.</summary>
    [ThreadStatic] public static Action? OnCardUnlocked;

    /// <summary>A card has been upgraded.</summary>
    [ThreadStatic] public static Action? OnCardUpgraded;

    /// <summary>In how many of a hundred draws a tier comes at that level of the collection, with the cards that can still be drawn.</summary>
    [ThreadStatic, AllowNull] public static Func<int, CardTierType, float> GetCardOdds;

    /// <summary>The level of the card collection.</summary>
    [ThreadStatic, AllowNull] public static Func<int> GetCollectionLevel;

    /// <summary>The progress within the collection's level.</summary>
    [ThreadStatic, AllowNull] public static Func<int> GetCollectionProgress;

    /// <summary>The collection level that the player saw last.</summary>
    [ThreadStatic, AllowNull] public static Func<int> GetLatestCollectionLevel;

    /// <summary>The collection progress that the player saw last.</summary>
    [ThreadStatic, AllowNull] public static Func<int> GetLatestCollectionProgress;

    /// <summary>How many cards have been drawn.</summary>
    [ThreadStatic, AllowNull] public static Func<int> GetTotalUnlockedCardCount;

    /// <summary>More cards have been drawn.</summary>
    [ThreadStatic] public static Action? TotalUnlockedCardCountChanged;

    /// <summary>Whether the player has that card.</summary>
    [ThreadStatic, AllowNull] public static Func<CardUpgradeType, bool> IsCardUnlocked;

    /// <summary>How many cards of that tier the player has.</summary>
    [ThreadStatic, AllowNull] public static Func<CardTierType, int> GetUnlockedCardCoutByTier;

    /// <summary>A drawn card has been turned over.</summary>
    [ThreadStatic] public static Action<bool>? AnimatedCardUnlocked;

    /// <summary>The level of the player's best card.</summary>
    [ThreadStatic, AllowNull] public static Func<int> GetHighestCardLevel;
}
