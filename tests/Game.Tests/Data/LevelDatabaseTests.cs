namespace Hairpin.Game.Tests;

public sealed class LevelDatabaseTests : IDisposable
{
    readonly GameHost _game = GameHost.Bare();

    LevelDatabaseSO Levels => _game.Get<LevelDatabaseSO>();

    public void Dispose() => _game.Dispose();

    GenericParameter<int> Parameter(string name) => _game.Get<GenericParameter<int>>(name);

    GameHost StartWithCarOrder(string order)
    {
        var settings = $$"""{ "baseConfigs": { "carOrderAb": "{{order}}" } }""";
        File.WriteAllText(Path.Combine(_game.DataFolder, SDKConfiguration.FileName), settings);
        return _game.Restart();
    }

    [Theory]
    [InlineData(1, 1, 2, 24, 2, 4, 1)]
    [InlineData(8, 8, 9, 7, 5, 7, 1)]
    [InlineData(9, 9, 10, 8, 10, 12, 2)]
    [InlineData(24, 24, 1, 23, 21, 23, 3)]
    [InlineData(25, 1, 2, 24, 2, 4, 1)]
    [InlineData(0, 1, 2, 24, 2, 4, 1)]
    public void Steps_wrap_within_their_group(int stored, int real, int next, int previous, int nextOfFour, int previousOfFour, int garage)
    {
        Parameter("CurrentLevelID").Value = stored;

        Assert.Equal((real, real, garage), (Levels.GetRealLevelID(), Levels.GetCurrentLevelData()!.LevelID, Levels.GetCurrentGarageID()));
        Assert.Equal((next, previous), (Levels.GetNextLevelData()!.LevelID, Levels.GetPreviousLevelID()));
        Assert.Equal((nextOfFour, previousOfFour),
            (Levels.GetNextLevelData4Group()!.LevelID, Levels.GetPreviousLevelData4Group()!.LevelID));
        Assert.Equal(Enumerable.Range(garage * 8 - 7, 8), Levels.GetGarageCars().Select(car => car.LevelID));
        Assert.Equal(garage < 3 ? garage * 8 + 1 : null, Levels.GetNextGaragesFirstLevelData()?.LevelID);
        Assert.Equal(garage > 1 ? garage * 8 - 15 : null, Levels.GetPreviousGaragesFirstLevelData()?.LevelID);
    }

    [Theory]
    [InlineData(5, 24, 24)]
    [InlineData(6, 24, 24)]
    [InlineData(6, 5, 25)]
    [InlineData(11, 24, 44)]
    [InlineData(11, 5, 45)]
    [InlineData(6, 25, 25)]
    public void Behind_the_last_summit_the_cars_come_again_but_not_their_turns(int mountain, int level, int turn)
    {
        Parameter("CurrentMountain").Value = mountain;
        Assert.Equal(turn, Levels.TurnOf(level));
    }

    [Fact]
    public void Twenty_four_switches_visit_every_car_and_come_home()
    {
        var unlocks = 0;
        EventManager.NewCarUnlocked += () => unlocks++;
        var saveKeys = new HashSet<string?>();

        for (var i = 0; i < 24; i++)
        {
            Levels.SetCurrentLevelData(Levels.GetNextLevelData(), Levels.GetCurrentLevelData());
            Assert.Equal(i < 23, Levels.IsCurrentLevelLocked());
            Levels.UnlockCurrentLevel();
            saveKeys.Add(Levels.GetUniqueSaveKey(Levels.GetCurrentLevelData()));
            Assert.Equal(Levels.GetCurrentLevelID(), _game.Get<ILevelSettingsProvider>().LevelSettings!.LevelID);
        }

        Assert.Equal((1, 24, 23, 24), (Levels.GetCurrentLevelID(), Levels.GetReachedMaxLevelID(), unlocks, saveKeys.Count));
        Assert.Empty(_game.Log.Errors);
    }

    [Theory]
    [InlineData("CARORDER_A")]
    [InlineData("CARORDER_B")]
    [InlineData("CARORDER_C")]
    public void Another_car_order_brings_the_same_cars_and_what_a_level_has_saved_stays_with_it(string order)
    {
        var usual = Levels.GetMainFunnelLevelDataList();
        var usualKeys = usual.Select(Levels.GetUniqueSaveKey).ToList();

        using var game = StartWithCarOrder(order);
        var levels = game.Get<LevelDatabaseSO>();
        var cars = levels.GetMainFunnelLevelDataList();

        Assert.NotEqual(usual.Select(CarOf), cars.Select(CarOf));
        Assert.Equal(usual.Select(CarOf).Order(), cars.Select(CarOf).Order());
        Assert.Equal(usualKeys, cars.Select(levels.GetUniqueSaveKey));

        static string CarOf(LevelData level) => $"{level.CarType} {level.CarVariantType}";
    }

    [Fact]
    public void A_car_order_that_has_no_sheet_leaves_the_usual_cars()
    {
        using var game = StartWithCarOrder("CARORDER_B");
        game.Get<LevelDatabaseSO>().LoadFromRawData(game.Get<CrestwayData>() with { LevelData_B = [] });

        Assert.True(game.Get<IGameSettingsProvider>().CarOrderB);
        Assert.Equal(CarType.PS_001, game.Get<ILevelDatabaseProvider>().GetCurrentLevelData()?.CarType);
    }

    [Fact]
    public void Upgrades_are_stored_under_the_car_that_is_left()
    {
        Parameter("PowerUpgradeLevel").Value = 9;

        Levels.SetCurrentLevelData(Levels.GetNextLevelData(), Levels.GetCurrentLevelData());

        Assert.Equal("9", Preferences.GetString("PowerUpgradeLevel1PS_001_Variant1"));
        Assert.False(Preferences.HasKey("PowerUpgradeLevel2PS_002_Variant1"));
    }

    [Fact]
    public void The_opening_bonus_is_paid_for_a_new_car_only()
    {
        List<double> paid = [];
        EventManager.GetCardEffectValue = card => card == CardUpgradeType.OpeningBonus ? 70 : 0;
        EventManager.AddSoftCurrency += paid.Add;

        Levels.SetCurrentLevelData(Levels.GetNextLevelData(), Levels.GetCurrentLevelData());
        Levels.UnlockCurrentLevel();
        Levels.UnlockCurrentLevel();

        Assert.Equal([70], paid);
    }

    [Theory]
    [InlineData(CarType.H011, "H011-H011", "PC_H011", "")]
    [InlineData(CarType.EC_A001, "EC_A001-A001", "EC_A001", "EC_A001-A001_Dummy")]
    [InlineData(CarType.PS_001, "PS_001-001", "PS_001", "PS_001-001_Dummy")]
    [InlineData(CarType.ES_007, "ES_007-206", "ES_007", "ES_007-206_Dummy")]
    public void Each_family_of_cars_has_its_own_keys(CarType car, string container, string key, string parkedContainer)
    {
        Assert.Equal((container, key), PlayerCarKeysHolder.GetPlayerCarKeys(car));
        Assert.Equal(parkedContainer, PlayerCarKeysHolder.GetDummyCarKeys(car).Container);
    }
}
