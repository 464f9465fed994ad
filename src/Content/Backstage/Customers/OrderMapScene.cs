using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>
/// The map of garages as a small land in 3D: a road winds from the player's home past a sign for each garage, and a plane flies back along it.
/// </summary>
static class OrderMapScene
{
    const float RoadStart = -9, RoadEnd = 13;
    const float ModelScale = 0.34f;

    static readonly Vector3 Home = new(2.2f, 0, -5.2f);
    static readonly Vector3[] Garages = [new(-1.4f, 0, -0.6f), new(1.4f, 0, 4), new(-1.4f, 0, 8.6f)];

    static readonly (string Model, Vector3 Place, float Yaw)[] Sights =
    [
        ("chalet_a", Home, -20), ("petrol_pumps", new(-2.6f, 0, -1), 20), ("timbered_a", new(-3.2f, 0, 1.4f), 25),
        ("windmill", new(3.4f, 0, 0.6f), -25), ("inn", new(3.2f, 0, 5.6f), -20), ("chapel", new(-3.6f, 0, 5), 20),
        ("farmhouse_a", new(-3.4f, 0, 9.8f), 20), ("round_tower", new(2.9f, 0, 10.4f), 0), ("tractor_a", new(-2.4f, 0, -4.2f), 60),
        ("cow_a", new(2.4f, 0, -1.6f), 30), ("cow_b", new(3.1f, 0, -2.2f), 100), ("bales", new(-3.2f, 0, -3.4f), 20),
    ];

    public static SceneObject Build()
    {
        var map = new SceneObject("OrderMap");
        var land = Environments.SceneryOf(RollScreenEnvironmentType.Forest, isNight: false);
        AddMesh(map, "Ground", Ground());
        AddMesh(map, "Road", Road());
        AddMesh(map, "Sights", Sights.Select(sight => Place(sight.Model, sight.Place, sight.Yaw)));
        AddMesh(map, "Forest", Forest(land.Models["tree"]));

        StatePoint[] points = [.. Garages.Select(place => Point(map, place))];
        var home = map.Add(new SceneObject("Home") { Position = Home + 4 * Vector3.UnitY });
        var plane = new PlaneController();
        map.Add(GarageRoom.Shape("plane").With(plane)).Transform.LocalEulerAngles = new(0, 175, 0);
        var eye = new SceneObject("Eye") { Position = new(0, 15, -15), Angles = new(38, 0, 0) };
        var camera = new Camera { FieldOfView = 50, Atmosphere = land.Lighting.Atmosphere };
        map.Add(eye.With(camera, new MapCameraController { Target = plane.Transform, MinX = -0.4f, MaxX = 0.4f }));
        var controller = map.Add(new MapController { StatePoints = points, PlaneController = plane, HomePoint = home.Transform });
        controller.SetStateIDTexts();
        return map;
    }

    static void AddMesh(SceneObject map, string name, IEnumerable<(Mesh, Matrix4x4)> parts) =>
        map.Add(new SceneObject(name).With(new MeshRenderer { Mesh = Mesh.Join(name, parts) }));

    static (Mesh, Matrix4x4) Place(string model, Vector3 place, float yaw) =>
        (RoadProps.MeshOf(model), Matrix4x4.CreateScale(ModelScale) * Turned(yaw) * Matrix4x4.CreateTranslation(place));

    static Matrix4x4 Turned(float yaw) => Matrix4x4.CreateFromQuaternion(Rotation.Euler(0, yaw, 0));

    /// <summary>Of tiles, because the haze is reckoned at corners.</summary>
    static IEnumerable<(Mesh, Matrix4x4)> Ground()
    {
        const int size = 10;
        var tile = StageShapes.Box(new(size, 1, size), Color.Hex(0x8ED24F));
        for (var x = -60; x <= 60; x += size)
        {
            for (var z = -10; z <= 60; z += size) yield return (tile, Matrix4x4.CreateTranslation(x, -0.5f, z));
        }
    }

    static IEnumerable<(Mesh, Matrix4x4)> Road()
    {
        const float step = 0.25f;
        static float Bend(float z) => 1.1f * MathF.Sin(z * 0.68f);

        var slab = StageShapes.Box(new(0.8f, 0.04f, 0.5f), Color.Hex(0xF2DFA8));
        for (var z = RoadStart; z < RoadEnd; z += step)
        {
            var yaw = float.RadiansToDegrees(MathF.Atan2(Bend(z + step) - Bend(z), step));
            yield return (slab, Turned(yaw) * Matrix4x4.CreateTranslation(Bend(z), 0, z));
        }
    }

    /// <summary>On both sides of the land, and all over behind it.</summary>
    static IEnumerable<(Mesh, Matrix4x4)> Forest(string[] trees)
    {
        var random = new Random(1);
        for (var z = RoadStart; z < 55; z += 0.06f)
        {
            var (x, yaw, tree) = (random.Next(-300, 300) / 10f, random.Next(360), trees[random.Next(trees.Length)]);
            if (z > RoadEnd + 1 || MathF.Abs(x) > 4.4f) yield return Place($"{tree}_far", new(x, 0, z), yaw);
        }
    }

    static StatePoint Point(SceneObject map, Vector3 place)
    {
        var locked = Icon(Box.Fill.Middle(150, 150), "lock");
        var open = Icon(Box.Fill.Middle(170, 170), "garage");
        var customer = Icon(Box.Fill.Middle(230, 230), "faces/Driver");
        var number = Label(Box.Fill.Middle(160, 70).Move(0, 130), "", Theme.Title);
        var sign = new SceneObject("Sign") { Position = new(0, 1.5f, 0) }.With(new Canvas { MetresPerUnit = 0.009f }).Holding(locked, open, customer, number);
        return map.Add(new SceneObject("State") { Position = place, Children = { sign } }).Add(new StatePoint
        {
            LockedIcon = locked.SceneObject,
            UnlockedIcon = open.SceneObject,
            CurrentStateIcon = customer.SceneObject,
            CustomerIcon = customer,
            StateIDText = number,
        });
    }
}
