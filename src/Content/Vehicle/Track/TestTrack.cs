using static System.FormattableString;

namespace Hairpin.Content;

/// <summary>
/// One car on one lane, with a camera and a read-out. The finger is the throttle. With <c>--dev</c>: up and down change the power, left
/// and right steer, F switches four-wheel drive, N brings the next lane and C the next car.
/// </summary>
sealed class TestTrack : Component
{
    static readonly TestLane[] Lanes =
    [
        TestLane.Wall, TestLane.Flat, TestLane.Bumps, TestLane.Jump, TestLane.SideSlope, TestLane.TwoSurfaces, TestLane.PaintedGround,
        TestLane.Ramp(10), TestLane.Ramp(20), TestLane.Ramp(30), TestLane.Ramp(40), TestLane.Ramp(50),
    ];

    [Inject] ILevelDatabaseProvider _levels = null!;
    [Inject("CarThrottleInput")] GenericParameter<bool> _throttleHeld = null!;

    SceneObject? _ground;
    TestLane _lane = TestLane.Flat;
    CarType _carType;

    public required Text ReadOut { get; init; }
    public required Transform Eye { get; init; }

    public TestDriver Driver { get; private set; } = null!;
    public DVK_CarControllerV4 Car => Driver.CarController;

    /// <summary>Whether the finger and the keys drive, instead of a script.</summary>
    public bool IsFree { get; set; }

    /// <summary>Where the camera stands, from the car.</summary>
    public Vector3 View { get; set; } = new(-7, 3, -10);

    /// <summary>What it looks at, from the car.</summary>
    public Vector3 Aim { get; set; } = Vector3.UnitY;

    public static TestTrack Open(Stage stage)
    {
        // Driving here is practice: it earns nothing.
        Scene.Find<CurrencyEarnPointController>()?.IsEnabled = false;

        var style = new TextStyle(38, Color.White) { Outline = 5, OutlineColor = Color.Black };
        var readOut = new Text { Style = style, Align = Align.Left, Wraps = true };
        var eye = new SceneObject("Camera").With(new Camera { FieldOfView = 48 });
        var track = new TestTrack { ReadOut = readOut, Eye = eye.Transform };
        var lines = new SceneObject("Lines").With(new RectTransform(Box.Fill.Inset(40).TopPart(480)), readOut);
        stage.Show(new("Read-out") { Components = { new RectTransform(), new Canvas() }, Children = { lines } });
        stage.Show(new("Test track") { Components = { track }, Children = { eye } });
        return track;
    }

    /// <summary>Puts a new car at the start of a lane, on its brakes: a player's, unless a sleeping one is given.</summary>
    public void Set(CarType carType, TestLane lane, float power, SceneObject? car = null)
    {
        _ground?.Destroy();
        Driver?.SceneObject.Destroy();
        DVK_SkidmarksManager.Instance.CleanSkidmarks();
        _carType = carType;
        _lane = lane;
        _ground = SceneObject.Add((lane with { HalfWidth = 16 }).Build());
        Driver = car is null ? TestDriver.In(carType, lane) : TestDriver.In(car, lane);
        Driver.Power = power;
        Car.SetSpeedLimit(60);

        var dresser = Car.SceneObject.Require<CarModificationLoader>();
        dresser.LevelData = _levels.GetMainFunnelLevelDataList().First(level => level.CarType == carType);
        dresser.Initialize();
    }

    protected override void Frame()
    {
        _throttleHeld.Value = Driver.Holds == true;
        if (!IsFree) return;

        DriveByHand();
        if (Keyboard.Pressed(Key.N)) Set(_carType, After(_lane, Lanes), Driver.Power);
        else if (Keyboard.Pressed(Key.C)) Set(After(_carType, [.. CarModel.Types]), _lane, Driver.Power);
        else if (Driver.Position.Y < _lane.Height(Driver.Position.X, Driver.Position.Z) - 10) _lane.Place(Car.Rigid);
    }

    protected override void LateFrame()
    {
        Eye.Position = Car.Transform.Position + View;
        Eye.LookAt(Car.Transform.Position + Aim);

        ReadOut.Value = string.Join('\n',
            $"{_carType} on: {_lane.Name}",
            Invariant($"Power {Driver.Power:+0;-0;0}, {(Driver.FourWheelDrive ? "four-wheel" : "front")} drive"),
            Invariant($"{Car.speed:0} km/h, limit {Car.limitMaxSpeedAt:0}, at {Driver.Position.X:0;-0;0} m"),
            Invariant($"Gear {Car.currentGear + 1}, {Car.engineRPM:0} rpm, clutch {Car.clutchInput:0.00}"),
            $"Front slip {SlipOf(Car.FrontLeftWheelCollider)}",
            $"Rear slip {SlipOf(Car.RearLeftWheelCollider)}");
    }

    void DriveByHand()
    {
        Driver.Holds = Pointer.IsDown;
        Driver.Steer = null;
        if (Keyboard.Held(Key.Left)) Driver.Steer = -1;
        else if (Keyboard.Held(Key.Right)) Driver.Steer = 1;

        if (Keyboard.Pressed(Key.Up)) Driver.Power = MathF.Min(Driver.Power + 1, 10);
        if (Keyboard.Pressed(Key.Down)) Driver.Power = MathF.Max(Driver.Power - 1, -10);
        if (Keyboard.Pressed(Key.F)) Driver.FourWheelDrive = !Driver.FourWheelDrive;
    }

    static string SlipOf(DVK_WheelCollider wheel) =>
        Invariant($"{wheel.wheelHit.ForwardSlip:0.00;-0.00;0.00} ahead, {wheel.wheelHit.SidewaysSlip:0.00;-0.00;0.00} aside");

    static T After<T>(T current, T[] all) => all[(Array.IndexOf(all, current) + 1) % all.Length];
}
