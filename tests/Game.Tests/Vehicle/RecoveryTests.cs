/*
 * Checks that a car gets back to a drivable state after a roll, after overlapping resets and in a
 * long fall. The tests place the body with Teleport or a reset and then count simulated time or
 * single fixed steps, because the moment at which something happens matters as much as the result.
 */
namespace Hairpin.Game.Tests;

public class RecoveryTests
{
    [Theory]
    [InlineData(90)]
    [InlineData(180)]
    public void An_overturned_car_is_put_back_on_its_wheels_after_three_seconds(float roll)
    {
        using var rig = new CarOnLane(type: CarType.PS_004);
        rig.Car.Rigid.Teleport(new(0, roll < 180 ? 0.9f : 2.1f, 0), Rotation.Euler(0, 90, roll));
        // Just short of the three seconds the car must still lie there; the four seconds that
        // follow leave time for righting it and settling.
        rig.Game.Run(2.8);
        Assert.True(rig.Car.Transform.Up.Y < 0.5f);

        rig.Game.Run(4);
        Assert.True(rig.Car.isGrounded && rig.Car.Transform.Up.Y > 0.99f && rig.Car.Transform.Forward.X > 0.9f);
    }

    [Fact]
    public void A_reset_during_a_reset_still_gives_the_car_back_to_the_physics()
    {
        using var rig = new CarOnLane();
        rig.Hold(3);
        rig.Car.ResetToPosition(new(100, 0, 0), rig.Car.Rigid.Rotation);
        rig.Game.Frame(Time.FixedDelta);
        // The second reset comes one step after the first, while that is still under way. The body
        // must be released once the second is done, at x = 0 and not at 100.
        rig.Car.ResetToStart();
        rig.Game.Frame(Time.FixedDelta);
        Assert.True(rig.Car.Rigid.IsKinematic);

        rig.Game.Frame(Time.FixedDelta);
        Assert.Equal((false, Vector3.Zero, 800), (rig.Car.Rigid.IsKinematic, rig.Car.Rigid.Velocity, rig.Car.engineRPM));
        Assert.Equal(0, rig.Driver.Position.X, 0.001f);
    }

    [Fact]
    public void A_car_falls_no_faster_than_its_weight_makes_it()
    {
        using var rig = new CarOnLane();
        rig.Car.Rigid.Teleport(new(0, 3000, 0), rig.Car.Rigid.Rotation);
        rig.Game.Run(20);
        // Twenty seconds at 9.81 m/s² give 196 m/s and a drop of some 1960 m, so the car is still
        // in the air. More than 200 would mean an extra downward force.
        Assert.InRange(-rig.Car.Rigid.Velocity.Y, 150, 200);
    }
}
