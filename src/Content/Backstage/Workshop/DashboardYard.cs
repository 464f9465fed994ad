/*
 * Puts a car on an oval track together with dials, lamps, switches and four ways to steer, and
 * tries them on a stage. Build shares one DVK_Demo between the instruments, which choose and spawn
 * cars through it, and DriversSeat, which spawns the first car and resets the settings when the
 * yard closes. The parts mostly meet in DVK_Settings.Instance: keys and dropdowns change it, and
 * Restyle components show or hide things by it. Drive needs the car to have spawned before it
 * reads the active vehicle, and then works the controls with a simulated finger.
 */
using static Hairpin.Content.Kit;
using static Hairpin.Game.DVK_UI_DashboardButton;

namespace Hairpin.Content;

/// <summary>A car with all its instruments on the screen, its switches, and all the ways to drive it.</summary>
static class DashboardYard
{
    public const string Name = "Dashboard";

    /// <summary>In the order of <see cref="DVK_Settings.MobileController"/>.</summary>
    static readonly string[] Ways = ["Buttons", "Tilting", "Wheel", "Joystick"];

    /// <summary>
    /// The index is the key's place on the board. These fourteen take places 0 to 13 and
    /// SwitchBoard sets its own keys from 14 on, so another entry here would land on Colours.
    /// </summary>
    static readonly (ButtonType Type, string Words)[] Switches =
    [
        (ButtonType.Start, "Start"), (ButtonType.Headlights, "Lights"), (ButtonType.LeftIndicator, "Left"), (ButtonType.HazardLights, "Hazard"),
        (ButtonType.RightIndicator, "Right"), (ButtonType.GearDown, "Gear -"), (ButtonType.GearUp, "Gear +"),
        (ButtonType.ABS, "ABS"), (ButtonType.ESP, "ESP"), (ButtonType.TCS, "TCS"), (ButtonType.SH, "Helper"),
        (ButtonType.Low, "Low"), (ButtonType.Med, "Medium"), (ButtonType.High, "High"),
    ];

    public static SceneObject Build()
    {
        // The same demo has to reach both the seat and the instruments, or a car picked from the
        // dropdown would not replace the one that the seat has spawned.
        var demo = new DVK_Demo();
        return Yard.Build(
            Name, new(320, 320),
            YardShapes.Lane(YardShapes.Oval(straight: 50, radius: 35), 12, isRound: true),
            new SceneObject("Demo").With(demo, new DriversSeat { Demo = demo }),
            LookRound(),
            Instruments(demo), Pedals(), TelemetryPanel.Build());
    }

    /// <summary>What is free of the window swings the camera, unless the mouse drives.</summary>
    static SceneObject LookRound()
    {
        // Its layer lies one below the instruments and pedals, so they get the finger first and
        // only what they leave free turns the camera.
        var area = Group("Area", Box.Fill).With(new DVK_UI_Drag());
        return Layer("Look round", Sorting.Screen - 1, area)
            .With(new Restyle(() => area.Active = DVK_Settings.Instance.mobileControllerEnabled));
    }

