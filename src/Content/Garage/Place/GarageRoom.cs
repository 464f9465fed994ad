namespace Hairpin.Content;

/// <summary>The garage's room, which <c>tools/garage/build.py</c> models. Its colours and its light are here.</summary>
static class GarageRoom
{
    public const string Screen = "screen";

    const string Folder = "models/garage";

    /// <summary>Where the billboard hangs, in the room.</summary>
    static readonly Bounds BillboardFace = new(new(-10.16f, 2.5f, -3.8f), new(-10.1f, 4.5f, 3.8f));

    /// <summary>Lamps overhead, without sky or fog.</summary>
    public static readonly Atmosphere Air = new()
    {
        Sun = new(1.95f, 1.62f, 1.14f),
        SkyLight = new(0.44f, 0.50f, 0.74f),
        GroundLight = new(0.42f, 0.38f, 0.42f),
        Fog = new(0.16f, 0.18f, 0.34f),
        SunlitFog = new(0.16f, 0.18f, 0.34f),
        FogDensity = 0,
        Wind = 0,
    };

    static readonly Lazy<Palette> Day = new(() => Painted(
    [
        ("stone", 0xA39A9C), ("plaster_4", 0xC4B8AE), ("plaster", 0xE4C8A2), ("plaster_2", 0x3C6C84), ("dark", 0x2B2A45),
        ("sign", 0xFFC22E), ("accent", 0xE63C4C), ("machine", 0x3C63C8), ("white", 0xF2F0EA), ("metal", 0xA9B2C8), ("shutter", 0xD3DCEF),
        ("wood", 0xC58B52), ("wood_dark", 0x8A5A38), ("leaf_light", 0x7CCB5A), ("leaf_dark", 0x2F9C78), ("gold", 0xFF9A2E),
        ("flower", 0xB26BE8), ("window", 0xA8E2FF),
    ]));

    public static Palette Colours => Day.Value;

    static Model Model => Engine.Model.Load($"{Folder}/room.glb.gz");

    /// <summary>Walls, floor and furniture, with something to stand on.</summary>
    public static SceneObject Build() => Shape("room").With(new BoxCollider { Center = new(0, -0.5f, 0), Size = new(22, 1, 22) });

    /// <summary>A cloth over a car that isn't to be seen yet, and the colours that it comes in.</summary>
    public static (SceneObject Cover, IReadOnlyList<Material> Materials) Cover() =>
        (Shape("cover"), [.. new uint[] { 0xE63C4C, 0x2A86F2, 0x8A4DF0, 0xFF8E12, 0x2F9C78 }.Select(Cloth)]);

    /// <summary>A dark frame with a picture that runs sideways.</summary>
    public static (SceneObject Billboard, GarageBillboardAnimation Animation) Billboard()
    {
        var size = BillboardFace.Size;
        var frame = new Material("frame");
        frame.SetColor(Material.BaseColor, Color.Hex(0x2B2A45));
        var screen = new Material(Screen);
        screen.SetFloat(Material.Glow, 0.03f);
        screen.SetTexture(Material.BaseMap, Texture.Read($"{Folder}/billboard.png"));

        // The picture is four times as wide as high.
        screen.SetTiling(Material.BaseMap, new(1 / (4 * size.Y), 1 / size.Y), Vector2.Zero);
        var renderer = new MeshRenderer { Mesh = Panel(size, [frame, screen]) };
        var animation = new GarageBillboardAnimation { TargetRenderer = renderer, ScrollSpeed = 0.06f };
        return (new SceneObject("Billboard") { Position = BillboardFace.Center with { Y = BillboardFace.Min.Y } }.With(renderer, animation), animation);
    }

    /// <summary>Two tubs with trees of that land, one at each side of the billboard's wall.</summary>
    public static SceneObject TreesOf(EnvironmentType land)
    {
        var scenery = Environments.WeekendOf(land, isNight: false);
        var trees = scenery.Models["tree"];
        var leaves = new Material("trees", Shading.Scenery) { Palette = scenery.Lighting.Atmosphere.Palette };
        var group = new SceneObject($"{land}");
        foreach (var (index, x) in new[] { -8.6f, -5.4f, 5.4f, 8.6f }.Index())
        {
            var tree = new MeshRenderer { Mesh = RoadProps.MeshOf(trees[index % trees.Length]), Material = leaves };
            group.Add(new SceneObject("Tree") { Position = new(x, 0, 8.4f), Scale = new(0.62f) }.With(tree));
        }
        return group;
    }

    /// <summary>One of the models: the room, the cover, the plane.</summary>
    public static SceneObject Shape(string node)
    {
        var paint = new Material(node, Shading.Scenery) { Palette = Colours };
        return new SceneObject(node).With(new MeshRenderer { Mesh = Model[node].Mesh, Material = paint });
    }

    static Material Cloth(uint colour)
    {
        var palette = Colours.Copy();
        palette["accent"] = Color.Hex(colour);
        return new("cloth", Shading.Scenery) { Palette = palette };
    }

    static Palette Painted(IReadOnlyList<(string Slot, uint Colour)> colours)
    {
        var palette = Environments.NewPalette();
        foreach (var (slot, colour) in colours) palette[slot] = Color.Hex(colour);

        // Brighter than white: these lamps shine.
        palette["lamp"] = new(1.9f, 1.8f, 1.55f);
        return palette;
    }

    /// <summary>
    /// A plate that faces +x: its back and rim in the first material, its face in the second. It stands on its place, for there the picture
    /// has its foot.
    /// </summary>
    static Mesh Panel(Vector3 size, IReadOnlyList<Material> materials)
    {
        Vertex Corner(float y, float z, int slot) => new(new(size.X / 2, (y + 1) * size.Y / 2, z * size.Z / 2), Vector3.UnitX, Color.White)
        {
            Slot = (byte)slot,
            SecondSlot = (byte)slot,
        };
        const float rim = 0.97f;
        Vertex[] corners =
        [
            Corner(-1, -1, 0), Corner(1, -1, 0), Corner(1, 1, 0), Corner(-1, 1, 0),
            .. new[] { (-1, -1), (1, -1), (1, 1), (-1, 1) }.Select(at =>
            {
                var corner = Corner(at.Item1 * 0.94f, at.Item2 * rim, 1);
                corner.Position += new Vector3(0.01f, 0, 0);
                return corner;
            }),
        ];
        return new("Billboard", corners, [0, 1, 2, 0, 2, 3, 4, 5, 6, 4, 6, 7], materials);
    }
}
