namespace Hairpin.Game;

/// <summary>
/// The player's cards: draws them by the odds of the collection, levels them up, and keeps both saved. A draw is over within the call:
/// what is revealed later has long been the player's.
/// </summary>
[Order(-500)]
public sealed class CardUpgradeManager : Component
{
    const string DrawnKey = "TotalCardUnlocked";

    [Inject] ICardUpgradeDatabaseProvider _database = null!;
    [Inject] ICardUpgradeMappingProvider _mapping = null!;
    [Inject] ExcelDataLoaderSO _sheets = null!;
    [Inject("bsUnlCardCount")] GenericParameter<int> _unlockedCardCount = null!;
    [Inject("bsCardNewLvl")] GenericParameter<int> _cardNewLevel = null!;
    [Inject("bsCardName")] GenericParameter<string> _cardName = null!;
    [Inject("bsBarLvl")] GenericParameter<int> _barLevel = null!;

    /// <summary>All levels of each card. Progress stands in the row of the card's own level.</summary>
    OrderedDictionary<CardUpgradeType, List<CardUpgradeData>> _upgrades = [];

    /// <summary>The row of each card's level.</summary>
    readonly OrderedDictionary<CardUpgradeType, CardUpgradeData> _currentUpgrades = [];

    int _collectionLevel, _collectionProgress;

    /// <summary>What the reveal has shown so far.</summary>
    int _latestCollectionLevel, _latestCollectionProgress;

    /// <summary>Cards ever drawn.</summary>
    static int TotalCardsDrawn
    {
        get => Preferences.GetInt(DrawnKey);
        set => Preferences.SetInt(DrawnKey, value);
    }

    int UnlockedCards => _currentUpgrades.Keys.Count(IsCardUnlocked);

    public bool HasUpgrade(CardUpgradeType type) => _currentUpgrades.ContainsKey(type);

    /// <summary>The card's level; 0 if there is no such card.</summary>
    public int GetLevel(CardUpgradeType type) => _currentUpgrades.GetValueOrDefault(type)?.level ?? 0;

    /// <summary>The card's figure at a level; 1 if it has no such level.</summary>
    public float GetMultiplierByLevel(CardUpgradeType type, int level) => RowOf(type, level)?.multiplier ?? 1;

    public void Save()
    {
        CardUpgradeSaveSystem.SaveCardUpgradeDatas(_currentUpgrades);
        CardUpgradeSaveSystem.SaveCardCollectionData(_collectionLevel, _collectionProgress);
    }

    public bool IsTierMaxed(CardTierType tier) => _database.GetUpgradesByTierType(tier) is { Count: > 0 } cards && !cards.Exists(HasRoom);

    /// <summary>The commonest tier with a card that can still be drawn.</summary>
    public CardTierType GetLowestAvailableTier() =>
        _database.GetDropRates(_collectionLevel).Keys.FirstOrDefault(tier => !IsTierMaxed(tier));

    public bool IsTierHigher(CardTierType tier) => GetLowestAvailableTier() < tier;

    protected override void Created() => Load();

