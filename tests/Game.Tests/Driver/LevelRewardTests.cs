namespace Hairpin.Game.Tests;

public sealed class LevelRewardTests
{
    [Fact]
    public void The_chests_of_the_level_before_are_claimed_once()
    {
        using var game = GameHost.Bare();
        var rewards = game.Get<LevelRewardsSO>();
        var rows = Sheet.Parse<LevelRewardsData>("Test", "LevelID,DriverChestReward1,DriverChestReward2,DriverChestReward3\n4,RARE,RARE,\n4,Epic,none,");
        rewards.LoadFromRawData(GameSheets.Data with { LevelRewardsData = rows });
        game.Get<GenericParameter<int>>("CurrentLevelID").Value = 5;

        Assert.Equal([InventorySystem.ChestType.EPIC], rewards.GetCompletedLevelRewards()!.DriverChestRewards);
        Assert.False(rewards.IsLevelCompleteRewardClaimed());
        rewards.RewardClaimed();
        game.Frame();
        using var next = game.Kill();
        EventManager.LoadParameterAssets!();
        next.Get<GenericParameter<int>>("CurrentLevelID").Value = 5;
        Assert.True(next.Get<LevelRewardsSO>().IsLevelCompleteRewardClaimed());
    }
}