    static SceneObject Instruments(DVK_Demo demo)
    {
        var top = Theme.Page.Strip(32, 96).WithoutLeft(126);
        // The index picked here goes straight to SelectVehicle, so the demo's cars have to be in
        // the order of CarModel.Types.
        var cars = Dropdown(top.Column(0, 2, 16), [.. CarModel.Types.Select(type => type.Name)]);
        var ways = Dropdown(top.Column(1, 2, 16), Ways);
        // The choice has to come before Spawn, which takes no argument and brings whichever car is
        // selected.
        cars.ValueChanged += index =>
        {
            demo.SelectVehicle(index);
            demo.Spawn();
        };
        // One index picks both the way of steering and the words for it, which is why Ways has to
        // keep the order of the enum.
        ways.ValueChanged += index =>
        {
            demo.SetMobileController(index);
            DVK_InfoLabel.Instance.ShowInfo(Ways[index]);
        };

        var dials = Box.Fill.Strip(998, 262, width: 960);
        var revs = Dial.Build(dials.LeftPart(440), "x1000", step: 1);
        var speed = Dial.Build(dials.RightPart(440), "", step: 20);
        var gear = Label(dials.Strip(82, 120, width: 100), "N", Theme.Title);
        // Starts empty; the calls of Lamp below fill it.
        var lamps = Group("Lamps", Box.Fill.Strip(1276, 60, width: 960));
        var small = Box.Fill.Strip(840, 144, width: 960);
        var (turbo, boost, heat, fuel) = (Small(0, "Turbo"), Small(1, "Boost"), Small(2, "Heat"), Small(3, "Fuel"));
        var gauges = Group("Gauges", Box.Fill, revs.Face, speed.Face, gear, lamps, turbo.Face, boost.Face, heat.Face, fuel.Face);
        var switches = SwitchBoard(demo);
        var colors = Colors([revs.Face, speed.Face]);
        // The calls of Lamp run in the order written here, and each takes the next free column:
        // the left indicator comes first, at 0, and the right one last, at 8. Moving a line moves
        // its lamp.
        var display = new DVK_UI_DashboardDisplay
        {
            controllerButtons = switches,
            gauges = gauges,
            customizationMenu = colors,
            RPMLabel = revs.Reading,
            KMHLabel = speed.Reading,
            GearLabel = gear,
            leftIndicator = Lamp("<"),
            ABS = Lamp("ABS"),
            ESP = Lamp("ESP"),
            Park = Lamp("Park"),
            Headlights = Lamp("Light"),
            heatIndicator = Lamp("Heat"),
            fuelIndicator = Lamp("Fuel"),
            rpmIndicator = Lamp("Revs"),
            rightIndicator = Lamp(">"),
            color_Off = Theme.Dark.Bottom,
            carSelectionDropdown = cars,
            mobileControllersDropdown = ways,
        };
        // Handlers in this class reach the label through DVK_InfoLabel.Instance, so the component
        // has to be in the scene before a key is used.
        var info = Label(Box.Fill.Strip(730, 100, width: 960), "", Theme.Title);
        info.SceneObject.Add(new DVK_InfoLabel());
        return Layer("Instruments", Sorting.Screen, switches, gauges, colors, info, cars, ways)
            .With(display, new DVK_DashboardInputs
            {
                RPMNeedle = revs.Needle,
                KMHNeedle = speed.Needle,
                turboNeedle = turbo.Needle,
                turboGauge = turbo.Face.SceneObject,
                NoSNeedle = boost.Needle,
                NOSGauge = boost.Face.SceneObject,
                heatNeedle = heat.Needle,
                heatGauge = heat.Face.SceneObject,
                fuelNeedle = fuel.Needle,
                fuelGauge = fuel.Face.SceneObject,
            });

        Dial Small(int place, string name) => Dial.BuildSmall(small.Column(place, 4, 16), name);

        Graphic Lamp(string sign)
        {
            // The number of lamps already held is the column of the new one, so each has to be
            // added before the next is made. There are 9 columns, and a tenth lamp would need the
            // number raised.
            var glass = Shape(Box.Fill.Column(lamps.Children.Count, 9, 6), new Plate(Theme.Round, Color.White), Label(Box.Fill, sign, Theme.Tiny));
            lamps.Holding(glass);
            return glass;
        }
    }

