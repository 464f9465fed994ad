using SevenDays = Hairpin.Game.SevenDayChallenge.EventManager;

namespace Hairpin.RoughPlay;

/// <summary>
/// A second set of books, kept outside the game and through all its restarts. It never hears what the road has paid: it works that
/// out from the sheets and from how far the car has ever been.
/// </summary>
sealed class Books(Diary diary)
{
    /// <summary>What the diary calls them. Some are paid as the game starts, because their event has ended meanwhile.</summary>
    public const string PrizesOfEvents = "prizes of events";

    const float MilestoneReach = 6.5f;
    const float PickUpReach = 3;

    /// <summary>A hill's finish line lies on its last piece.</summary>
    const float LongestRunOut = 60;

    /// <summary>What a car can earn; the end of its hill gives those that it has missed.</summary>
    const int KeysOfACar = 21;

    readonly Queue<Prize> _prizesAhead = [];
    readonly int[] _upgrades = [1, 1, 1];
    readonly SortedSet<int> _parts = [];

    /// <summary>What the cargo on the roof will pay. The monkey takes one now and then.</summary>
    IReadOnlyList<Reward>? _cargo;

    /// <summary>Each pays once in a turn of its car, though one that leads somewhere is announced again when the player has been there.</summary>
    readonly HashSet<(int Quest, int Turn)> _quests = [];

    GameHost _game = null!;
    double _money, _turnover, _openingBonus;
    int _keys, _milestones;
    float _hillStart, _hillEnd;
    bool _knowsTheRoad;

    public double Gold { get; private set; }

    /// <summary>Counted from 1, and on past the last.</summary>
    public int Mountain { get; private set; } = 1;

    public int Level { get; private set; } = 1;

    /// <summary>The furthest that any car has been on this mountain.</summary>
    public float Furthest { get; private set; }

    /// <summary>How many prizes, purchases and ends have been booked.</summary>
    public int Entries { get; private set; }

    /// <summary>The car is about to finish its hill, or has only just begun it.</summary>
    public bool IsNearAnEnd => MetresToGo < 70 || Furthest < _hillStart + 10;

    public int Hill => (Level - 1) % LevelDatabaseSO.CarsPerMountain + 1;

    /// <summary>What a card makes of gold or money.</summary>
    static double CardBonus(CardUpgradeType card) =>
        EventManager.IsCardUnlocked(card) ? 1 + EventManager.GetCardEffectValue(card) / 100.0 : 1;

    /// <summary>A weekend has money, cars and hills of its own, which aren't booked.</summary>
    static Action<T> OnTheRoad<T>(Action<T> book) => entry =>
    {
        if (!EventManager.WeekendEventLoaded) book(entry);
    };

    float MetresToGo => _hillEnd - Furthest;

    /// <summary>Listens to a game that hasn't had its first frame.</summary>
    public void Follow(GameHost game)
    {
        _game = game;
        game.Get<CurrencyEarnPointController>().Earned += OnTheRoad<double>(Earn);
        game.Get<IHillDistanceParameters>().MainMax.OnValueChanged += Reach;
        EventManager.IncomeUpgradePaid += OnTheRoad<double>(Earn);
        EventManager.PublishUpgradeQuestLevel += BuyShiftPay;
        EventManager.StartGame += ReadTheRoad;
        EventManager.OnUpgradedWithType += OnTheRoad<CarUpgradeCondition_A>(BuyLevel);
        EventManager.ApplyTuning += OnTheRoad<TuningItem>(BuyPart);
        EventManager.RewardedOfferClaimed += TakeOffer;
        EventManager.InvestorOfferAccepted += TakeInvestment;
        game.Get<OfflineEarningManager>().Earned += Earn;
        game.Get<ShopCounter>().Sold += BuyGood;
        EventManager.OnPurchaseStatePublished += BuyProduct;
        EventManager.HillCompleted += OnTheRoad<int>(EndHill);
        EventManager.OnMountainEventAccepted += TakeCargo;
        EventManager.OnMountainEventCompleted += DeliverCargo;
        QuestEventManager.CompleteQuest += FinishQuest;
        EventManager.EventRewardPaid += TakePrize;
        EventManager.LevelUpCardUpgrade += LevelCard;
        EventManager.LevelIncreased += ReceiveOpeningBonus;
        SevenDays.QuestCompleted += (day, id) => FinishDaysQuest(SevenDays.GetQuestsByDay!(day)!.First(quest => quest.questId == id).reward);
        SevenDays.PinPointCompleted += id => SevenDays.GetPinPoints!()[id].rewards.ToList().ForEach(FinishDaysQuest);
        EventManager.OnMilestoneReached += PassMilestoneOfWeekend;
        AttributesTriggerManager.OnAttributeTriggered += FindGold;
    }

