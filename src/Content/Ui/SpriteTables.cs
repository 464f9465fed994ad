using static Hairpin.Game.ProgressType;
using static Hairpin.Game.RewardType;

namespace Hairpin.Content;

/// <summary>Which picture stands for what.</summary>
static class SpriteTables
{
    [Bindings]
    static void Bind(Container container) => container.Bind(new UISpriteMappingSO
    {
        rewardSpriteMapping =
        [
            .. RewardBindings.Kinds.Select(kind => new RewardSpriteMapping(kind.Type, kind.Picture)),

            // What nothing grants, but has a picture.
            .. Table<RewardType, RewardSpriteMapping>(
                (kind, icon) => new(kind, icon), ("keys", [RewardType.Key]), ("crown", [PremiumMembership, PremiumPlusMembership]), ("gift", [HeadStartPack])),
        ],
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
        uiEventBgMapping = [.. EventKinds.All.Select(Look)],
        shopEventChestMappings = [.. EventKinds.All.Where(kind => kind.Type.IsRegional()).Select(Shelf)],
    });

    static UIEventBgMapping Look(EventKind kind) => new(
        kind.Type,
        kind.Land is null ? FrameOf(kind) : Sprite.Named(kind.Land),
        new Plate(38, kind.Paint.Face),
        new Plate(4, kind.Paint.Lip),
        new Plate(24, Tier.Mythic.Paint.Face, Theme.Edge),
        kind.Paint.Lip);

    static UIEventShopChestMapping Shelf(EventKind kind) =>
        new(kind.Type, FrameOf(kind), kind.Paint.Lip, new Plate(Theme.CardCorner, Tier.Mythic.Paint.Face));

    static SolidShape FrameOf(EventKind kind) => new(kind.Paint, Theme.CardCorner, Theme.Lip);

    static List<TRow> Table<TKind, TRow>(Func<TKind, Sprite, TRow> row, params ReadOnlySpan<(string Icon, TKind[] Kinds)> icons)
    {
        List<TRow> rows = [];
        foreach (var (icon, kinds) in icons) rows.AddRange(kinds.Select(kind => row(kind, Sprite.Named(icon))));
        return rows;
    }
}
