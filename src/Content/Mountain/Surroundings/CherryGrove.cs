namespace Hairpin.Content;

/// <summary>Cherry trees in a city of neon lights: their crowns glow, and petals fall round a car that passes them.</summary>
static class CherryGrove
{
    /// <summary>Metres along the road from the sign that they stand beside.</summary>
    static readonly (string Model, float X)[] Trees = [("cherry_a", -5.5f), ("cherry_b", 5.5f)];

    const float FirstPetal = -12, LastPetal = 14;

    static readonly Color Pink = Color.Hex(0xffa9c4);

    /// <param name="slope">That of the road, in degrees.</param>
    public static SceneObject Round(SceneObject sign, float slope) => new("Cherry grove")
    {
        Children =
        {
            sign,
            Trees.Select(tree => Tree(tree.Model, new(tree.X, tree.X * MathF.Tan(slope * Maths.Deg2Rad), 0))),
            Zone(FirstPetal, SakuraProps.FxOnTag),
            Zone(LastPetal, SakuraProps.FxOffTag),
        },
    };

    /// <summary>Where the petals round a car begin to fall, or cease to.</summary>
    public static SceneObject Zone(float x, string tag) =>
        new SceneObject("Zone") { Position = new(x, 3, 0), Tag = tag }.With(new Trigger { Size = new(4, 12, 30), MeetsTriggers = true });

    public static SceneObject Tree(string model, Vector3 place)
    {
        var (trunk, crown) = Split(RoadProps.MeshOf(model));
        var canopy = new MeshRenderer { Mesh = crown, Material = crown.Materials[0] };
        return new SceneObject("Cherry tree") { Position = place, Children = { new SceneObject("Crown").With(canopy) } }
            .With(new MeshRenderer { Mesh = trunk }, new SakuraTreeEmission { CanopyRenderer = canopy });
    }

    /// <summary>The petals themselves, as yet none.</summary>
    public static SceneObject Petals()
    {
        var petals = new ParticleSystem
        {
            Rate = 90,
            MaxParticles = 300,
            StartColor = Pink,
            StartLifetime = 3,
            StartSpeed = 0.6f,
            StartSize = 0.09f,
            Shape = ParticleShape.Chip,
            Spread = 180,
            Radius = 4,
            Gravity = 0.9f,
            Drag = 2,
        };
        petals.Stop();
        return new SceneObject("Petals").With(petals, new Trigger { Size = new(1), MeetsTriggers = true }, new SakuraProps());
    }

    [Resident(Home.Weekend)]
    static SceneObject PetalsOfWeekend() => Petals().With(new OverTheCar());

    /// <summary>The crown has a colour of its own, the trunk that of the land.</summary>
    static (Mesh Trunk, Mesh Crown) Split(Mesh tree)
    {
        var leaves = Environments.SlotsOf("leaf");
        var vertices = tree.Vertices.ToArray();
        var triangles = tree.Indices.ToArray().Chunk(3).ToLookup(corners => leaves.Contains(vertices[corners[0]].Slot));
        var material = new Material("Canopy");
        material.SetColor(Material.BaseColor, Pink);
        return (
            new("Trunk", vertices, [.. triangles[false].SelectMany(corner => corner)]),
            new("Crown", [.. vertices.Select(each => new Vertex(each.Position, each.Normal, Color.White))],
                [.. triangles[true].SelectMany(corner => corner)], [material]));
    }

    /// <summary>Keeps its object above and ahead of the player's car.</summary>
    sealed class OverTheCar : Component
    {
        static readonly Vector3 Place = new(4, 3, 0);

        protected override void Frame()
        {
            if (DVK_GameInputProvider.CarOnRoad is { } car) Transform.Position = car.Transform.Position + Place;
        }
    }
}
