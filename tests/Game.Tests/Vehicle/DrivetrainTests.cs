namespace Hairpin.Game.Tests;

public class DrivetrainTests
{
    [Fact]
    public void Shift_speeds_are_fixed_by_the_preset_while_top_speed_follows_gearing_and_wheels()
    {
        using var rig = new CarOnLane();
        rig.Driver.IsEnabled = false;
        Array.ForEach(rig.Car.AllWheelColliders, wheel => wheel.WheelCollider.Radius = 0.34f);
        rig.Game.Run(0.1);

        Assert.Equal(326.8f, rig.Car.maxspeed, 0.05f);
        Assert.Equal([63, 111, 167, 225, 277, 326], rig.Car.gears.Select(gear => gear.maxSpeed));
        Assert.Equal([30, 60, 90, 120, 150, 180], rig.Car.gears.Select(gear => gear.targetSpeedForNextGear));
    }

    /// <summary>The smallest wheels at the highest power have the shortest first gear: that car once stuck in it.</summary>
    [Theory]
    [InlineData(CarType.PS_001, 10)]
    [InlineData(CarType.PS_002, 0)]
    [InlineData(CarType.PS_014, 10)]
    public void A_car_changes_up_to_its_limit_cruises_there_without_wheelspin_and_changes_down_when_it_stops(CarType type, float power)
    {
        using var rig = new CarOnLane(TestLane.Ramp(10) with { Length = 300 }, type);
        List<float> topSpeeds = [];
        DVK_EventManager.MaxSpeedReached += () => topSpeeds.Add(rig.Car.speed);
        rig.Car.SetSpeedLimit(60);
        rig.Car.SetTopSpeedTriggerArmed(true);
        rig.Driver.Power = power;
        rig.Hold(12);

        Assert.Equal(60, rig.Car.speed, 1f);
        Assert.False(rig.FrontLeft.IsSkidding());
        Assert.InRange(Assert.Single(topSpeeds), 50, 60);

        rig.Driver.Holds = false;
        rig.Game.Run(5);
        Assert.Equal(0, rig.Car.currentGear);
        Assert.Equal(0, rig.Car.speed, 0.01f);
        Assert.Equal(800, rig.Car.engineRPM, 1f);
    }

    [Fact]
    public void The_clutch_is_open_at_rest_and_the_limiter_holds_a_free_engine_at_its_top()
    {
        using var rig = new CarOnLane();
        rig.Game.Run(0.5);
        Assert.Equal(1, rig.Car.clutchInput);

        DVK_InputManager.OnNGear!(true);
        rig.Driver.Holds = true;
        Assert.True(rig.Game.RunUntil(() => rig.Car.cutGas, limitSeconds: 4));

        Assert.InRange(rig.Car.engineRPM, 7000 * 0.985f, 7000);
        Assert.Equal(0, rig.Driver.Position.X, 0.05f);
    }

    [Fact]
    public void Moving_off_the_clutch_waits_a_quarter_of_a_second_and_then_closes_by_two_fifths_a_step()
    {
        using var rig = new CarOnLane();
        rig.Retune(tuning => tuning with { clutchInertia = 0.3f });

        // Held in place, the wheels don't turn: the clutch stops at its inertia.
        rig.Car.Rigid.IsKinematic = true;
        rig.Game.FrameSeconds = Time.FixedDelta;
        rig.Game.Run(0.5);
        rig.Driver.Holds = true;
        Assert.True(rig.Game.RunUntil(() => rig.Car.clutchInput < 1, limitSeconds: 1));
        Assert.Equal(0.26f, rig.Car.launched, 0.001f);
        Assert.Equal(0.72f, rig.Car.clutchInput, 0.001f);
        rig.Game.Frame();
        Assert.Equal(0.552f, rig.Car.clutchInput, 0.001f);
        rig.Game.Run(1);
        Assert.Equal(0.3f, rig.Car.clutchInput, 0.001f);

        rig.Car.Rigid.IsKinematic = false;
        rig.Game.Run(0.5);
        Assert.Equal(0, rig.Car.clutchInput, 0.001f);

        rig.Car.inputs.handbrakeInput = 0.1f;
        rig.Game.Frame();
        Assert.Equal(1, rig.Car.clutchInput);
    }

    [Fact]
    public void Coasting_in_first_gear_the_clutch_is_one_over_the_speed_and_in_a_higher_one_it_opens_only_for_a_change()
    {
        using var rig = new CarOnLane();
        rig.Retune(tuning => tuning with { gearShiftingDelay = 0.35f, automaticGear = false });
        (rig.Driver.Holds, rig.Car.Rigid.Velocity) = (null, Vector3.UnitX * 4);
        rig.Game.Run(1);
        Assert.Equal(1 / rig.Car.speed, rig.Car.clutchInput, 0.002f);

        rig.Car.GearShiftUp();
        rig.Game.Run(1);
        Assert.Equal((1, 0), (rig.Car.currentGear, MathF.Round(rig.Car.clutchInput, 3)));

        rig.Car.GearShiftUp();
        rig.Hold(0.3);
        Assert.Equal((1, 0, 1), (rig.Car.currentGear, rig.Car.throttleInput, MathF.Round(rig.Car.clutchInput, 2)));
        rig.Game.Run(0.1);
        Assert.Equal((2, 1), (rig.Car.currentGear, rig.Car.throttleInput));
    }

