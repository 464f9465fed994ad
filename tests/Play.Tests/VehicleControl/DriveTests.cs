using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class DriveTests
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
    [InlineData("RP_05")]
    [InlineData("RP_018")]
    public void The_car_answers_the_finger_at_once_and_never_rolls_back_first(string piece)
    {
        using var game = Start(1, () => StartOf(piece) + 20);
        ForcePower(10);
        game.Run(1);
        var (stood, lowest) = (CarPosition.X, CarPosition.X);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => (lowest = MathF.Min(lowest, CarPosition.X)) < stood - 0.005f || CarPosition.X > stood + 0.02f, 0.3));
        Assert.InRange(lowest, stood - 0.005f, stood);

        game.Run(1);
        var speed = Car.speed;
        game.Finger.Up();
        Assert.True(game.RunUntil(() => Car.speed < speed - 0.5f, 0.17), "It doesn't brake.");
    }

    [Fact]
    public void The_first_picture_after_the_press_shows_a_body_that_moves()
    {
        using var game = Start();
        game.Run(2);
        var body = Car.SceneObject.GetInChildren<BodyMotion>()!.Transform;
        Vector3 Nose() => Car.Transform.InverseTransformPoint(body.TransformPoint(new(0, 0.5f, 1.7f)));
        var before = Nose();
        game.Finger.Down();
        game.Frame();
        Assert.True(Nose().Y - before.Y > 0.03f, $"The nose has risen by {Nose().Y - before.Y} m.");
    }

    [Fact]
    public void A_car_that_backs_up_does_not_rear_as_at_a_wall()
    {
        using var game = Start(1, () => 60);
        var body = Car.SceneObject.GetInChildren<BodyMotion>()!.Transform;
        game.Parameter<bool>("IsReverse").Value = true;
        game.Run(1);
        game.Finger.Down();
        Assert.False(game.RunUntil(() => Maths.DeltaAngle(0, body.LocalEulerAngles.X) < -1.5f, 3));
        Assert.True(CarPosition.X < 57, "It should have backed up.");
    }

    [Fact]
    public void A_car_hops_calmly_however_quickly_levels_are_bought()
    {
        using var game = Start();
        game.Run(2);
        var wheel = Car.FrontLeftWheelCollider;
        float Height() => wheel.wheelModel.Position.Y - wheel.wheelPosition.Y;
        var (hops, isUp) = (0, false);
        for (var frame = 0; frame < 120; frame++)
        {
            if (frame % 6 == 0) EventManager.OnUpgraded!();
            game.Frame();
            if (isUp != (isUp = Height() > 0.15f) && isUp) hops++;
        }
        Assert.InRange(hops, 4, 6);

        game.Run(1);
        Assert.Equal(0, Height(), 0.001f);
    }

    [Theory]
    [InlineData(42, 1 / 60.0, true)]
    [InlineData(42, 0.1, true)]
    [InlineData(9, 1 / 60.0, false)]
    public void Only_a_quick_car_flies_over_the_river_banks_and_comes_down_hard(float kmh, double frameSeconds, bool flies)
    {
        using var game = Start(1, () => StartOf("RP_05") + 14);
        game.Run(2);
        var body = Car.SceneObject.GetInChildren<BodyMotion>()!.Transform;
        var wheel = Car.FrontLeftWheelCollider;
        var (end, rest, arch) = (StartOf("RP_05") + 50, body.LocalPosition.Y, body.InverseTransformPoint(wheel.wheelModel.Position));
        var (flights, isUp, lowest, gap, isFelt) = (0, false, 0f, 0f, false);
        EventManager.HapticPulse += strength => isFelt |= strength >= HapticType.Medium;
        game.Finger.Down();
        while (CarPosition.X < end)
        {
            Car.Rigid.Velocity = Car.Transform.Forward * (kmh / Maths.KmhPerMps);
            game.Frame(frameSeconds);
            if (isUp != (isUp = wheel.wheelModel.Position.Y - wheel.wheelPosition.Y > 0.15f) && isUp) flights++;
            lowest = MathF.Min(lowest, body.LocalPosition.Y - rest);
            gap = MathF.Max(gap, Vector3.Distance(body.TransformPoint(arch), wheel.wheelModel.Position));
        }
        Assert.Equal(flies ? 2 : 0, flights);
        Assert.Equal(flies, isFelt);
        Assert.InRange(lowest, -0.22f, flies ? -0.1f : 0);
        Assert.True(gap < 0.32f, $"The body has left the wheel by {gap} m.");
    }

    [Theory, InlineData(0.13), InlineData(0.2)]
    public void In_the_slowest_frames_the_body_stays_on_its_wheels(double frameSeconds)
    {
        using var game = Start();
        var body = Car.SceneObject.GetInChildren<BodyMotion>()!.Transform;
        var rest = body.LocalPosition;
        EventManager.OnUpgraded!();
        for (var frame = 0; frame < 60; frame++)
        {
            game.Frame(frameSeconds);
            Assert.InRange(Vector3.Distance(rest, body.LocalPosition), 0, 0.5f);
        }
    }

    [Theory]
    [InlineData(1, 200, 30)]
    [InlineData(12, -200, 45)]
    [InlineData(22, 200, 60)]
    [InlineData(24, -200, 60)]
    public void A_drag_shifts_the_car_at_once_and_without_swerving(int level, float drag, float speedKmh)
    {
        using var game = Start(level, () => StartOf("RP_07") + 15);
        ForcePower(10);
        game.Finger.Down();
        game.Run(2);
        Car.Rigid.Velocity = Car.Transform.Forward * speedKmh / 3.6f;
        game.Run(0.3);
        var before = LaneOffset;
        float Shifted() => (LaneOffset - before) / (-drag * 0.01f);

        game.Finger.Move(540 + drag, 1000);
        game.Run(0.1);
        Assert.InRange(Shifted(), 0.003f, 0.2f);
        game.Run(0.9);
        Assert.InRange(Shifted(), 0.8f, 1.1f);
        Assert.False(game.RunUntil(() => MathF.Abs(Shifted() - 1) > 0.2f, 1.5));
    }

    [Theory]
    [InlineData(-5, false, false)]
    [InlineData(-5, true, true)]
    [InlineData(10, false, true)]
    public void Power_and_drive_decide_whether_a_wall_is_climbed(float power, bool fourWheels, bool climbs)
    {
        using var game = Start(1, () => Wall + 20);
        game.Parameter<bool>("IsAWD").Value = fourWheels;
        ForcePower(power);
        game.Finger.Down();
        Assert.Equal(climbs, game.RunUntil(() => CarPosition.X > Wall + 30, 20));
        Assert.Equal(fourWheels, Car.RearLeftWheelCollider.canPower);
        if (!climbs) Assert.True(Car.FrontLeftWheelCollider.WheelCollider.Rpm > 150, "The wheels should spin.");
    }

    [Theory]
    [InlineData(2)]
    [InlineData(22)]
    public void Dragging_does_not_spin_a_car_that_slides_back_down_a_wall(int level)
    {
        using var game = Start(level, () => Wall + 25);
        ForcePower(-10);
        var (top, lowest) = (CarPosition.X, CarPosition.X);
        foreach (var drag in (int[])[0, 200, -200])
        {
            game.Finger.Down();
            game.Run(0.2);
            game.Finger.Move(540 + drag, 1000);
            Assert.False(game.RunUntil(() =>
            {
                lowest = MathF.Min(lowest, CarPosition.X);
                return Maths.Angle(Car.Transform.Forward, RoadPoint.At(CarPosition.X)!.Value.Direction) > 45;
            }, 8));
            game.Finger.Up();
            game.Run(2);
        }
        Assert.True(lowest < top - 4, "The car should have slid.");
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(400, 1)]
    [InlineData(-400, 1)]
    public void Who_steers_to_the_verge_feels_it_once(int drag, int knocks)
    {
        using var game = Start(1, () => StartOf("RP_07") + 5);
        ForcePower(20);
        game.Finger.Down();
        game.Run(2.5);
        game.Finger.Move(540 + drag, 1000);
        var (felt, feels) = (0, false);
        game.RunUntil(() =>
        {
            var isBump = Car.RearLeftWheelCollider.FeltBump >= DVK_WheelCollider.LightBump;
            if (isBump && !feels) felt++;
            feels = isBump;
            return false;
        }, 4);
        Assert.Equal(knocks, felt);
    }

    [Fact]
    public void Top_speed_under_a_holding_finger_gives_its_perk_a_chance()
    {
        using var game = Start(1, () => StartOf("RP_07") + 15);
        List<StaticAttributeTriggerCondition> chances = [];
        InventoryEventManager.TriggerStaticAttribute += condition =>
        {
            chances.Add(condition);
            return [];
        };
        ForcePower(10);
        game.Finger.Down();
        Assert.True(game.RunUntil(() => chances.Contains(StaticAttributeTriggerCondition.TopSpeed), 15));
    }

    [Fact]
    public void A_car_that_slides_back_down_a_bending_wall_keeps_facing_up_it()
    {
        using var game = Start(1, () => Wall + 42);
        ForcePower(-10);
        game.Finger.Down();

        Assert.False(game.RunUntil(() => MathF.Abs(Car.Transform.Forward.Z) > 0.3f, 5));
        Assert.True(CarPosition.X < Wall + 39, "The car should have slid back.");
    }

    [Fact]
    public void A_bought_level_of_power_reaches_the_wheels()
    {
        using var game = Start(1, () => Wall + 30);
        game.Run(1);
        var before = DVK_GameInputProvider.AbsolutePower;
        game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        game.Run(3);
        Assert.True(DVK_GameInputProvider.AbsolutePower > before + 1);
    }

    /// <summary>On a nearly level piece, with grip to spare: what is left is the car's limit.</summary>
    [Fact]
    public void Bought_power_makes_a_car_quicker_on_the_road_also_after_a_restart_while_races_keep_their_speed()
    {
        var game = Start(2, () => StartOf("RP_07") + 5);
        var atFirst = TopSpeed(game);
        for (var i = 0; i < 10; i++) game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].Grant();
        var bought = TopSpeed(game);
        Assert.InRange(bought, atFirst + 3, atFirst + 8);

        using var next = game.Kill();
        next.Parameter<bool>("FreezeStamina").Value = true;
        Assert.Equal(bought, TopSpeed(next), 1f);

        OnARace.EnterAndLaunch(next);
        next.Run(0.1);
        var raced = OnARace.Rival.limitMaxSpeedAt;
        Assert.Equal(raced, Car.limitMaxSpeedAt);
        OnARace.Leave(next);
        Assert.InRange(Car.limitMaxSpeedAt, raced + 2, raced * 1.3f);
    }

    [Fact]
    public void Even_the_last_power_that_a_late_car_needs_makes_it_quicker()
    {
        using var game = Start(20, () => StartOf("RP_07") + 5);
        var power = game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER];
        for (var i = 0; i < 55; i++) power.Grant();
        game.Run(1);
        var before = Car.limitMaxSpeedAt;
        power.Grant();
        game.Run(1);
        Assert.True(Car.limitMaxSpeedAt > before);
    }

    static float TopSpeed(GameHost game)
    {
        var start = StartOf("RP_07") + 5;
        EventManager.SetDistance!(start);
        ForcePower(10);
        game.Run(1);
        game.Finger.Down();
        var speed = 0f;
        Assert.True(game.RunUntil(() => (speed = MathF.Max(speed, Car.speed)) > 0 && CarPosition.X > start + 80, 15));
        game.Finger.Up();
        game.Run(3);
        return speed;
    }

    [Fact]
    public void A_car_out_of_breath_stays_in_its_lane_while_the_finger_is_down()
    {
        using var game = Start();
        game.Finger.Down();
        game.Finger.Move(340, 1000);
        game.Run(2);
        var guide = Scene.Find<GuideCubeCarrier>()!;
        var lane = guide.LateralOffset;
        game.Parameter<bool>("ReleaseInputRequest").Value = true;
        game.Run(2);
        Assert.InRange(MathF.Abs(lane), 1, 3);
        Assert.Equal(lane, guide.LateralOffset, 0.05f);

        game.Finger.Up();
        game.Run(2);
        Assert.Equal(0, guide.LateralOffset, 0.2f);
    }

    [Fact]
    public void Reverse_backs_down_a_wall_as_far_as_it_may_and_stops_there()
    {
        using var game = Start(1, () => Wall + 40);
        var top = CarPosition.X;
        List<bool> hints = [];
        EventManager.ReverseHelperNeeded += hints.Add;
        game.Parameter<bool>("IsReverse").Value = true;
        game.Finger.Down();
        game.Run(0.1);
        var lamp = Scene.FindAll<DVK_Light>().First(light => light.lightType == DVK_Light.LightType.ReverseLight).LightSource;
        Assert.False(game.RunUntil(() => !lamp.IsEnabled, 12), "A rear lamp flickers.");
        AssertStandsOnTheRoad(top - 10.5f, tolerance: 0.6f);
        Assert.False(game.Parameter<bool>("CarThrottleInput").Value);

        game.Parameter<bool>("IsReverse").Value = false;
        Assert.True(game.RunUntil(() => CarPosition.X > top - 5, 6));
        Assert.Equal([true, false], hints);
    }

    [Fact]
    public void A_request_to_let_go_lasts_until_the_finger_is_up_and_never_swallows_a_press()
    {
        using var game = Start();
        var (throttle, letGo) = (game.Parameter<bool>("CarThrottleInput"), game.Parameter<bool>("ReleaseInputRequest"));
        letGo.Value = true;
        game.Finger.Down();
        game.Run(0.2);
        Assert.True(throttle.Value);

        letGo.Value = true;
        game.Run(1);
        Assert.False(throttle.Value);
        game.Finger.Up();
        game.Finger.Down();
        game.Run(0.2);
        Assert.True(throttle.Value);
    }

    [Fact]
    public void Input_stays_blocked_until_the_last_holder_is_gone()
    {
        using var game = Start();
        var (first, second) = (game.Get<CarRescue>(), game.Get<GarageHandover>());
        InputBlock.Hold(first);
        InputBlock.Hold(second);
        InputBlock.Release(first);
        game.Finger.Down();
        Assert.False(game.RunUntil(() => CarPosition.X > 1, 3));
        second.Remove();
        Assert.True(game.RunUntil(() => CarPosition.X > 1, 3));
    }

    [Fact]
    public void The_garage_gives_the_car_back_where_it_stood()
    {
        using var game = Start(1, () => 40);
        EventManager.SetGaragePlayerCar += car => car.Transform.Position = new(0, 500, 0);
        EventManager.Place.Garage = GarageVisit.Inside;
        EventManager.OnGarageOpened!();
        game.Run(5);
        Assert.False(EventManager.MainGameCamera!.IsEnabled);

        EventManager.Place.Garage = GarageVisit.None;
        EventManager.OnGarageClosed!();
        game.Run(2);
        AssertStandsOnTheRoad(40);
        Assert.Same(EventManager.MainGameCamera, Camera.Current);
    }

    [Fact]
    public void Only_a_controllable_car_of_the_player_follows_the_finger()
    {
        using var game = Start();
        var road = RoadPoint.At(20)!.Value;
        var parked = DVK.SpawnDVK(CarTemplates.Player(CarType.PS_002), road.Position, road.Facing, registerAsPlayerVehicle: true,
            isControllable: false, isEngineRunning: true, carModification: null);
        game.Finger.Down();
        game.Run(3);
        Assert.InRange(parked.Rigid.Position.X, 18, 21);

        parked.canControl = true;
        Assert.True(game.RunUntil(() => parked.Rigid.Position.X > 30, 5));
        DVK.DeRegisterPlayerVehicle();
        game.Run(3);
        Assert.InRange(parked.speed, 0, 0.5f);
    }

    [Fact]
    public void Somebody_elses_car_leaves_the_player_his()
    {
        using var game = Start();
        var (own, road) = (Car, RoadPoint.At(30)!.Value);
        DVK.SpawnDVK(CarTemplates.Player(CarType.PS_003), road.Position, road.Facing, registerAsPlayerVehicle: false,
            isControllable: true, isEngineRunning: true, carModification: null);
        game.Run(0.5);
        Assert.Same(own, Car);
        Assert.Same(own, DVK_SceneManager.Instance.ActivePlayerVehicle);
    }

    static float Wall => Mountain.RoadSetInfos.First(info => info.PrefabRoadSet.PrimarySpline.TangentAt(0.5f).Y > 0.31f).CumulativeStart;
}
