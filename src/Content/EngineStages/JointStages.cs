namespace Hairpin.Content;

/// <summary>Bodies that hang on each other.</summary>
static class JointStages
{
    static readonly Vector3 BoxSize = new(0.5f, 0.25f, 0.5f);

    /// <summary>A chain that swings, a door that stops at its limits, and a ball.</summary>
    [Stage("Joints")]
    static async Task Joints(Stage stage)
    {
        StageShapes.Eye(stage, new(0, 2.6f, -22), pitch: 0, fieldOfView: 30);
        StageShapes.Block(stage, new(0, -2, 0), new(12, 1, 12), Theme.Navy.Top);

        var top = Part(stage, new(-2.4f, 6.5f, 0), Theme.Yellow.Top);
        Tie(top, null, new(-0.25f, 0, 0)).SetMotions(JointMotion.Locked);
        var last = top;
        for (var link = 1; link < 9; link++)
        {
            var next = Part(stage, new(-2.4f + link * 0.55f, 6.5f, 0), link % 2 == 0 ? Theme.Yellow.Top : Theme.Red.Top);
            var joint = Tie(next, last, new(-0.275f, 0, 0));
            (joint.MotionX, joint.MotionY, joint.MotionZ) = (JointMotion.Locked, JointMotion.Locked, JointMotion.Locked);
            last = next;
        }

        var door = Part(stage, new(1.4f, 0, 0), Theme.Green.Top, new(1.4f, 2, 0.12f));
        var hinge = Tie(door, null, new(-0.7f, 0, 0));
        hinge.SetMotions(JointMotion.Locked);
        (hinge.AngularMotionY, hinge.AngularYLimit) = (JointMotion.Limited, new(70));
        await stage.Step("the chain falls, the door waits", 2);

        for (var push = 0; push < 3; push++)
        {
            door.AddTorque(new(0, push % 2 == 0 ? 90 : -160, 0), ForceMode.Impulse);
            await stage.Step("the door is pushed", 0.8);
        }
        var angle = Rotation.Angle(Quaternion.Identity, door.Rotation);
        stage.Check(angle < 73, $"the door stops at 70 degrees, not {angle:0}");
        stage.Check(Vector3.Distance(last.Position, top.Position) < 8 * 0.56f + 0.1f, "the chain holds");

        last.SceneObject.Require<ConfigurableJoint>().Remove();
        var ball = stage.Show(new SceneObject("Ball") { Position = new(-0.6f, 7, 0) });
        ball.With(
            new Rigidbody { Mass = 20 },
            new SphereCollider { Radius = 0.4f },
            new MeshRenderer { Mesh = StageShapes.Ball(0.4f, Theme.Purple.Top) });
        await stage.Step("the last link is let go, and a ball falls", 2);
    }

    /// <summary>A gate that is green while something is in it, and two carts that couple when their hooks meet.</summary>
    [Stage("Zones")]
    static async Task Zones(Stage stage)
    {
        StageShapes.Eye(stage, new(0, 7, -18), pitch: 20, fieldOfView: 48);
        StageShapes.Block(stage, new(0, -0.5f, 0), new(16, 1, 10), Theme.Navy.Top);

        var frame = new MeshRenderer { Mesh = StageShapes.Box(new(1.6f, 0.2f, 3), Color.White) };
        var gate = stage.Show(new SceneObject("Gate") { Position = new(0, 2, 0) }.With(frame)).Add(new Trigger { Size = new(1.6f, 4, 3) });
        var steps = 0;
        gate.Entered += _ => frame.Overrides.SetColor(Material.BaseColor, Theme.Green.Top);
        gate.Stayed += _ => steps++;
        gate.Exited += _ => frame.Overrides.SetColor(Material.BaseColor, Color.White);

        var (left, right) = (Cart(stage, -3.5f, Theme.Red.Top), Cart(stage, 3, Theme.Yellow.Top));
        Hook(left, 0.9f).Entered += other =>
        {
            if (other is Trigger && left.SceneObject.Get<ConfigurableJoint>() is null)
                left.SceneObject.Add(new ConfigurableJoint { ConnectedBody = right }).SetMotions(JointMotion.Locked);
        };
        Hook(right, -0.9f);
        await stage.Step("the red cart rolls through the gate", 0.5);
        left.Velocity = new(6.5f, 0, 0);
        stage.Check(await Wait.Until(() => left.SceneObject.Get<ConfigurableJoint>() is not null, limitSeconds: 4), "the carts couple");
        stage.Check(steps > 3, "the gate has told that somebody stayed");

        await stage.Step("and takes the yellow one back with it", 0.5);
        left.Velocity = right.Velocity = new(-5, 0, 0);
        await Wait.Seconds(1.5f);
        stage.Check(Vector3.Distance(left.Position, right.Position) < 2.2f, "they are still together");
        stage.Check(Physics.OverlapSphere(left.Position, 1.5f, new Collider[8]) == 3, "a ball round them touches both and the floor");
    }

    static Rigidbody Cart(Stage stage, float x, Color color)
    {
        var size = new Vector3(1.6f, 0.8f, 1.2f);
        var body = new Rigidbody { Mass = 50 };
        stage.Show(new SceneObject("Cart") { Position = new(x, 0.41f, 0) }.With(
            body,
            new BoxCollider { Size = size, Material = new("Ice", Friction: 0.02f) },
            new MeshRenderer { Mesh = StageShapes.Box(size, color) }));
        return body;
    }

    static Trigger Hook(Rigidbody cart, float x) =>
        cart.SceneObject.Add(new SceneObject("Hook") { Position = new(x, 0, 0) }).Add(new Trigger { Size = new(0.4f), MeetsTriggers = true });

    static Rigidbody Part(Stage stage, Vector3 position, Color color, Vector3? size = null)
    {
        var body = new Rigidbody { Mass = 20, AngularDamping = 0.3f };
        stage.Show(new SceneObject("Part") { Position = position }.With(
            body, new BoxCollider { Size = size ?? BoxSize }, new MeshRenderer { Mesh = StageShapes.Box(size ?? BoxSize, color) }));
        return body;
    }

    static ConfigurableJoint Tie(Rigidbody part, Rigidbody? to, Vector3 anchor) =>
        part.SceneObject.Add(new ConfigurableJoint { ConnectedBody = to, Anchor = anchor });
}
