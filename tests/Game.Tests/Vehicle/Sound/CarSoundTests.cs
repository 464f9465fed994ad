namespace Hairpin.Game.Tests;

public class CarSoundTests
{
    [Fact]
    public void A_skid_is_heard_while_it_smokes_and_each_of_two_surfaces_in_its_own_way()
    {
        using var rig = Listen(TestLane.TwoSurfaces);
        rig.Car.SetSpeedLimit(36);
        var tyres = rig.Car.Get<TyreSounds>()!;
        var wheels = rig.Car.GetAllInChildren<WheelSkidEffects>();
        var (lastSmoke, smokingFrames, quietFrames) = (double.NegativeInfinity, 0, 0);
        for (rig.Driver.Holds = true; Time.Now < 14; rig.Game.Frame())
        {
            if (wheels.Exists(wheel => wheel.IsSmoking))
            {
                (lastSmoke, smokingFrames) = (Time.Now, smokingFrames + 1);
                Assert.True(tyres.ScrabbleVolume > 0);
                Assert.True(tyres.SquealVolume > 0 || !rig.FrontLeft.Get<WheelSkidEffects>()!.IsSmoking);
            }
            else if (Time.Now > lastSmoke + 0.11)
            {
                quietFrames++;
                Assert.Equal((0, 0), (tyres.SquealVolume, tyres.ScrabbleVolume));
            }
        }

        Assert.True(smokingFrames > 30 && quietFrames > 30, $"{smokingFrames} frames smoked, {quietFrames} were quiet.");
    }

    [Fact]
    public void A_ford_is_heard_under_throttle_and_not_after_the_car_is_gone()
    {
        using var rig = Listen();
        var throttle = rig.Game.Get<GenericParameter<bool>>("CarThrottleInput");
        var ford = new SceneObject("Ford") { Position = new(15, 0, 0) };
        Scene.Active.Add(ford.With(new Trigger { Size = new(10, 0.1f, 10) }, new RoadSpecialWater()));
        bool IsHeardAfter(Action change)
        {
            change();
            rig.Game.Run(0.5);
            return rig.Game.Get<AudioSourceController>().IsPlaying(SoundType.WaterBlock);
        }

        Assert.False(IsHeardAfter(() => rig.Lane.Place(rig.Car.Rigid, 15)));
        Assert.True(IsHeardAfter(() => throttle.Value = true));
        Assert.True(IsHeardAfter(() => rig.Lane.Place(rig.Car.Rigid, 20)));
        Assert.False(IsHeardAfter(() => rig.Lane.Place(rig.Car.Rigid, 30)));
        Assert.True(IsHeardAfter(() => rig.Lane.Place(rig.Car.Rigid, 15)));
        Assert.False(IsHeardAfter(rig.Car.SceneObject.Destroy));
    }

    [Fact]
    public void Bumps_and_gear_changes_are_heard()
    {
        using var rig = Listen(TestLane.Bumps);
        rig.Driver.Power = 10;
        rig.Car.SetSpeedLimit(70);
        HashSet<string> heard = [];
        for (rig.Driver.Holds = true; Time.Now < 10; rig.Game.Frame())
            heard.UnionWith(rig.Car.GetAllInChildren<AudioSource>().Where(source => source.IsPlaying).Select(source => source.Clip!.Name));

        string[] kinds = ["car/bump", "car/gear_change", "surfaces/wind", "surfaces/dirt"];
        Assert.All(kinds, kind => Assert.Contains(heard, name => name.StartsWith(kind)));
    }

    static CarOnLane Listen(TestLane? lane = null)
    {
        var rig = new CarOnLane(lane);
        (EventManager.GameStarted, EventManager.IsStartupLoading, Audio.Output) = (true, false, new(44_100));
        rig.Game.Run(0.5);
        return rig;
    }
}
