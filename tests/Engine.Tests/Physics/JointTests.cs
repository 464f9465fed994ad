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
        for (var step = 0; step < 100; step++)
        {
            body.AddForce(-Physics.Gravity, ForceMode.Acceleration);
            if (turns) body.AddTorque(direction * 300);
            else body.AddForce(direction * 2000);
            var before = body.Rotation;
            _loop.Run(0.02, framesASecond: 50);
            way += turns ? Rotation.Angle(before, body.Rotation) : 0;
        }

        var moved = body.Position - new Vector3(5, 3, 2);
        var turned = motion == JointMotion.Free ? way : Rotation.Angle(Quaternion.Identity, body.Rotation);
        var reached = turns ? turned : Vector3.Dot(moved, direction);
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
        for (var step = 0; step < 150; step++)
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
    public void A_kinematic_part_rides_on_its_car_and_is_left_behind_when_it_is_let_go()
    {
        Rig.Ground(0, 400);
        var car = new Rig(new(10, 0.1f, 0));
        var part = Bumper(car);
        part.Transform.LocalPosition = new(0, 0.6f, 3);
        part.IsKinematic = true;
        car.Body.Velocity = new(10, 0, 0);
        _loop.Run(1);
        Assert.InRange(part.Position.X, 18, 24);
        Assert.InRange(Vector3.Distance(part.Position, car.Body.Transform.TransformPoint(new(0, 0.6f, 3))), 0, 0.01f);

        part.IsKinematic = false;
        var x = part.Position.X;
        part.SceneObject.SetParent(null, keepWorldPose: true);
        part.Transform.Position += new Vector3(0, 0, 5);
        _loop.Run(1);
        Assert.Equal(x, part.Position.X, 0.1f);
        Assert.InRange(part.Position.Y, 0, 0.2f);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(2)]
    public void A_car_tows_a_trailer_round_bends_and_nothing_shakes(float trailerWeight)
    {
        Rig.Ground(0, 600);
        var (car, trailer) = (new Rig(new(20, 0.1f, 0)), new Rig(new(14.5f, 0.1f, 0)));
        trailer.Body.Mass *= trailerWeight;
        var hitch = trailer.Body.SceneObject.Add(new ConfigurableJoint
        {
            ConnectedBody = car.Body,
            Anchor = new(0, 0.4f, 2.75f),
            Axis = Vector3.UnitY,
            SecondaryAxis = Vector3.UnitX,
            AngularMotionX = JointMotion.Limited,
            LowAngularXLimit = new(-70),
            HighAngularXLimit = new(70),
        });
        hitch.MotionX = hitch.MotionY = hitch.MotionZ = JointMotion.Locked;
        car.Drive(5, ..);

        float gap = 0, tilt = 0, jerk = 0, sway = 0;
        for (var step = 0; step < 1000; step++)
        {
            var at = car.Body.Position;
            float offLine = at.Z - 4 * MathF.Sin(at.X / 12), offCourse = Maths.DeltaAngle(90, car.Body.Transform.EulerAngles.Y);
            car.Wheels[0].SteerAngle = car.Wheels[1].SteerAngle = Math.Clamp(4 * offLine - 0.8f * offCourse, -25, 25);
            foreach (var wheel in car.Wheels) wheel.MotorRpmLimit = 200;
            var before = trailer.Body.Velocity;
            _loop.Run(0.02, framesASecond: 50);
            var (coupling, ball) = (trailer.Body.Transform.TransformPoint(hitch.Anchor), car.Body.Transform.TransformPoint(new(0, 0.4f, -2.75f)));
            gap = MathF.Max(gap, Vector3.Distance(coupling, ball));
            tilt = MathF.Max(tilt, Maths.Angle(trailer.Body.Transform.Up, Vector3.UnitY));
            jerk = MathF.Max(jerk, step > 50 ? Vector3.Distance(before, trailer.Body.Velocity) : 0);
            sway = MathF.Max(sway, Rotation.Angle(trailer.Body.Rotation, car.Body.Rotation));
        }

        Assert.True(gap < 0.05f && tilt < 8 && jerk < 0.7f && sway < 40, $"gap {gap}, tilt {tilt}, jerk {jerk}, sway {sway}");
        Assert.InRange(trailer.Body.Position.X, 80, 160);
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
