using static Hairpin.Game.RewardType;

namespace Hairpin.Content;

/// <summary>Which picture stands for what.</summary>
static class SpriteTables
{
    [Bindings]
    static void Bind(Container container) => container.Bind(new UISpriteMappingSO
    {
        Rewards = Table<RewardType>(
            ("gold", [Gold]),
            ("money", [Money]),
            ("bolts", [UpgradeCurrency]),
            ("keys", [TuningKey, RewardType.Key]),
            ("tuning", [Wrench]),
            ("boost", [X2Timer, X5Timer, X2AllProfit]),
            ("xp", [ChallengeXp]),
            ("chest_common", [ChestCommon, DriverChestCommon]),
            ("chest_rare", [ChestRare, DriverChestRare]),
            ("chest_epic", [ChestEpic, DriverChestEpic]),
            ("chest_legendary", [ChestLegendary, DriverChestLegendary, DriverPremiumChest]),
            ("chest_mythic", [ChestMythic, DriverMythicAmerica, DriverMythicDubai, DriverMythicTokyo, DriverMythicGerman])),
        Unlocks = Table<UnlockType>(
            ("shop", [UnlockType.Shop]),
            ("calendar", [UnlockType.SevenDays]),
            ("hat", [UnlockType.Driver, UnlockType.DriverSlot]),
            ("boost", [UnlockType.BoostStation]),
            ("event", [UnlockType.Event])),
        LeaderboardCups = Table<int>(("medal_1", [1]), ("medal_2", [2]), ("medal_3", [3])),
    });

    static Dictionary<T, Sprite> Table<T>(params (string Icon, T[] Kinds)[] rows) where T : notnull =>
        rows.SelectMany(row => row.Kinds, (row, kind) => (kind, (Sprite)Sprite.Named(row.Icon))).ToDictionary();
}
