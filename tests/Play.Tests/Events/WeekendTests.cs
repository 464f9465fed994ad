namespace Hairpin.Play.Tests;

public class WeekendTests
{
    /// <summary>What a visit may change: the weekend's own records, clocks, what counts on every road, and the last centimetre of a rolling car.</summary>
    static readonly string[] Free =
    [
        "Weekend", "TokyoStreets", "PaidMilestoneMark_Weekend", "QuestEvent", "QuestSevenDay", "MilestoneId", "LatestMomentSeen", "Quorvel",
        "SecondsSince", "CurrentDistance", "MaxDistance",
    ];

    [Fact]
    public void A_visit_leaves_the_main_game_as_it_was()
    {
        using var game = OnAWeekend.Start();
        EventManager.AddSoftCurrency!(12345);
        game.Run(1);
        var (before, money) = (Snapshot(), EventManager.GetSoftCurrency!());

        OnAWeekend.Enter(game);
        Assert.Equal(0, EventManager.GetSoftCurrency!());
        Assert.Equal(CarType.EC_J001, game.Get<ILevelDatabaseProvider>().GetCurrentCarType());
        Assert.Equal(0, OnTheRoad.CarPosition.X, 3f);
        OnTheRoad.ForcePower(10);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => OnTheRoad.CarPosition.X > 40));
        game.Finger.Up();
        Assert.True(EventManager.GetSoftCurrency() > 0);
        OnAWeekend.Leave(game);

        Assert.Equal(money, EventManager.GetSoftCurrency());
        OnTheRoad.AssertStandsOnTheRoad(300);
        Assert.Empty(Snapshot().Except(before));
        Assert.Empty(game.Log.Errors);
    }

    static List<string> Snapshot()
    {
        SaveSystem.SaveCommonParameterAssets();
        return [.. Preferences.Keys.Where(key => !Free.Any(key.StartsWith)).Select(key => $"{key}={Preferences.GetString(key)}").Order()];
    }
}
