/*
 * Checks the tables that turn enum values into sprites, colours and asset keys by sending whole
 * enums through them, so a newly added member without an entry makes a test fail. A gap does not
 * throw: the table answers with a substitute or null. For that reason some tests read the host's
 * error log as well as the returned values.
 */
namespace Hairpin.Game.Tests;

public sealed class PictureTableTests
{
    [Fact]
    public void Every_car_rival_boss_class_and_kind_of_tuning_has_a_picture()
    {
        using var game = GameHost.Bare();
        var cars = game.Get<CarSpriteHolderSO>();
        var levels = game.Get<ILevelDatabaseProvider>().GetMainFunnelLevelDataList();

        Sprite?[] pictures =
        [
            .. levels.Select(level => cars.GetCarSprite(level.CarType, level.CarVariantType)),
            .. Enum.GetValues<RivalType>().Select(rival => cars.GetRivalSprite(rival)),
            .. Enum.GetValues<BossType>().Except([BossType.None]).Select(cars.GetBossSprite),
            .. Enum.GetValues<CustomizationType>().Select(game.Get<TuningMappingSO>().GetTuningSprite),
        ];

        Assert.All(pictures, picture => Assert.True(picture is Picture { Exists: true }, $"{picture}"));
        // Badges must differ from each other, since a tier mapped to another tier's badge would
        // still have an existing picture.
        Assert.Distinct(Enum.GetValues<CarTier>().Select(cars.GetCarTierBadgeSprite));
        // Needed besides the check for existing pictures: a car without an entry gets another
        // car's sprite, which exists, and only the log shows the gap.
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Every_reward_challenge_and_event_has_its_picture()
    {
        using var game = GameHost.Bare();
        var table = UISpriteMappingSO.Instance;
        var events = Enum.GetValues<EventTypes>().Except([EventTypes.None]).ToList();

        (Enum Kind, Sprite? Picture)[] pictures =
        [
            .. Enum.GetValues<RewardType>().Except([RewardType.None]).Select(kind => (kind, table.GetSpriteByRewardType(kind))),
            .. Enum.GetValues<ProgressType>().Except([ProgressType.None]).Select(kind => (kind, table.GetChallengeIconSprite(kind))),
            .. events.Select(kind => (kind, table.GetEventBgSprite(kind))),
            .. events.Where(EventTypesExtensions.IsRegional).Select(kind => (kind, table.GetShopChestBgSprite(kind))),
        ];

        // Looser than the check for cars: a sprite that is not a Picture passes, and only null or
        // a Picture that does not exist fails.
        Assert.All(pictures, each => Assert.True(
            each.Picture is not null and not Picture { Exists: false }, $"{each.Kind.GetType().Name}.{each.Kind} has no picture: {each.Picture}"));
        // No event gives plain white, and rank 4 has no cup, so callers must expect null there.
        Assert.Equal((Color.White, null), (table.GetEventBgColor(EventTypes.None), table.GetLeaderboardCupImageByRank(4)));
    }

    [Fact]
    public void The_assets_that_stand_for_a_kind_can_be_loaded()
    {
        using var game = GameHost.Bare();
        // OfType drops the null returned for a kind without a key. TextureBmw is such a kind, and
        // the log must hold its error and no other.
        var keys = Enum.GetValues<AddressableAssetType>().Select(AddressableKeyMapperSO.Instance.GetAddressableKey).OfType<string>().ToList();

        Assert.Equal(3, keys.Count);
        Assert.All(keys, key => Assert.Contains(game.Get<Assets>().Entries, entry => entry.RuntimeKey == key));
        Assert.Contains("No Addressable key found for enum value TextureBmw", Assert.Single(game.Log.Errors));
    }

    [Fact]
    public void What_a_table_lacks_is_reported_and_stood_in_for()
    {
        using var game = GameHost.Bare();
        var (cars, tuning) = (game.Get<CarSpriteHolderSO>(), game.Get<TuningMappingSO>());
        // An empty table, so the lookup below has to answer 0 for an attribute that it does not
        // contain.
        var perks = new MetaAttributesValueDataSO(new Dictionary<StaticAttributeType, float>());

        Assert.Equal(cars.GetCarSprite(CarType.PS_001), cars.GetCarSprite(CarType.L002));
        Assert.Equal(tuning.GetTuningSprite(CustomizationType.None), tuning.GetTuningSprite((CustomizationType)999));
        Assert.Null(cars.GetCarTierBadgeSprite((CarTier)9));
        Assert.Equal(0, perks.GetAttributeValue(StaticAttributeType.BulkGold));
        Assert.Equal(Color.White, cars.GetCarTierColor((CarTier)9));
        Assert.Null(cars.GetBossSprite(BossType.None));
        // Six of the lookups above have no entry but only four errors are expected, so some
        // substitutes are given without a report.
        Assert.Equal(4, game.Log.Errors.Count);
    }
}
