namespace Hairpin.Game.Tests;

public sealed class SceneManagerTests
{
    [Fact]
    public void It_knows_every_car_and_takes_none_of_a_rivals_for_the_players()
    {
        using var game = GameHost.Bare();
        Scene.Active.Add(TestLane.Flat.Build());
        var manager = DVK_SceneManager.Instance;
        var own = TestDriver.In(CarType.PS_002, TestLane.Flat).CarController;
        game.Run(0.1);
        var rival = TestDriver.In(CarTemplates.Rival(CarType.PS_001), TestLane.Flat, z: 4).CarController;
        own.IsEnabled = false;
        own.IsEnabled = true;
        game.Run(0.1);
        Assert.Equal([own, rival], manager.AllVehicles);
        Assert.Same(own, manager.ActivePlayerVehicle);

        own.SceneObject.Destroy();
        game.Frame();
        Assert.Equal([rival], manager.AllVehicles);
        Assert.Null(manager.ActivePlayerVehicle);
    }

    [Fact]
    public void A_car_that_is_moved_elsewhere_comes_to_rest()
    {
        using var lane = new CarOnLane();
        lane.Hold(2);
        DVK.Transport(lane.Car, new(50, 1, 0), lane.Car.Rigid.Rotation);
        Assert.Equal((Vector3.Zero, 0, 1f), (lane.Car.Rigid.Velocity, lane.Car.currentGear, lane.Car.brakeInput));
        Assert.Equal(50, lane.Car.Transform.Position.X, 0.01);
    }

    [Fact]
    public void A_setter_gives_its_car_another_preset()
    {
        using var game = GameHost.Bare();
        var preset = CarPresets.For(CarModel.Of(CarType.PS_002)) with { mass = 1234 };
        var car = Scene.Active.Add(CarTemplates.Player(CarType.PS_002).With(new DVK_BehaviourSetter { BehaviorTypeDefault = preset }));
        Assert.Equal(1234, car.Require<Rigidbody>().Mass);
        Assert.Same(preset, car.Require<DVK_CarControllerV4>().behaviorType);
    }

    [Fact]
    public void A_camera_for_a_bonnet_without_a_car_lets_go_of_its_joint_and_says_so()
    {
        using var game = GameHost.Bare();
        var camera = new SceneObject("Camera").With(new Rigidbody(), new ConfigurableJoint(), new DVK_HoodCamera());
        Scene.Active.Add(new SceneObject("Shelf") { Children = { camera } });
        game.Run(0.1);
        Assert.Null(camera.Get<ConfigurableJoint>());
        Assert.Contains("Hood camera of the Shelf", Assert.Single(game.Log.Errors));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_settings_choose_step_frame_rate_and_mouse_for_the_program_and_a_finer_step_drives_much_alike(bool overrides)
    {
        var usual = SpeedAfterFourSeconds(new() { lockAndUnlockCursor = false });
        Assert.False(Pointer.IsLocked);
        var now = SpeedAfterFourSeconds(new()
        {
            overrideFixedTimeStep = overrides, fixedTimeStep = 0.01f,
            overrideFPS = overrides, maxFPS = 144,
            lockAndUnlockCursor = overrides,
        });
        Assert.Equal(usual, now, usual * 0.1f);
        Assert.Equal(overrides ? (0.01f, 144, true) : (0.02f, 60, false), (Time.FixedDelta, RenderQuality.Current.FrameRate, Pointer.IsLocked));

        static float SpeedAfterFourSeconds(DVK_Settings settings)
        {
            using var lane = new CarOnLane(rebind: container => container.Bind(settings));
            DVK.RegisterPlayerVehicle(lane.Car);
            lane.Hold(4);
            return lane.Car.speed;
        }
    }
}