    static SceneObject SwitchBoard(DVK_Demo demo)
    {
        const int columns = 8;
        var board = Group("Switches", Theme.Page.Strip(150, 290));
        // Each key is a plain button; the DVK_UI_DashboardButton on it does the switching for its
        // type.
        foreach (var (place, (type, words)) in Switches.Index())
        {
            var button = Key(place, words);
            button.SceneObject.Add(new DVK_UI_DashboardButton(type) { Face = button.Label });
        }
        Key(14, "Colours").SceneObject.Add(new DVK_UI_DashboardButton(ButtonType.CustomizeOn));
        Key(15, "Figures").Clicked += () => DVK_Settings.Instance.useTelemetry ^= true;
        Key(19, "Restart").Clicked += demo.RestartScene;
        // Goes to the next style and from the last back to the first: with three styles 0, 1, 2,
        // 0. The list must not be empty, as the remainder would then divide by zero. The name is
        // read only after the demo has taken the new index.
        Key(20, "Style").Clicked += () =>
        {
            var styles = DVK_Settings.Instance.behaviorTypes;
            demo.SetBehavior((demo.selectedBehaviorIndex + 1) % styles.Count);
            demo.InitBehavior();
            DVK_InfoLabel.Instance.ShowInfo(styles[demo.selectedBehaviorIndex].behaviorName);
        };
        var (flip, steer) = (Key(16, "Mirror"), Key(17, "Steer"));
        flip.SceneObject.Add(new DVK_FlipCameraButton { button = flip, checkMark = Mark(flip) });
        steer.SceneObject.Add(new DVK_AutoSteerButton { button = steer, checkMark = Mark(steer) });
        var mouse = Key(18, "Mouse");
        var byMouse = Mark(mouse);
        // The tick reads the setting and keeps no state of its own, so it stays right when
        // something else, such as DriversSeat, changes the setting. It is the reverse of
        // mobileControllerEnabled: ticked means the mouse drives.
        mouse.SceneObject.Add(new Restyle(() => byMouse.Active = !DVK_Settings.Instance.mobileControllerEnabled));
        // Flipping the setting isn't enough: the mobile buttons have to be told to look at it
        // again. They are looked up at the click, so the layer made by Pedals has to be in the
        // scene. Going back to the pedals clears the hint with an empty text.
        mouse.Clicked += () =>
        {
            DVK_Settings.Instance.mobileControllerEnabled ^= true;
            Scene.Find<DVK_MobileButtons>()!.CheckMobileButtons();
            DVK_InfoLabel.Instance.ShowInfo(DVK_Settings.Instance.mobileControllerEnabled ? "" : "Hold ahead of the car");
        };

        // The keys 16 to 20 fill five of the eight columns in the third row, and the lever gets
        // the rest, from 5/8 of the width on.
        var gears = Box.Fill.Line(2, 3, 12).Across(5f / columns, 1).WithoutLeft(4);
        var lever = Group("Gear lever", gears, Scrollbar(Box.Fill, handleLength: 0.34f, stops: 3));
        // The letters lie in the order of the stops, so R belongs to the last one, where the
        // slider's value is 1. The handler below relies on that.
        foreach (var (stop, gear) in "DNR".Index()) lever.Holding(Label(Box.Fill.Column(stop, 3, 0), $"{gear}", Theme.Small));
        lever.GetInChildren<Slider>(includeInactive: true)!.ValueChanged += value =>
        {
            if (value == 1) DVK_InfoLabel.Instance.ShowInfo("No reverse gear");
        };
        board.Holding(lever.Add(new DVK_UI_DashboardButton(ButtonType.Gear)).SceneObject);
        return board;

        // Places count along the rows, eight to each: 20 is the third row, fifth column. Places 21
        // to 23 belong to the gear lever.
        KitButton Key(int place, string words)
        {
            var button = Button(Box.Fill.Line(place / columns, 3, 12).Column(place % columns, columns, 8), words, Theme.Blue);
            button.Label.Style = Theme.Tiny.Sized(24);
            button.Label.RectTransform.Place(Box.Fill.Inset(2, 0));
            board.Holding(button);
            return button;
        }

        // Returns the tick's own object, so that the caller can show and hide it without touching
        // the key.
        static SceneObject Mark(KitButton button)
        {
            var tick = Tick(Box.Fill.TopRight(44, 44).Move(4, -8));
            button.SceneObject.Holding(tick);
            return tick.SceneObject;
        }
    }