    [Theory]
    [InlineData(7000, 50, 56)]
    [InlineData(7000, 89, 90)]
    [InlineData(0, 15.5f, 15)]
    public void The_engine_warms_with_its_revolutions_until_the_cooler_holds_it(float rpm, float before, float tenSecondsLater)
    {
        using var rig = new CarOnLane();
        rig.Retune(tuning => tuning with { useEngineHeat = true, engineHeat = before });
        rig.Car.OverrideRPM(rpm);
        rig.Game.Run(10);

        Assert.Equal(tenSecondsLater, rig.Car.engineHeat, 0.05f);
    }

    [Fact]
    public void Backwards_the_brake_pedal_drives_and_first_gear_ends_at_two_thirds()
    {
        using var rig = new CarOnLane();
        rig.Lane.Place(rig.Car.Rigid, x: 200);
        (rig.Car.direction, rig.Driver.Steer) = (-1, 0);
        rig.Game.Run(8);

        Assert.True(rig.Car.Rigid.Velocity.X < 0);
        Assert.InRange(rig.Car.speed / rig.Car.gears[0].maxSpeed, 0.6f, 0.65f);
    }

    [Fact]
    public void A_stopped_engine_starts_a_second_after_it_may_be_heard_and_dies_with_its_fuel()
    {
        using var rig = new CarOnLane();
        rig.Retune(tuning => tuning with { useFuelConsumption = true, fuelTank = 0.05f });
        DVK_InputManager.OnStartStopEngine!();
        DVK_InputManager.OnStartStopEngine!();
        rig.Hold(3);
        Assert.Equal(0, rig.Driver.Position.X, 0.05f);

        (EventManager.GameStarted, EventManager.IsStartupLoading) = (true, false);
        rig.Game.Run(0.9);
        Assert.False(rig.Car.engineRunning);
        rig.Game.Run(0.2);
        Assert.True(rig.Car.engineRunning);
        rig.Game.Run(3);
        Assert.Equal((false, 0), (rig.Car.engineRunning, rig.Car.throttleInput));
    }

    [Fact]
    public void A_car_out_of_control_holds_its_handbrake_and_ignores_the_switches()
    {
        using var rig = new CarOnLane(TestLane.Ramp(10));
        rig.Car.canControl = false;
        DVK_InputManager.OnIndicatorLeft!();
        rig.Hold(3);

        Assert.Equal(0, rig.Driver.Position.X, 0.05f);
        Assert.Equal(DVK_CarControllerV4.IndicatorsOn.Off, rig.Car.indicatorsOn);
    }

    [Fact]
    public void The_limit_adds_up_race_items_perk_and_descent()
    {
        var perks = new MetaAttributesValueDataSO(new Dictionary<StaticAttributeType, float> { [StaticAttributeType.TopSpeedBoost] = 50 });
        using var rig = new CarOnLane(TestLane.Ramp(-5), rebind: container => container.BindAll(perks));
        rig.Car.SetSpeedLimit(100);
        EventManager.Place.Road = Road.Race;
        InventoryEventManager.GetEquippedItemTiers = () => [ItemTierType.COMMON, ItemTierType.RARE];
        var raced = 100 * rig.Game.Get<IGameSettingsProvider>().GetSpeedMultiplier();

        AttributesTriggerManager.OnAttributeTriggered!(new(StaticAttributeType.TopSpeedBoost, 5));
        rig.Game.Run(0.1);
        Assert.Equal((raced + 3) * 1.5f + 5, rig.Car.limitMaxSpeedAt, 0.01f);
        Assert.Equal(10_500, rig.Car.GetEffectiveMaxEngineRPM());

        AttributesTriggerManager.OnAttributeExpired!(StaticAttributeType.TopSpeedBoost);
        Assert.Equal(raced + 3 + 5, rig.Car.limitMaxSpeedAt, 0.01f);
    }

    [Theory]
    [InlineData(0.2f, 1.2f)]
    [InlineData(2, 2)]
    [InlineData(2.5f, 1.025f)]
    public void A_perks_value_may_be_a_fraction_a_factor_or_a_percentage(float value, float multiplier) =>
        Assert.Equal(multiplier, DVK_CarControllerV4.ResolveTopSpeedBoostMultiplier(value), 0.0001f);

    [Fact]
    public void The_speedometer_shows_the_players_wheelspin_and_nothing_of_a_rival()
    {
        using var rig = new CarOnLane(TestLane.Ramp(21));
        var shown = rig.Game.Get<GenericParameter<float>>("Speed");
        rig.Hold(0.6);
        Assert.InRange(rig.Car.speed, 0, 3);
        Assert.InRange(shown.Value, 20, 40);

        rig.Car.SceneObject.Add(new RaceOpponentVehicleMarker());
        shown.Value = 0;
        rig.Hold(1);
        Assert.Equal(0, shown.Value);
    }

    [Fact]
    public void A_car_that_was_asked_for_its_missing_reverse_gear_drives_again_in_first()
    {
        using var rig = new CarOnLane();
        rig.Car.GearShiftTo(-1);
        rig.Hold(2);
        Assert.InRange(rig.Car.speed, 0, 1);

        rig.Car.GearShiftTo(0);
        rig.Hold(2);
        Assert.InRange(rig.Car.speed, 10, 60);
    }
}
