/*
 * Lays out a yard with crates, a gate, a swamp and two sources of cars: a spawner for the one
 * chosen in the showroom, and DVK_APIExample for guests built by Buggy. Change and GetIn are the
 * only ways the panel hands the player a guest, and both let go of the present car first. Controls
 * builds a hidden layer of sliders that can override the pedals or mix a colour, which Brush
 * carries over to the car. Play runs through all of it in order, so each step starts from the
 * state the last one left.
 */
namespace Hairpin.Content;

/// <summary>Things to drive into and through, and the kit's buttons and sliders for cars.</summary>
static class Playground
{
    public const string Name = "Playground";

    static readonly CarType Guest = CarType.PS_005;

    public static SceneObject Build()
    {
        // Kept in a local because the "Sliders" button shows and hides this same layer.
        var controls = Controls();
        var example = new DVK_APIExample
        {
            spawnVehiclePrefab = new Template("Guest", Buggy),
            spawnTransform = new SceneObject("Guest's place") { Position = new(9, 0, -22) }.Transform,
            playerVehicle = true,
            controllable = true,
            engineRunning = true,
        };
        // The gate needs this transform as its way out, so it is made first, and it goes into the
        // yard as a thing of its own.
        var exit = new SceneObject("Exit") { Position = new(-25, 0, -40) };
        var yard = Yard.Build(
            Name, new(160, 160),
            YardShapes.Lane([new(0, 0, -60), new(0, 0, 60)], 10),
            new SceneObject("Spawner") { Position = new(0, 0, -40) }.With(new DVK_Spawner()),
            new SceneObject("Facade").With(example), example.spawnTransform.SceneObject,
            Gate(new(-25, 0, 20), exit.Transform), exit,
            YardShapes.Patch(new(25, 0, 0), new(14, 30), "trunk")
                .With(new Trigger { Size = new(14, 4, 30) }, new DVK_SpeedLimiter()),
            controls,
            Yard.Panel("Hold ahead of the car: crates, a gate and a swamp",
                ("New car", Theme.Green, () => Change(example)),
                ("Leave it", Theme.Purple, example.DeRegisterPlayer),
                ("Take it", Theme.Blue, () => GetIn(example)),
                ("Sliders", Theme.Blue, () => controls.Active ^= true)));
        // Rows of 4, 3, 2 and 1 make ten crates, each row centred on x = 0: the lowest stands at
        // -1.65, -0.55, 0.55 and 1.65, the top one at 0. The stage counts on ten, and on their
        // being direct children of the yard.
        for (var row = 0; row < 4; row++)
        {
            for (var i = 0; i < 4 - row; i++) yard.Add(Crate(new((i - (3 - row) / 2f) * 1.1f, row, 10)));
        }
        return yard;
    }

    /// <summary>The old car must be left, or the pedals would work both. The last guest makes room for the next.</summary>
    static void Change(DVK_APIExample example)
    {
        example.DeRegisterPlayer();
        // In spite of its name the field holds the spawned car, not a template. Before the first
        // spawn there is none to clear away. The showroom's car is let go but not destroyed.
        if (example.currentVehiclePrefab.Lives()) example.currentVehiclePrefab.SceneObject.Destroy();
        example.Spawn();
    }

    static void GetIn(DVK_APIExample example)
    {
        // With no living guest to get into, a new one is spawned, and Spawn makes it the player's
        // by the flags set in Build.
        if (!example.currentVehiclePrefab.Lives())
        {
            Change(example);
            return;
        }

        // Letting go comes first because it also takes control from a guest who is the player
        // already. SetControl after it gives that back, and FingerDriver drives only a car with
        // canControl.
        example.DeRegisterPlayer();
        example.SetControl(true);
        example.SetEngine(true);
        example.SetPlayer();
    }

