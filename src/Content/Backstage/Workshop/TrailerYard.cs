/*
 * Builds a truck, a trailer standing behind it and a round road, and drives them through coupling,
 * towing, reversing and letting go. Truck and trailer each carry a hitch trigger at the same
 * height, and the trailer's joint is anchored at its own. HitchHeight and Drawbar fix that point
 * for the joint, the drawbar and the measurements in Tow alike. Tow depends on its order, since
 * each step starts with the truck where the last one left it. Button and stage both let go through
 * the same input event.
 */
namespace Hairpin.Content;

/// <summary>A pick-up, a trailer that waits behind it, and a road with bends to tow it round.</summary>
static class TrailerYard
{
    public const string Name = "Trailer yard";

    const float HitchHeight = 0.5f, Drawbar = 2.5f;
    const float RingRadius = 32;

    static readonly CarType Truck = CarType.PS_006;

    public static SceneObject Build()
    {
        var truck = YardCar.Build(Truck);
        // Placed 0.15 m behind the rear of the truck's own box, so another type of truck keeps its
        // tow ball clear of the body.
        truck.Add(Hitch("Tow ball", new(0, HitchHeight, CarModel.Of(Truck).Box.Min.Z - 0.15f)));
        truck.Name = "Truck";
        truck.Transform.LocalPosition = new(-RingRadius, 0, 0);
        var trailer = Trailer();
        trailer.Transform.LocalPosition = new(-RingRadius, 0, -12);
        return Yard.Build(
            Name, new(280, 280),
            YardShapes.Lane(YardShapes.Oval(straight: 0, RingRadius), 9, isRound: true),
            trailer, truck, Yard.Mirror(truck),
            Yard.Panel("Hold below the truck until the trailer is coupled", ("Let go", Theme.Blue, LetGo)));
    }

    /// <summary>
    /// Raises the event that the game's input raises, so it needs no reference to the truck. It
    /// does nothing when nobody listens.
    /// </summary>
    static void LetGo() => DVK_InputManager.OnTrailerDetach?.Invoke();

    /// <summary>A single axle with a load of logs; its origin lies on the ground below the axle.</summary>
    static SceneObject Trailer()
    {
        // The centre of mass lies slightly in front of the axle, so a loose trailer leans on its
        // leg, which stands further forward, and does not tip backwards.
        var com = new SceneObject("COM") { Position = new(0, 0.45f, 0.15f) };
        var legs = YardShapes.Block(new(0, 0, 1.5f), new(0.14f, HitchHeight - 0.05f, 0.14f), "metal");
        var joint = new ConfigurableJoint { Anchor = new(0, HitchHeight, Drawbar), AngularYLimit = new(65) };
        // Everything is freed first, since this call would undo the settings that follow. Then the
        // three directions are locked to hold the hitch together, and pitch and roll stay free for
        // uneven ground.
        joint.SetMotions(JointMotion.Free);
        (joint.MotionX, joint.MotionY, joint.MotionZ) = (JointMotion.Locked, JointMotion.Locked, JointMotion.Locked);
        // Turning sideways stops at the 65 degrees set above, which keeps the trailer from folding
        // against the truck.
        joint.AngularMotionY = JointMotion.Limited;

        var trailer = new SceneObject("Trailer") { Layer = Layers.Vehicle, Children = { com, legs, Hitch("Hitch", joint.Anchor) } };
        // Position, size and colour slot of each board. The last one is the drawbar: 1.25 m long
        // round z = 1.9, it runs from the bed's front edge to just past the hitch at 2.5.
        foreach (var (position, size, slot) in ((Vector3, Vector3, string)[])
        [
            (new(0, 0.5f, 0), new(1.5f, 0.12f, 2.6f), "wood"),
            (new(-0.75f, 0.5f, 0), new(0.08f, 0.5f, 2.6f), "wood_dark"),
            (new(0.75f, 0.5f, 0), new(0.08f, 0.5f, 2.6f), "wood_dark"),
            (new(0, 0.5f, 1.3f), new(1.5f, 0.5f, 0.08f), "wood_dark"),
            (new(0, 0.5f, -1.3f), new(1.5f, 0.35f, 0.08f), "accent"),
            (new(0, HitchHeight - 0.05f, 1.9f), new(0.12f, 0.1f, 1.25f), "metal"),
        ])
        {
            trailer.Add(new SceneObject("Board") { Position = position }.With(YardShapes.Box(size, slot)));
        }
        // Three logs lie 0.42 m apart, and two more lie over the gaps between them, half of that
        // to either side.
        foreach (var (x, y) in ((float, float)[])[(-0.42f, 0.62f), (0, 0.62f), (0.42f, 0.62f), (-0.21f, 0.95f), (0.21f, 0.95f)])
            trailer.Add(new SceneObject("Log") { Position = new(x, y, 0) }.With(YardShapes.Box(new(0.34f, 0.34f, 2.4f), "trunk")));
        foreach (var side in (int[])[-1, 1])
        {
            // The tailboard ends at z = -1.34, so the lamp sits just behind it and is not buried
            // in the wood.
            trailer.Add(new SceneObject("Brake light") { Position = new(side * 0.6f, 0.7f, -1.36f), Angles = CarLamps.Backwards }.With(
                new Light { Color = Color.Hex(0xff2412), Intensity = 0.8f, Range = 3 },
                new DVK_Light { lightType = DVK_Light.LightType.BrakeLight, flareBrightness = 1.1f, inertia = 2 }));
        }

        // The calls to Wheel in here also add the wheels' objects to the trailer, besides
        // returning the pair that the component needs.
        return trailer.With(
            new Rigidbody { Mass = 700 },
            new BoxCollider { Size = new(1.6f, 0.6f, 2.6f), Center = new(0, 0.85f, 0) },
            joint,
            new DVK_TruckTrailer
            {
                COM = com.Transform,
                legs = legs,
                trailerWheels = [Wheel(trailer, "rl"), Wheel(trailer, "rr")],
                brakeWhenDetached = true,
            });
    }

