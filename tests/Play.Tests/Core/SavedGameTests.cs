using Hairpin.RoughPlay;
using Microsoft.Data.Sqlite;
using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

/// <summary>The games in tests/Saves. Every figure here is one that the file holds, so a new balance changes none.</summary>
public sealed class SavedGameTests : IDisposable
{
    static readonly (string, bool, float, float, bool) FirstSettings = ("en", false, 100, 100, true);

    static readonly Dictionary<string, Belongings> Left = new()
    {
        ["early"] = new(Mountain: 1, Level: 1, "PS_001", Money: 320.092983080485, Gold: 0, Keys: 2, (7, 3, 7), "1 2", FirstSettings),
        ["mid-road"] = new(3, 10, "PS_011", 13192551.3483891, 128, 39, (36, 21, 36), "1 2 3 4", FirstSettings),
        ["driver"] = new(3, 10, "PS_011", 16733519.2467519, 128, 39, (36, 21, 39), "1 2 3 4", FirstSettings),
        ["car-chests"] = new(3, 10, "PS_011", 13192551.3483891, 128, 39, (36, 21, 36), "1 2 3 4", FirstSettings),
        ["cards"] = new(1, 1, "PS_001", Money: 5150.09680017853, Gold: 0, Keys: 0, (1, 1, 1), "", FirstSettings),
        ["quests"] = new(2, 6, "PS_006", Money: 4000000, Gold: 46, Keys: 0, (1, 1, 1), "", FirstSettings),
        ["copilot"] = new(3, 10, "PS_011", 22710904.7930664, 128, 39, (36, 21, 39), "1 2 3 4", FirstSettings),
        ["shop"] = new(3, 10, "PS_011", 81168322.1695481, 68, 39, (36, 21, 39), "1 2 3 4", FirstSettings),
        ["events"] = new(1, 1, "PS_001", Money: 278, Gold: 0, Keys: 0, (1, 1, 1), "", FirstSettings),
        ["late"] = new(6, 23, "PS_011", 45192800721443.4, 56.3, 47, (6, 6, 15), "1", ("en", false, 100, 100, false)),
        ["weekend"] = new(2, 5, "PS_005", Money: 3700, Gold: 6, Keys: 0, (1, 1, 1), "", FirstSettings),
        ["pending-claim"] = new(1, 4, "PS_004", 17234.6907341139, 33, 76, (25, 15, 26), "1 2 3 4 5 6", FirstSettings),
    };

