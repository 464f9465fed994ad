using static Hairpin.Game.InventoryEventManager;
using SevenDays = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.Pace;

/// <summary>
/// What a player does beside driving and buying, as far as he likes it. He looks round whenever his car has rested, goes where something
/// waits for him, and there presses what can be pressed. What it costs and pays is the game's own business.
/// </summary>
sealed class Errands
{
    const double MinutesOfADay = 24 * 60, MinutesOfPlay = 90;

    /// <summary>He goes to a screen for small things only so often.</summary>
    const double SecondsBetweenVisits = 300;

    /// <summary>The share of his bolts that goes into the driver's training.</summary>
    const double ForTraining = 0.4;

    /// <summary>So much gold he keeps for the next levels of his cards; with the rest he treats himself.</summary>
    const double GoldKept = 100;

    readonly GameHost _game;
    readonly Temper _temper;
    readonly Hand _hand;
    readonly Random _dice = new(1);

    /// <summary>What he has made up his mind about, when he was where, and with how much power he ran which race.</summary>
    readonly Dictionary<string, bool> _choices = [];
    readonly Dictionary<string, double> _visits = [];
    readonly Dictionary<string, float> _races = [];

    readonly (Pastimes Pastime, Func<Action?> Look)[] _errands;
    readonly DueRace _race;
    readonly ShopCounter _shop;
    readonly ICurrentEventProvider _events;
    readonly RewardedOfferTimer[] _callers;
    readonly CoPilotTimerManager _coPilots;

    double _sittingStart = Time.Now;
    double _boltsKept;
    int _thingsSeen;

    public Errands(GameHost game, Temper temper)
    {
        (_game, _temper, _hand) = (game, temper, new(game));
        (_race, _shop, _events) = (game.Get<DueRace>(), game.Get<ShopCounter>(), game.Get<ICurrentEventProvider>());
        (_callers, _coPilots) = ([game.Get<OfferManager>(), game.Get<InvestorManager>()], game.Get<CoPilotTimerManager>());
        _errands =
        [
            (Pastimes.Offers, AnswerCaller), (Pastimes.Offers, TakeFreeLevel), (Pastimes.Races, Race),
            (Pastimes.Chests, OpenDriverChests), (Pastimes.CoPilots, InviteCoPilot), (Pastimes.Cards, GoToCards),
            (Pastimes.Driver, GoToDriver), (Pastimes.SevenDays, GoToSevenDays), (Pastimes.Events, GoToEvent),
            (Pastimes.Shop, Shop), (Pastimes.Garage, GoToGarage),
        ];
    }

    static double Bolts => EventManager.GetUpgradeCurrency();

    static DriverUpgrade? Training => EventManager.IsDriverUpgradeAvailable() ? EventManager.GetCurrentDriverUpgrade() : null;

    /// <summary>What draws him away from the road now.</summary>
    public Action? Next()
    {
        if (Time.Now - _sittingStart >= 60 * MinutesOfPlay / _temper.Sittings) return Pause;
        foreach (var (pastime, look) in _errands)
        {
            if (_temper.Likes(pastime) && look() is { } errand) return errand;
        }
        return null;
    }

    /// <summary>Does the next thing that he wants to do on a screen or in a popup. False if there is nothing.</summary>
    public bool TryActAt(ScreenType screen) => screen switch
    {
        ScreenType.RoadQuestOfferPopup or ScreenType.RoadQuestOfferPopup_B =>
            _hand.TryTap(_temper.Likes(Pastimes.Cargo) && _dice.NextDouble() < _temper.Zeal ? "Accept" : "Decline"),
        ScreenType.RoadQuestCompletePopup or ScreenType.OfflineEarning => TryWatch("ClaimX2"),
        ScreenType.ChestOfferPopup or ScreenType.MoneyOfferPopup => TryWatch("Watch"),
        ScreenType.RewardedOffer or ScreenType.Investor or ScreenType.InvestorBooster => _hand.TryTap("Watch"),
        ScreenType.RaceWinScreen => TryWatch("Multiply"),
        ScreenType.DriverChestPreOpen => _hand.TryTap("OpenAll"),
        ScreenType.CardUpgradeScreen => _temper.Likes(Pastimes.Cards) && TryActAtCards(),
        ScreenType.DriverScreen => TryActAtDriver(),
        ScreenType.SevenDayChallenge => _temper.Likes(Pastimes.SevenDays) && TryClaimOfSevenDays(),
        ScreenType.EventPopup => _temper.Likes(Pastimes.Events) && TryActAtEvent(),
        ScreenType.Garage => _temper.Likes(Pastimes.Garage) && TryDressCar(),
        _ => false,
    };

    Action Tap(string button) => () => _hand.TryTap(button);

