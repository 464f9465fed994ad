/*
 * Checks that the rewards offered belong to the level before the current one and stay claimed.
 */
namespace Hairpin.Game.Tests;

public sealed class LevelRewardTests
{
    [Fact]
    public void The_chests_of_the_level_before_are_claimed_once()
    {
        using var game = GameHost.Bare();
        var rewards = game.Get<LevelRewardsSO>();
        // Level 4 has two rows and the later one wins whole: its empty first cell yields no chest,
        // leaving EPIC alone.
        var rows = Sheet.Parse<LevelRewardsData>("Test", "LevelID,DriverChestReward1,DriverChestReward2\n4,RARE,RARE\n4,,EPIC");
        rewards.LoadFromRawData(GameSheets.Data with { LevelRewardsData = rows });
        game.Get<GenericParameter<int>>("CurrentLevelID").Value = 5;

        Assert.Equal([InventorySystem.ChestType.EPIC], rewards.GetCompletedLevelRewards()!.DriverChestRewards);
        Assert.False(rewards.IsLevelCompleteRewardClaimed());
        rewards.RewardClaimed();
        Assert.True(rewards.IsLevelCompleteRewardClaimed());
    }
}
