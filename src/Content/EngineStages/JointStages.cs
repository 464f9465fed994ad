namespace Hairpin.Content;

/// <summary>Bodies that hang on each other.</summary>
static class JointStages
{
    static readonly Vector3 BoxSize = new(0.5f, 0.25f, 0.5f);

    /// <summary>A chain that swings, a door that stops at its limits, and a ball.</summary>
    [Stage("Joints")]
    static async Task Joints(Stage stage)
    {
        stage.Show(new SceneObject("Eye") { Position = new(0, 2.6f, -22) })
            .Add(new Camera { FieldOfView = 30, Atmosphere = new Atmosphere { FogDensity = 0 } });
        stage.Show(new SceneObject("Floor") { Position = new(0, -2, 0) }
            .With(new BoxCollider { Size = new(12, 1, 12) }, new MeshRenderer { Mesh = StageShapes.Box(new(12, 1, 12), Theme.Navy.Top) }));

        var top = Part(stage, new(-2.4f, 6.5f, 0), Theme.Yellow.Top);
        Tie(top, null, new(-0.25f, 0, 0)).SetMotions(JointMotion.Locked);
        var last = top;
        for (int link = 1; link < 9; link++)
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

        for (int push = 0; push < 3; push++)
        {
            door.AddTorque(new(0, push % 2 == 0 ? 90 : -160, 0), ForceMode.Impulse);
            await stage.Step("the door is pushed", 0.8);
        }
        float angle = Rotation.Angle(Quaternion.Identity, door.Rotation);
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