    /// <summary>Presses a button that costs a clip, if he is in the mood for one.</summary>
    bool TryWatch(string button) => _dice.NextDouble() < _temper.Clips && _hand.TryTap(button);

    /// <summary>He thinks about each thing once.</summary>
    bool Chooses(string thing, double share)
    {
        if (!_choices.TryGetValue(thing, out var choice)) _choices[thing] = choice = _dice.NextDouble() < share;
        return choice;
    }

    bool IsTimeFor(string place, double seconds = SecondsBetweenVisits)
    {
        if (_visits.TryGetValue(place, out var last) && Time.Now - last < seconds) return false;
        _visits[place] = Time.Now;
        return true;
    }

    void Pause()
    {
        _sittingStart = Time.Now;
        Quillon.AddMinutes((int)((MinutesOfADay - MinutesOfPlay) / _temper.Sittings));
    }

    /// <summary>Whoever calls waits for less than a minute, and costs a clip.</summary>
    Action? AnswerCaller() =>
        _callers.Any(caller => caller.IsWaiting) && IsTimeFor("caller", 60) && _dice.NextDouble() < _temper.Clips ? Tap("Caller") : null;

    /// <summary>Few stop for these.</summary>
    Action? TakeFreeLevel()
    {
        foreach (var stat in _game.Get<UpgradeShop>().All)
        {
            var isWanted = stat.IsOfferedForClip && VelloranAPI.IsRewardedReady()
                && Chooses($"{_race.Level} {stat.Condition} {stat.Level}", _temper.Clips * _temper.Clips);
            if (!isWanted || !IsTimeFor("free level", 20)) continue;
            var button = Scene.FindAll<UpgradeButton>().Find(button => button.Condition == stat.Condition)!.RewardedButton;
            return () => _ = _hand.TryTap(button) || _hand.TryTap("UpgradeTab");
        }
        return null;
    }

    /// <summary>A lost race he tries again with more power.</summary>
    Action? Race()
    {
        if (!EventManager.IsTutorialCompleted(TutorialType.RaceVariantB) || !_race.IsOpen || _race.DifficultyWord() == "hard") return null;
        var (race, power) = ($"race {_race.Level} {_race.Id}", _race.PlayerPower);
        if (!Chooses(race, _temper.Zeal) || _races.GetValueOrDefault(race) >= power) return null;
        return () =>
        {
            if (_hand.TryTap("Race")) _races[race] = power;
        };
    }

    static Action? OpenDriverChests() =>
        EventManager.IsTutorialCompleted(TutorialType.InventoryInside) && GetQueuedChestCount!() > 0
            ? () => EventManager.ChangeScreen!(ScreenType.DriverChestPreOpen)
            : null;

    /// <summary>He asks somebody to come along, or for a clip to stay.</summary>
    Action? InviteCoPilot()
    {
        var isWanted = IsCoPilotReadyToInvite?.Invoke() == true || (_coPilots.IsExtraTimeAvailable && _dice.NextDouble() < _temper.Clips);
        if (!isWanted || !IsTimeFor("co-pilot", 60)) return null;
        return () =>
        {
            if (!_hand.TryTap("CoPilot")) return;
            _game.Run(_temper.ReadingSeconds);
            _hand.TryTap("MoreTime", "Invite", "Close");
        };
    }

    // The garage.

    Action? GoToGarage() =>
        Scene.Find<GarageOpenButton>() is { NotificationObject.Active: true } && IsTimeFor("garage") ? Tap("GarageTab") : null;

    /// <summary>What is new goes onto the car.</summary>
    bool TryDressCar() =>
        Scene.FindAll<CustomizationItemButton>().Exists(part => part.Card.New.Active && _hand.TryTap(part.Card))
        || Scene.FindAll<CustomizationPanelTabButton>().Exists(tab => tab.HasNews && _hand.TryTap(tab.Button))
        || (Scene.Find<GarageViews>() is { News.Active: true } && _hand.TryTap("Style"));

    // Cards.

    Action? GoToCards()
    {
        if (!EventManager.IsTutorialCompleted(TutorialType.CardUpgradeButton) || !IsTimeFor("cards")) return null;
        _boltsKept = _temper.Likes(Pastimes.Driver) && Training is not null ? ForTraining * Bolts : 0;
        return Tap(nameof(ScreenType.CardUpgradeScreen));
    }

    bool TryActAtCards()
    {
        static bool IsReady(CardUpgradeItem tile) =>
            tile.Data is { } card && card.currentProgress >= card.targetProgress && card.cost <= EventManager.GetHardCurrency()
            && !EventManager.CardUpgradeMaxed(card.upgradeType);

        return _hand.TryTap("ClaimCards", "SkipCards", "LevelUpCard")
            || Scene.FindAll<CardUpgradeItem>().Exists(tile => IsReady(tile) && _hand.TryTap(tile.Button))
            || (Bolts > _boltsKept && _hand.TryTap("OpenCards"))
            || (IsTimeFor("small clip for bolts", 60) && TryWatch("rwBsCardBolt1"))
            || (IsTimeFor("clip for bolts", 60) && TryWatch("rwBsCardBolt2"));
    }

