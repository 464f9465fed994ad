using static Hairpin.Game.DVK_Camera.CameraMode;

namespace Hairpin.Content;

/// <summary>One drive, seen by every camera that a car can have. The car drives itself.</summary>
static class CameraStage
{
    const CarType Type = CarType.PS_001;

    [Stage("Cameras")]
    static async Task Cameras(Stage stage)
    {
        var (mountain, flight) = await MountainStages.Open(stage);
        flight.SceneObject.Destroy();
        RivalStage.LayRoad(stage, mountain, [], "RRP_Start", "RRP_003", "RRP_017", "RRP_015", "RRP_003", "RRP_Base", "RRP_017", "RRP_015");
        var rig = stage.Show(DriveRig.DrivingCamera()).Require<DVK_Camera>();
        var driver = RivalRig.Build(stage, mountain, OpponentBehaviorProfileDefaults.CreateEasy(), startDistance: 15, Type, isPlayer: true);
        var car = driver.Car;
        driver.Start();

        foreach (var (mode, name) in new[] { (SIDE, "from beside"), (TPS, "from behind"), (FIXED, "from the roadside") })
        {
            rig.ChangeCamera(mode);
            await stage.Step(name, seconds: 4);
            stage.Check(IsInPicture(car), "the car is in the picture");
        }

        car.behaviorType!.applyExternalWheelFrictions = true;
        rig.ChangeCamera(TPS);
        await stage.Step("from behind, on tyres for drifting", seconds: 3);
        stage.Check(rig.DriftMode && IsInPicture(car), "the car is in a picture for drifting");
        car.behaviorType.applyExternalWheelFrictions = false;

        var hood = car.SceneObject.Add(HoodCamera(CarModel.Of(Type)));
        await stage.Step("from the bonnet", seconds: 4);
        stage.Check(Vector3.Distance(hood.Transform.Position, car.Transform.Position) < 3, "the camera stays on the car");
        hood.Destroy();

        var wheel = car.SceneObject.Add(new SceneObject("Wheel camera") { Position = new(1.35f, 0.7f, -1.7f), Angles = new(2, -8, 0) });
        wheel.With(new DVK_WheelCamera(), new Camera { FieldOfView = 60, NearClip = 0.1f });
        await stage.Step("from beside a wheel", seconds: 4);
        wheel.Destroy();

        var cinema = stage.Show(new SceneObject("Cinematic camera") { Position = car.Transform.Position, Angles = new(22, 0, 0) });
        cinema.With(new DVK_CinematicCamera()).Add(new SceneObject("Lens").With(new Camera(), new DVK_FOVForCinematicCamera { FOV = 34 }));
        await stage.Step("from ahead", seconds: 4);
        stage.Check(IsInPicture(car), "the car is in the picture");
        cinema.Destroy();

        rig.ResetCamera();
        driver.Stop();
        await stage.Step("and back");
        stage.Check(DVK_SceneManager.Instance.ActiveMainCamera == rig.ActualCamera, "the driving camera shows again");
    }

    static bool IsInPicture(DVK_CarControllerV4 car)
    {
        var camera = Camera.Current!;
        var point = camera.WorldToCanvasPoint(car.Transform.Position + Vector3.UnitY);
        return camera.IsInFront(car.Transform.Position) && point is { X: > 0 and < 1080, Y: > 0 and < 1920 };
    }

    static SceneObject HoodCamera(CarModel model)
    {
        var place = new Vector3(0, model.Box.Max.Y * 0.75f, model.Wheels[0].Z - 0.25f);
        var mount = new SceneObject("Hood camera") { Position = place, Angles = new(6, 0, 0) };
        var joint = new ConfigurableJoint { PullsConnectedBody = false };
        joint.SetMotions(JointMotion.Locked);
        return mount.With(new Rigidbody { Mass = 1 }, joint, new DVK_HoodCamera(), new Camera { FieldOfView = 65, NearClip = 0.1f });
    }
}
