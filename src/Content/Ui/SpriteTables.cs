using static Hairpin.Game.ProgressType;
using static Hairpin.Game.RewardType;

namespace Hairpin.Content;

/// <summary>Which picture stands for what.</summary>
static class SpriteTables
{
    /// <summary>The colours of each timed event.</summary>
    public static readonly IReadOnlyDictionary<EventTypes, Paint> EventPaints = new Dictionary<EventTypes, Paint>
    {
        [EventTypes.Challenge] = Theme.PopupBlue,
        [EventTypes.Milestone] = Theme.PopupRed,
        [EventTypes.BlackMarket] = new(0x2FC4B8, 0x127A8A, 0x0B4F60),
        [EventTypes.TokyoStreets] = Theme.PopupPurple,
        [EventTypes.GermanAutobahn] = new(0x7C8CA8, 0x46536E, 0x2C3548),
        [EventTypes.DubaiDeserts] = new(0xFFC766, 0xD9822B, 0x96521A),
        [EventTypes.AmericanCountryside] = new(0x8FCB5A, 0x4E8A33, 0x2F5A1F),
    };

    [Bindings]
    static void Bind(Container container) => container.Bind(new UISpriteMappingSO
    {
        rewardSpriteMapping = Table<RewardType, RewardSpriteMapping>(
            (kind, icon) => new(kind, icon),
            ("gold", [Gold]),
            ("money", [Money]),
            ("bolts", [UpgradeCurrency]),
            ("keys", [TuningKey, RewardType.Key]),
            ("tuning", [Wrench]),
            ("boost", [X2Timer, X5Timer, X2AllProfit]),
            ("xp", [ChallengeXp]),
            ("token", [PitStopCurrency, RaceEventCurrency]),
            ("event", [EventPassJapan, EventPassAmerica, EventPassDubai, EventPassGermany]),
            ("hat", [CommonItem, RareItem, EpicItem, LegendaryItem]),
            ("crown", [PremiumMembership, PremiumPlusMembership]),
            ("gift", [HeadStartPack]),
            ("chests/Customization_COMMON", [ChestCommon]),
            ("chests/Customization_RARE", [ChestRare]),
            ("chests/Customization_EPIC", [ChestEpic]),
            ("chests/Customization_LEGENDARY", [ChestLegendary]),
            ("chests/Customization_MYTHICAL", [ChestMythic]),
            ("chests/Driver_COMMON", [DriverChestCommon]),
            ("chests/Driver_RARE", [DriverChestRare]),
            ("chests/Driver_EPIC", [DriverChestEpic]),
            ("chests/Driver_LEGEND", [DriverChestLegendary]),
            ("chests/Driver_PREMIUM", [DriverPremiumChest]),
            ("chests/Driver_AMERICAN", [DriverMythicAmerica]),
            ("chests/Driver_DUBAI", [DriverMythicDubai]),
            ("chests/Driver_JAPAN", [DriverMythicTokyo]),
            ("chests/Driver_GERMAN", [DriverMythicGerman])),
        unlockSpriteMapping = Table<UnlockType, UnlockSpriteMapping>(
            (kind, icon) => new(kind, icon),
            ("shop", [UnlockType.Shop]),
            ("calendar", [UnlockType.SevenDays]),
            ("hat", [UnlockType.Driver, UnlockType.DriverSlot]),
            ("cards", [UnlockType.BoostStation]),
            ("event", [UnlockType.Event])),
        uiEventLeaderboardCupImages = Table<int, UIEventLeaderboardCupImages>(
            (rank, icon) => new(rank, icon), ("medal_1", [1]), ("medal_2", [2]), ("medal_3", [3])),
        spriteMappings =
        [
            new(UISpriteType.DisableButton, new SolidShape(Theme.Grey, Theme.ButtonCorner, Theme.Lip)),
            new(UISpriteType.ChallengeEventDisableButton, new SolidShape(Theme.Dark, Theme.ButtonCorner, Theme.Lip)),
        ],
        challengeEventIconMaps =
        [
            .. QuestKinds.All.Select(kind => new UIChallengeEventIconMap(kind.Type, Sprite.Named(kind.Icon))),

            // Kinds of progress that nothing counts, but that have a picture.
            .. Table<ProgressType, UIChallengeEventIconMap>(
                (kind, icon) => new(kind, icon),
                ("money", [CurrencySoft, MoneyRaceWin]),
                ("gold", [EarnGoldEvent]),
                ("keys", [CurrencyKey, CurrencyArcadeKey]),
                ("garage", [Customization]),
                ("race", [RaceWin, RivalRaceWin]),
                ("crown", [RivalBossWin]),
                ("cards", [CardLevel])),
        ],
        uiEventBgMapping =
        [
            Look(EventTypes.Challenge),
            Look(EventTypes.Milestone),
            Look(EventTypes.BlackMarket),
            Look(EventTypes.TokyoStreets, "lands/tokyo"),
            Look(EventTypes.GermanAutobahn, "lands/forest"),
            Look(EventTypes.DubaiDeserts, "lands/desert"),
            Look(EventTypes.AmericanCountryside, "lands/america"),
        ],
        shopEventChestMappings =
        [
            Shelf(EventTypes.TokyoStreets),
            Shelf(EventTypes.GermanAutobahn),
            Shelf(EventTypes.DubaiDeserts),
            Shelf(EventTypes.AmericanCountryside),
        ],
    });

    static UIEventBgMapping Look(EventTypes type, string? land = null) => new(
        type,
        land is null ? new SolidShape(EventPaints[type], Theme.CardCorner, Theme.Lip) : Sprite.Named(land),
        new Plate(38, EventPaints[type].Face),
        new Plate(4, EventPaints[type].Lip),
        new Plate(24, Tier.Mythic.Paint.Face, Theme.Edge),
        EventPaints[type].Lip);

    static UIEventShopChestMapping Shelf(EventTypes type) =>
        new(type, new SolidShape(EventPaints[type], Theme.CardCorner, Theme.Lip), EventPaints[type].Lip, new Plate(Theme.CardCorner, Tier.Mythic.Paint.Face));

    static List<TRow> Table<TKind, TRow>(Func<TKind, Sprite, TRow> row, params ReadOnlySpan<(string Icon, TKind[] Kinds)> icons)
    {
        List<TRow> rows = [];
        foreach (var (icon, kinds) in icons) rows.AddRange(kinds.Select(kind => row(kind, Sprite.Named(icon))));
        return rows;
    }
}