    /// <summary>Its wheels stand free, so that one can see the arms that carry them. A mat of shade lies under it.</summary>
    static SceneObject Buggy()
    {
        const float armLength = 0.45f;
        var buggy = YardCar.Build(Guest);
        var car = buggy.Require<DVK_CarControllerV4>();
        foreach (var wheel in (DVK_WheelCollider[])[car.FrontLeftWheelCollider, car.FrontRightWheelCollider])
        {
            var hub = wheel.wheelModel.LocalPosition;
            // -1 for a wheel left of the middle, 1 for one right of it, so that the same sums
            // serve both sides.
            var side = MathF.Sign(hub.X);
            var bar = new SceneObject("Bar") { Position = new(side * armLength / 2, 0, 0) };
            bar.With(YardShapes.Box(new(armLength, 0.07f, 0.07f), "metal"));
            // The arm turns about a point 0.45 inwards from the hub, and the bar reaches from
            // there to the wheel. For a hub at x = 0.8 the arm sits at 0.35 and the bar's middle
            // at 0.575.
            var arm = buggy.Add(new SceneObject("Arm") { Position = hub - new Vector3(side * armLength, 0, 0), Children = { bar } });
            // The factor is in degrees per metre: an end that rises by s turns the arm by about s
            // / 0.45 radians, so 0.1 m gives some 12.7 degrees. The sign makes left and right arms
            // turn opposite ways. It must change with armLength.
            arm.Add(new DVK_SuspensionArm
            {
                wheelcollider = wheel,
                suspensionType = DVK_SuspensionArm.SuspensionType.Rotation,
                axis = DVK_SuspensionArm.Axis.Z,
                offsetAngle = 0,
                angleFactor = side * Maths.Rad2Deg / armLength,
            });
        }

        // The sheet is 2.6 high until DVK_ShadowRotConst lays it flat. Its height then runs along
        // the car from -1.3 to 1.3, which is why it starts so far back.
        var shade = new SceneObject("Shade") { Position = new(0, 0.03f, -1.3f) };
        buggy.Add(shade.With(
            YardShapes.Box(new(1.3f, 2.6f, 0.01f), "dark"),
            new DVK_ShadowRotConst(), new DVK_SetLayer { layer = Layers.IgnoreRaycast, setChildren = true }));
        return buggy;
    }

    /// <summary>
    /// A crate's position is its foot, hence the collider raised by 0.5. Crates one unit apart in
    /// height therefore rest on each other.
    /// </summary>
    static SceneObject Crate(Vector3 position) => new SceneObject("Crate") { Position = position }.With(
        YardShapes.Box(new(1), "wood"), new Rigidbody { Mass = 20 },
        new BoxCollider { Center = new(0, 0.5f, 0) }, new DVK_Prop());

    static SceneObject Gate(Vector3 position, Transform exit)
    {
        // The trigger is 6 wide between posts whose inner edges are 6.5 apart, and reaches from
        // the ground up to the beam at 4.
        var gate = new SceneObject("Gate") { Position = position }
            .With(new Trigger { Size = new(6, 4, 1), Center = new(0, 2, 0) }, new DVK_Teleporter { spawnPoint = exit });
        foreach (var side in (int[])[-1, 1]) gate.Add(YardShapes.Block(new(side * 3.5f, 0, 0), new(0.5f, 4, 0.5f), "gold"));
        gate.Add(new SceneObject("Beam") { Position = new(0, 4, 0) }.With(YardShapes.Box(new(7.5f, 0.5f, 0.5f), "gold")));
        return gate;
    }

