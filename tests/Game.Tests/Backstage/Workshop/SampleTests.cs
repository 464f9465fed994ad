/*
 * Tests props, which rest unmoved until something disturbs them and which wheels ignore, and the
 * builder's test manager when it has no builder. The scenes are built by hand in a game host that
 * is then run for a fixed time.
 */
namespace Hairpin.Game.Tests;

public class SampleTests
{
    [Fact]
    public void Props_rest_where_they_were_put_until_the_lowest_is_knocked_away()
    {
        using var game = GameHost.Bare();
        Scene.Active.Add(TestLane.Flat.Build());
        Rigidbody Crate(float height)
        {
            var crate = new SceneObject("Crate") { Position = new(5, height, 0) };
            // The collider's centre is half a unit up, so a crate's position is its underside and
            // heights 0, 1 and 2 make a touching pile.
            var body = new Rigidbody { Mass = 20 };
            Scene.Active.Add(crate.With(body, new BoxCollider { Center = new(0, 0.5f, 0) }, new DVK_Prop()));
            return body;
        }
        Rigidbody[] pile = [Crate(0), Crate(1), Crate(2)];
        var inTheAir = Crate(6);
        game.Run(2);
        // The heights are compared exactly, and the crate at 6 hangs in the air: props sleep until
        // touched and don't even fall.
        Assert.Equal([0, 1, 2, 6], pile.Append(inTheAir).Select(crate => crate.Position.Y));

        // VelocityChange ignores the mass, so the lowest crate leaves at 12. Those above must wake
        // and drop, while the untouched one sleeps on.
        pile[0].AddForce(Vector3.UnitX * 12, ForceMode.VelocityChange);
        game.Run(2);
        Assert.All(pile, crate => Assert.InRange(crate.Position.Y, -0.1f, 1.1f));
        Assert.True(inTheAir.IsAsleep);
    }

    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 0.15f)]
    public void Wheels_pass_through_a_fixed_prop_but_climb_a_fixed_step(bool isProp, float height)
    {
        using var rig = new CarOnLane();
        // The box is 0.15 high and centred at half of that, so its top is at 0.15, the height at
        // which a car on it stands. As a prop it must not lift the car at all.
        var step = new SceneObject("Step") { Position = new(0, 0.075f, 0) }.With(new BoxCollider { Size = new(20, 0.15f, 8) });
        Scene.Active.Add(isProp ? step.With(new DVK_Prop()) : step);
        rig.Game.Run(2);
        Assert.Equal(height, rig.Driver.Position.Y, tolerance: 0.03f);
    }

    [Fact]
    public void A_test_of_the_vehicle_builder_without_one_says_so()
    {
        using var game = GameHost.Bare();
        var tests = Scene.Active.Add(new SceneObject("Tests")).Add(new DVK_AsyncBuilderTestManager());
        game.Frame();
        tests.RunBasicTest();
        game.Frame();
        Assert.StartsWith("✗ Exception", tests.lastTestResult);
        // The flag must be cleared after the exception too, or the manager would seem busy for
        // good.
        Assert.False(tests.isTestRunning);
        Assert.Contains("Builder reference is null!", game.Log.Errors[0]);
    }
}
