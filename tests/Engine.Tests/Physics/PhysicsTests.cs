namespace Hairpin.Engine.Tests;

public sealed class PhysicsTests : IDisposable
{
    readonly TestLoop _loop = new();

    public void Dispose()
    {
        Assert.Empty(_loop.Errors);
        _loop.Dispose();
    }

    [Fact]
    public void A_sliding_body_is_not_caught_where_two_meshes_meet()
    {
        for (var piece = 0; piece < 8; piece++) Rig.Ground(piece * 10, 10);
        var crate = Rig.Crate(new(2, 0.25f, 0.3f), new(28, 0, 0));

        for (var step = 0; step < 140; step++)
        {
            var velocity = crate.Velocity;
            _loop.Run(0.02, framesASecond: 50);
            Assert.InRange(Vector3.Distance(velocity, crate.Velocity), 0, 0.6f);
        }
        Assert.InRange(crate.Position.X, 70, 80);
    }

    [Fact]
    public void Big_scenery_is_whole_at_once_for_what_comes_near_and_gone_at_once_when_destroyed()
    {
        var (near, far) = (Rig.Ground(0, 200), Rig.Ground(1000, 200));
        var crate = Rig.Crate(new(195, 0.25f, 0));
        _loop.Run(0.3);
        Assert.Equal(0.25f, crate.Position.Y, 0.02f);
        Assert.True(Physics.Raycast(new(1198.7f, 1, 9), -Vector3.UnitY, out _, 2));

        near.Destroy();
        far.Destroy();
        Assert.False(Physics.Raycast(new(1001.3f, 1, 9), -Vector3.UnitY, out _, 2));
        _loop.Run(0.3);
        Assert.InRange(crate.Position.Y, -0.3f, -0.1f);
    }

    [Fact]
    public void The_transform_glides_evenly_though_steps_are_rarer_than_frames()
    {
        var crate = Rig.Crate(Vector3.Zero, new(6, 0, 0));
        _loop.Run(0.1);

        for (var frame = 0; frame < 12; frame++)
        {
            var x = crate.Transform.Position.X;
            _loop.Frame();
            Assert.Equal(0.1f, crate.Transform.Position.X - x, 0.001f);
        }
    }

    [Fact]
    public void A_kinematic_body_stands_still_and_falls_again_from_where_it_was_put()
    {
        var crate = Rig.Crate(Vector3.Zero, new(6, 0, 0));
        _loop.Run(0.5);
        crate.IsKinematic = true;
        crate.Transform.Position = new(50, 20, 0);
        _loop.Run(1);
        Assert.Equal(new(50, 20, 0), crate.Position);

        crate.IsKinematic = false;
        _loop.Run(1);
        Assert.Equal(50, crate.Position.X, 0.001f);
        Assert.Equal(20 - 9.81f / 2, crate.Position.Y, 0.15f);
    }

    [Fact]
    public void A_thin_trigger_notices_a_fast_body_once_but_not_a_teleport()
    {
        List<string> events = [];
        var trigger = _loop.Add(new("Finish") { Position = new(30, 0, 0) }).Add(new Trigger { Size = new(0.02f, 50, 10) });
        trigger.Entered += collider => events.Add($"{collider.Name} in");
        trigger.Exited += collider => events.Add($"{collider.Name} out");

        var crate = Rig.Crate(Vector3.Zero, new(400, 0, 0));
        _loop.Run(0.3);
        crate.Teleport(Vector3.Zero, Quaternion.Identity);
        _loop.Run(0.3);

        Assert.Equal(["Crate in", "Crate out"], events);
        Assert.Equal(0, crate.Position.X, 0.001f);
    }

    [Fact]
    public void A_collision_tells_how_hard_it_was_and_when_it_ends()
    {
        var ground = Rig.Ground(-10, 20);
        var crate = Rig.Crate(new(0, 0.5f, 0), new(0, -6, 0));
        List<(float Speed, float Impulse, Vector3 Normal)> hits = [];
        var (stays, exits) = (0, 0);
        crate.CollisionEntered += hit => hits.Add((hit.RelativeVelocity.Y, hit.Impulse.Y, hit.Contacts[0].Normal));
        crate.CollisionStayed += _ => stays++;
        crate.CollisionExited += _ => exits++;
        _loop.Run(1);
        Assert.Equal(0, exits);
        ground.Destroy();
        _loop.Run(0.1);

        var (speed, impulse, normal) = Assert.Single(hits);
        Assert.InRange(speed, 6, 7);
        Assert.InRange(impulse, 500, 900);
        Assert.Equal(1, normal.Y, 0.01f);
        Assert.True(stays > 40);
        Assert.Equal(1, exits);
    }