    /// <summary>The sliders that take the car out of the driver's hands, and three more that mix a colour.</summary>
    static SceneObject Controls()
    {
        const float line = 64;
        var status = Kit.Label(Box.Fill.TopPart(line), "", Theme.Number);
        // The status line is the first child already, and Row counts the children to find its own
        // place. Five sliders and the status fill the six lines.
        var rows = Kit.Group("Rows", Box.Fill.Strip(975, 6 * line, width: 900), status);
        var example = new DVK_OverrideInputsExample
        {
            throttle = Row("Throttle"), brake = Row("Brake"), steering = Row("Steering"),
            handbrake = Row("Handbrake"), nos = Row("Boost"), statusText = status,
        };
        // Steering goes both ways, so it rests in the middle, and is set without telling
        // listeners.
        example.steering.SetValueWithoutNotify(0.5f);
        var colour = Box.Fill.Strip(1490, 150, width: 900);
        var swatch = Kit.Solid(colour.LeftPart(150), Theme.Light, Theme.CardCorner, lip: 0);
        var mixer = Yard.Mixer(colour.WithoutLeft(170), out var red, out var green, out var blue);
        var picker = new DVK_ColorPickerBySliders { redSlider = red, greenSlider = green, blueSlider = blue, color = new(0.9f, 0.5f, 0.2f, 1) };
        swatch.SceneObject.Add(new Brush { Mixer = picker, Swatch = swatch });
        var switches = Box.Fill.Strip(1370, 104, width: 900);
        var take = Kit.Button(switches.Column(0, 2, 20), "Take over", Theme.Green);
        var leave = Kit.Button(switches.Column(1, 2, 20), "Give back", Theme.Red);
        (take.Clicked, leave.Clicked) = (take.Clicked + example.EnableOverride, leave.Clicked + example.DisableOverride);
        var layer = Kit.Layer("Controls", Sorting.Screen, rows, take, leave, swatch, mixer).With(example, picker);
        layer.Active = false;
        return layer;

        Slider Row(string name)
        {
            // The first row finds one child and starts at 64, the next at 128. The order of the
            // initialisers above is thus the order on the screen.
            var row = Box.Fill.Strip(rows.Children.Count * line, line - 8);
            var slider = Kit.Scrollbar(row.WithoutLeft(290).WithoutRight(90), handleLength: 0.16f);
            var value = Kit.Label(row.RightPart(80), "", Theme.Small);
            value.SceneObject.Add(new DVK_UI_SliderTextReader { slider = slider, text = value });
            rows.Holding(Kit.Group(name, Box.Fill, Kit.Label(row.LeftPart(270), name, Theme.Number, Align.Left), slider, value));
            return slider;
        }
    }

    /// <summary>Paints the player's car whenever another colour is mixed.</summary>
    sealed class Brush : Component
    {
        /// <summary>
        /// The colour last shown on the swatch, by which Frame tells a new mix from an old one.
        /// </summary>
        Color _mixed;

        public required DVK_ColorPickerBySliders Mixer { get; init; }
        public required Solid Swatch { get; init; }

        /// <summary>
        /// Taking the starting colour here keeps Frame from seeing it as new, so the car keeps its
        /// own paint until the mix changes.
        /// </summary>
        protected override void Created() => Dip();

        protected override void Frame()
        {
            if (Mixer.color == _mixed) return;

            Dip();
            // Without a player's car only the swatch changes. A car taken later isn't painted
            // until the next new mix.
            foreach (var part in DVK_SceneManager.Instance.ActivePlayerVehicle?.SceneObject.GetAllInChildren<MeshRenderer>() ?? [])
                part.OverridesOf(CarSurfaces.Paint).SetColor(Material.BaseColor, _mixed);
        }

        void Dip()
        {
            _mixed = Mixer.color;
            Swatch.Colors = new(_mixed, _mixed, _mixed);
        }
    }

