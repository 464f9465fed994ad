/*
 * Sends one car down a straight lane with a speed limiter on it, and shows its speed and revs on
 * two dials. Build makes the limiter first, so that the car and the panel's buttons share one
 * instance. Cruise finds the car by name and drives it through one DVK_Inputs object, whose fields
 * it rewrites from step to step. It tries both ways of limiting, then the handbrake, and at last
 * looks at the standing car from several distances.
 */
namespace Hairpin.Content;

/// <summary>A road without end in sight, and a car that keeps its speed by itself.</summary>
static class LongRoad
{
    public const string Name = "Long road";

    const float Idle = 25, Fastest = 60;

    public static SceneObject Build()
    {
        var limiter = new DVK_AdvancedSpeedLimiter();
        limiter.SetIdleSpeed(Idle);
        limiter.SetMaxSpeed(Fastest);
        var state = Kit.Label(Box.Fill.Strip(236, 60, width: 960), "", Theme.Small);
        var dials = Box.Fill.Strip(1340, 262, width: 960);
        // The factors match the dials' figures, which stand 20 degrees apart: 3000 turns times
        // 0.02 is 60 degrees, where the "3" is, and 60 km/h times 1 is 60 degrees, where the "60"
        // is. A changed step needs a changed factor.
        var (revs, speed) = (Dial.Build(dials.LeftPart(440), "x1000", step: 1), Dial.Build(dials.RightPart(440), "km/h", step: 20));
        var car = YardCar.Build(CarType.PS_012).With(
            limiter, new DVK_AdvancedSpeedLimiter_DebugUI { label = state }, new DVK_LOD(),
            new DVK_DashboardObjects
            {
                rPMDial = new(0.02f) { dial = revs.Needle, text = revs.Reading },
                speedDial = new(1) { dial = speed.Needle, text = speed.Reading },
            });
        car.Name = "Car";
        // Fifteen from the near end of the lane, with 975 ahead. The stage's 22 seconds of driving
        // take some 370 m even at a steady 60 km/h.
        car.Transform.LocalPosition = new(0, 0, -480);
        return Yard.Build(
            Name, new(200, 1000),
            YardShapes.Lane([new(0, 0, -495), new(0, 0, 495)], 12),
            car, Yard.Mirror(car), Kit.Layer("Limiter", Sorting.Screen, Kit.AtTop(state), Kit.AtBottom(revs.Face, speed.Face)),
            Yard.Panel($"It never drives slower than {Idle} km/h, nor faster than {Fastest}",
                ("By force", Theme.Blue, () => limiter.useDirectVelocityControl = true),
                ("By pedals", Theme.Purple, () => limiter.useDirectVelocityControl = false),
                ("On / off", Theme.Green, () => limiter.SetSpeedLimiterEnabled(!limiter.enableSpeedLimiter))));
    }

    [Stage("LongRoad")]
    static async Task Cruise(Stage stage)
    {
        var yard = Yard.Show(stage, Build);
        var car = yard.Find("Car")!.Require<DVK_CarControllerV4>();
        var limiter = car.Get<DVK_AdvancedSpeedLimiter>()!;
        var pedals = new DVK_Inputs();
        car.OverrideInputs(pedals);
        foreach (var isByForce in (bool[])[true, false])
        {
            var how = isByForce ? "by force" : "by its pedals";
            // By force no pedal is touched, while by pedals the brake is held half down, so the
            // limiter must keep up the idle speed against it.
            limiter.useDirectVelocityControl = isByForce;
            (pedals.throttleInput, pedals.brakeInput) = (0, isByForce ? 0 : 0.5f);
            await stage.Step($"nobody wants to go, {how}", 5);
            stage.Check(MathF.Abs(car.speed - Idle) < 5, $"it rolls at {Idle} km/h, not {car.speed:0}");
            (pedals.throttleInput, pedals.brakeInput) = (1, 0);
            await stage.Step($"full throttle, {how}", 6);
            stage.Check(car.speed is > Fastest - 12 and < Fastest + 2, $"it stops at {Fastest} km/h, not {car.speed:0}");
        }

        limiter.useDirectVelocityControl = true;
        (pedals.throttleInput, pedals.handbrakeInput) = (0, 1);
        await stage.Step("the handbrake asks it to stand", 3);
        stage.Check(car.speed < 1, $"it stands, and doesn't do {car.speed:0} km/h");

        var witness = yard.Add(new SceneObject("Witness")).Add(new Camera { Priority = 1, FarClip = 400, FieldOfView = 12 });
        var lamps = car.AllLights[0].SceneObject;
        // The expected states don't simply follow the distance: on at 20 and 40, off at 70 and
        // 150, on again at 250. The order also makes them switch both ways.
        foreach (var (metres, lampsAreOn) in ((float, bool)[])[(20, true), (70, false), (150, false), (40, true), (250, true)])
        {
            witness.Transform.Position = car.Transform.Position + new Vector3(0, 3, -metres);
            witness.Transform.LookAt(car.Transform.Position);
            await stage.Step($"from {metres} m", 1);
            stage.Check(lamps.Active == lampsAreOn, $"its lamps are {(lampsAreOn ? "on" : "off")}");
            stage.Check(car.FrontLeftWheelCollider.alignWheel == lampsAreOn, "and so are its wheels");
        }

        // Without a loudspeaker the car has no sounds, and gets a place for them here.
        witness.Transform.Position = car.Transform.Position + new Vector3(0, 3, -150);
        // The last look, from 250 m, left the lamps on, so the move to 150 m calls for a fresh
        // switch-off that must take in this late object too.
        var sounds = car.SceneObject.Find(DVK_Core.AllAudioSources) ?? car.SceneObject.Add(new SceneObject(DVK_Core.AllAudioSources));
        await stage.Step("sounds that came after the start", 1);
        stage.Check(!sounds.Active, "they are off from 150 m too");
        witness.IsEnabled = false;
        car.DisableOverrideInputs();
    }
}