    /// <summary>The cards as the sheets have them, and as far as the player is.</summary>
    void Load()
    {
        _upgrades = _database.GetUpgrades();
        foreach (var (type, levels) in _upgrades) _currentUpgrades[type] = levels[0];
        foreach (var saved in CardUpgradeSaveSystem.LoadCardUpgradeDatas())
        {
            // The sheets may have had other cards when the game was saved.
            if (RowOf((CardUpgradeType)saved.typeId, saved.Level) is not { } row) continue;
            (row.currentProgress, row.hasNotif) = (Math.Max(0, saved.CurrentProgress), saved.hasNotif);
            _currentUpgrades[row.upgradeType] = row;
        }
        var collection = CardUpgradeSaveSystem.LoadCardCollectionData();
        _collectionLevel = _latestCollectionLevel = Math.Clamp(collection.Level, 1, _database.GetMaxCollectionLevel());
        _collectionProgress = _latestCollectionProgress = Math.Max(0, collection.Progress);
        _unlockedCardCount.Value = UnlockedCards;
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref _sheets.Loaded, Load);
        wires.On(ref EventManager.UnlockCards, UnlockCards);
        wires.On(ref EventManager.LevelUpCardUpgrade, LevelUp);
        wires.On(ref EventManager.CardUpgradeInfoPanelRequested, ClearMark);
        wires.On(ref EventManager.AnimatedCardUnlocked, AdvanceShownCollection);
        wires.On(ref EventManager.GetCardUpgrades, () => _currentUpgrades);
        wires.On(ref EventManager.CardUpgradeMaxed, CardUpgradeMaxed);
        wires.On(ref EventManager.CanOpenCards, CanOpenCards);
        wires.On(ref EventManager.GetCardOdds, (level, tier) => OddsAt(level, CardsWithRoom().Keys).Find(each => each.Tier == tier).Range.Width);
        wires.On(ref EventManager.GetCollectionLevel, () => _collectionLevel);
        wires.On(ref EventManager.GetCollectionProgress, () => _collectionProgress);
        wires.On(ref EventManager.GetLatestCollectionLevel, () => _latestCollectionLevel);
        wires.On(ref EventManager.GetLatestCollectionProgress, () => _latestCollectionProgress);
        wires.On(ref EventManager.GetTotalUnlockedCardCount, () => TotalCardsDrawn);
        wires.On(ref EventManager.IsCardUnlocked, IsCardUnlocked);
        wires.On(ref EventManager.GetUnlockedCardCoutByTier, tier => _database.GetUpgradesByTierType(tier).Count(IsCardUnlocked));
        wires.On(ref EventManager.GetHighestCardLevel, () => _currentUpgrades.Values.Max(row => row.level));
    }

    CardUpgradeData? RowOf(CardUpgradeType type, int level) => _upgrades.GetValueOrDefault(type)?.Find(row => row.level == level);

    bool IsCardUnlocked(CardUpgradeType type) =>
        _currentUpgrades.GetValueOrDefault(type) is { } row && (row.level > 1 || row.currentProgress > 0);

    bool CardUpgradeMaxed(CardUpgradeType type) => _currentUpgrades.GetValueOrDefault(type) is { } row && row == _upgrades[type][^1];

    /// <summary>So many times the card can still be drawn, until its last level is full.</summary>
    int RoomOf(CardUpgradeType type)
    {
        var row = _currentUpgrades[type];
        return _upgrades[type].Sum(each => each.level < row.level ? 0 : each.targetProgress) - row.currentProgress;
    }

    bool HasRoom(CardUpgradeType type) => RoomOf(type) > 0;

    bool CanOpenCards(int amount) => _currentUpgrades.Keys.Sum(type => Math.Max(0, RoomOf(type))) >= amount;

    void UnlockCards(int amount)
    {
        (_latestCollectionLevel, _latestCollectionProgress) = (_collectionLevel, _collectionProgress);
        List<CardUpgradeData> drawn = [];
        while (drawn.Count < amount && Draw() is { } card)
        {
            drawn.Add(_currentUpgrades[card]);
            IncreaseProgress(card);
        }
        if (drawn.Count == 0) return;

        EventManager.CardUnlockRequested?.Invoke(drawn);
        CardUpgradeScreenController.ChangePanel?.Invoke(CardPanelType.Opened);
        _unlockedCardCount.Value = UnlockedCards;
        _barLevel.Value = _collectionLevel;
        foreach (var row in drawn)
        {
            Track(row);
            VelloranAPI.TrackEvent("bsCardOpen");
        }
    }

    /// <summary>None if no card can be drawn any more.</summary>
    CardUpgradeType? Draw()
    {
        var scripted = _database.GetManipulatedCards().ElementAtOrDefault(TotalCardsDrawn);
        if (scripted != CardUpgradeType.None && HasUpgrade(scripted) && HasRoom(scripted)) return scripted;

        var cards = CardsWithRoom();
        var odds = OddsAt(_collectionLevel, cards.Keys);
        if (!odds.Exists(each => each.Range.Width >= 1)) return null;
        while (true)
        {
            var roll = Chance.Range(0, 101);
            if (odds.Find(each => each.Range.IsInRange(roll)) is { Range.Width: > 0 } hit)
                return cards[hit.Tier][Chance.Range(0, cards[hit.Tier].Count)];
        }
    }

    /// <summary>A tier that is complete isn't among them.</summary>
    OrderedDictionary<CardTierType, List<CardUpgradeType>> CardsWithRoom()
    {
        var cards = _database.GetUpgradeTypesByTier();
        foreach (var (tier, types) in cards.ToList())
        {
            if (types.RemoveAll(type => !HasRoom(type)) > 0 && types.Count == 0) cards.Remove(tier);
        }
        return cards;
    }

    /// <summary>
    /// The shares of the tiers that are left, end to end.
    /// The first of them also has those of the tiers that are complete.
    /// </summary>
    List<(CardTierType Tier, CardTierDropData Range)> OddsAt(int level, IReadOnlyCollection<CardTierType> tiers)
    {
        var odds = _database.GetDropRates(level);
        List<(CardTierType, CardTierDropData)> adjusted = [];
        var end = odds.Sum(each => tiers.Contains(each.Key) ? 0 : each.Value.Width);
        foreach (var tier in tiers)
        {
            var start = adjusted.Count == 0 ? 0 : end;
            adjusted.Add((tier, new(start, end += odds[tier].Width)));
        }
        return adjusted;
    }

    void IncreaseProgress(CardUpgradeType type)
    {
        var row = _currentUpgrades[type];
        row.hasNotif = true;
        row.currentProgress++;
        Advance(ref _collectionLevel, ref _collectionProgress);
        TotalCardsDrawn++;
        Save();
        EventManager.TotalUnlockedCardCountChanged?.Invoke();
    }

    void AdvanceShownCollection(bool isLast) => Advance(ref _latestCollectionLevel, ref _latestCollectionProgress);

    /// <summary>At the last level the progress goes on counting.</summary>
    void Advance(ref int level, ref int progress)
    {
        progress++;
        if (progress >= _database.GetTargetProgress(level) && level < _database.GetMaxCollectionLevel()) (level, progress) = (level + 1, 0);
    }

    /// <summary>What was drawn beyond the target counts for the next level. Whoever asks for it charges the price.</summary>
    void LevelUp(CardUpgradeType type)
    {
        if (RowOf(type, GetLevel(type) + 1) is not { } row) return;
        var before = _currentUpgrades[type];

        row.currentProgress = Math.Max(0, before.currentProgress - before.targetProgress);
        _currentUpgrades[type] = row;
        Save();
        EventManager.CardUpgradeLevelUpCompleted?.Invoke(row);
        Track(row);
    }

    void ClearMark(CardUpgradeData card)
    {
        if (!HasUpgrade(card.upgradeType)) return;
        _currentUpgrades[card.upgradeType].hasNotif = false;
        Save();
    }

    void Track(CardUpgradeData row) =>
        (_cardName.Value, _cardNewLevel.Value) = (_mapping.GetCardUpgradeHeader(row.upgradeType), row.level);
}
