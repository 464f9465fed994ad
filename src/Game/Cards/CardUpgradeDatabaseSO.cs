using static Hairpin.Game.CardTierType;

namespace Hairpin.Game;

/// <summary>What the sheets say of cards: their levels, how rare they are, and the odds of the collection's levels.</summary>
public interface ICardUpgradeDatabaseProvider
{
    /// <summary>New rows for each card, from its first level on. The commonest cards come first.</summary>
    OrderedDictionary<CardUpgradeType, List<CardUpgradeData>> GetUpgrades();

    /// <summary>The odds at a level of the collection.</summary>
    OrderedDictionary<CardTierType, CardTierDropData> GetDropRates(int level);

    /// <summary>The tier of several cards together.</summary>
    CardTierType GetDropType(IReadOnlyList<CardUpgradeType> types);

    /// <summary>The first cards of a new player, in order. <see cref="CardUpgradeType.None"/> leaves one to chance.</summary>
    List<CardUpgradeType> GetManipulatedCards();

    OrderedDictionary<CardTierType, List<CardUpgradeType>> GetUpgradeTypesByTier();
    List<CardUpgradeType> GetUpgradesByTierType(CardTierType tier);
    CardTierType GetTierByType(CardUpgradeType type);
    string FormatTierType(CardTierType tier);

    /// <summary>What the card does for a player who hasn't got it.</summary>
    float GetDefaultValue(CardUpgradeType type);

    /// <summary>The cards that finish a level of the collection; 0 if nothing does.</summary>
    int GetTargetProgress(int level);

    int GetMaxCollectionLevel();

    /// <summary>In percent; -1 if that tier is never drawn.</summary>
    float GetDropRateByTier(int level, CardTierType tier);

    int GetTiersCardCount(CardTierType tier);
}

/// <inheritdoc cref="ICardUpgradeDatabaseProvider"/>
public sealed class CardUpgradeDatabaseSO : ICardUpgradeDatabaseProvider, IExcelDataSO
{
    /// <summary>From there on the odds stay.</summary>
    const int LastLevelWithOdds = 30;

    readonly OrderedDictionary<CardUpgradeType, List<CardUpgradeData>> _levels = [];
    readonly Dictionary<CardUpgradeType, float> _defaultValues = [];
    readonly Dictionary<int, OrderedDictionary<CardTierType, CardTierDropData>> _odds = [];
    readonly OrderedDictionary<int, int> _collection = [];

    public string SheetName => "CardUpgradeDatabase";

    public required OrderedDictionary<CardTierType, CardUpgradeType[]> CardUpgradeTypesByTier { get; init; }
    public IReadOnlyList<CardUpgradeType> ManipulatedCards { get; init; } = [];

    public void LoadFromRawData(CrestwayData rawData)
    {
        if (rawData is { CardUpgradeData: [] } or { CardUpgradeBaseValueData: [] } or { CardDropData: [] } or { CardCollectionData: [] })
            return;

        _levels.Clear();
        _defaultValues.Clear();
        _odds.Clear();
        _collection.Clear();
        foreach (var row in rawData.CardUpgradeData)
        {
            if (!_levels.TryGetValue(row.UpgradeType, out var levels)) _levels[row.UpgradeType] = levels = [];
            levels.Add(new()
            {
                upgradeType = row.UpgradeType,
                level = row.Level,
                multiplier = row.UpgradeMultiplier,
                targetProgress = row.TargetProgress,
                cost = row.UpgradeCost,
            });
        }
        foreach (var row in rawData.CardUpgradeBaseValueData) _defaultValues[row.UpgradeType] = row.BaseValue;
        foreach (var row in rawData.CardDropData)
        {
            _odds[row.Level] = new()
            {
                [Common] = new(row.CommonMin, row.CommonMax),
                [Rare] = new(row.RareMin, row.RareMax),
                [Epic] = new(row.EpicMin, row.EpicMax),
                [Legendary] = new(row.LegendaryMin, row.LegendaryMax),
            };
        }
        foreach (var row in rawData.CardCollectionData) _collection[row.Level] = row.Progress;
    }

    public OrderedDictionary<CardUpgradeType, List<CardUpgradeData>> GetUpgrades() =>
        new(from card in _levels
            orderby GetTierByType(card.Key), card.Key
            select KeyValuePair.Create(card.Key, card.Value.ConvertAll(Copy)));

    public OrderedDictionary<CardTierType, CardTierDropData> GetDropRates(int level) => new(_odds[Math.Min(level, LastLevelWithOdds)]);

    public CardTierType GetDropType(IReadOnlyList<CardUpgradeType> types) => Common;

    public List<CardUpgradeType> GetManipulatedCards() => [.. ManipulatedCards];

    public OrderedDictionary<CardTierType, List<CardUpgradeType>> GetUpgradeTypesByTier() =>
        new(from tier in CardUpgradeTypesByTier.Keys
            let cards = GetUpgradesByTierType(tier)
            where cards.Count > 0
            select KeyValuePair.Create(tier, cards));

    public List<CardUpgradeType> GetUpgradesByTierType(CardTierType tier) =>
        [.. CardUpgradeTypesByTier.GetValueOrDefault(tier, []).Where(_levels.ContainsKey)];

    public CardTierType GetTierByType(CardUpgradeType type) => CardUpgradeTypesByTier.FirstOrDefault(tier => tier.Value.Contains(type)).Key;

    public string FormatTierType(CardTierType tier) => Enum.IsDefined(tier) ? $"{tier}".ToUpperInvariant() : "UNKNOWN";

    public float GetDefaultValue(CardUpgradeType type) => _defaultValues.GetValueOrDefault(type, 1);

    public int GetTargetProgress(int level) => _collection.GetValueOrDefault(level);

    public int GetMaxCollectionLevel() => _collection.GetAt(_collection.Count - 1).Key;

    public float GetDropRateByTier(int level, CardTierType tier) =>
        _odds[level].GetValueOrDefault(tier).Width is > 0 and var width ? width : -1;

    public int GetTiersCardCount(CardTierType tier) => GetUpgradesByTierType(tier).Count;

    static CardUpgradeData Copy(CardUpgradeData row) => new()
    {
        upgradeType = row.upgradeType,
        level = row.level,
        multiplier = row.multiplier,
        targetProgress = row.targetProgress,
        cost = row.cost,
    };
}
