/*
 * Builds a small hall from a JSON plan and lights its floor with a baked picture, then uses it to
 * check that copies share one lightmap. The plan gives the floor and boxes, and the picture is
 * registered as an asset under the same container and key that the hall's lightmap data names. The
 * lightmap is applied some time after a hall is shown, so the stage waits for the tracker
 * component before it checks anything. It then removes the first hall to see that the second keeps
 * its light.
 */
using Newtonsoft.Json;

namespace Hairpin.Content;

/// <summary>
/// An open hall that carries its own baked light, which <c>tools/lightmaps/bake.py</c> makes from the same description. Its stage shows
/// how instances share a lightmap.
/// </summary>
static class Pavilion
{
    const string Container = "Generic-Lightmaps", Key = "Pavilion", File = "lightmaps/pavilion";

    /// <summary>
    /// Read and parsed at the first hall and reused for later ones. A failure is remembered too,
    /// and thrown again at each later use.
    /// </summary>
    static readonly Lazy<Hall> Plan = new(() =>
        JsonConvert.DeserializeObject<Hall>(System.IO.File.ReadAllText(ContentFiles.PathOf($"{File}.json")))!);

    /// <summary>
    /// The floor is given as width, then depth.
    /// </summary>
    sealed record Hall(float[] Floor, IReadOnlyList<Box3> Boxes);

    /// <summary>
    /// Three numbers each, in the order X, Y, Z.
    /// </summary>
    sealed record Box3(float[] Centre, float[] Size);

    [Asset(Container, Key)]
    static object Light() => Texture.Read($"{File}.png");

    [Stage("SharedLightmap")]
    static async Task SharedLightmap(Stage stage)
    {
        stage.Show(new SceneObject("Eye") { Position = new(0, 13, -20), Angles = new(30, 0, 0) })
            .Add(new Camera { FieldOfView = 40, Atmosphere = new Atmosphere { FogDensity = 0 } });
        // Asked for ahead of the first hall, with two frames to spare, so that the variant is
        // requested before anything needs it.
        ShaderWarmUp.Request(ShaderVariant.LightmapByDay);
        await Wait.Frames(2);
        var near = stage.Show(Build(new(0, 0, -2)));
        await Wait.Until(() => near.Get<PrefabLightmapInstanceTracker>() is not null);
        await stage.Step("one hall with its baked light", 2);
        var far = stage.Show(Build(new(0, 0, 7)));
        await Wait.Until(() => far.Get<PrefabLightmapInstanceTracker>() is not null);
        await stage.Step("a second hall shares the picture", 3);
        // Counts the lightmaps of the whole game, so the check holds only if nothing else has one
        // loaded.
        stage.Check(Lightmaps.All.Count == 1 && FloorOf(far).Lightmap == FloorOf(near).Lightmap, "both floors use one entry");

        near.Destroy();
        await stage.Step("the first is gone", 2);
        // Comes after a pause, so the destroyed hall has had time to give up its share.
        stage.Check(FloorOf(far).Lightmap is not null, "the second keeps its light");

        static MeshRenderer FloorOf(SceneObject hall) => hall.Find("Floor")!.Require<MeshRenderer>();
    }

    static SceneObject Build(Vector3 position)
    {
        var plan = Plan.Value;
        var hall = new SceneObject("Pavilion")
        {
            Position = position,
            Components =
            {
                new PrefabLightmapData
                {
                    // The entry bears the name of the floor's object below. Renaming one means
                    // renaming the other.
                    RendererEntries = [new("Floor", 0, 0, new(1, 1, 0, 0))],
                    LightmapTextureSets = [new() { AddressableKeyColor = (Container, Key) }],
                    UseAddressables = true,
                },
                new AutoApplyPrefabLightmaps(),
            },
            Children = { new SceneObject("Floor").With(Floor(plan.Floor[0], plan.Floor[1])) },
        };
        // Boxes have no renderer entry, so only the floor carries the baked picture.
        foreach (var box in plan.Boxes)
        {
            var mesh = StageShapes.Box(Vector(box.Size), Color.Hex(0xB98A5A));
            hall.Add(new SceneObject("Box") { Position = Vector(box.Centre) }.With(new MeshRenderer { Mesh = mesh }));
        }
        return hall;

        static Vector3 Vector(float[] numbers) => new(numbers[0], numbers[1], numbers[2]);
    }

    /// <summary>Its texture coordinates are its place in the lightmap.</summary>
    static MeshRenderer Floor(float width, float depth)
    {
        // x and z are 0 or 1 and choose the corner. With a width of 8, Corner(1, 0) lies at x = 4
        // and at the negative edge in Z, with U = 255 and V = 0, so the picture spans the floor
        // exactly once.
        Vertex Corner(int x, int z) => new(new((x - 0.5f) * width, 0, (z - 0.5f) * depth), Vector3.UnitY, new Color(0, 1, 1, 0))
        {
            U = (byte)(x * 255),
            V = (byte)(z * 255),
        };
        var mesh = new Mesh("Floor", [Corner(0, 0), Corner(0, 1), Corner(1, 1), Corner(1, 0)], [0, 1, 2, 0, 2, 3]);
        var palette = new Palette(["Floor"]) { ["Floor"] = Color.Hex(0xF2E6D0) };
        return new() { Mesh = mesh, Material = new("Floor", Shading.Scenery) { Palette = palette } };
    }
}