    /// <summary>Three sliders that tint the dials. While they are moved a small one shows how.</summary>
    static SceneObject Colors(IReadOnlyList<Graphic> dials)
    {
        var sliders = Box.Fill.WithoutBottom(110);
        // The sample is among the huds and takes the tint along with the dials, which are hidden
        // as long as the sliders are open.
        var sample = Shape(sliders.LeftPart(190), new Plate(Theme.CardCorner, Theme.Dark.Face, Theme.Edge), Label(Box.Fill, "88", Theme.Title));
        var mixer = Yard.Mixer(sliders.WithoutLeft(210), out var red, out var green, out var blue);
        var done = Button(Box.Fill.BottomPart(96).Middle(300, 96), "Done", Theme.Green);
        done.SceneObject.Add(new DVK_UI_DashboardButton(ButtonType.CustomizeOff));
        var colors = new DVK_DashboardColors { huds = [.. dials, sample], hudColor_R = red, hudColor_G = green, hudColor_B = blue };
        return Group("Colours", Box.Fill.Strip(1040, 320, width: 800), sample, mixer, done).With(colors);
    }

    static SceneObject Pedals()
    {
        // The gas at the right is the highest; boost and brake have a smaller button on top.
        var foot = Box.Fill.Inset(40, 0).Strip(1410, 410);
        // The wheel, the stick and the two arrow buttons share the left corner, and the gas button
        // shares its box with the gradual lever. They fit only because one way of steering shows
        // its controls at a time.
        var (place, gas) = (foot.LeftPart(400).BottomPart(400).Move(0, 10), foot.RightPart(190).BottomPart(340));
        var (boost, brake) = (foot.WithoutLeft(420).LeftPart(140), foot.WithoutLeft(580).LeftPart(190));
        var wheel = Group("Wheel", place, Shape(Box.Fill, Sprite.Named("steering")));
        var knob = Group("Knob", Box.Fill.Middle(170, 170), Shape(Box.Fill, new Plate(Theme.Round, Theme.Light.Face, Theme.Edge)));
        var stick = Group("Stick", place, Shape(Box.Fill, new Plate(Theme.Round, Theme.Dark.Face, Theme.Edge)), knob);
        var phone = PhoneToTilt.Build(foot.WithoutLeft(240).LeftPart(290).BottomPart(240));
        var lever = Scrollbar(gas, handleLength: 0.3f, isVertical: true);
        // Boost is there twice, as a large button at the bottom and a smaller one above the
        // brake's level, because DVK_MobileButtons has a separate one for the steering wheel.
        var buttons = new DVK_MobileButtons
        {
            leftButton = Pedal(foot.LeftPart(190).BottomPart(220), "left", Theme.Blue),
            rightButton = Pedal(foot.WithoutLeft(210).LeftPart(190).BottomPart(220), "right", Theme.Blue),
            brakeButton = Pedal(brake.BottomPart(220), "pause", Theme.Red, "Brake"),
            gasButton = Pedal(gas, "up2", Theme.Green, "Gas"),
            gradualGasButton = lever.SceneObject.Add(new DVK_UI_Controller()),
            handbrakeButton = Pedal(brake.TopPart(170), "lock", Theme.Grey, "Park"),
            NOSButton = Pedal(boost.BottomPart(220), "boost", Theme.Purple, "Boost"),
            NOSButtonSteeringWheel = Pedal(boost.TopPart(170), "boost", Theme.Purple, "Boost"),
            steeringWheel = wheel.Add(new DVK_UI_SteeringWheelController { steeringWheelRect = wheel.RectTransform }),
            joystick = stick.Add(new DVK_UI_Joystick { backgroundSprite = stick.RectTransform, handleSprite = knob.RectTransform }),
        };
        // The phone to tilt is there only while the mobile controls are on and set to Gyro. The
        // gradual throttle follows it, so the two can't disagree.
        var pedals = Layer("Pedals", Sorting.Screen, wheel, stick, lever, phone).With(buttons, new Restyle(() =>
        {
            var settings = DVK_Settings.Instance;
            phone.Active = settings is { mobileControllerEnabled: true, mobileController: DVK_Settings.MobileController.Gyro };

            // Whoever tilts has a thumb free for a pedal that goes down gradually.
            buttons.useGradualThrottle = phone.Active;
        }));
        // Pedal makes its button without a parent, and this loop gives it one. A new pedal has to
        // be listed here as well, or it would never get into the layer.
        foreach (var button in (DVK_UI_Controller[])
        [
            buttons.leftButton, buttons.rightButton, buttons.brakeButton, buttons.gasButton, buttons.handbrakeButton, buttons.NOSButton,
            buttons.NOSButtonSteeringWheel,
        ])
            pedals.Holding(button);
        return pedals;
    }