    /// <summary>One like those of the truck.</summary>
    static DVK_TruckTrailer.TrailerWheel Wheel(SceneObject trailer, string name)
    {
        const float travel = 0.2f;
        var model = CarModel.Of(Truck);
        var (tyre, rimPoint) = (model.Model[$"tyre_{name}"], model.Model[$"wheel_{name}.rim_point"]);
        var rim = model.Part(CustomizationType.Rim, model.Slots["rim"][0]);
        var wheel = model.Wheels.First(wheel => wheel.Name == name);
        var look = new SceneObject("Wheel") { Children = { Shown(tyre, tyre.Mesh!), Shown(rimPoint, rim.Mesh!) } };
        var collider = new WheelCollider { Radius = wheel.Radius, SuspensionDistance = travel, SuspensionSpring = new(30_000, 2_500) };
        trailer.Add(look);
        // The mount sits half the travel above the wheel's centre, so with the suspension half
        // pressed the tyre just touches the ground. At 0.95 m to the side the wheels clear the
        // bed, which reaches 0.75.
        trailer.Add(new SceneObject("Wheel mount") { Position = new(MathF.Sign(wheel.X) * 0.95f, wheel.Radius + travel / 2, 0) }.With(collider));
        return new() { wheelCollider = collider, wheelModel = look.Transform };
    }

    static SceneObject Shown(ModelNode place, Mesh mesh)
    {
        var shown = new SceneObject(place.Name) { Position = place.Position, Scale = place.Scale }.With(new MeshRenderer { Mesh = mesh });
        shown.Transform.LocalRotation = place.Rotation;
        return shown;
    }

    /// <summary>
    /// Both ends of the coupling are triggers, so each must be told to meet other triggers, or they
    /// would pass through each other unnoticed.
    /// </summary>
    static SceneObject Hitch(string name, Vector3 position) => new SceneObject(name) { Position = position }
        .With(new Trigger { Size = new(0.5f), MeetsTriggers = true }, new DVK_TrailerAttachPoint());