    // The driver.

    Action? GoToDriver()
    {
        if (!EventManager.IsTutorialCompleted(TutorialType.InventoryInside)) return null;
        var hasNews = GetPlayerInventory!().Count != _thingsSeen || Training?.cost <= Bolts;
        return hasNews && IsTimeFor("driver") ? () => _hand.TryTap(Scene.Find<InventoryOpenButton>()!.OpenButton) : null;
    }

    bool TryActAtDriver()
    {
        if (!EventManager.IsTutorialCompleted(TutorialType.InventoryInside)) return _hand.TryTap("Wear", "Item");
        if (!_temper.Likes(Pastimes.Driver)) return false;
        if (GetAvailableTabs!().Exists(TryTidyUp)) return true;
        _thingsSeen = GetPlayerInventory!().Count;
        return Training?.cost <= Bolts && _hand.TryTap("Train", "Training");
    }

    /// <summary>Forges, puts the best on, and uses the others up for it: one thing at a time. False if there is nothing to do.</summary>
    bool TryTidyUp(ItemType tab)
    {
        var workshop = _game.Get<ItemWorkshop>();
        var things = GetTabItemsWithBaseItems!(tab);
        foreach (var (plan, definition) in things)
        {
            var isReady = plan.IsBlueprint && workshop.IngredientsOf(definition).TrueForAll(each => each.IsReady);
            if (isReady && workshop.Forge(plan, definition)) return true;
        }
        var best = things.Where(each => !each.Instance.IsBlueprint)
            .OrderByDescending(each => each.Definition.Tier).ThenByDescending(each => each.Instance.CurrentExp).FirstOrDefault();
        if (best.Instance is null) return false;
        if (!IsItemEquiped!(best.Instance, best.Definition))
        {
            EquipItem!(tab, best.Instance);
            return true;
        }
        var spare = things.Select(each => each.Instance).Where(each => each != best.Instance).ToList();
        if (spare.Count == 0 || best.Instance.IsMaximized) return false;
        workshop.Salvage(best.Instance, best.Definition, spare);
        return true;
    }

    // Seven days, events and the shop.

    Action? GoToSevenDays() =>
        EventManager.IsTutorialCompleted(TutorialType.SevenDayChallenge)
        && (SevenDays.HasButtonNotification!() || !SevenDays.IsChallengeStarted!()) && IsTimeFor("seven days")
            ? Tap("SevenDays")
            : null;

    bool TryClaimOfSevenDays() =>
        Scene.FindAll<QuestItem>().Exists(quest => quest.Row.State == ControlState.Claimable && _hand.TryTap(quest.ClaimButton))
        || Scene.FindAll<ProgressReward>().Exists(pin => pin.Tile.State == ControlState.Claimable && _hand.TryTap(pin.ClaimButton))
        || Scene.FindAll<DayTab>().Exists(day => day.NotifObject.Active && _hand.TryTap(day.DayButton));

    /// <summary>Weekends have a mountain of their own, which is another story.</summary>
    Action? GoToEvent() =>
        EventManager.IsTutorialCompleted(TutorialType.EventsButton)
        && _events.GetCurrentEventType() is EventTypes.Challenge or EventTypes.Milestone or EventTypes.BlackMarket
        && IsTimeFor("event", 900)
            ? Tap($"{_events.GetCurrentEventType()}")
            : null;

    bool TryActAtEvent() =>
        Scene.FindAll<ChallengeItem>().Exists(task => task.Row.State == ControlState.Claimable && _hand.TryTap(task.ClaimRewardButton))
        || Scene.FindAll<MerchantItem>().Exists(offer =>
            (offer.Card.State, offer.Price.State) == (ControlState.Normal, ControlState.Normal) && _hand.TryTap(offer.BuyButton));

    /// <summary>He takes what is free, and spends the gold that his cards don't need.</summary>
    Action? Shop()
    {
        if (!EventManager.IsTutorialCompleted(TutorialType.Shop) || !IsTimeFor("shop")) return null;
        var gold = Math.Max(0, EventManager.GetHardCurrency() - GoldKept);
        var treat = _shop.Goods.FirstOrDefault(good =>
            (good.Price == 0 || good.RewardType == RewardType.Money) && good.Price <= gold
            && _shop.IsOnSale(good) && !_shop.IsSoldOut(good));
        return treat is null ? null : () => _shop.TryBuy(treat);
    }
}