    [Theory]
    [InlineData(false, 5)]
    [InlineData(true, 0)]
    public void Layers_decide_who_bumps_into_whom(bool ignore, float speedHandedOn)
    {
        Physics.IgnoreLayerCollision(8, 9, ignore);
        Rig.Crate(Vector3.Zero, new(10, 0, 0), layer: 8);
        var standing = Rig.Crate(new(4, 0, 0), layer: 9);
        _loop.Run(0.5);

        Assert.Equal(speedHandedOn, standing.Velocity.X, 1f);
    }

    [Fact]
    public void Rays_see_new_and_moved_scenery_by_mask_and_triggers_only_when_asked()
    {
        var ground = Rig.Ground(-10, 20);
        var puddle = Rig.Ground(-10, 20, isTrigger: true);
        puddle.Transform.Position += Vector3.UnitY;
        var above = new Vector3(0.3f, 5, 0.4f);

        Assert.True(Physics.Raycast(above, -Vector3.UnitY, out var hit, 10));
        Assert.Equal((ground, 5, Vector3.UnitY), (hit.Collider.SceneObject, hit.Distance, hit.Normal));
        Assert.False(Physics.Raycast(above, -Vector3.UnitY, out _, 10, mask: ~1));
        Assert.False(Physics.Linecast(above, above with { Y = 0.1f }, out _));

        var hits = new RaycastHit[4];
        Assert.Equal(2, Physics.RaycastAll(above, -Vector3.UnitY, hits, 10, hitTriggers: true));
        Assert.Equal(puddle, hits[0].Collider.SceneObject);

        ground.Transform.Position += Vector3.UnitY * 2;
        Physics.SyncTransforms();
        Assert.True(Physics.Linecast(above, above with { Y = 0.1f }, out hit));
        Assert.Equal(2, hit.Point.Y, 0.001f);
    }

    [Fact]
    public void A_ball_rolls_and_a_ball_shaped_question_finds_it_by_its_layer()
    {
        Rig.Ground(-10, 40, slope: -10);
        var ball = new Rigidbody { Mass = 10 };
        _loop.Add(new SceneObject("Ball") { Position = new(0, 1, 0), Layer = 3 }.With(ball, new SphereCollider { Radius = 0.5f }));
        _loop.Run(2);
        Assert.InRange(ball.Position.X, 1, 8);
        Assert.InRange(ball.AngularVelocity.Length(), 1, 7.1f);

        var found = new Collider[4];
        var beside = ball.Position + new Vector3(0, 2, 0);
        Assert.Equal(0, Physics.OverlapSphere(beside, 1.4f, found, mask: 1 << 3));
        Assert.Equal(1, Physics.OverlapSphere(beside, 1.6f, found, mask: 1 << 3));
        Assert.Same(ball.SceneObject, found[0].SceneObject);
        Assert.Equal(2, Physics.OverlapSphere(ball.Position, 1, found));
    }

    [Fact]
    public void A_trigger_tells_who_stays_and_meets_other_triggers_that_want_it()
    {
        List<string> events = [];
        var zone = _loop.Add(new("Zone")).Add(new Trigger { Size = new(10, 10, 10), MeetsTriggers = true });
        zone.Entered += other => events.Add($"{other.Name} in");
        zone.Stayed += other => events.Add($"{other.Name} stays");
        zone.Exited += other => events.Add($"{other.Name} out");
        _loop.Add(new("Deaf") { Position = new(1, 0, 0) }).Add(new Trigger());
        var crate = Rig.Crate(new(0, 0, 0), new(100, 0, 0));
        var hook = crate.SceneObject.Add(new SceneObject("Hook") { Position = new(-2, 0, 0) }).Add(new Trigger { MeetsTriggers = true });
        hook.Entered += other => events.Add($"hook meets {other.Name}");
        _loop.Run(0.2, framesASecond: 50);

        string[] inOrder = [.. events.Where(happened => happened.StartsWith("Hook", StringComparison.Ordinal)).Distinct()];
        Assert.Equal(["Hook in", "Hook stays", "Hook out"], inOrder);
        Assert.Equal(4, events.Count(happened => happened == "Crate stays"));
        Assert.DoesNotContain("Deaf in", events);
        Assert.Equal(["hook meets Zone"], events.Where(happened => happened.StartsWith("hook meets", StringComparison.Ordinal)));
    }
}