    /// <summary>The truck backs up, couples, tows the trailer round a bend and lets it go. Nothing shakes.</summary>
    [Stage("TrailerYard")]
    static async Task Tow(Stage stage)
    {
        var yard = Yard.Show(stage, Build);
        var truck = yard.Find("Truck")!.Require<DVK_CarControllerV4>();
        var trailer = yard.Find("Trailer")!.Require<DVK_TruckTrailer>();
        var (body, load) = (truck.Rigid, trailer.SceneObject.Require<Rigidbody>());
        var pedals = new DVK_Inputs();
        truck.OverrideInputs(pedals);
        await stage.Step("the trailer waits on its leg", 2);
        stage.Check(load.Velocity.Length() < 0.05f && trailer.Transform.Up.Y > 0.99f, "it stands still");

        // In reverse the brake pedal drives the truck backwards. Once it is coupled the direction
        // goes back to 1, and the same pedal brakes.
        truck.direction = -1;
        pedals.brakeInput = 0.25f;
        await stage.Step("back up to it", 0);
        stage.Check(await Wait.Until(() => truck.attachedTrailer == trailer, limitSeconds: 15), "it couples");
        truck.direction = 1;
        (pedals.brakeInput, pedals.handbrakeInput) = (1, 1);
        await stage.Step("coupled", 1.5);
        stage.Check(!trailer.legs!.Active, "its leg is up");

        pedals.Clear();
        pedals.throttleInput = 0.5f;
        // Where the end of the drawbar lies as seen from the truck, taken while both stand still.
        // The loop below measures how far it strays from here, so this must come after the
        // coupling and before the drive.
        var hitch = truck.Transform.InverseTransformPoint(trailer.Transform.TransformPoint(new(0, HitchHeight, Drawbar)));
        float loosest = 0, wildest = 0;
        await stage.Step("round the bend", 0);
        for (var end = Time.Now + 14; Time.Now < end; await Wait.PhysicsStep())
        {
            var fromMiddle = body.Position with { Y = 0 };
            var outward = fromMiddle.Normalized();
            // Points 8 m along the ring and as far sideways as the truck is off it. At 34 m from
            // the middle that is 2 m inwards, about 14 degrees, and the next line makes it 14 / 25
            // = 0.56 of full steering.
            var aim = Vector3.Cross(Vector3.UnitY, outward) * 8 + outward * (RingRadius - fromMiddle.Length());
            pedals.steerInput = Maths.Clamp(Maths.SignedAngle(truck.Transform.Forward, aim, Vector3.UnitY) / 25, -1, 1);
            pedals.throttleInput = truck.speed < 35 ? 0.6f : 0;
            // Uses the positions and rotations of the two bodies at the same physics step, so the
            // truck's own travel cancels out and only play in the joint remains.
            var place = Vector3.Transform(new Vector3(0, HitchHeight, Drawbar), load.Rotation) + load.Position - body.Position;
            loosest = MathF.Max(loosest, Vector3.Distance(Vector3.Transform(place, Quaternion.Conjugate(body.Rotation)), hitch));
            wildest = MathF.Max(wildest, load.AngularVelocity.Length());
        }
        stage.Check(loosest < 0.1f, "the coupling holds");
        stage.Check(wildest < 2, "the trailer follows quietly");

        pedals.Clear();
        truck.direction = -1;
        (pedals.brakeInput, pedals.steerInput) = (0.6f, 1);
        await stage.Step("back round a corner", 6);
        // The joint stops at 65 degrees, and the limit of 85 leaves room for some give under load.
        var fold = Maths.Angle(truck.Transform.Forward, trailer.Transform.Forward);
        stage.Check(fold < 85, $"the trailer folds no further than its joint allows, not {fold:0} degrees");
        truck.direction = 1;
        (pedals.brakeInput, pedals.steerInput, pedals.throttleInput) = (0, 0, 0.6f);
        await stage.Step("and straight on", 4);

        // The throttle stays pressed from the step before, so the truck drives on alone, and a gap
        // of more than 10 m shows that the trailer no longer follows.
        LetGo();
        stage.Check(truck.attachedTrailer is null && trailer.legs.Active, "it is let go");
        await stage.Step("let go", 4);
        stage.Check(Vector3.Distance(body.Position, load.Position) > 10 && load.Velocity.Length() < 0.5f, "it stays behind, and stands");
        truck.DisableOverrideInputs();
    }
}
