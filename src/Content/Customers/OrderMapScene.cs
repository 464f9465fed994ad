/*
 * Builds the garage map as one tree of scene objects: trees and ground as scenery, a state point
 * with a sign for each garage, the plane, a camera whose controller has the plane as its target,
 * and the map's controller. Build makes the points early through Point, since the controller takes
 * them, and has the controller set the texts last.
 */
using static Hairpin.Content.Kit;

namespace Hairpin.Content;

/// <summary>The map of garages in 3D: green land with a sign for each garage, and a plane.</summary>
static class OrderMapScene
{
    const int Garages = LevelDatabaseSO.CarsOnTheRoad / LevelDatabaseSO.CarsPerGarage;
    const float Spacing = 2.5f;

    public static SceneObject Build()
    {
        var map = new SceneObject("OrderMap");
        var land = Environments.SceneryOf(RollScreenEnvironmentType.Forest, isNight: false);
        // Points stand 2.5 apart along x and swing between z 0 and z 2: the first three lie at (0,
        // 0), (2.5, 2) and (5, 0).
        StatePoint[] points = [.. Enumerable.Range(0, Garages).Select(index => Point(map, new(index * Spacing, 0, index % 2 * 2)))];
        foreach (var index in Enumerable.Range(0, 26))
        {
            var trees = land.Models["tree"];
            // The remainder of index * 7 by 5 spreads the trees over five rows from z 4 to z 9.2,
            // beyond the signs; tree 1 gets remainder 2 and so z 6.6.
            var place = new Vector3(index * 1.1f - 8, 0, 4 + index * 7 % 5 * 1.3f);
            map.Add(new SceneObject("Tree") { Position = place, Scale = new(0.5f) }.With(new MeshRenderer { Mesh = RoadProps.MeshOf(trees[index % trees.Length]) }));
        }

        var ground = new SceneObject("Ground") { Position = new(Spacing, -0.5f, 4) };
        map.Add(ground.With(new MeshRenderer { Mesh = StageShapes.Box(new(60, 1, 30), Color.Hex(0x8ED24F)) }));
        var home = map.Add(new SceneObject("Home") { Position = new(-3.5f, 2.6f, 0) });
        var plane = new PlaneController();
        map.Add(GarageRoom.Shape("plane").With(plane)).Transform.LocalEulerAngles = new(0, -90, 0);
        var eye = new SceneObject("Eye") { Position = new(Spacing, 7, -13), Angles = new(19, 0, 0) };
        var camera = new Camera { FieldOfView = 50, Atmosphere = land.Lighting.Atmosphere };
        map.Add(eye.With(camera, new MapCameraController { Target = plane.Transform, MinX = Spacing * 0.7f, MaxX = Spacing * 1.3f }));
        var controller = map.Add(new MapController { StatePoints = points, PlaneController = plane, HomePoint = home.Transform });
        // Runs after StatePoints is assigned, as Point leaves the number labels empty.
        controller.SetStateIDTexts();
        return map;
    }

    static StatePoint Point(SceneObject map, Vector3 place)
    {
        var locked = Icon(Box.Around(0, 0, 150, 150), "lock");
        var open = Icon(Box.Around(0, 0, 170, 170), "garage");
        var customer = Icon(Box.Around(0, 0, 230, 230), "faces/Driver");
        var number = Label(Box.Around(0, 130, 160, 70), "", Theme.Title);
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
