using static Hairpin.Game.Counting;
using static Hairpin.Game.ProgressType;
using static Hairpin.Game.ProgressUseType;

namespace Hairpin.Game;

// What the player earns, opens and collects.

/// <summary>Quests count gold and bolts from nothing, whatever the player had when they began. Wrenches are bolts.</summary>
[Counts(EarnGold, "gold", Askers.Quests | Askers.SevenDays, DoneAt = QuestPlace.Hill)]
[Counts(SpendGold, "gold", Askers.Quests | Askers.SevenDays, DoneAt = QuestPlace.Cards)]
[Counts(EarnBolt, "bolts", Askers.Quests | Askers.SevenDays, DoneAt = QuestPlace.Hill)]
[Counts(SpendBolt, "bolts", Askers.Quests | Askers.SevenDays, DoneAt = QuestPlace.Cards)]
public sealed class CurrencyProgressStrategy() : ProgressStrategy<CurrencyProgressPayload>(ProgressActionType.Currency)
{
    public override void Listen(Wires wires)
    {
        wires.On(ref EventManager.AddHardCurrency, amount => Count(new(ProgressCurrencyType.Hard, amount, Remove: false)));
        wires.On(ref EventManager.RemoveHardCurrency, amount => Count(new(ProgressCurrencyType.Hard, amount, Remove: true)));
        wires.On(ref EventManager.AddUpgradeCurrency, EarnBolts);
        wires.On(ref EventManager.AddWrench, EarnBolts);
        wires.On(ref EventManager.RemoveUpgradeCurrency, SpendBolts);
        wires.On(ref EventManager.RemoveWrench, SpendBolts);
    }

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

    void EarnBolts(double amount) => Count(new(ProgressCurrencyType.Bolt, amount, Remove: false));

    void SpendBolts(double amount) => Count(new(ProgressCurrencyType.Bolt, amount, Remove: true));
}

/// <summary>A chest of car parts counts when it is opened, not while it waits.</summary>
[Counts(ProgressType.Chest, "chest_common", Askers.Everybody, DoneAt = QuestPlace.Hill)]
[Counts(EpicCarChest, "chest_epic", Askers.SevenDays)]
[Counts(LegendaryCarChest, "chest_legendary", Askers.SevenDays)]
public sealed class ChestProgressSystem() : ProgressStrategy<ChestProgressPayload>(ProgressActionType.Chest)
{
    public override void ResetProgress() => Reset(Chest, EventKey);

    public override void Listen(Wires wires) => wires.On(ref EventManager.OnChestOpeningCompleted, type => Count(new(type, 1, Exact: false)));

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

[Counts(DailyDriverChest, "chest_rare", Askers.SevenDays)]
public sealed class DriverChestProgressSystem() : ProgressStrategy<DriverChestProgressPayload>(ProgressActionType.DriverChest)
{
    public override void Listen(Wires wires) =>
        wires.On(ref EventManager.DailyDriverBagGranted, () => Count(new(InventorySystem.ChestType.RARE, 1)));

    protected override void Count(DriverChestProgressPayload action) => SetEachDay(DailyDriverChest, 1);
}

[Counts(DriverItemUpgrade, "hat", Askers.SevenDays)]
[Counts(DriverItemLevel, "hat", Askers.SevenDays)]
public sealed class DriverProgressSystem() : ProgressStrategy<DriverProgressPayload>(ProgressActionType.Driver)
{
    public override void Listen(Wires wires) =>
        wires.On(ref InventoryEventManager.OnItemUpgraded, (_, _) => Count(new(ProgressDriverItemActionType.Upgrade)));

    protected override void Count(DriverProgressPayload action)
    {
        AddEachDay(DriverItemUpgrade, 1);
        SetEachDay(DriverItemLevel, InventoryEventManager.GetInventoryMaxItemLevel?.Invoke() ?? 0);
    }
}

[Counts(CardUnlocked, "cards", Askers.Challenge | Askers.Weekend)]
[Counts(ProgressType.CardUpgrade, "cards", Askers.SevenDays)]
[Counts(HighestCardLevel, "cards", Askers.SevenDays)]
public sealed class CardUpgradeProgressSystem() : ProgressStrategy<CardUpgradeProgressPayload>(ProgressActionType.CardUpgrade)
{
    /// <summary>Under this lies how many cards have been counted: the game only tells how many there are.</summary>
    const string CountedCardsKey = "QuestCountedCards";

    public override void ResetProgress() => Reset(CardUnlocked, QuestProgressEventRouter.ChallengeEventProgressLevelId);

    public override void Listen(Wires wires)
    {
        wires.On(ref EventManager.TotalUnlockedCardCountChanged, () => Count(new(ProgressCardActionType.Unlock)));
        wires.On(ref EventManager.LevelUpCardUpgrade, _ => Count(new(ProgressCardActionType.Upgrade)));
    }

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

[Counts(PlayerUpgradeUnlocked, "up2")]
[Counts(PlayerUpgradeShiftSpeed, "shift")]
[Counts(PlayerUpgradeStaminaReload, "stamina")]
[Counts(PlayerUpgradeBrakeDeceleration, "up2")]
public sealed class PlayerUpgradeProgressSystem() : ProgressStrategy<PlayerProgressPayload>(ProgressActionType.PlayerUpgrade)
{
    public override void Listen(Wires wires) => wires.On(ref EventManager.OnPlayerUpgradedWithType, type => Count(new(type, 1, Unlocked: false)));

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

[Counts(WatchAd, "film", Askers.Challenge | Askers.Weekend)]
public sealed class AdProgressSystem() : ProgressStrategy<int>(ProgressActionType.Ad)
{
    public override void Listen(Wires wires) => wires.On(ref EventManager.RewardedWatched, () => Count(1));

    public override void ResetProgress() => Reset(WatchAd, QuestProgressEventRouter.ChallengeEventProgressLevelId);

    protected override void Count(int action) => Add(Event, WatchAd, 1, QuestProgressEventRouter.ChallengeEventProgressLevelId);
}