    /// <summary>Compares the game with the books. After a difference the books take the game's figure, to find the next one.</summary>
    public void Audit()
    {
        var has = Belongings.In(_game);
        Compare("The mountain and the level", (Mountain, Level), (has.Mountain, has.Level));
        Compare("The upgrades", (_upgrades[0], _upgrades[1], _upgrades[2]), has.Upgrades);
        Compare("The parts", string.Join(' ', _parts), has.Parts);
        _keys = Compare("The keys", _keys, has.Keys);

        // A card's bonus makes fractions of it.
        if (Math.Abs(Gold - has.Gold) > 1e-6) Gold = Compare("The gold", Gold, has.Gold);
        _milestones = Compare("The milestones paid", _milestones, _game.Get<GenericParameter<int>>("MilestoneId").Value);

        // The same amounts, added in another order.
        if (Math.Abs(_money - has.Money) > 1e-11 * _turnover) _money = Compare("The money", _money, has.Money);
    }

    T Compare<T>(string what, T due, T found)
    {
        if (!Equals(due, found)) diary.NoteFault($"{what} should be {due}, not {found}, at {Furthest:0.0} m.");
        return found;
    }

    void Enter(string what)
    {
        Entries++;
        diary.Count(what);
    }

    void ReadTheRoad()
    {
        if (EventManager.WeekendEventLoaded) return;
        var road = EventManager.MountainManager!;
        _hillStart = Hill == 1 ? 0 : road.GetSegmentCumulativeStart(Hill);
        _hillEnd = road.GetSegmentCumulativeEnd(Hill);
        if (_knowsTheRoad) return;

        _knowsTheRoad = true;
        List<Prize> prizes = [];
        foreach (var (index, hill) in road.MountainSO!.MountainSegments.Index())
        {
            var start = road.GetSegmentCumulativeStart(index);
            foreach (var (mark, income) in road.MountainDataSO!.GetHeightDifficulty(index)!.milestoneIncomes)
                prizes.Add(new(MathF.Round(start + mark) - MilestoneReach, [new(RewardType.Money, income)], IsMilestone: true));
            foreach (var pickUp in hill.roadRewards)
                prizes.Add(new(start + hill.GetActualRewardPos(pickUp.distance) - PickUpReach, pickUp.rewards, IsMilestone: false));
        }
        foreach (var prize in prizes.OrderBy(prize => prize.Metre)) _prizesAhead.Enqueue(prize);
    }

    void Reach(float metre)
    {
        Furthest = MathF.Max(Furthest, metre);
        while (_prizesAhead.TryPeek(out var prize) && prize.Metre <= Furthest)
        {
            _prizesAhead.Dequeue();
            if (prize.IsMilestone) Earn(prize.Rewards[0].rewardAmount * CardBonus(CardUpgradeType.MilestoneIncome));
            else Receive(prize.Rewards);
            Enter(prize.IsMilestone ? "milestones paid" : "pick-ups paid");
            if (prize.IsMilestone) _milestones++;
        }
    }

    void Earn(double amount)
    {
        _money += amount;
        _turnover += amount;
    }

    void Receive(IEnumerable<Reward> rewards)
    {
        foreach (var reward in rewards)
        {
            if (reward.rewardType == RewardType.Money) Earn(reward.rewardAmount);
            if (reward.rewardType == RewardType.Gold) Gold += reward.rewardAmount;
        }
    }

    void FinishQuest(QuestData quest)
    {
        if (!_quests.Add((quest.questID, quest.levelID))) return;
        Receive([new(quest.rewardType, quest.rewardAmount * CardBonus(CardUpgradeType.MoreQuestRewards))]);
        Enter("quests paid");
    }

    void FinishDaysQuest(RewardConfig reward)
    {
        Receive([new(reward.rewardType, reward.rewardAmount)]);
        Enter("prizes of the seven days");
    }

    /// <summary>Those are counted with the others, but paid in the weekend's own money.</summary>
    void PassMilestoneOfWeekend()
    {
        if (EventManager.WeekendEventLoaded) _milestones++;
    }

    void FindGold(StaticAttributeTriggerResponse perk)
    {
        if (perk.AttributeType != StaticAttributeType.BulkGold) return;
        Gold += _game.Get<IMetaAttributesValueDataProvider>().GetAttributeValue(StaticAttributeType.BulkGold);
        Enter("gold found by a perk");
    }

    void TakePrize(RewardType type, double amount)
    {
        Receive([new(type, amount)]);
        Enter(PrizesOfEvents);
    }

    void TakeCargo(bool isAccepted) => _cargo = isAccepted ? _game.Get<RoadQuestHelper>().EventRewards : null;

    void DeliverCargo(bool isX2)
    {
        if (_cargo is null) diary.NoteFault("A cargo was paid that nobody had taken, or a second time.");
        Receive((_cargo ?? [])
            .Select(reward => new Reward(reward.rewardType, reward.rewardAmount * CardBonus(CardUpgradeType.MoreQuestRewards) * (isX2 ? 2 : 1))));
        _cargo = null;
        Enter("cargoes paid");
    }

