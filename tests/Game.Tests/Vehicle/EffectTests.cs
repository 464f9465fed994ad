namespace Hairpin.Game.Tests;

public class EffectTests
{
    [Fact]
    public void Marks_and_smoke_come_and_go_together_on_two_surfaces_at_once_beside_the_centre_line()
    {
        using var rig = new CarOnLane(TestLane.TwoSurfaces);
        rig.Car.SetSpeedLimit(36);
        WheelSkidEffects[] wheels = [rig.FrontLeft.Get<WheelSkidEffects>()!, rig.FrontRight.Get<WheelSkidEffects>()!];
        HashSet<(bool, bool)> seen = [];
        for (rig.Driver.Holds = true; Time.Now < 14; rig.Game.Frame())
        {
            if (rig.Car.speed < 4)
                continue;
            Assert.All(wheels, wheel => Assert.Equal(wheel.IsSmoking, wheel.IsMarking));
            seen.Add((wheels[0].IsMarking, wheels[1].IsMarking));
        }

        Assert.Equal((0, 1), (rig.FrontLeft.groundIndex, rig.FrontRight.groundIndex));
        Assert.Superset(new HashSet<(bool, bool)> { (true, true), (false, false) }, seen);
        Assert.All(DVK_SkidmarksManager.Instance.skidmarks, strip => Assert.True(strip!.Get<MeshRenderer>()!.Bounds.Size.X > 10));
    }

    [Fact]
    public void A_trail_drops_close_points_does_not_bridge_a_jump_and_overwrites_its_oldest_marks()
    {
        using var game = GameHost.Bare();
        var renderer = new MeshRenderer();
        var strip = Scene.Active.Add(new SceneObject("Marks").With(renderer)).Add(new DVK_Skidmarks { maxMarks = 4 });
        int last = -1;
        float[] LengthsAfter(params float[] places)
        {
            foreach (float x in places)
                last = strip.AddSkidMark(new(x, 0, 0), Vector3.UnitY, 1, 0.3f, last);
            game.Frame();
            return [.. renderer.Mesh!.CopyPositions().Chunk(4).Select(quad => quad[2].X - quad[0].X)];
        }

        Assert.Equal([0, 0, 2], LengthsAfter(0, 1, 1.3f, 3));
        Assert.Equal([0, 3, 2, 0], LengthsAfter(50, 51, 54));
        strip.Clean();
        Assert.Empty(LengthsAfter());
    }