    static DVK_UI_Controller Pedal(Box box, string icon, Paint paint, string? caption = null)
    {
        var button = IconButton(box, icon, paint, caption);
        // The button only lends its looks and its area; the DVK_UI_Controller added to it is what
        // the car's controls read, and holding a pedal shouldn't sound like a click.
        button.SoundType = SoundType.None;
        return button.SceneObject.Add(new DVK_UI_Controller());
    }

    /// <summary>A car from the start, with all that there is an instrument for, driven by what is on the screen as long as this yard is open.</summary>
    sealed class DriversSeat : Component
    {
        public required DVK_Demo Demo { get; init; }

        protected override void Enabled()
        {
            DVK_Settings.Instance.mobileControllerEnabled = true;
            // Subscribed before Started spawns the first car, so that this one is fitted out too,
            // like those picked later.
            DVK_CarControllerV4.OnDVKPlayerSpawned += FitOut;
        }

        protected override void Started() => Demo.Spawn();

        protected override void Disabled()
        {
            // The event is static and the settings are shared, so both would outlast the yard:
            // cars elsewhere would still be fitted out, and the mobile controls would stay on.
            DVK_CarControllerV4.OnDVKPlayerSpawned -= FitOut;
            var settings = DVK_Settings.Instance;
            (settings.mobileControllerEnabled, settings.mobileController) = (false, DVK_Settings.MobileController.TouchScreen);
            (settings.overrideBehavior, settings.useTelemetry) = (false, false);
        }

        /// <summary>
        /// Each of these systems has a small gauge, which would have nothing to show without it.
        /// </summary>
        static void FitOut(DVK_CarControllerV4 car) =>
            car.useTurbo = car.useNOS = car.useEngineHeat = car.useFuelConsumption = true;
    }

