/*
 * Checks that a money race pays each milestone once, whatever order the scores come in.
 */
namespace Hairpin.Game.Tests;

public sealed class MoneyRaceTests
{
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

        // Without saving, a score of 400 lists every prize but uses none up.
        Assert.Equal([1, 2, 3, 4], Prizes(400, save: false));
        Assert.Equal([2], Prizes(80));
        // 350 passes 100, 50 and 300, but the 50 was paid at 80.
        Assert.Equal([1, 3], Prizes(350));
        Assert.Empty(Prizes(300));
        // The unsaved 400 left no trace, and the later 300 did not lower the best score.
        Assert.Equal((350, true, false), (race.GetPlayerHighScore(), race.IsCompleted(3), race.IsCompleted(4)));
    }
}