    [Stage("Playground")]
    static async Task Play(Stage stage)
    {
        // Must come before Yard.Show, as the spawner in the yard goes by this choice.
        Preferences.SetInt(DVK_CarSelectionExample.SelectionKey, 8);
        var yard = Yard.Show(stage, Build);
        await stage.Step("the car from the showroom", 1.5);
        var manager = DVK_SceneManager.Instance;
        var car = manager.ActivePlayerVehicle!;
        stage.Check(car.Name == $"{CarModel.Types[8]}", $"it is the one that was chosen, not {car.Name}");

        var controls = yard.Find("Controls")!;
        var panel = controls.Require<DVK_OverrideInputsExample>();
        controls.Active = true;
        // The layer was hidden until now; its parts get a frame before the override is switched
        // on.
        await Wait.Frame();
        panel.EnableOverride();
        panel.throttle.Value = 1;
        await stage.Step("the sliders drive it into the crates", 0);
        stage.Check(panel.statusText.Value == "Status: Enabled", "the panel says so");
        stage.Check(await Wait.Until(() => car.Rigid.Position.Z > 10, limitSeconds: 20), "it gets that far");
        (panel.throttle.Value, panel.brake.Value) = (0, 1);
        await stage.Step("crates that were hit disappear", 0);
        // Fewer than 8 of the ten means that at least three have gone.
        bool SomeAreGone() => yard.Children.Count(thing => thing.Name == "Crate") < 8;
        stage.Check(await Wait.Until(SomeAreGone, limitSeconds: 6), "some are gone");
        panel.DisableOverride();

        var mixer = controls.Require<DVK_ColorPickerBySliders>();
        (mixer.redSlider.Value, mixer.greenSlider.Value, mixer.blueSlider.Value) = (0.1f, 0.5f, 0.9f);
        await stage.Step("three sliders mix its colour", 0.5);
        stage.Check(car.SceneObject.GetAllInChildren<MeshRenderer>()
            .Exists(part => part.OverridesOf(CarSurfaces.Paint).GetColor(Material.BaseColor) == mixer.color), "it has the colour that was mixed");
        controls.Active = false;

        // One set of pedals serves both the swamp and the gate, with the throttle held down until
        // the car has come out.
        var pedals = new DVK_Inputs { throttleInput = 1 };
        car.OverrideInputs(pedals);
        car.Rigid.Teleport(new(25, 0, -40), Quaternion.Identity);
        // The damping is noted in front of the swamp, so that the check after it can tell whether
        // the old value is back.
        float before = car.Rigid.LinearDamping, fastest = 0, inSwamp = 0;
        await stage.Step("through the swamp", 0);
        // Watch is both the condition and the recorder: each time it is asked it notes the speed.
        // The wait runs on to z = 30, well past the swamp's end at 15, so that the damping has
        // time to return.
        await Wait.Until(() => Watch() > 30, limitSeconds: 20);
        stage.Check(inSwamp < fastest * 0.8f, $"it holds the car back, from {fastest:0} to {inSwamp:0} km/h");
        stage.Check(car.Rigid.LinearDamping == before, "and lets it go again");

        car.Rigid.Teleport(new(-25, 0, 0), Quaternion.Identity);
        await stage.Step("through the gate", 0);
        // The car starts at z = 0 and drives forwards to the gate at 20, so it can get below -30
        // only by way of the exit at -40.
        stage.Check(await Wait.Until(() => car.Rigid.Position.Z < -30, limitSeconds: 10), "it comes out elsewhere");
        pedals.throttleInput = 0;
        car.DisableOverrideInputs();

        var facade = yard.GetInChildren<DVK_APIExample>()!;
        Change(facade);
        await stage.Step("another car", 1);
        var buggy = facade.currentVehiclePrefab!;
        stage.Check(manager.ActivePlayerVehicle == buggy, "it is the player's now");

        buggy.Rigid.Teleport(new(9, 1.2f, -22), Rotation.Euler(0, 30, 12));
        var arm = buggy.GetInChildren<DVK_SuspensionArm>()!.Transform;
        // A fall from 1.2 m takes about half a second, so after 0.35 the wheels still hang free.
        // The later reading is taken when the car has settled.
        await stage.Step("it drops on its springs", 0.35);
        // DeltaAngle brings the angle to between -180 and 180: an arm at -5 degrees may read as
        // 355, which would spoil the difference.
        var hanging = Maths.DeltaAngle(0, arm.LocalEulerAngles.Z);
        await Wait.Seconds(1.5);
        stage.Check(MathF.Abs(Maths.DeltaAngle(0, arm.LocalEulerAngles.Z) - hanging) > 5, "the arms turn with the wheels");
        stage.Check(buggy.GetInChildren<DVK_ShadowRotConst>()!.Transform.Forward.Y < -0.99f, "the shade lies flat");

        facade.DeRegisterPlayer();
        stage.Check(manager.ActivePlayerVehicle is null && !buggy.canControl, "until he leaves it");
        // The guest is alive, so GetIn must give back this same car; a new one would fail the
        // check below.
        GetIn(facade);
        await stage.Step("and gets in again", 1);
        stage.Check(manager.ActivePlayerVehicle == buggy, "he has it back");

        // Before the swamp, which spans z -15 to 15, it keeps the highest speed, and inside only
        // the latest. From 14 on it notes nothing, so speed regained outside doesn't count.
        float Watch()
        {
            var z = car.Rigid.Position.Z;
            if (z < -15) fastest = MathF.Max(fastest, car.speed);
            else if (z < 14) inSwamp = car.speed;
            return z;
        }
    }
}
