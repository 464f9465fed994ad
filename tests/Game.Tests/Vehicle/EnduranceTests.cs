namespace Hairpin.Game.Tests;

public class EnduranceTests
{
    /// <summary>A bowl full of humps, too steep at its rim to be left.</summary>
    static readonly TestLane Rough = new("Rough", 90, (x, z) =>
        0.5f * MathF.Sin(x * 0.5f) * MathF.Cos(z * 0.6f) + 0.12f * MathF.Sin(x * 2.3f + z * 1.7f)
        + 0.08f * MathF.Pow(MathF.Max(new Vector2(x - 30, z).Length() - 25, 0), 2))
    { HalfWidth = 60 };

    [Fact]
    public void The_same_inputs_end_in_the_same_place_at_any_frame_rate()
    {
        static Vector3 Drive(int framesASecond)
        {
            using var rig = new CarOnLane(TestLane.Wall with { Length = 300 });
            rig.Game.FrameSeconds = 1.0 / framesASecond;
            rig.Car.SetSpeedLimit(50);
            rig.Game.Run(1);
            foreach (var (holds, seconds, line) in new[] { (true, 9, 0), (false, 2, 0), (true, 6, 2), (false, 1, 2), (true, 7, -2) })
            {
                (rig.Driver.Holds, rig.Driver.LineZ, rig.Driver.Power) = (holds, line, 1);
                rig.Game.Run(seconds);
            }
            return rig.Driver.Position;
        }

        var usual = Drive(60);
        Assert.True(usual.X > 150);
        Assert.InRange(Vector3.Distance(usual, Drive(50)) / usual.Length(), 0, 0.01f);
        Assert.InRange(Vector3.Distance(usual, Drive(30)) / usual.Length(), 0, 0.01f);
    }

    [Theory]
    [InlineData(CarType.PS_001)]
    [InlineData(CarType.PS_012)]
    [InlineData(CarType.PS_013)]
    public void Ten_minutes_of_random_driving_on_rough_ground_leave_a_car_that_drives(CarType type)
    {
        using var rig = new CarOnLane(Rough, type);
        rig.Game.FrameSeconds = 1 / 30.0;
        rig.Lane.Place(rig.Car.Rigid, x: 30);
        rig.Car.SetSpeedLimit(60);
        var random = new Random((int)type);
        var lastMoved = (Time: 0.0, Place: rig.Driver.Position);
        while (Time.Now < 600)
        {
            rig.Driver.Holds = random.Next(6) switch { 0 => false, 1 => null, _ => true };
            (rig.Driver.Steer, rig.Driver.Power) = (random.NextSingle() * 2 - 1, random.Next(-10, 11));
            rig.Driver.FourWheelDrive = random.Next(3) == 0;
            rig.Game.Run(0.1 + random.NextDouble());

            var centre = rig.Car.Rigid.WorldCenterOfMass;
            Assert.True(float.IsFinite(centre.Length() + rig.Car.engineRPM + rig.FrontLeft.totalSlip));
            Assert.True(centre.Y > Rough.Height(centre.X, centre.Z) - 0.1f, $"Under the ground at {centre} after {Time.Now:0} s.");
            if (Vector3.Distance(centre, lastMoved.Place) > 3)
                lastMoved = (Time.Now, centre);
            else if (Time.Now - lastMoved.Time > 15)
                Assert.True(GetsAway(rig, direction: 1) || GetsAway(rig, direction: -1), $"Stuck at {centre} after {Time.Now:0} s.");
        }
        Assert.True(GetsAway(rig, direction: 1) || GetsAway(rig, direction: -1));
    }

    [Fact]
    public void Two_cars_that_spin_change_gear_and_brake_make_no_garbage()
    {
        using var rig = new CarOnLane(TestLane.TwoSurfaces with { Length = 900 });
        var other = TestDriver.In(CarType.PS_013, rig.Lane, z: 3.5f);
        EventManager.GameStarted = true;
        DVK_SkidmarksManager.Instance.SceneObject.GetAllInChildren<MeshRenderer>()
            .ForEach(marks => marks.Mesh!.Set(new Vertex[4096], new int[6144]));
        void Lap()
        {
            rig.Driver.Holds = other.Holds = true;
            rig.Game.Run(10);
            rig.Driver.Holds = other.Holds = false;
            rig.Game.Run(4);
        }

        // An effect makes room for its particles when it is first seen.
        Lap();
        Lap();
        Lap();

        var before = GC.GetAllocatedBytesForCurrentThread();
        Lap();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>Backwards it is the brake pedal that drives.</summary>
    static bool GetsAway(CarOnLane rig, int direction)
    {
        var start = rig.Driver.Position;
        (rig.Driver.Power, rig.Driver.FourWheelDrive, rig.Driver.Steer, rig.Driver.Holds) = (10, true, 0, direction > 0);
        rig.Car.direction = direction;
        var left = rig.Game.RunUntil(() => Vector3.Distance(start, rig.Driver.Position) > 6, limitSeconds: 10);
        rig.Car.direction = 1;
        return left;
    }
}
