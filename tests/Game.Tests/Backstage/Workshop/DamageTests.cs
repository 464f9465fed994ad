/*
 * Tests car damage from the search for the nearest mesh corner up to lost wheels and parts that
 * come loose. Most tests build a car on a lane, let the game run so that physics settles, then hit
 * or detach something and run on before measuring. Damage reaches the car through its damage
 * object, which dents meshes, detaches wheels and weakens the detachable parts. Repair has to undo
 * all of it, including the extra bodies that lost wheels leave in the scene.
 */
namespace Hairpin.Game.Tests;

public class DamageTests
{
    [Fact]
    public void The_nearest_corner_is_found_however_often_a_box_was_split()
    {
        // Most of them crowd into one corner of the box, so that box is split again.
        var random = new Random(3);
        // The fixed seed gives the same cloud in each run. 13,000 points lie within 0.2 of the
        // origin and 1,000 are spread over the whole unit cube.
        var points = Enumerable.Range(0, 14_000)
            .Select(i => new Vector3(random.NextSingle(), random.NextSingle(), random.NextSingle()) * (i < 13_000 ? 0.2f : 1)).ToArray();
        var octree = new DVK_Octree(new Mesh("Cloud", [.. points.Select(point => new Vertex(point, Vector3.UnitY, default))], []));

        // A plain search over all points gives the expected corner. The samples lie in the crowd,
        // near its edge, among the sparse points and, at 3, outside the box altogether.
        foreach (var point in (Vector3[])[new(0.05f), new(0.19f, 0.02f, 0.1f), new(0.7f, 0.2f, 0.9f), new(3)])
            Assert.Equal(points.MinBy(corner => Vector3.DistanceSquared(corner, point)), octree.FindNearestVertex(point));
    }

    /// <summary>
    /// An impulse of 2 dents by 0.2 and takes 20 of the part's 100 strength. At 0.4 the hit is too
    /// weak to count at all, and at 50 the dent stops at 0.5 and the strength at 0.
    /// </summary>
    [Theory]
    [InlineData(0.4f, 0, 100)]
    [InlineData(2, 0.2f, 80)]
    [InlineData(50, 0.5f, 0)]
    public void A_hit_dents_the_body_by_its_strength_and_no_further_than_allowed(float impulse, float deepest, float partStrength)
    {
        using var rig = new CarOnLane();
        var part = Part(rig);
        // The bumper is already on the car when the damage component is added, and the short run
        // lets both start before the meshes are read.
        rig.Car.SceneObject.Add(new VisibleDamage());
        rig.Game.Run(0.1);
        var shown = rig.Car.damage.meshFilters.MaxBy(shown => shown.Mesh!.Vertices.Length)!;
        // The positions are copied because the hit moves the mesh's own vertices.
        var original = shown.Mesh!.CopyPositions();

        // Right on a corner of the bonnet.
        var corner = original.MaxBy(point => point.Z);
        // The hit point is in world space while the corner is in the mesh's space, hence the
        // transform. The dent shows after the next frame.
        rig.Car.damage.OnCollisionWithRay(new RaycastHit(shown.Transform.TransformPoint(corner), default, 0, null!), impulse);
        rig.Game.Frame();

        var dent = shown.Mesh!.CopyPositions().Zip(original, Vector3.Distance).Max();
        Assert.Equal(deepest, dent, tolerance: 0.02f);
        Assert.Equal(partStrength, part.strength, tolerance: 0.1f);
    }

    [Fact]
    public void A_wheel_that_came_off_at_speed_no_longer_turns_the_engine_or_the_speedometer()
    {
        using var rig = new CarOnLane();
        rig.Hold(3);
        // This rig has no VisibleDamage component, so the damage object is set up by hand before a
        // wheel can be detached.
        rig.Car.damage.Initialize(rig.Car);
        rig.Car.damage.DetachWheel(rig.FrontLeft);
        rig.Driver.Holds = false;
        rig.Game.Run(6);

        Assert.InRange(rig.Car.speed, 0, 0.1f);
        Assert.InRange(rig.Car.GetPlayerSpeedFromWheelRPM(), 0, 0.1f);
        // With the wheel gone the engine must fall back to idle speed, within 20 RPM.
        Assert.Equal(rig.Car.minEngineRPM, rig.Car.engineRPM, 20f);
    }

