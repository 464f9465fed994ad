namespace Hairpin.Engine.Tests;

public sealed class JointTests : IDisposable
{
    readonly TestLoop _loop = new();

    public void Dispose()
    {
        Assert.Empty(_loop.Errors);
        _loop.Dispose();
    }

    /// <summary>A push of some newtons along one axis, or newton metres about it, and how far the body gets.</summary>
    [Theory]
    [InlineData('x', false, JointMotion.Locked, 0)]
    [InlineData('y', false, JointMotion.Limited, 0.5f)]
    [InlineData('z', false, JointMotion.Free, 30)]
    [InlineData('x', true, JointMotion.Locked, 0)]
    [InlineData('x', true, JointMotion.Limited, 40)]
    [InlineData('y', true, JointMotion.Locked, 0)]
    [InlineData('y', true, JointMotion.Limited, 25)]
    [InlineData('z', true, JointMotion.Limited, 15)]
    [InlineData('z', true, JointMotion.Free, 100)]
    public void Each_motion_goes_as_far_as_it_may_while_the_others_are_locked(char axis, bool turns, JointMotion motion, float reach)
    {
        var body = Rig.Crate(new(5, 3, 2));
        var joint = new ConfigurableJoint
        {
            LinearLimit = new(0.5f),
            LowAngularXLimit = new(-10),
            HighAngularXLimit = new(40),
            AngularYLimit = new(25),
            AngularZLimit = new(15),
        };
        joint.SetMotions(JointMotion.Locked);
        _ = (axis, turns) switch
        {
            ('x', false) => joint.MotionX = motion,
            ('y', false) => joint.MotionY = motion,
            ('z', false) => joint.MotionZ = motion,
            ('x', true) => joint.AngularMotionX = motion,
            ('y', true) => joint.AngularMotionY = motion,
            _ => joint.AngularMotionZ = motion,
        };
        body.SceneObject.Add(joint);

        var direction = axis == 'x' ? Vector3.UnitX : axis == 'y' ? Vector3.UnitY : Vector3.UnitZ;
        float way = 0;
        for (int step = 0; step < 100; step++)
        {
            body.AddForce(-Physics.Gravity, ForceMode.Acceleration);
            if (turns)
                body.AddTorque(direction * 300);
            else
                body.AddForce(direction * 2000);
            var before = body.Rotation;
            _loop.Run(0.02, framesASecond: 50);
            way += turns ? Rotation.Angle(before, body.Rotation) : 0;
        }

        var moved = body.Position - new Vector3(5, 3, 2);
        float reached = turns ? (motion == JointMotion.Free ? way : Rotation.Angle(Quaternion.Identity, body.Rotation)) : Vector3.Dot(moved, direction);
        Assert.InRange(reached, reach * 0.97f - 0.3f, motion == JointMotion.Free ? float.MaxValue : reach * 1.08f + 0.3f);
        Assert.InRange(Maths.ProjectOnPlane(moved, direction).Length(), 0, 0.05f);
    }

    [Fact]
    public void A_bumper_rides_on_its_car_costs_it_nothing_and_follows_it_through_a_teleport()
    {
        Rig.Ground(0, 400);
        var (car, alone) = (new Rig(new(10, 0.1f, -4)), new Rig(new(10, 0.1f, 4)));
        var bumper = Bumper(car);
        var joint = bumper.SceneObject.Add(new ConfigurableJoint { ConnectedBody = car.Body, PullsConnectedBody = false });
        joint.SetMotions(JointMotion.Locked);
        var place = bumper.Transform.LocalPosition;

        _loop.Run(1);
        car.Drive(5, ..);
        alone.Drive(5, ..);
        for (int step = 0; step < 150; step++)
        {
            _loop.Run(0.02, framesASecond: 50);
            Assert.InRange(Vector3.Distance(place, bumper.Transform.LocalPosition), 0, 0.1f);
        }
        Assert.True(car.Body.Velocity.X > 8);
        Assert.Equal(alone.Body.Velocity.X, car.Body.Velocity.X, 0.05f);

        car.Body.Teleport(new(200, 0.1f, -4), Rotation.Euler(0, -90, 0));
        _loop.Run(0.5);
        Assert.InRange(Vector3.Distance(place, bumper.Transform.LocalPosition), 0, 0.05f);

        joint.Remove();
        _loop.Run(2);
        Assert.InRange(bumper.Position.Y, 0, 0.2f);
    }

    [Fact]
    public void Loosened_and_locked_again_a_part_goes_back_to_where_it_was_connected()
    {
        var part = Rig.Crate(new(0, 5, 0));
        var joint = part.SceneObject.Add(new ConfigurableJoint { Anchor = new(-1.5f, 0, 0) });
        joint.SetMotions(JointMotion.Locked);
        _loop.Run(0.2);
        joint.AngularMotionZ = JointMotion.Free;
        _loop.Run(0.5);
        Assert.InRange(Rotation.Angle(Quaternion.Identity, part.Rotation), 20, 180);

        joint.AngularMotionZ = JointMotion.Locked;
        _loop.Run(3);
        Assert.InRange(Rotation.Angle(Quaternion.Identity, part.Rotation), 0, 2);
        Assert.Equal(5, part.Position.Y, 0.05f);
    }

    static Rigidbody Bumper(Rig car)
    {
        var body = new Rigidbody { Mass = 35 };
        car.Body.SceneObject.Add(new SceneObject("Bumper") { Position = new(0, 0.6f, 2.2f) })
            .With(body, new BoxCollider { Size = new(1.7f, 0.3f, 0.3f) });
        return body;
    }
}
