namespace Hairpin.Game.Tests;

public sealed class PictureTableTests
{
    [Fact]
    public void Every_car_rival_class_and_drawn_kind_of_tuning_has_a_picture()
    {
        using var game = GameHost.Bare();
        var cars = game.Get<CarSpriteHolderSO>();
        var levels = game.Get<ILevelDatabaseProvider>().GetMainFunnelLevelDataList();
        var kinds = Directory.GetFiles(Path.ChangeExtension(ContentFiles.PathOf("icons/tuning.png"), null))
            .Select(file => Enum.Parse<CustomizationType>(Path.GetFileName(file).Split('_')[3]));

        Sprite[] pictures =
        [
            .. levels.Select(level => cars.GetCarSprite(level.CarType, level.CarVariantType)),
            .. Enum.GetValues<RivalType>().Select(cars.GetRivalSprite),
            .. kinds.Append(CustomizationType.None).Select(game.Get<TuningMappingSO>().GetTuningSprite),
        ];

        Assert.All(pictures, picture => Assert.True(((Picture)picture).Exists));
        Assert.Distinct(Enum.GetValues<CarTier>().Select(cars.GetCarTierBadgeSprite));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void What_a_table_lacks_is_reported_and_stood_in_for()
    {
        using var game = GameHost.Bare();
        var (cars, tuning) = (game.Get<CarSpriteHolderSO>(), game.Get<TuningMappingSO>());
        var perks = new MetaAttributesValueDataSO(new Dictionary<StaticAttributeType, float>());

        Assert.Equal(cars.GetCarSprite(CarType.PS_001), cars.GetCarSprite(CarType.L002));
        Assert.Equal(tuning.GetTuningSprite(CustomizationType.None), tuning.GetTuningSprite(CustomizationType.RTailgate));
        Assert.Null(cars.GetCarTierBadgeSprite((CarTier)9));
        Assert.Equal(0, perks.GetAttributeValue(StaticAttributeType.BulkGold));
        Assert.Equal(Color.White, cars.GetCarTierColor((CarTier)9));
        Assert.Null(cars.GetBossSprite(BossType.None));
        Assert.Equal(4, game.Log.Errors.Count);
    }

    [Theory, InlineData(0, true), InlineData(1, false)]
    public void Only_the_customer_of_the_players_garage_is_met(int garagesAway, bool isMet)
    {
        using var game = GameHost.Bare();
        var garage = game.Get<ILevelDatabaseProvider>().GetCurrentGarageID() + garagesAway;
        var customers = new CustomerDataSO(new Dictionary<int, CustomerInfo> { [garage] = new("Ada", "Baker", Sprite.Named("hat")) });

        Assert.Equal(isMet, Container.Current.Inject(customers).GetCustomerData() is not null);
    }
}