    /// <summary>
    /// The numbers are indexes into AllWheelColliders, so one, two or three wheels are lost.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0, 1)]
    [InlineData(0, 1, 2)]
    public void A_braked_wreck_stands_until_it_is_repaired(params int[] lost)
    {
        using var rig = new CarOnLane();
        rig.Car.SceneObject.Add(new VisibleDamage());
        rig.Hold(2);
        rig.Driver.Holds = false;
        // Counted while the car is whole. The same count after the repair shows that the detached
        // wheels left no bodies behind.
        var bodies = Scene.FindAll<Rigidbody>().Count;
        foreach (var wheel in lost) rig.Car.damage.DetachWheel(rig.Car.AllWheelColliders[wheel]);
        rig.Game.Run(6);
        // The wreck has six seconds to come to rest and may then creep no more than 5 mm in five
        // seconds.
        var place = rig.Car.Rigid.Position;
        rig.Game.Run(5);
        Assert.InRange(Vector3.Distance(rig.Car.Rigid.Position, place), 0, 0.005f);

        rig.Car.Repair();
        rig.Game.Run(2);
        Assert.All(rig.Car.AllWheelColliders, wheel => Assert.True(wheel.isGrounded));
        Assert.Equal(1, rig.Car.Transform.Up.Y, 0.001f);
        Assert.Equal(bodies, Scene.FindAll<Rigidbody>().Count);
    }

    [Fact]
    public void A_part_that_was_repaired_on_the_ground_stays_on_the_car()
    {
        using var rig = new CarOnLane();
        var part = Part(rig);
        rig.Game.Run(0.2);
        // The first hit alone must not break the part; the second one does, and the part then
        // leaves the car's hierarchy.
        part.OnCollision(3.5f);
        Assert.False(part.broken);
        part.OnCollision(10);
        rig.Game.Run(3);
        Assert.True(part.broken && part.SceneObject.Parent != rig.Car.SceneObject);

        part.OnRepair();
        // Four seconds of physics after the repair show that the part is held again, within 5 cm
        // of the place where it was mounted.
        rig.Game.Run(4);
        Assert.False(part.broken);
        Assert.True(part.IsRunning);
        Assert.Equal(100, part.strength);
        Assert.Equal(new Vector3(0, 0.6f, 2), part.Transform.LocalPosition, (a, b) => Vector3.Distance(a, b) < 0.05f);
    }

    [Theory]
    [InlineData(1 / 30.0)]
    [InlineData(1 / 120.0)]
    public void The_wind_turns_a_loose_part_as_fast_at_any_frame_rate(double frameSeconds)
    {
        using var game = GameHost.Bare();
        game.FrameSeconds = frameSeconds;
        // Without angular damping the spin shows the wind's whole effect, and at a height of 500
        // the part meets nothing while it falls.
        var body = new Rigidbody { Mass = 35, Velocity = new(0, 0, 20), AngularDamping = 0 };
        var part = new DVK_DetachablePart { lockAtStart = false, addTorqueAfterLoose = new(0, 0.05f, 0) };
        var joint = new ConfigurableJoint();
        joint.SetMotions(JointMotion.Free);
        Scene.Active.Add(new SceneObject("Bonnet") { Position = new(0, 500, 0) }.With(body, new BoxCollider(), joint, part));
        game.Run(0.1);
        // The part moves at 20 from the start but may not turn before a hit has loosened it.
        Assert.Equal(0, body.AngularVelocity.Y);

        part.OnCollision(3.5f);
        game.Run(1);
        // A torque applied once per frame without regard to time would turn the part about four
        // times as fast at 120 frames as at 30.
        Assert.Equal(0.17f, body.AngularVelocity.Y, 0.01f);
    }

    /// <summary>A bumper of its own, without a collider: it feels whole hits.</summary>
    static DVK_DetachablePart Part(CarOnLane rig)
    {
        var part = new DVK_DetachablePart();
        rig.Car.SceneObject.Add(new SceneObject("Bumper") { Position = new(0, 0.6f, 2) })
            .With(new Rigidbody { Mass = 35 }, new ConfigurableJoint { ConnectedBody = rig.Car.Rigid }, part);
        return part;
    }
}
