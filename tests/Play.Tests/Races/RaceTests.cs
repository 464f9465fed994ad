namespace Hairpin.Play.Tests;

public class RaceTests
{
    [Fact]
    public void Both_cars_wait_and_start_in_the_same_frame()
    {
        using var game = OnARace.Start();
        OnARace.Enter(game);
        Assert.Equal(OnTheRoad.CarPosition.X, OnARace.Rival.Rigid.Position.X, 0.3f);
        Assert.True(game.Parameter<bool>("InputBlock").Value);
        Assert.True(OnARace.Rival.Rigid.IsKinematic);

        var started = (Player: false, Rival: false);
        EventManager.RaceLaunched += () => started = (OnTheRoad.Car.canControl, OnARace.Rival.canControl);
        Assert.True(game.RunUntil(() => EventManager.RaceLaunch));
        Assert.Equal((true, true), started);
        game.Run(3);
        Assert.True(OnARace.Rival.Rigid.Position.X > RaceBuilder.RaceStartDistanceMeters + 10);
    }
}
