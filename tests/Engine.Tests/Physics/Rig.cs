namespace Hairpin.Engine.Tests;

/// <summary>A box on four bare wheels, and ground to put it on. Roads run along x.</summary>
sealed class Rig
{
    public Rig(Vector3 position, float slope = 0, float yaw = 90)
    {
        Body = new() { Mass = 1500, CenterOfMass = new(0, 0.5f, 0), AngularDamping = 0 };
        var car = new SceneObject("Rig").With(Body, new BoxCollider { Center = new(0, 0.65f, 0), Size = new(1.75f, 0.8f, 4.2f) });
        for (var i = 0; i < 4; i++)
        {
            var mount = new SceneObject("Wheel") { Position = new(i % 2 * 1.5f - 0.75f, 0.43f, i < 2 ? 1.275f : -1.275f) };
            Wheels[i] = car.Add(mount).Add(new WheelCollider());
        }
        car.Transform.SetPose(position, Rotation.Euler(0, 0, slope) * Rotation.Euler(0, yaw, 0));
        Scene.Active.Add(car);
    }

    public Rigidbody Body { get; }

    /// <summary>Front left, front right, rear left, rear right.</summary>
    public WheelCollider[] Wheels { get; } = new WheelCollider[4];

    /// <summary>A strip of squares of 2 m, 20 m wide, that begins at its object.</summary>
    public static SceneObject Ground(float fromX, int length, float slope = 0, bool isTrigger = false)
    {
        List<Vector3> corners = [];
        for (var x = 0; x < length; x += 2)
        {
            for (var z = -10; z < 10; z += 2)
            {
                corners.AddRange(new(x, 0, z), new(x, 0, z + 2), new(x + 2, 0, z));
                corners.AddRange(new(x + 2, 0, z), new(x, 0, z + 2), new(x + 2, 0, z + 2));
            }
        }

        var mesh = new CollisionMesh([.. corners], [.. Enumerable.Range(0, corners.Count)]);
        var ground = new SceneObject("Ground") { Angles = new(0, 0, slope) }.With(new MeshCollider { Mesh = mesh, IsTrigger = isTrigger });
        ground.Transform.Position = ground.Transform.Right * fromX;
        return Scene.Active.Add(ground);
    }

    public static Rigidbody Crate(Vector3 position, Vector3 velocity = default, int layer = 0)
    {
        var body = new Rigidbody { Mass = 100, Velocity = velocity };
        var box = new BoxCollider { Size = new(3, 0.5f, 2) };
        Scene.Active.Add(new SceneObject("Crate") { Position = position, Layer = layer }.With(body, box));
        return body;
    }

    public void Brake(float torque) => Array.ForEach(Wheels, wheel => wheel.BrakeTorque = torque);

    /// <summary>50 kN on some of the wheels, with the grip of a power from -10 to 10.</summary>
    public void Drive(float power, Range driven)
    {
        var share = (power + 10) / 20;
        Brake(0);
        foreach (var wheel in Wheels[driven])
        {
            wheel.ForwardFriction = new(0.4f, 0.7f + 0.9f * share, 0.8f, 0.5f + 0.9f * share, 0.8f + 0.4f * share);
            wheel.MotorTorque = 50_000 * wheel.Radius / Wheels[driven].Length;
            wheel.MotorRpmLimit = 490;
        }
    }
}