    void BuyShiftPay(CarUpgradeQuestType type, int level)
    {
        // The lesson gives the first one away.
        if (!EventManager.IsTutorialCompleted(TutorialType.FirstUpgrade)) return;
        var row = GameSheets.Data.QuestUpgradeData.First(row => row.LevelID == Level && row.QuestType == type);
        _money -= level == 1 ? row.UnlockCost : row.BaseCost * Math.Pow(row.CostMultiplier, level - 2);
        Enter("levels of shift pay bought");
    }

    void BuyLevel(CarUpgradeCondition_A stat)
    {
        var (first, growth) = _game.Get<ILevelSettingsProvider>().GetCurrencyValues(stat);
        if (EventManager.IsAdPlaying) Enter("levels gained by a clip");
        else _money -= first * Math.Pow(growth, _upgrades[(int)stat] - 1);

        var level = ++_upgrades[(int)stat];
        var rules = _game.Get<ILevelUpgradeSettingsProvider>().GetLevelUpgradeSettings(Level)!;
        if (level % rules.RequiredUpgradeForWrench == 0 && level <= rules.MaxUpgradeAmount) _keys++;
        Enter("levels gained");
    }

    void TakeOffer(OfferData offer)
    {
        if (offer.OfferType == OfferRewardedType.Cash) Earn(2 * _game.Get<ILevelMoneySettingsProvider>().GetUpgradeMoney());
        Enter("offers taken");
    }

    void TakeInvestment(InvestorType type)
    {
        var offer = _game.Get<InvestorManager>().Current!;
        Receive([new(offer.Currency, offer.Amount)]);
        Enter("investments taken");
    }

    void BuyGood(ShopGood good)
    {
        Gold -= good.Price;
        if (good.RewardType == RewardType.Money) Earn(_game.Get<ShopCounter>().AmountOf(good));
        Enter("goods bought");
    }

    void LevelCard(CardUpgradeType card)
    {
        var level = EventManager.GetCardUpgrades()[card].level;
        Gold -= _game.Get<ICardUpgradeDatabaseProvider>().GetUpgrades()[card].First(step => step.level == level - 1).cost;
        Enter("cards levelled");
    }

    /// <summary>A card gives a new car some money, in the prices of that car.</summary>
    void ReceiveOpeningBonus()
    {
        if (!EventManager.IsCardUnlocked(CardUpgradeType.OpeningBonus)) return;
        var car = GameSheets.Data.LevelSettings.First(row => row.LevelID == _game.Get<GenericParameter<int>>("CurrentLevelID").Value);
        _openingBonus = car.TopSpeedBaseCost * EventManager.GetCardUpgradeMultiplier(CardUpgradeType.OpeningBonus);
    }

    /// <summary>Such as the pass of a weekend.</summary>
    void BuyProduct(bool hasPaid)
    {
        if (!hasPaid) return;
        Gold -= _game.Get<IPurchaseSettingsProvider>().Purchasable!.GoldPrice;
        Enter("products bought");
    }

    void BuyPart(TuningItem step)
    {
        if (!_parts.Add(step.ID)) diary.NoteFault($"The part {step.ID} was sold twice.");
        _money -= _game.Get<TuningShop>().PriceOf(step);
        Enter("parts bought");
    }

    void EndHill(int level)
    {
        if (level != Level || MetresToGo > LongestRunOut) diary.NoteFault($"Level {level} has ended {MetresToGo:0} m before its end.");

        var sheets = _game.Get<CrestwayData>();
        if (Hill < LevelDatabaseSO.CarsPerMountain)
        {
            _keys = Math.Max(_keys, KeysOfACar * Hill);
            Receive(sheets.HillCompleteRewards[Hill - 1].ToRewards());
        }
        else
        {
            if (_prizesAhead.Count > 0) diary.NoteFault($"{_prizesAhead.Count} prizes lie beyond the summit.");
            _prizesAhead.Clear();
            (_money, _turnover, _keys, Furthest, _knowsTheRoad) = (0, 0, 0, 0, false);
            Receive(sheets.MountainCompleteRewards.Take(Mountain++).Last().ToRewards());
        }

        Earn(_openingBonus);
        _openingBonus = 0;

        // After the last mountain comes the second again.
        Level = Level == LevelDatabaseSO.CarsOnTheRoad ? LevelDatabaseSO.CarsPerMountain + 1 : Level + 1;
        Array.Fill(_upgrades, 1);
        _parts.Clear();
        ReadTheRoad();
        Entries++;
        diary.CarsArrived++;
    }

    sealed record Prize(float Metre, IReadOnlyList<Reward> Rewards, bool IsMilestone);
}
