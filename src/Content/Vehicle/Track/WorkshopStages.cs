namespace Hairpin.Content;

/// <summary>Cars that aren't of the game's road: built by measuring, without a preset, heard against each other, with flat tyres.</summary>
static class WorkshopStages
{
    /// <summary>A van's body on the wheels of another car, made to drive by measuring them.</summary>
    [Stage("HomemadeCar")]
    static async Task Homemade(Stage stage)
    {
        var track = TestTrack.Open(stage);
        track.Set(CarType.PS_004, TestLane.Flat, power: 0, Homemade(CarType.PS_004, wheelsOf: CarType.PS_006));
        await stage.Step("It stands on the wheels that were measured", seconds: 2);
        stage.Check(MathF.Abs(track.Car.Transform.Position.Y) < 0.03f, "its tyres touch the ground, and no more");

        track.Driver.Holds = true;
        await stage.Step("It drives", seconds: 4);
        stage.Check(track.Car.speed > 20, "it gets going");

        DVK_SceneManager.Instance.SetBehavior(1);
        track.Car.SetSpeedLimit(30);
        track.Driver.Steer = 1;
        await stage.Step("In the style for drifting", seconds: 2.5);
        stage.Check(track.Car.driftMode, "its tyres give way as they slip");
        track.Driver.Holds = false;
        track.IsFree = true;
    }

    /// <summary>Wheels tell the surfaces of one painted ground apart; nails let the air out, and a repair puts it back.</summary>
    [Stage("FlatTyres")]
    static async Task FlatTyres(Stage stage)
    {
        var track = TestTrack.Open(stage);
        track.Set(CarType.PS_002, TestLane.PaintedGround, power: 5);
        track.Driver.Holds = true;
        var grounds = new HashSet<int>();
        await stage.Step("Over patches of gravel", seconds: 0);
        stage.Check(await Wait.Until(ReachesNails, limitSeconds: 15), "it gets to the nails");
        stage.Check(grounds.SetEquals([0, 1, 2]), $"it was on road, gravel and nails, and not on {string.Join(", ", grounds)}");
        await stage.Step("On its rims", seconds: 3);
        stage.Check(Array.TrueForAll(track.Car.AllWheelColliders, wheel => wheel.deflated), "all tyres are flat");

        track.Car.Repair();
        await stage.Step("Repaired");
        stage.Check(!Array.Exists(track.Car.AllWheelColliders, wheel => wheel.deflated), "the air is back");
        track.IsFree = true;

        bool ReachesNails()
        {
            grounds.Add(track.Car.FrontLeftWheelCollider.groundIndex);
            return track.Car.FrontLeftWheelCollider.deflated;
        }
    }

    /// <summary>Two engines, each heard from its own side. The rivals are muted alone, and the master volume fades.</summary>
    [Stage("TwoEngines")]
    static async Task Engines(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        (EventManager.GameStarted, EventManager.IsStartupLoading) = (true, false);
        var track = TestTrack.Open(stage);
        (track.View, track.Aim) = (new(-16, 5, -2.5f), new(0, 1, -2.5f));
        track.Set(CarType.PS_009, TestLane.Flat, power: 0);
        var rival = TestDriver.In(CarTemplates.Rival(CarType.PS_001), TestLane.Flat, z: -5);
        var (own, others) = (track.Car.Get<VehicleEngineSound>()!, rival.CarController.Get<VehicleEngineSound>()!);
        foreach (var car in (DVK_CarControllerV4[])[track.Car, rival.CarController]) car.NGear = true;

        await stage.Step("Both idle", seconds: 2);
        track.Driver.Holds = true;
        await stage.Step("The eight on the left revs", seconds: 2.5);
        stage.Check(own.engineCurrentRPM > 2 * others.engineCurrentRPM, "only that engine is at its top");

        track.Driver.Holds = false;
        rival.Holds = true;
        await stage.Step("The twin on the right revs", seconds: 2.5);
        stage.Check(others.engineCurrentRPM > 2 * own.engineCurrentRPM, "only the other engine is at its top");

        own.reverbZoneSetting = ReverbPreset.Tunnel;
        await stage.Step("In a tunnel", seconds: 1.5);
        own.reverbZoneSetting = ReverbPreset.Off;

        var rivals = stage.Get<SoundMix>().Engines[VehicleEngineSound.PrefabType.Opponent];
        rivals.Volume = 0;
        await stage.Step("Rivals are muted", seconds: 1.5);
        rivals.Volume = 1;
        for (var master = own.masterVolume; master > 0; master -= 0.005f)
        {
            own.masterVolume = others.masterVolume = master;
            await stage.Step("The master volume fades", seconds: 0.15);
        }
        own.OnGarageClosed();
        others.OnGarageClosed();
        rival.Holds = false;
        await stage.Step("And is back", seconds: 1);
        stage.Check(own.Loudness == 1 || !Audio.IsHeard, "the engine is as loud as before");
        track.IsFree = true;
    }

    static SceneObject Homemade(CarType type, CarType wheelsOf)
    {
        var visual = new CarVisual(type);
        var wheel = DVK_ChangableWheels.Instance.wheels[CarModel.Types.ToList().IndexOf(wheelsOf)].wheel;
        SceneObject[] wheels = [.. visual.Wheels.Select(place => Replace(place, wheel.Build()))];
        var box = CarModel.Of(type).Box;
        var body = new BoxCollider { Size = box.Size with { Y = box.Size.Y / 2 }, Center = box.Center };
        var car = visual.Root.Add(new DVK_CarControllerV4
        {
            FrontLeftWheelTransform = wheels[0].Transform,
            FrontRightWheelTransform = wheels[1].Transform,
            RearLeftWheelTransform = wheels[^2].Transform,
            RearRightWheelTransform = wheels[^1].Transform,
        });
        car.Reset();
        DVK_Core.CreateWheelColliders(car);
        car.CheckCOMPosition();
        return visual.Root.With(body);

        SceneObject Replace(SceneObject old, SceneObject fresh)
        {
            old.Active = false;
            var isOnTheRight = old.Transform.LocalPosition.X > 0;
            fresh.Transform.LocalEulerAngles = new(0, isOnTheRight ? 180 : 0, 0);
            var hub = old.Transform.LocalPosition with { Y = CarModel.Of(wheelsOf).Wheels[0].Radius };
            return visual.Root.Add(new SceneObject(old.Name) { Position = hub, Children = { fresh } });
        }
    }
}
