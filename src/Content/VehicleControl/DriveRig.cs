namespace Hairpin.Content;

/// <summary>What stands between the finger and the car, and the camera that watches. The feel of the drive is tuned here.</summary>
public static class DriveRig
{
    [Resident(Home.Road)]
    public static SceneObject Controls()
    {
        var follower = new SplineFollower();
        var guide = new GuideCubeCarrier { Follower = follower, BaseFollowCubeDistance = 3, FollowCubeSpeedMultiplier = 0.08f };
        var aggregator = new DVK_InputAggregator();
        var steering = new DVK_SteeringInputProvider { MaxSteerAngle = 14, SteeringDeadzone = 0.2f, SteeringSmoothing = 20 };
        var bridge = new DVK_VehicleInputBridge { Aggregator = aggregator, Steering = steering, LookAtTargetOffset = Vector3.Zero };
        var finger = new DVK_GameInputProvider
        {
            Guide = guide,
            PowerIntervalsFWD = CarPresets.FrontDrive,
            PowerIntervalsAWD = CarPresets.FourWheelDrive,
            ManualSteeringLerpSpeed = 14,
            ReturnToCenterMultiplier = 0.2f,
        };
        var builder = new DVK_AsyncVehicleBuilder
        {
            ReferencedGuideCube = guide,
            InputBridge = bridge,
            Configuration = new() { VehicleSpawnHeightOffset = 0.05f },
        };
        return new("DriveRig")
        {
            Components = { aggregator, bridge, new DeveloperDriving() },
            Children =
            {
                new SceneObject("Input").With(finger, steering, new HillDistanceTracker()),
                new SceneObject("Helpers").With(new SlideSteadier(), new CarRescue(), new GarageHandover()),
                new SceneObject("GuideCube").With(new DVK_SteeringGuideCube(), follower, guide),
                new SceneObject("VehicleBuilder").With(builder),
            },
        };
    }

    [Resident(Home.Main)]
    public static SceneObject DrivingCamera()
    {
        var camera = new Camera();
        var rig = new DVK_Camera
        {
            ActualCamera = camera,
            SidePositionOffset = new(-7.7f, 5.0f, -8.9f),
            SideLookOffset = new(0.9f, -0.1f, 0.2f),
            SideMinimumFOV = 52,
            FramedExtent = 1.8f,
            WaitDistance = 12,
            SideLagCompensation = 0.8f,
        };
        var master = new MasterCameraController(MasterCameraController.CameraType.Game);
        return new("DrivingCamera") { Components = { rig }, Children = { new SceneObject("Camera").With(camera, master) } };
    }
}
