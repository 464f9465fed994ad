namespace Hairpin.Content;

/// <summary>One car by night, and every lamp that it has.</summary>
static class LampStage
{
    [Stage("CarLamps")]
    static async Task Lamps(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        (EventManager.GameStarted, EventManager.IsStartupLoading) = (true, false);
        Atmosphere.Current = Environments.SceneryOf(RollScreenEnvironmentType.Forest, isNight: true).Lighting.Atmosphere;
        var track = TestTrack.Open(stage);
        track.Set(CarType.PS_007, TestLane.Flat, power: 0, WithTrails(CarType.PS_007));
        var (car, driver) = (track.Car, track.Driver);
        driver.Holds = null;
        var (ahead, behind) = (new Vector3(7, 1.8f, -1.5f), new Vector3(-7, 1.8f, -1.5f));

        await Show(ahead, "Low beam", "Headlights", "Parking light");
        DVK_InputManager.OnHighBeamHeadlights?.Invoke();
        await Show(ahead, "High beam", "Headlights", "High beam");
        DVK_InputManager.OnHighBeamHeadlights?.Invoke();
        DVK_InputManager.OnIndicatorLeft?.Invoke();
        await Show(ahead, "Indicating left", "Indicator");
        DVK_InputManager.OnIndicatorRight?.Invoke();
        await Show(ahead, "Indicating right", "Indicator");

        DVK_InputManager.OnIndicatorHazard?.Invoke();
        await Show(behind, "Hazard", "Indicator", "Tail light");
        DVK_InputManager.OnIndicatorHazard?.Invoke();
        driver.Holds = false;
        await Show(behind, "Braking", "Brake light");
        driver.Holds = null;
        car.direction = -1;
        await Show(behind, "Reverse", "Reversing light");
        car.direction = 1;
        DVK_InputManager.OnInteriorlights?.Invoke();
        await Show(behind, "Interior", "Interior light");

        driver.Holds = true;
        await Show(behind * 1.5f, "Trails of light", "Tail light");
        await Wait.Seconds(1.5);
        stage.Check(car.GetAllInChildren<TrailRenderer>().TrueForAll(trail => trail.IsEmitting), "the tail lights leave trails");
        track.IsFree = true;

        static SceneObject WithTrails(CarType type)
        {
            var car = CarTemplates.Player(type);
            car.Require<LevelSpeedLimit>().Remove();
            foreach (var light in car.GetAllInChildren<DVK_Light>().Where(light => light.Name == "Tail light"))
                light.SceneObject.Add(new TrailRenderer { Seconds = 0.6f, StartWidth = 0.14f });
            return car;
        }

        async Task Show(Vector3 view, string step, params string[] lit)
        {
            track.View = view;
            await stage.Step(step, seconds: 1);
            bool AllShine() => lit.All(name => car.AllLights.Exists(light => light.Name == name && light.LightSource.IsRunning));
            stage.Check(await Wait.Until(AllShine, limitSeconds: 2), $"these are lit: {string.Join(", ", lit)}");
            await Wait.Seconds(0.25);
        }
    }
}
