namespace Hairpin.Content;

/// <summary>What stands between the finger and the car, and the camera that watches. The feel of the drive is tuned here.</summary>
public static class DriveRig
{
    /// <summary>From the car to the driving camera: low and far enough behind that the sky and the next sign are in the picture.</summary>
    public static readonly Vector3 Eye = new(-8.2f, 2.4f, -8);

    /// <summary>How far the camera moves to the side on a wall, so that the wall looks like one.</summary>
    public static readonly Vector3 WallShift = new(1.8f, 0, -1.4f);

    /// <summary>Up, where there is a valley to be seen.</summary>
    public static readonly Vector3 LookoutShift = new(-0.5f, 4.2f, -3.6f);

    /// <summary>From the car to the middle of the picture, which keeps the car clear of the controls.</summary>
    public static readonly Vector3 Target = new(1.6f, 0.15f, 0.2f);

    public const float FieldOfView = 57;

    /// <summary>At full speed.</summary>
    const float FastFieldOfView = 80;

    [Resident(Home.Core)]
    static SceneObject Devices() => new SceneObject("Devices").With(new DVK_InputManager());

    [Resident(Home.Drive)]
    public static SceneObject Controls()
    {
        var follower = new SplineFollower();
        var guide = new GuideCubeCarrier { FollowCubeController = follower, BaseFollowCubeDistance = 3, FollowCubeSpeedMultiplier = 0.08f };
        var aggregator = new DVK_InputAggregator();
        var steering = new DVK_SteeringInputProvider { MaxSteerAngle = 14, SteeringDeadzone = 0.2f, SteeringSmoothing = 20 };
        var bridge = new DVK_VehicleInputBridge { LookAtTargetOffset = Vector3.Zero };
        var finger = new DVK_GameInputProvider
        {
            Guide = guide,
            PowerIntervalsFWD = CarPresets.FrontDrive,
            PowerIntervalsAWD = CarPresets.FourWheelDrive,
            ManualSteeringLerpSpeed = 14,
            ReturnToCenterMultiplier = 0.2f,

            // The pedals follow the finger within a tenth of a second.
            ThrottleSmoothing = 30,
            BrakeSmoothing = 30,
        };
        var cube = new SceneObject("GuideCube").With(new DVK_SteeringGuideCube(), follower, guide);
        var builder = new DVK_AsyncVehicleBuilder
        {
            ReferencedGuideCube = guide,
            InputBridge = bridge,
            Configuration = DVK_BuilderConfiguration.CreateDefault(cube) with { VehicleSpawnHeightOffset = 0.05f },
        };
        return new("DriveRig")
        {
            Components = { aggregator, bridge },
            Children =
            {
                new SceneObject("Input").With(finger, steering, new HillDistanceTracker()),
                new SceneObject("Helpers").With(
                    new LaunchClutch(), new SlideSteadier(), new VergeKnock { Guide = guide }, new CarRescue(), new GarageHandover()),
                cube,
                new SceneObject("VehicleBuilder").With(builder),
            },
        };
    }

    [Resident(Home.Drive & ~Home.Race)]
    public static SceneObject DrivingCamera() => DrivingCamera(Eye, Target, WallShift);

    public static SceneObject DrivingCamera(
        Vector3 eye, Vector3 target, Vector3 wallShift = default, Func<DVK_CarControllerV4?>? companion = null)
    {
        var camera = new Camera();
        var rig = new DVK_Camera
        {
            ActualCamera = camera,
            SidePositionOffset = eye,
            SideLookOffset = target,
            SideWallShift = wallShift,
            SideWallLean = -4.5f,
            SideLookoutShift = LookoutShift,
            Companion = companion,
            SideMinimumFOV = FieldOfView,
            SideMaximumFOV = FastFieldOfView,
            WideLift = 0.65f,
            FramedExtent = 1.7f,
            WaitDistance = 12,
            SideLagCompensation = 0.5f,
            TPSPitch = 16,
            TPSStepBack = 2.4f,
        };
        var master = new MasterCameraController(MasterCameraController.CameraType.Game);
        return new("DrivingCamera") { Components = { rig }, Children = { new SceneObject("Camera").With(camera, master) } };
    }
}
