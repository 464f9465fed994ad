namespace Hairpin.Content;

/// <summary>The garage as a place: the room, the car's spot in it, and the camera that goes round the car.</summary>
static class GarageScene
{
    /// <summary>Beside the road, further off than anything on it can be seen.</summary>
    static readonly Vector3 Place = new(0, 0, 800);

    static readonly (EventTypes Event, EnvironmentType Land)[] Lands =
    [
        (EventTypes.TokyoStreets, EnvironmentType.Tokyo),
        (EventTypes.GermanAutobahn, EnvironmentType.Germany),
        (EventTypes.DubaiDeserts, EnvironmentType.Dubai),
        (EventTypes.AmericanCountryside, EnvironmentType.America),
    ];

    [Resident(Home.Garage)]
    public static SceneObject Garage()
    {
        var (billboard, animation) = GarageRoom.Billboard();
        animation.Initialize(yOffset: 0);
        var (cover, cloths) = GarageRoom.Cover();
        cover.Active = false;
        var point = new GarageCarPoint();
        var (eye, camera) = Eye(MasterCameraController.CameraType.Garage);
        var controller = new GarageController { PlayerCarPoint = point, GarageCamera = camera, CarCover = cover, CarCoverMaterials = cloths };
        return new("Garage")
        {
            Position = Place,
            Children =
            {
                GarageRoom.Build(),
                billboard,

                // The cars look at the billboard.
                new SceneObject("CarPoint") { Angles = new(0, -90, 0) }.With(point),
                new SceneObject("Cover") { Angles = new(0, -90, 0), Children = { cover } },
                ChestArea.Build(),
                GarageDriver.Build(point),
                eye,
                new SceneObject("Controller").With(controller),
            },
        };
    }

    /// <summary>The garage of a weekend event: its three cars side by side, and trees of its land.</summary>
    [Resident(Home.EventGarage)]
    public static SceneObject EventGarage()
    {
        var (billboard, animation) = GarageRoom.Billboard();
        var (eye, camera) = Eye(MasterCameraController.CameraType.EventGarage, yawFromAhead: 0);
        var garage = new SceneObject("EventGarage") { Position = Place * 1.2f, Children = { GarageRoom.Build(), billboard, eye } };
        List<GarageCarPoint> points = [];
        List<SceneObject> covers = [];
        for (var car = 0; car < LevelDatabaseSO.CarsPerEvent; car++)
        {
            var place = new Vector3(3.3f * (car - 1), 0, 0);
            var point = new GarageCarPoint();
            var (cover, cloths) = GarageRoom.Cover();
            cover.Require<MeshRenderer>().Material = cloths[car];
            garage.Add(new SceneObject($"CarPoint{car + 1}") { Position = place, Angles = new(0, 180, 0) }.With(point));
            garage.Add(new SceneObject($"Cover{car + 1}") { Position = place, Angles = new(0, 180, 0), Children = { cover } });
            points.Add(point);
            covers.Add(cover);
        }

        var lands = Lands.ToDictionary(each => each.Event, each => garage.Add(GarageRoom.TreesOf(each.Land)));
        foreach (var land in lands.Values) land.Active = false;
        return garage.With(new EventGarageController
        {
            CarPoints = points,
            CarCovers = covers,
            GarageCamera = camera,
            GarageBillboardAnimation = animation,
            Environments = lands,
        });
    }

    /// <summary>On a boom that slopes down to the car. It looks lower than the car: the screen's lower half lies under a panel.</summary>
    public static (SceneObject Rig, GarageCameraController Controller) Eye(
        MasterCameraController.CameraType type, float yawFromAhead = 90)
    {
        var camera = new Camera { Atmosphere = GarageRoom.Air, FarClip = 60, FieldOfView = 60, WideShift = new(-0.47f, -0.55f) };
        var lens = new SceneObject("Camera") { Angles = new(10, 0, 0) };
        lens.With(camera, new MasterCameraController(type));
        var pivot = new SceneObject("Pivot") { Children = { new SceneObject("Boom") { Angles = new(13, 0, 0), Children = { lens } } } };
        var input = new GarageInputManager();
        var controller = new GarageCameraController
        {
            InputManager = input,
            CameraParent = pivot.Transform,
            MainCamera = camera,
            YawFrontDeg = yawFromAhead,
            FrontMaxDiagonalX = 0.2f,
            RearMaxDiagonalX = 0.2f,
            InvertSideSign = true,
        };
        return (new SceneObject("CameraRig") { Position = new(0, 1, 0), Children = { pivot } }.With(input, controller), controller);
    }
}
