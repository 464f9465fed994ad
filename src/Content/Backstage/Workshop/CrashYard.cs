/*
 * Sets up a yard with a wall, a car to drive and a parked one of the same type, and crashes the
 * first on a stage. Build also places a camera by the wall, whose Reporter component follows the
 * active car and whose picture goes to a monitor. Crash takes over the car's inputs, drives it
 * into the wall until a bumper and a wheel are off, repairs it, and compares its body with the
 * mesh that both cars start out with. At the end it gives the inputs back.
 */
namespace Hairpin.Content;

/// <summary>A wall to drive into, and a second car of the same kind to compare with.</summary>
static class CrashYard
{
    public const string Name = "Crash yard";

    /// <summary>
    /// Both cars are built from this type, and Crash finds their bodies by its name, as {Car}_Body.
    /// </summary>
    static readonly CarType Car = CarType.PS_007;

    public static SceneObject Build()
    {
        var (driven, parked) = (YardCar.Build(Car, softness: 4), YardCar.BuildOther(Car, isParked: true));
        (driven.Name, parked.Name) = ("Driven", "Parked");
        // Stands aside at x -8, clear of the runs in Crash, which start at x 4 or -4 and go along
        // z.
        parked.Transform.SetPose(new(-8, 0, 34), Rotation.Euler(0, 150, 0));
        var reporter = new Camera { FarClip = 200 };
        return Yard.Build(
            Name, new(120, 160),
            YardShapes.Lane([new(0, 0, -70), new(0, 0, 60)], 10),
            YardShapes.Block(new(0, 0, 45), new(26, 2.5f, 2), "stone"),
            parked, driven,
            new SceneObject("Reporter") { Position = new(2.6f, 3, 43.5f) }.With(reporter, new Reporter { Camera = reporter }),
            Yard.Monitor(reporter, 640, 360),
            Yard.Panel("Hold ahead to drive into the wall, below to back up", ("Repair", Theme.Green, Repair)));
    }

    /// <summary>Stands on the wall and keeps the car in the picture, whose front the driver doesn't see.</summary>
    sealed class Reporter : Component
    {
        /// <summary>
        /// Half the height, in world units, that the picture shows around the middle of the car.
        /// </summary>
        const float Framed = 1.2f;

        public required Camera Camera { get; init; }

        protected override void LateFrame()
        {
            // Without an active car the camera keeps its last direction and angle.
            if (DVK_SceneManager.Instance.ActivePlayerVehicle is not { } car) return;

            var middle = car.Transform.Position + 0.6f * Vector3.UnitY;
            Transform.LookAt(middle);
            // The angle narrows with distance, so the car keeps its size in the picture: about 53°
            // from 2.4 away, about 11° from 12 away. Nearer than about 2.1 the limit of 60° holds.
            Camera.FieldOfView = MathF.Min(2 * MathF.Atan(Framed / Vector3.Distance(Transform.Position, middle)) * Maths.Rad2Deg, 60);
        }
    }

    static void Repair() => DVK_SceneManager.Instance.ActivePlayerVehicle?.Repair();

    /// <summary>Driven into the wall until it has lost a bumper and a wheel, and mended; the other car never has a scratch.</summary>
    [Stage("CrashYard")]
    static async Task Crash(Stage stage)
    {
        var yard = Yard.Show(stage, Build);
        var (car, other) = (yard.Find("Driven")!.Require<DVK_CarControllerV4>(), yard.Find("Parked")!.Require<DVK_CarControllerV4>());
        // The car is handed this object once; later changes of throttleInput reach it through the
        // same object.
        var pedals = new DVK_Inputs();
        car.OverrideInputs(pedals);
        var witness = new Camera { Priority = 1, FieldOfView = 50 };
        var eye = yard.Add(new SceneObject("Witness") { Position = new(10, 3.2f, 43) }.With(witness));
        eye.Transform.LookAt(new(0.5f, 0.5f, 40));
        await stage.Step("two cars of one kind", 1);

        // The undented mesh is the measure for both cars. Dents have to go into a copy of the
        // driven car's own, or the parked car would show them too.
        var shared = CarModel.Of(Car).Body;
        var wheels = car.AllWheelColliders;
        var bumper = car.SceneObject.Find($"{DVK_DetachablePart.DetachablePartType.Bumper_F}")!.Require<DVK_DetachablePart>();
        // One crash may not be enough, so there are up to six, from x 4 and -4 in turn, until both
        // the bumper and a wheel are off. From z 15 at a speed of 22 the wall at 45 is less than
        // 1.4 seconds away, within the 1.6 of the step.
        for (var crash = 1; crash <= 6 && !(bumper.broken && IsWheelOff()); crash++)
        {
            car.Rigid.Teleport(new(crash % 2 == 0 ? -4 : 4, 0, 15), Quaternion.Identity);
            car.Rigid.Velocity = new(0, 0, 22);
            pedals.throttleInput = 1;
            await stage.Step($"crash {crash}", 1.6);
            pedals.throttleInput = 0;
            await Wait.Seconds(0.8);
        }
        car.Rigid.Teleport(new(0, 0, 36), Quaternion.Identity);
        eye.Transform.Position = new(2.6f, 1.9f, 41.5f);
        eye.Transform.LookAt(new(0, 0.4f, 37));
        await stage.Step("what is left of it", 2);
        stage.Check(!ReferenceEquals(MeshOf(car), shared) && FurthestDent(MeshOf(car), shared) > 0.1f, "its body is dented");
        stage.Check(bumper.broken, "its bumper is off");
        stage.Check(IsWheelOff(), "a wheel is off");
        stage.Check(MeshOf(other) == shared && other.speed < 0.5f, "the other car is as it was, and where it was");

        car.Repair();
        await stage.Step("repaired", 2);
        stage.Check(FurthestDent(MeshOf(car), shared) < 0.001f, "its body is smooth");
        stage.Check(!bumper.broken && Vector3.Distance(bumper.Transform.Position, car.Transform.Position) < 3, "its bumper is on");
        stage.Check(!IsWheelOff(), "it has its wheels");
        witness.IsEnabled = false;
        car.DisableOverrideInputs();

        // A wheel counts as lost when its collider has stopped running.
        bool IsWheelOff() => Array.Exists(wheels, wheel => !wheel.IsRunning);

        static Mesh MeshOf(DVK_CarControllerV4 car) => car.SceneObject.Find($"{Car}_Body")!.Require<MeshRenderer>().Mesh!;

        // The longest way that a vertex has moved. Vertices are paired by index, so both meshes
        // need the same order, and Max throws if there are none.
        static float FurthestDent(Mesh mesh, Mesh original) =>
            mesh.CopyPositions().Zip(original.CopyPositions(), Vector3.Distance).Max();
    }
}
