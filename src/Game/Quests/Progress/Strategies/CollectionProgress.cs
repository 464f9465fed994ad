using static Hairpin.Game.Counting;
using static Hairpin.Game.ProgressType;
using static Hairpin.Game.ProgressUseType;

namespace Hairpin.Game;

// What the player earns, opens and collects.

/// <summary>Quests count gold and bolts from nothing, whatever the player had when they began.</summary>
public sealed class CurrencyProgressStrategy() : ProgressStrategy<CurrencyProgressPayload>(ProgressActionType.Currency)
{
    protected override void Count(CurrencyProgressPayload action)
    {
        var type = (action.CurrencyType, action.Remove) switch
        {
            (ProgressCurrencyType.Hard, false) => EarnGold,
            (ProgressCurrencyType.Hard, true) => SpendGold,
            (ProgressCurrencyType.Bolt, false) => EarnBolt,
            (ProgressCurrencyType.Bolt, true) => SpendBolt,
            _ => ProgressType.None,
        };
        if (type == ProgressType.None) return;
        Add(Quest, type, action.Amount);
        AddEachDay(type, action.Amount);
    }
}

/// <summary>A chest of car parts counts when it is opened, not while it waits.</summary>
public sealed class ChestProgressSystem() : ProgressStrategy<ChestProgressPayload>(ProgressActionType.Chest)
{
    public override void ResetProgress() => Reset(Chest, EventKey);

    protected override void Count(ChestProgressPayload action)
    {
        if (action.Exact) Set(Quest, Chest, action.Amount);
        else Add(Quest, Chest, action.Amount);
        Add(Event, Chest, 1, EventKey);

        if (action.ChestType == ChestType.LEGENDARY) AddEachDay(LegendaryCarChest, 1);
        if (action.ChestType == ChestType.EPIC) AddEachDay(EpicCarChest, 1);
        AddEachDay(Chest, 1);
    }
}

public sealed class DriverChestProgressSystem() : ProgressStrategy<DriverChestProgressPayload>(ProgressActionType.DriverChest)
{
    protected override void Count(DriverChestProgressPayload action) => SetEachDay(DailyDriverChest, 1);
}

public sealed class DriverProgressSystem() : ProgressStrategy<DriverProgressPayload>(ProgressActionType.Driver)
{
    protected override void Count(DriverProgressPayload action)
    {
        AddEachDay(DriverItemUpgrade, 1);
        SetEachDay(DriverItemLevel, InventoryEventManager.GetInventoryMaxItemLevel?.Invoke() ?? 0);
    }
}

public sealed class CardUpgradeProgressSystem() : ProgressStrategy<CardUpgradeProgressPayload>(ProgressActionType.CardUpgrade)
{
    /// <summary>Under this lies how many cards have been counted: the game only tells how many there are.</summary>
    const string CountedCardsKey = "QuestCountedCards";

    public override void ResetProgress() => Reset(CardUnlocked, QuestProgressEventRouter.ChallengeEventProgressLevelId);

    protected override void Count(CardUpgradeProgressPayload action)
    {
        if (action.ActionType == ProgressCardActionType.Upgrade)
        {
            AddEachDay(CardUpgrade, 1);
            SetEachDay(HighestCardLevel, EventManager.GetHighestCardLevel?.Invoke() ?? 0);
        }
        if (action.ActionType != ProgressCardActionType.Unlock) return;

        var cards = EventManager.GetTotalUnlockedCardCount?.Invoke() ?? 0;
        var newCards = cards - Preferences.GetInt(CountedCardsKey);
        Preferences.SetInt(CountedCardsKey, cards);
        if (newCards > 0) Add(Event, CardUnlocked, newCards, QuestProgressEventRouter.ChallengeEventProgressLevelId);
    }
}

public sealed class PlayerUpgradeProgressSystem() : ProgressStrategy<PlayerProgressPayload>(ProgressActionType.PlayerUpgrade)
{
    protected override void Count(PlayerProgressPayload action)
    {
        var type = action.UpgradeType switch
        {
            PlayerUpgradeType.ShiftSpeed => PlayerUpgradeShiftSpeed,
            PlayerUpgradeType.StaminaReload => PlayerUpgradeStaminaReload,
            PlayerUpgradeType.BrakeDeceleration => PlayerUpgradeBrakeDeceleration,
            _ => ProgressType.None,
        };
        if (!action.Unlocked && type != ProgressType.None) Add(Quest, type, action.Amount);
        Set(Quest, PlayerUpgradeUnlocked, 1);
    }
}

public sealed class AdProgressSystem() : ProgressStrategy<int>(ProgressActionType.Ad)
{
    public override void ResetProgress() => Reset(WatchAd, QuestProgressEventRouter.ChallengeEventProgressLevelId);

    protected override void Count(int action) => Add(Event, WatchAd, 1, QuestProgressEventRouter.ChallengeEventProgressLevelId);
}
