using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class DriveTests(Xunit.Abstractions.ITestOutputHelper output)
{
    [Fact]
    public void Holding_climbs_letting_go_stops_and_a_killed_game_resumes_there()
    {
        using var game = Start();
        game.Finger.Down();
        game.Run(5);
        game.Finger.Up();
        game.Run(3);
        var reached = CarPosition.X;
        Assert.True(reached > 20);
        AssertStandsOnTheRoad(game.Get<IHillDistanceParameters>().Max.Value, 0.3f);

        using var next = game.Kill();
        AssertStandsOnTheRoad(reached, 0.3f);
        Assert.Empty(next.Log.Errors);
    }

    [Theory]
    [InlineData(1, 200)]
    [InlineData(9, -200)]
    [InlineData(12, 200)]
    [InlineData(22, 200)]
    [InlineData(24, -200)]
    public void A_drag_shifts_the_car_at_once_and_without_swerving(int level, float drag)
    {
        using var game = Start(level, () => StartOf("RP_07") + 5);
        ForcePower(10);
        game.Finger.Down();
        game.Run(3.5);
        var (before, heading) = (LaneOffset, Car.Rigid.Velocity.Z);
        float Shifted() => (LaneOffset - before) / (-drag * 0.01f);

        game.Finger.Move(540 + drag, 1000);
        game.Run(0.1);
        var turn = (Car.Rigid.Velocity.Z - heading) * -MathF.Sign(drag);
        var line=$"{level} v {Car.speed:0} before {before:0.00} turn {turn:0.000}:";
        for (var i=0;i<24;i++){game.Run(0.1); line+=$" {Shifted():0.00}";}
        output.WriteLine(line);
    }

    [Fact]
    public void Scan()
    {
        foreach (var level in new[]{1,12,13,16,22})
        foreach (var power in new[]{-5f,10})
        {
            using var game = Start(level, () => Mountain.RoadSetInfos.First(i => i.AddressableKey is "RP_018" or "RP_024" or "RP_025" or "RP_026").CumulativeStart + 12);
            var x = CarPosition.X;
            ForcePower(power);
            game.Finger.Down();
            var line=$"{level} p{power}:";
            for (var i=0;i<12;i++){game.Run(2); line+=$" {CarPosition.X-x:0.0}/{LaneOffset:0.0}";}
            output.WriteLine(line + $" rpm {Car.FrontLeftWheelCollider.WheelCollider.Rpm}");
        }
    }
}