    [Fact]
    public void Planks_set_a_wheels_grip_until_it_leaves_them_and_a_puddle_only_its_spray()
    {
        using var rig = new CarOnLane();
        EventManager.GameStarted = true;
        Area(fromX: 0, new RoadSpecialWood());
        Area(fromX: 10, new RoadSpecialWater());
        var ground = rig.FrontLeft.Get<DVK_GroundController>()!;
        var changes = 0;
        ground.SpecialAreaChanged += (_, _) => changes++;
        rig.Driver.Power = 10;
        (float Grip, RoadSetType Spray) At(float x)
        {
            rig.Lane.Place(rig.Car.Rigid, x);
            rig.Game.Run(0.2);
            return (rig.FrontLeft.WheelCollider.ForwardFriction.AsymptoteValue, ground.WheelParticle!.CurrentRoadType);
        }

        Assert.Equal((0.5f, RoadSetType.WoodBlock), At(3));
        Assert.Equal((1.4f, RoadSetType.WaterBlock), At(13));
        Assert.Equal((1.4f, RoadSetType.Dirt), At(23));
        Assert.Equal(3, changes);

        static void Area(float fromX, RoadSpecialArea area) => Scene.Active.Add(
            new SceneObject("Area") { Position = new(fromX + 5, 0, 0) }.With(new Trigger { Size = new(10, 0.1f, 10) }, area));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void Rear_wheels_throw_dirt_only_in_four_wheel_drive(bool fourWheelDrive, float rearShare)
    {
        using var rig = new CarOnLane();
        rig.Driver.FourWheelDrive = fourWheelDrive;
        rig.Hold(2);

        Assert.Equal(1, rig.FrontLeft.GetInChildren<WheelParticleController>()!.Share);
        Assert.Equal(rearShare, rig.Car.RearLeftWheelCollider.GetInChildren<WheelParticleController>()!.Share);
    }

    /// <summary>More than some 40 big puffs cost a frame that is drawn without a graphics card its sixtieth of a second.</summary>
    [Theory]
    [InlineData(CarType.PS_002, false)]
    [InlineData(CarType.PS_002, true)]
    [InlineData(CarType.PS_013, true)]
    public void Wheelspin_makes_a_cloud_but_no_bigger_one_for_more_wheels(CarType type, bool fourWheelDrive)
    {
        using var rig = new CarOnLane(TestLane.Ramp(fourWheelDrive ? 25 : 21), type);
        rig.Driver.FourWheelDrive = fourWheelDrive;
        rig.Hold(3);

        var systems = rig.Car.AllWheelColliders.SelectMany(wheel => wheel.GetAllInChildren<ParticleSystem>());
        Assert.InRange(systems.Where(system => system.Shape == ParticleShape.Puff).Sum(system => system.ParticleCount), 18, 40);
    }

    [Theory]
    [InlineData(4.5f, false)]
    [InlineData(12, true)]
    public void Only_a_hard_hit_throws_sparks_and_shakes_the_camera(float speed, bool isHard)
    {
        using var rig = new CarOnLane();
        Scene.Active.Add(new SceneObject("Wall") { Position = new(3, 1, 0) }.With(new BoxCollider { Size = new(1, 4, 10) }));
        DVK_SceneManager.RegisterPlayer(rig.Car);
        var (told, sparked) = (false, false);
        DVK_CarControllerV4.OnDVKPlayerCollision += (_, _) => told = true;
        rig.Car.Crashed += _ => sparked |= rig.Car.GetInChildren<CollisionSparks>()!.GetInChildren<ParticleSystem>()!.ParticleCount > 0;
        (rig.Driver.Holds, rig.Car.Rigid.Velocity) = (null, Vector3.UnitX * speed);
        rig.Game.Run(1);

        Assert.True(rig.Driver.Position.X < 1);
        Assert.Equal((isHard, isHard), (told, sparked));
    }

    [Fact]
    public void Lifting_off_at_high_revolutions_pops_for_half_a_second()
    {
        using var rig = new CarOnLane();
        var exhaust = rig.Car.GetInChildren<DVK_Exhaust>()!;
        rig.Car.OverrideRPM(5250);
        rig.Hold(0.2);
        Assert.False(exhaust.IsFlaming);

        rig.Driver.Holds = false;
        rig.Game.Run(0.4);
        Assert.True(exhaust.IsFlaming);
        rig.Game.Run(0.2);
        Assert.False(exhaust.IsFlaming);
    }

    [Fact]
    public void Brake_lamps_follow_the_finger_and_headlights_the_night()
    {
        using var rig = new CarOnLane();
        var lamps = rig.Car.GetInChildren<CarLightController>()!.Get<MeshRenderer>()!.OverridesOf(CarLightController.BrakeLamps);
        var headlights = rig.Car.SceneObject.FindDeep("Headlights")!.Require<Light>();
        var finger = rig.Game.Get<GenericParameter<bool>>("CarThrottleInput");
        finger.Value = true;
        Assert.Null(lamps.GetFloat(Material.Glow));
        finger.Value = false;
        Assert.True(lamps.GetFloat(Material.Glow) > 1);

        rig.Game.Run(0.5);
        Assert.False(headlights.IsRunning);
        Atmosphere.Current = new() { IsNight = true };
        rig.Game.Run(0.5);
        Assert.True(headlights is { IsRunning: true, Intensity: > 2 });
    }

    [Theory, MemberData(nameof(ClimbTests.Cars), MemberType = typeof(ClimbTests))]
    public void Two_lights_behind_the_rear_axle_shine_while_a_car_reverses(CarType type)
    {
        using var rig = new CarOnLane(TestLane.Flat with { Length = 10 }, type);
        var lights = rig.Car.GetAllInChildren<DVK_Light>().FindAll(light => light.lightType == DVK_Light.LightType.ReverseLight);
        rig.Driver.Holds = null;
        rig.Game.Run(0.2);
        Assert.DoesNotContain(lights, light => light.LightSource.IsRunning);

        rig.Car.direction = -1;
        rig.Game.Run(0.2);
        float axle = rig.Car.RearLeftWheelCollider.Transform.LocalPosition.Z;
        Assert.Equal(2, lights.Count(light => light.LightSource.IsRunning && light.Transform.LocalPosition.Z < axle));
    }

    [Fact]
    public void Only_the_chosen_side_blinks_until_its_switch_is_pressed_again()
    {
        using var rig = new CarOnLane();
        Light Indicator(float x) => rig.Car.SceneObject.Add(new SceneObject("Indicator") { Position = new(x, 0.6f, 1.5f) }
            .With(new Light(), new DVK_Light { lightType = DVK_Light.LightType.Indicator })).Require<Light>();
        var (left, right) = (Indicator(-0.6f), Indicator(0.6f));
        (bool, bool) After(double seconds)
        {
            rig.Game.Run(seconds);
            return (left.IsRunning, right.IsRunning);
        }

        DVK_InputManager.OnControl!(DriverControl.IndicatorLeft);
        Assert.Equal([(true, false), (false, false), (true, false)], [After(0.25), After(0.5), After(0.5)]);
        DVK_InputManager.OnControl!(DriverControl.IndicatorLeft);
        Assert.Equal((false, false), After(0.1));
    }

    [Fact]
    public void Spikes_flatten_a_tyre_once_and_a_repair_restores_it_exactly()
    {
        var spikes = new GroundMaterialFrictions { groundMaterial = VehicleBindings.Gravel, deflate = true };
        using var rig = new CarOnLane(TestLane.TwoSurfaces, rebind: container => container.Bind(new DVK_GroundMaterials(new(), spikes)));
        float radius = rig.FrontRight.WheelCollider.Radius;
        rig.Game.Run(1);
        Assert.Equal((radius, radius * 0.8f), (rig.FrontLeft.WheelCollider.Radius, rig.FrontRight.WheelCollider.Radius));

        rig.Car.Repair();
        Assert.Equal(radius, rig.FrontRight.WheelCollider.Radius);
    }
}
