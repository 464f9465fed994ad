using static Hairpin.Game.CardTierType;
using static Hairpin.Game.CardUpgradeType;

namespace Hairpin.Content;

/// <summary>The cards there are, and how they look.</summary>
static class CardBindings
{
    /// <summary>The look of each tier, in the order of <see cref="CardTierType"/>.</summary>
    static readonly Tier[] Tiers = [Tier.Common, Tier.Rare, Tier.Epic, Tier.Legendary];

    static OrderedDictionary<CardTierType, CardUpgradeType[]> CardsByTier => new()
    {
        [Common] = [OverallIncome, MilestoneIncome, MoreQuestRewards, OfflineEarningTime],
        [Rare] = [MoneyPile, BoltBoost, OfflineEarningMultiplier, OpeningBonus],
        [Epic] = [DropCount, GoldOffer, VipRoadsideQuest],
        [Legendary] = [DoubleChest],
    };

    static IEnumerable<CardUpgradeType> All => CardsByTier.Values.SelectMany(cards => cards);

    public static int Count => All.Count();

    public static Tier LookOf(CardTierType tier) => Tiers[(int)tier];

    [DataAssets]
    static IEnumerable<IExcelDataSO> Cards() =>
        [new CardUpgradeDatabaseSO { CardUpgradeTypesByTier = CardsByTier, ManipulatedCards = [OverallIncome] }];

    [Bindings]
    static void Bind(Container container)
    {
        container.BindAll<WelcomeGift>();
        container.BindAll(Looks());
    }

    static CardUpgradeMappingSO Looks() => new()
    {
        CardUpgradeIcons = Enum.GetValues<CardUpgradeType>().Where(card => card != None)
            .ToDictionary(card => card, Sprite (card) => Sprite.Named($"cards/{card}")),
        CardUpgradeTierSprites = Enum.GetValues<CardTierType>().ToDictionary(tier => tier, Sprite (tier) => LookOf(tier).Window),
        CardUnlockedTierSprites = Enum.GetValues<CardTierType>().ToDictionary(
            tier => tier, Sprite (tier) => new Plate(22, LookOf(tier).Paint.Face, 4)),
        CardTierColors = Enum.GetValues<CardTierType>().ToDictionary(tier => tier, tier => LookOf(tier).Paint.Top),
    };

    [Resident(Home.Core)]
    static SceneObject Manager()
    {
        var manager = new CardUpgradeManager();
        return new SceneObject("Cards").With(manager, new CardStatsController { CardManager = manager });
    }

    [SheetCheck]
    static void Check(CrestwayData data)
    {
        foreach (var (card, levels) in data.CardUpgradeData.GroupBy(row => row.UpgradeType).Select(group => (group.Key, group.ToList())))
        {
            if (card == None || !Enum.IsDefined(card))
                throw Sheet.Fault(levels[0], nameof(CardUpgradeExcelData.UpgradeType), $"there is no such card");
            if (!All.Contains(card))
                throw Sheet.Fault(levels[0], nameof(CardUpgradeExcelData.UpgradeType), $"no tier of CardBindings.cs has this card");
            Sheet.RequireWords(levels[0], nameof(CardUpgradeExcelData.UpgradeType), $"BoostStation/{card}_Name");
            Sheet.RequireWords(levels[0], nameof(CardUpgradeExcelData.UpgradeType), $"BoostStation/{card}_Desc");
            foreach (var (index, row) in levels.Index())
            {
                if (row.Level != index + 1) throw Sheet.Fault(row, nameof(row.Level), $"level {index + 1} of this card must come here");
                Sheet.RequireGoal(row, nameof(row.TargetProgress), row.TargetProgress, isLast: row == levels[^1]);
                Sheet.RequireNotNegative(row, nameof(row.UpgradeCost), row.UpgradeCost);
            }
            if (levels.Count < 2) throw Sheet.Fault(levels[0], nameof(CardUpgradeExcelData.Level), $"a card needs at least two levels");
        }
        Sheet.RequireOneRowEach(
            "CardUpgradeData", data.CardUpgradeData.Where(row => row.Level == 1), row => row.UpgradeType, All);
        Sheet.RequireOneRowEach("CardUpgradeBaseValueData", data.CardUpgradeBaseValueData, row => row.UpgradeType, All);
        foreach (var (index, row) in data.CardDropData.Index())
        {
            if (row.Level != index + 1) throw Sheet.Fault(row, nameof(row.Level), $"level {index + 1} must come here");
            float[] ends =
                [row.CommonMin, row.CommonMax, row.RareMin, row.RareMax, row.EpicMin, row.EpicMax, row.LegendaryMin, row.LegendaryMax];
            if (ends.Where(end => end >= 0).Chunk(2).Sum(range => range[^1] - range[0]) != 100)
                throw Sheet.Fault(row, nameof(row.CommonMin), $"the ranges of a row must make 100");
        }
        foreach (var (index, row) in data.CardCollectionData.Index())
        {
            if (row.Level != index + 1) throw Sheet.Fault(row, nameof(row.Level), $"level {index + 1} must come here");
            if (row.Level > data.CardDropData.Count) throw Sheet.Fault(row, nameof(row.Level), $"CardDropData.csv has no odds for it");
        }
    }
}