    readonly string _folder = Directory.CreateTempSubdirectory("hairpin-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>In metres from the hill's foot, and from there to its last piece, as the hill was when the game was saved.</summary>
    [Theory]
    [InlineData("early", 1, 99.7f, 740), InlineData("mid-road", 2, 1884.4f, 3940), InlineData("driver", 2, 1934.6f, 3940)]
    [InlineData("late", 3, 480.9f, 3620)]
    public void A_saved_game_opens_where_it_was_left(string name, int hill, float metres, float of)
    {
        using var game = Open(name);

        AssertStandsOnTheRoad(PlaceOn(hill, metres / of));
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>A designer has made all hills longer, and the first start is killed: at once, or when the road has just been laid.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void On_longer_hills_everything_keeps_its_place_and_nothing_pays_twice(bool hasRoad)
    {
        Leave("mid-road", """
            UPDATE preferences SET value = '{"startDistance":5500,"endDistance":6094,"eventType":0,"rewards":[]}' WHERE key = 'CurrentRoadQuest'
            """);
        var killed = GameHost.Launch(new() { DataFolder = _folder, VirtualStart = new(2027, 6, 1) });
        LengthenHills(Container.Current);
        Assert.True(killed.RunUntil(() => !hasRoad || EventManager.MountainManager is { RoadSetCount: > 0 }));
        using var game = killed.Kill(rebind: LengthenHills);
        game.Run(2);

        AssertStandsOnTheRoad(PlaceOn(2, 1884.4f / 3940));
        Assert.Equal(PlaceOn(2, 2364f / 3940), game.Get<RoadQuestHelper>().EndDistance, 1.0);
        Assert.Equal(Left["mid-road"].Money, EventManager.GetSoftCurrency(), 1.0);
        Assert.Contains(Scene.Find<MilestoneSpawner>()!.Milestones, sign => sign.Distance < CarPosition.X && sign.IsClaimed);
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>Each of them tells that this game knows its hills.</summary>
    [Theory, InlineData("Hills_Main_0"), InlineData("HillsAreSaved")]
    public void A_game_that_has_lost_where_its_hills_ended_stays_where_it_is(string lost)
    {
        using var longer = Start(rebind: LengthenHills);
        longer.Get<IHillDistanceParameters>().Max.Value = 500;
        SaveSystem.SaveCommonParameterAssets();
        Preferences.DeleteKey(lost);
        longer.Frame();
        using var game = longer.Kill(rebind: LengthenHills);

        AssertStandsOnTheRoad(500);
    }

    [Fact]
    public void A_game_that_has_lost_the_mark_of_its_power_gains_none()
    {
        using var game = Open("mid-road");
        var power = game.Get<ILevelSettingsProvider>().GetFinalPower();
        Preferences.DeleteKey("PowerIsInSmallLevels");
        game.Frame();
        using var again = game.Kill();
        Assert.True(again.RunUntil(() => EventManager.GameStarted));

        Assert.Equal(power, again.Get<ILevelSettingsProvider>().GetFinalPower());
    }

    [Fact]
    public void What_the_driver_owns_and_wears_and_the_race_that_was_won_come_back()
    {
        using var game = Open("driver");
        var driver = game.Get<InventoryManager>();

        Assert.Equal(13, driver.PlayerInventory.Count);
        Assert.Equal([ItemType.OutfitTab, ItemType.GlovesTab, ItemType.ShoesTab], driver.EquippedItems.Keys);
        Assert.Equal(2, game.Get<RaceFunnelSO>().GetActiveRaceId(10));
        Assert.Equal(57, EventManager.GetUpgradeCurrency());
    }

    [Fact]
    public void Whoever_rode_along_has_gone_after_a_week_and_the_drivers_chests_still_wait()
    {
        using var game = Open("copilot");

        Assert.Equal(5, InventoryEventManager.GetCoPilots!().Count);
        Assert.Null(InventoryEventManager.GetInvitedCoPilot!());
        Assert.True(InventoryEventManager.IsCoPilotReadyToInvite!());
        Assert.Equal(2, InventoryEventManager.GetQueuedChestCount!());
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void The_parts_from_a_chest_come_back_and_the_chest_that_waits()
    {
        using var game = Open("car-chests");
        var cars = game.Get<ICarModificationProvider>();
        var look = cars.GetCustomizationState(cars.GetCurrentLevelData()!);

        Assert.Equal(4, look.Catalogue.Customizations.Sum(slot => slot.Items.Count(look.NotificationEnabled)));
        Assert.Equal([ChestType.EPIC], game.Get<Game.ChestSystem.ChestManager>().GetNextChests());
        Assert.Equal(30, EventManager.GetUpgradeCurrency());
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>They were won before the tuning that opens their tabs, and that can't be bought any more.</summary>
    [Theory, InlineData(21, CustomizationType.Rim), InlineData(22, CustomizationType.WheelPaint)]
    public void The_parts_of_cars_that_were_left_behind_can_be_put_on(int car, CustomizationType slot)
    {
        using var game = Open("late");
        game.Finger.Tap("GarageTab");
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Garage, 10));
        EventManager.ChangeCarTo!(game.Get<ILevelDatabaseProvider>().GetLevelDataByID(car)!);
        game.Run(1);

        Assert.True(Scene.FindAll<CustomizationPanelTabButton>().Single(tab => tab.CustomizationType == slot).IsOpen);
    }

    [Fact]
    public void Cards_shift_pay_training_and_the_vault_come_back()
    {
        using var game = Open("cards");

        var card = EventManager.GetCardUpgrades()[CardUpgradeType.OverallIncome];
        Assert.Equal((2, 6), (card.level, card.currentProgress));
        Assert.Equal((3, 5, 25), (EventManager.GetCollectionLevel(), EventManager.GetCollectionProgress(), EventManager.GetTotalUnlockedCardCount()));
        Assert.Equal(3, game.Get<ICarUpgradeQuestHolderProvider>().GetCurrentLevelQuests()[0].Level);
        Assert.Equal((8, 2), (EventManager.GetCurrentDriverUpgrade()!.levelId, game.Get<IVaultData>().GetUnlockedVaultCount()));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void Quests_go_on_where_they_were_left_and_a_week_that_is_over_pays_nothing()
    {
        using var game = Open("quests");

        Assert.Equal((43, 2), (QuestEventManager.GetCurrentQuest!()!.questID, QuestEventManager.CompletedQuestCount!(true)));
        Assert.Equal(13, QuestEventManager.GetProgress!(ProgressUseType.Quest, ProgressType.MilestoneComplete, 6));
        game.Run(seconds: 1);
        Assert.Equal(0, QuestEventManager.GetProgress(ProgressUseType.SevenDayChallenge, ProgressType.MilestoneComplete, 1));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void An_offer_works_on_the_day_brings_its_gift_and_a_night_away_pays()
    {
        using var game = Open("shop");
        var shop = game.Get<ShopCounter>();
        game.Run(seconds: 1);

        Assert.InRange(EventManager.GetRemainingCounterTime(OfferRewardedType.DoubleStamina).TotalSeconds, 160, 168);
        Assert.Equal(TimeSpan.FromHours(2), EventManager.GetOfflineEarningTime());
        Assert.DoesNotContain(shop.Goods, good => good.Section == ShopSectionType.Pack && shop.IsOnSale(good));
        Assert.False(shop.IsSoldOut(shop.Goods.First(good => good.Price == 0)));
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_race_for_metres_that_ended_meanwhile_shows_its_result()
    {
        using var game = Open("events");
        var events = game.Get<ICurrentEventProvider>();

        Assert.Equal((EventTypes.Milestone, EventStateType.Complete), (events.GetCurrentEventType(), events.GetCurrentEventState()));
        Assert.Equal(20, EventManager.GetPitStopCurrency());
        EventManager.ChangeScreen!(ScreenType.EventPopup);
        game.Run(seconds: 1);
        Scene.Find<RaceFooterEnd>()!.ClaimButton.Clicked!();
        Assert.True(EventManager.GetHardCurrency() >= 3);
        Assert.Equal(EventTypes.Challenge, events.GetCurrentEventType());
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void A_game_that_ended_on_the_mountain_of_a_weekend_goes_on_below_and_is_paid_for_it()
    {
        using var game = Open("weekend");

        AssertStandsOnTheRoad(PlaceOn(1, 60f / 1500));
        Assert.DoesNotContain(Preferences.Keys, key => key.Contains("TokyoStreets_2027-01-01"));
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>All values in all forms of damage are tried by tools/long/SaveDamage.</summary>
    [Theory]
    [InlineData("CurrentMountain", "'x'")]
    [InlineData("CurrentLevelID", "'0'")]
    [InlineData("ReachedMaxLevelID", "'99'")]
    [InlineData("LastSelectedActiveCarID", "''")]
    [InlineData("CurrentDistance", "'NaN'")]
    [InlineData("MaxDistance", "'Infinity'")]
    [InlineData("MaxDistance", "'-500'")]
    [InlineData("KeyMultiplierAmount", "'-4'")]
    public void A_number_that_was_lost_is_told_from_the_others_and_the_player_hears_of_it(string key, string damage)
    {
        using var game = Open("mid-road", $"UPDATE preferences SET value = {damage} WHERE key = '{key}'");

        AssertStandsOnTheRoad(PlaceOn(2, 1884.4f / 3940));
        Assert.Contains($"'{key}'", Assert.Single(game.Log.Errors));
        game.Run(seconds: 1);
        Assert.NotNull(InterfaceProbe.FindButton("Close"));
        game.Finger.Tap("Close");
        game.Run(seconds: 1);
        Assert.Null(InterfaceProbe.FindButton("Close"));
    }

    [Fact]
    public void A_reward_that_was_left_unclaimed_is_offered_again()
    {
        using var game = Open("pending-claim");

        Assert.True(game.RunUntil(() => InterfaceProbe.FindButton("Claim") is not null));
        game.Run(seconds: 1);
        game.Finger.Tap("Claim");
        Assert.True(game.SpinUntil(() => game.Parameter<int>("CurrentMountain").Value == 1));
        game.Run(seconds: 2);

        AssertStandsOnTheRoad(0);
        Assert.True(Belongings.In(game) is { Mountain: 2, Level: 5, Car: "PS_005", Gold: > 33 });
        Assert.Empty(game.Log.Errors);
    }

    /// <summary>These games know nothing of lessons.</summary>
    [Theory]
    [InlineData("early", "FirstUpgrade")]
    [InlineData("quests", "")]
    [InlineData("mid-road", "InventoryButtonForce")]
    public void Whoever_has_passed_a_lesson_has_its_feature_and_is_not_stopped_for_it(string name, string chats)
    {
        using var game = Open(name);
        List<TutorialType> taught = [];
        EventManager.OnTutorialTriggered += lesson => taught.Add(lesson.TutorialType);

        game.Finger.Down();
        game.RunUntil(() =>
        {
            if (EventManager.IsTutorialRunning) EventManager.HidePopupScreen!(ScreenType.TutorialScreen);

            // He holds for three seconds, and rests for one.
            var drives = Time.FrameCount % 240 < 180;
            if (drives && !Pointer.IsDown) game.Finger.Down();
            if (!drives && Pointer.IsDown) game.Finger.Up();
            return false;
        }, 60);

        Assert.Equal(chats, string.Join(' ', taught));
    }

    /// <summary>What a level of power is worth has changed since, and the road asks for horsepower. No later start changes it again.</summary>
    [Theory, InlineData("early", 84), InlineData("mid-road", 580)]
    public void A_car_that_was_under_way_keeps_its_horsepower(string name, float horsepower)
    {
        using var first = Open(name);
        var power = first.Get<ILevelSettingsProvider>().GetPowerInRace();
        Assert.InRange(power, horsepower, horsepower + 9);
        var counted = QuestEventManager.GetProgress!(ProgressUseType.Quest, ProgressType.UpgradeTopSpeed, first.Parameter<int>("CurrentLevelID").Value);
        Assert.Equal(first.Parameter<int>("PowerUpgradeLevel").Value, counted);

        using var game = first.Kill();
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle));
        Assert.Equal(power, game.Get<ILevelSettingsProvider>().GetPowerInRace());
    }

    /// <summary>The events opened further down the road while this game lay on the disk.</summary>
    [Fact]
    public void A_feature_whose_point_was_already_passed_gets_its_button_in_full_size()
    {
        using var game = Open("quests", "update preferences set value = '5000' where key in ('CurrentDistance', 'MaxDistance');");
        game.Run(3);

        var way = Assert.Single(InterfaceProbe.Visible<EventTimeIndicator>());
        Assert.Equal(1, way.Transform.WorldScale.X, 0.01f);
    }

    /// <summary>Metres from the mountain's foot to a share of the way from a hill's foot to its last piece.</summary>
    static float PlaceOn(int hill, float share)
    {
        Mountain.TryGetLastRoadSetInfoForSegment(hill, out var last, out _);
        return Maths.Lerp(Mountain.GetSegmentCumulativeStart(hill), last!.CumulativeStart, share);
    }

    /// <summary>All pieces but a hill's last come twice, and the signs move with them, with more between, so that one always stands near.</summary>
    static void LengthenHills(Container container)
    {
        static IReadOnlyList<HillRoadSet> Twice(IEnumerable<HillRoadSet> rows) =>
            [.. rows.GroupBy(row => (row.Mountain, row.Segment)).SelectMany(hill => hill.SkipLast(1).Concat(hill))];

        var sheets = container.Resolve<CrestwayData>();
        container.Resolve<AllMountainsSO>().LoadFromRawData(sheets with
        {
            HillRoadSets = Twice(sheets.HillRoadSets),
            HillRoadSets_A = Twice(sheets.HillRoadSets_A),
            MountainMilestones = [.. from row in sheets.MountainMilestones
                                     from more in Enumerable.Range(0, 16)
                                     select new MountainMilestones { Mountain = row.Mountain, Distance = row.Distance * 2 + more * 50, Income = row.Income }],
        });
    }

    void Leave(string name, string change)
    {
        var script = File.ReadAllText(Path.Combine(ContentFiles.Folder, "..", "tests", "Saves", $"{name}.sql"));
        using var store = new SqliteConnection($"Data Source={Path.Combine(_folder, "preferences.db")};Pooling=false");
        store.Open();
        using var command = new SqliteCommand(script + change, store);
        command.ExecuteNonQuery();
    }

    /// <summary>Checks what the player has as the game starts: a milestone may since have been moved to where his car stands.</summary>
    GameHost Open(string name, string change = "")
    {
        Leave(name, change);
        var game = GameHost.Launch(new() { DataFolder = _folder, VirtualStart = new(2027, 6, 1) });
        Belongings? found = null;
        EventManager.StartGame += () => found = Belongings.In(game);
        Assert.True(game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle));

        // No language was chosen, so it is the machine's. A level of power is worth less today, so there are more of them.
        Assert.Equal(Left[name], found! with
        {
            Settings = found.Settings with { Language = "en" },
            Upgrades = found.Upgrades with { Power = Left[name].Upgrades.Power },
        });
        return game;
    }
}
