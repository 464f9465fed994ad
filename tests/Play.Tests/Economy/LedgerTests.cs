using Hairpin.Pace;

namespace Hairpin.Play.Tests;

public class LedgerTests
{
    /// <summary>What the sheets promise on a mountain, up to where the car has been.</summary>
    internal static (List<double> Milestones, double PickUps) Promised(GameHost game)
    {
        var mountain = EventManager.MountainManager!;
        var furthest = game.Get<IHillDistanceParameters>().Max.Value;
        var (milestones, pickUps) = (new List<double>(), 0.0);
        foreach (var (index, hill) in mountain.MountainSO!.MountainSegments.Index())
        {
            var reached = furthest - mountain.GetSegmentCumulativeStart(index);
            milestones.AddRange(mountain.MountainDataSO!.GetHeightDifficulty(index)!.milestoneIncomes
                .Where(milestone => milestone.distanceMark <= reached + 6.5f).Select(milestone => milestone.income));
            pickUps += hill.roadRewards.Where(pickUp => hill.GetActualRewardPos(pickUp.distance) <= reached + 3)
                .SelectMany(pickUp => pickUp.rewards).Where(reward => reward.rewardType == RewardType.Money)
                .Sum(reward => reward.rewardAmount);
        }
        return (milestones, pickUps);
    }

    [Fact]
    public void After_an_hour_the_money_is_what_was_earned_and_found_less_what_was_spent()
    {
        using var game = SimulatedPlayer.StartOn(mountain: 2);
        var player = new SimulatedPlayer(game, Temper.Hasty with { Pastimes = Pastimes.None });
        double earned = 0, spent = 0;
        game.Get<CurrencyEarnPointController>().Earned += tick => earned += tick;
        player.Bought += offer => spent += offer.Price;

        player.PlayUntil(() => false, limitSeconds: 3600);

        var (milestones, pickUps) = Promised(game);
        Assert.InRange(game.Get<ILevelDatabaseProvider>().GetRealLevelID(), 7, 8);
        Assert.Equal(earned + milestones.Sum() + pickUps - spent, EventManager.GetSoftCurrency(), tolerance: 0.01);
        Assert.Empty(game.Log.Errors);
    }

    [Fact]
    public void The_drive_pays_the_same_on_a_slow_machine()
    {
        using var game = OnTheRoad.Start().Undisturbed();
        var pays = 0;
        game.Get<CurrencyEarnPointController>().Earned += _ => pays++;
        game.FrameSeconds = 1 / 24.0;
        game.Finger.Down();

        game.Run(20.25);

        Assert.Equal(40, pays);
    }
}
