namespace Hairpin.Game.Tests;

public sealed class UnlockAndRaceTests
{
    [Fact]
    public void A_feature_is_announced_once_survives_a_kill_and_hides_behind_the_meta_switch()
    {
        using var game = GameHost.Bare();
        List<FeatureType> announced = [];
        EventManager.FeatureUnlocked += announced.Add;
        TutorialType[] tutorials = [TutorialType.EventsButton, TutorialType.EventsButton, TutorialType.Steer, TutorialType.Shop];
        foreach (var tutorial in tutorials)
            game.Get<IFeatureDataProvider>().FeatureUnlocked(tutorial);
        game.Frame();

        using var next = game.Kill();
        var features = next.Get<IFeatureDataProvider>();
        features.Load();

        Assert.Equal([FeatureType.Events, FeatureType.Shop], announced);
        Assert.True(features.IsFeatureUnlocked(FeatureType.Events));
        Assert.True(features.IsFeatureUnlocked(TutorialType.TabDependentTuning));
        Assert.False(features.IsFeatureUnlocked(TutorialType.Steer));
        next.Get<GameSettingsSO>().Values = new() { DisableMetaFeatures = true };
        Assert.Equal((false, true), (features.IsFeatureUnlocked(FeatureType.Events), features.IsFeatureUnlocked(FeatureType.Shop)));
    }

    [Fact]
    public void Each_score_of_a_money_race_pays_once()
    {
        using var game = GameHost.Bare();
        var race = Sheet.Parse<MoneyRaceData>("Test", """
            MilestoneScore1,MilestoneScore2,MilestoneScore3,MilestoneScore4,RewardAmount,RewardAmount2,RewardAmount3,RewardAmount4
            100,50,300,400,1,2,3,4
            """)[0];
        double[] Prizes(float score, bool save = true) =>
            [.. race.GetGrantedRaceRewardPacks(score, save).Select(prize => prize.RewardAmount)];

        Assert.Equal([1, 2, 3, 4], Prizes(400, save: false));
        Assert.Equal([2], Prizes(80));
        Assert.Equal([1, 3], Prizes(350));
        Assert.Empty(Prizes(300));
        Assert.Equal((350, true, false), (race.GetPlayerHighScore(), race.IsCompleted(3), race.IsCompleted(4)));
    }

    [Fact]
    public void The_chests_of_the_level_before_are_claimed_once()
    {
        using var game = GameHost.Bare();
        var rewards = game.Get<LevelRewardsSO>();
        var rows = Sheet.Parse<LevelRewardsData>("Test", "LevelID,DriverChestReward1,DriverChestReward2\n4,RARE,RARE\n4,,EPIC");
        rewards.LoadFromRawData(GameSheets.Data with { LevelRewardsData = rows });
        game.Get<GenericParameter<int>>("CurrentLevelID").Value = 5;

        Assert.Equal([InventorySystem.ChestType.EPIC], rewards.GetCompletedLevelRewards()!.DriverChestRewards);
        Assert.False(rewards.IsLevelCompleteRewardClaimed());
        rewards.RewardClaimed();
        Assert.True(rewards.IsLevelCompleteRewardClaimed());
    }
}
