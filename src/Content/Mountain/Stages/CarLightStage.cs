/*
 * Parks one car on a test track and checks its lamps standing and reversing, first by day and then
 * by night, through the local Show, which sets the direction, waits and looks at the flares and
 * lights. Night comes last in the loop because the checks after it need the lamps on. The lamps
 * are then forced off and restored, and at the end a spot lamp is sent round the car.
 */
namespace Hairpin.Content;

/// <summary>What a car's lamps do by themselves, by day and by night; then a sun of its own goes round it.</summary>
static class CarLightStage
{
    [Stage("CarLightProps")]
    static async Task Lights(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        (EventManager.GameStarted, EventManager.IsStartupLoading) = (true, false);
        var track = TestTrack.Open(stage);
        track.Set(CarType.PS_007, TestLane.Flat, power: 0);
        track.Driver.Holds = null;
        track.View = new(-6, 1.8f, -2);
        var lights = track.Car.GetInChildren<CarLightProps>()!;

        foreach (var isNight in (bool[])[false, true])
        {
            Atmosphere.Current = Environments.SceneryOf(RollScreenEnvironmentType.Forest, isNight).Lighting.Atmosphere;
            await Show(isReverse: false, isNight);
            await Show(isReverse: true, isNight);
        }
        // The loop ends on its night pass, so this reads the state left by that one.
        stage.Check(track.Car.lowBeamHeadLightsOn, "the headlights are on by night");

        lights.ForceLightsOff();
        await stage.Step("all out", 1.5);
        // Searches the list of all lights for one beneath the lamps' object, instead of asking the
        // lamps themselves.
        stage.Check(!Light.All.Exists(light => light.SceneObject.IsWithin(lights.SceneObject)), "no lamp shines");
        lights.RestoreLights();
        // The last Show left the car reversing, with direction at -1.
        track.Car.direction = 1;
        await stage.Step("restored", 1.5);
        stage.Check(lights.Rear[0].IsRunning, "they shine again");

        var sun = new SceneObject("Sun") { Position = track.Car.Transform.Position, Angles = new(40, 0, 0) };
        var lamp = new Light { Type = LightType.Spot, Intensity = 3, Range = 30 };
        // The lamp hangs 9 units off the pivot that turns, so turning the pivot alone carries it
        // round the car.
        stage.Show(sun.With(new SunRotation { _azimuthSpeed = 60, _rotationSpeed = 40 })
            .Holding(new SceneObject("Lamp") { Position = new(0, 0, -9) }.With(lamp)));
        await stage.Step("the sun rises from where it was put", 0.1);
        // Anything between 37 and 43 degrees passes, as the sun has already moved for a tenth of a
        // second.
        stage.Check(MathF.Abs(sun.Transform.LocalEulerAngles.X - 40) < 3, "it starts at its authored height");
        await stage.Step("and goes round", 6);
        track.IsFree = true;

        async Task Show(bool isReverse, bool isNight)
        {
            track.Car.direction = isReverse ? -1 : 1;
            await stage.Step($"{(isReverse ? "reversing" : "standing")} by {(isNight ? "night" : "day")}", 1.5);
            stage.Check(lights.RedFlares[0].IsRunning && lights.WhiteFlares[0].IsRunning == isReverse, "its rear lamps glare");
            // By day both must be off; by night the red ones run either way and the white ones
            // only in reverse.
            stage.Check(lights.Rear[0].IsRunning == isNight && lights.RearWhite[0].IsRunning == (isNight && isReverse), "they light the road by night only");
        }
    }
}
