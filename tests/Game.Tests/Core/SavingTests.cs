namespace Hairpin.Game.Tests;

public sealed class SavingTests
{
    [Fact]
    public void Each_car_keeps_its_own_upgrades_under_its_own_keys()
    {
        using var game = GameHost.Bare();
        var levels = game.Get<ILevelDatabaseProvider>();
        var power = game.Get<GenericParameter<int>>("PowerUpgradeLevel");
        EventManager.LoadParameterAssets!();
        power.Value = 7;

        Drive(2);
        Assert.Equal(1, power.Value);
        Assert.Equal("7", Preferences.GetString("PowerUpgradeLevel1PS_001_Variant1"));
        Drive(1);
        Assert.Equal(7, power.Value);

        void Drive(int level)
        {
            levels.SetCurrentLevelData(levels.GetLevelDataByID(level), levels.GetCurrentLevelData());
            SaveSystem.SaveCommonParameterAssets();
            EventManager.LoadParameterAssets!();
        }
    }

    [Theory]
    [InlineData(5, 2, 5)]
    [InlineData(24, 4, 4)]
    public void A_session_starts_with_the_newest_car_until_all_are_reached(int reached, int chosen, int driven)
    {
        using var game = GameHost.Bare();
        Preferences.SetInt("ReachedMaxLevelID", reached);
        Preferences.SetInt("LastSelectedActiveCarID", chosen);

        EventManager.LoadParameterAssets!();

        Assert.Equal(driven, game.Get<ILevelDatabaseProvider>().GetCurrentLevelID());
    }

    [Fact]
    public void A_save_during_start_up_does_not_wipe_the_progress()
    {
        using var game = GameHost.Bare();
        EventManager.AddHardCurrency!(30);
        using var second = game.Restart();
        SaveSystem.SaveCommonParameterAssets();

        using var third = second.Restart();

        Assert.Equal(30, EventManager.GetHardCurrency());
    }

    [Theory]
    [InlineData("tutorial_progress", """{"$type":"List[SerializableTutorialData]","$values":[{"Tutor""")]
    [InlineData("tutorial_progress", """{"$type":"System.Diagnostics.Process, System.Diagnostics.Process"}""")]
    [InlineData("HardCurrency", "plenty")]
    [InlineData("Quorvel-Stopwatch", """{"boost":null}""")]
    public void A_damaged_value_loses_itself_alone_and_its_text_is_kept(string key, string damage)
    {
        using var game = GameHost.Bare();
        EventManager.CompleteSpesificTutorial!(TutorialType.Steer);
        EventManager.AddHardCurrency!(30);
        Stopwatch.Create("boost", TimeSpan.FromHours(1));
        Preferences.SetString(key, damage);

        using var next = game.Restart();

        Assert.Equal(key != "tutorial_progress", EventManager.IsTutorialCompleted(TutorialType.Steer));
        Assert.Equal(key != "HardCurrency" ? 30 : 0, EventManager.GetHardCurrency());
        Assert.Equal(key != "Quorvel-Stopwatch", Stopwatch.Has("boost"));
        Assert.Equal(damage, Preferences.GetString(key + Preferences.BackupSuffix));
        Assert.Contains($"'{key}'", Assert.Single(next.Log.Errors));
    }

    /// <summary>On the roof are two rewards.</summary>
    [Theory]
    [InlineData("""{"rewardType":"Nothing","rewardAmountBase":1}""", 200, 1)]
    [InlineData("""null""", 200, 1)]
    [InlineData("""{"rewardType":1,"rewardAmountBase":1}""", 1e300, 0)]
    public void A_cargo_with_a_reward_that_makes_no_sense_still_pays_the_other(string reward, double drop, int left)
    {
        using var game = GameHost.Bare();
        Preferences.SetString("CurrentRoadQuest", FormattableString.Invariant(
            $$"""{"startDistance":9,"endDistance":{{drop}},"eventType":1,"rewards":[{{reward}},{"rewardType":0,"rewardAmountBase":3}]}"""));

        EventManager.LoadParameterAssets!();

        Assert.Equal(left, game.Get<RoadQuestHelper>().Saved.rewards.Count(each => each is { rewardType: RewardType.Gold, rewardAmount: 3 }));
        Assert.DoesNotContain(null, game.Get<RoadQuestHelper>().Saved.rewards);
    }

    [Fact]
    public void A_countdown_that_makes_no_sense_takes_no_other_with_it()
    {
        using var game = GameHost.Bare();
        Stopwatch.Create("offer", TimeSpan.FromHours(1));
        Stopwatch.Create("boost", TimeSpan.MaxValue);

        using var next = game.Restart();

        Assert.False(Stopwatch.Has("boost"));
        using var third = next.Restart();
        Assert.InRange(Stopwatch.Get("offer").RemainingTime().TotalMinutes, 59, 60);
        Assert.Empty(third.Log.Errors);
    }
}