    /// <summary>
    /// Tries the pedal, each way of steering, the mouse, the switches, the colours and a change of
    /// car, in this order. Each part puts back the setting it has changed, since the next one
    /// starts from it.
    /// </summary>
    [Stage("Dashboard")]
    static async Task Drive(Stage stage)
    {
        var yard = Yard.Show(stage, Build);
        await stage.Step("a car with its instruments", 1.5);
        var car = DVK_SceneManager.Instance.ActivePlayerVehicle!;
        var pedals = yard.GetInChildren<DVK_MobileButtons>()!;
        var display = yard.GetInChildren<DVK_UI_DashboardDisplay>()!;

        await Hold(pedals.gasButton, new(0, 60), 3);
        await stage.Step("the pedal drives it", 0);
        stage.Check(car.speed > 20, "it has got going");
        // Compares with the value that the display itself reads, rounded to a whole number, and
        // not with the car's speed, which may be a little ahead of it.
        stage.Check(display.KMHLabel.Value == $"{display.inputs.KMH:0}\nKMH", "the speedometer follows");
        stage.Check(display.inputs.heatNeedle!.LocalEulerAngles.Z != 0 && display.inputs.fuelGauge!.Active, "the small instruments work");

        // The controls are given as functions, so each is read from the pedals only when its turn
        // comes. The arrow is just held, the stick is pulled 170 to the side, and the wheel is
        // drawn round by its rim.
        foreach (var (way, control, pull) in new (DVK_Settings.MobileController, Func<DVK_Core>, Vector2)[]
        {
            (DVK_Settings.MobileController.TouchScreen, () => pedals.rightButton, default),
            (DVK_Settings.MobileController.Joystick, () => pedals.joystick, new(170, 0)),
            (DVK_Settings.MobileController.SteeringWheel, () => pedals.steeringWheel, new(170, -20)),
        })
        {
            DVK.SetMobileController(way);
            // Each way starts from the same place and direction, and with some speed, as a
            // standing car wouldn't turn.
            DVK.Transport(default, Quaternion.Identity);
            await Hold(pedals.gasButton, new(0, 60), 2);
            var before = car.Transform.EulerAngles.Y;
            await stage.Step($"steering by {way}", 0);
            await Hold(control(), pull, 1);
            // DeltaAngle takes the short way round, so a turn from 350° to 10° counts as 20 and
            // not as -340. More than 0 is to the right, less is to the left.
            stage.Check(Maths.DeltaAngle(before, car.Transform.EulerAngles.Y) > 5,
                $"it turns to the right, from {before:0}° to {car.Transform.EulerAngles.Y:0}°");
        }

        DVK.SetMobileController(DVK_Settings.MobileController.Gyro);
        DVK.Transport(default, Quaternion.Identity);
        // Gives the Restyle in Pedals time to show the phone before its position is read.
        await Wait.Frames(2);
        await stage.Step("tilted to the left, on a gradual pedal", 0);
        var phone = yard.FindDeep("Phone")!.RectTransform.CanvasPosition;
        // There is one finger only, so the phone has to stay tilted after the drag while the same
        // finger goes on to the lever.
        await StageFinger.Drag(phone, phone - new Vector2(80, 0));
        var straight = car.Transform.EulerAngles.Y;
        await Hold(pedals.gradualGasButton, new(0, 150), 2);
        stage.Check(Maths.DeltaAngle(straight, car.Transform.EulerAngles.Y) < -5, "it turns to the left");
        DVK.SetMobileController(DVK_Settings.MobileController.TouchScreen);

        await StageFinger.Tap("Mouse");
        DVK.Transport(default, Quaternion.Identity);
        await stage.Step("by the mouse alone", 0);
        // In this mode the pedals stop running and the dropdown for the ways of steering is
        // locked.
        stage.Check(!pedals.gasButton.IsRunning && !display.mobileControllersDropdown!.Interactable, "there are no pedals");
        await HoldAt(yard.FindDeep("Lamps")!.RectTransform.CanvasPosition - new Vector2(0, 200), new(150, 0), 2);
        stage.Check(car.speed > 10, "it goes to where the finger is");
        // The second tap flips the setting back, so the mobile controls are on for the rest of the
        // stage.
        await StageFinger.Tap("Mouse");

        await StageFinger.Tap("Lights");
        await StageFinger.Tap("Hazard");
        await StageFinger.Tap("Figures");
        await stage.Step("lights, indicators and all figures", 1);
        stage.Check(car is { lowBeamHeadLightsOn: true, indicatorsOn: DVK_CarControllerV4.IndicatorsOn.All }, "the car obeys");
        DVK_Settings.Instance.useTelemetry = false;

        await StageFinger.Tap("Colours");
        await stage.Step("the dials get other colours", 1);
        stage.Check(display.customizationMenu!.Active && !display.gauges!.Active, "the sliders take their place");
        await StageFinger.Tap("Done");

        yard.GetInChildren<DVK_Demo>()!.SelectVehicle(4);
        yard.GetInChildren<DVK_Demo>()!.Spawn();
        await stage.Step("another car takes its place", 1);
        // The variable still refers to the first car, so the display has to have found the new one
        // by itself, and that one has to be alive.
        stage.Check(display.vehicle != car && display.vehicle.Lives(), "the instruments are its own now");

        static Task Hold(DVK_Core control, Vector2 pull, float seconds) => HoldAt(control.SceneObject.RectTransform.CanvasPosition, pull, seconds);

        static async Task HoldAt(Vector2 middle, Vector2 pull, float seconds)
        {
            // A pull with a negative Y stands for the wheel: it is gripped 170 from its middle, as
            // there is no angle to turn at the middle itself. From (0, 170) to (170, -20) it goes
            // round by about 97°. Other controls are pressed in the middle.
            Pointer.Move(middle + (pull.Y < 0 ? new Vector2(0, 170) : default));
            Pointer.Press();
            // The press needs frames of its own before the finger moves, so that the control takes
            // hold where it was pressed. The frames after the release let it go before the next
            // step.
            await Wait.Frames(2);
            Pointer.Move(middle + pull);
            await Wait.Seconds(seconds);
            Pointer.Release();
            await Wait.Frames(2);
        }
    }
}
