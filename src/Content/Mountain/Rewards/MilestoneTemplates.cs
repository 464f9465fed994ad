namespace Hairpin.Content;

/// <summary>Builds a milestone with its <see cref="MilestoneSign"/>, and the spawner that puts them up.</summary>
static class MilestoneTemplates
{
    static readonly Mesh Field = Flat("Field", [(-0.5f, -0.5f), (-0.5f, 0.5f), (0.5f, 0.5f), (0.5f, -0.5f)], [0, 1, 2, 0, 2, 3]);

    static readonly Mesh TickShape = Flat("Tick",
        [(-0.06f, -0.2f), (-0.28f, 0.02f), (-0.18f, 0.12f), (-0.06f, 0), (0.16f, 0.22f), (0.26f, 0.12f)],
        [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5]);

    [Resident(Home.Climb)]
    public static SceneObject Spawner() => new("Milestones")
    {
        // The board has legs of its own, so it stands on the verge and not above it.
        Components =
        {
            new MilestoneSpawner
            {
                MilestoneTemplate = new("Milestone", Usual),
                MilestoneAmericanTemplate = new("American milestone", American),
                Offset = new(0, 0, -4.5f),
            },
        },
    };

    [Asset("MountainRoads-Milestones", "Milestone")]
    static SceneObject Usual() => Build(field: Color.Hex(0xffcc1f), ink: Color.Hex(0x4a2a08), tick: Color.Hex(0x17802f));

    /// <summary>Green and white, like the signs over a highway.</summary>
    [Asset("MountainRoads-Milestones", "Milestone_American")]
    static SceneObject American() => Build(field: Color.Hex(0x0f7a45), ink: Color.White, tick: Color.White);

    static SceneObject Build(Color field, Color ink, Color tick)
    {
        var sparks = new ParticleSystem
        {
            IsEmitting = false,
            Glows = true,
            StartColor = Color.Hex(0xffd84a),
            StartSize = 0.35f,
            StartSpeed = 5,
            Spread = 180,
            Gravity = 6,
        };
        var board = RoadProps.Show("milestone");
        board.Transform.LocalEulerAngles = new(0, RoadProps.FacingTheCamera + 15, 0);
        board.Transform.LocalScale = new(1.25f);
        board.Add(new SceneObject("Sparks") { Position = new(0, 1.4f, -0.3f), Components = { sparks } });
        board.Add(LitField(field));
        var fieldSize = new Vector3(MilestoneSign.FieldWidth, MilestoneSign.FieldHeight, 1);
        board.Add(new MilestoneSign
        {
            Distance = Paint(board, Field, height: 1.77f, fieldSize, Color.White),
            Income = Paint(board, Field, height: 1.24f, fieldSize, ink),
            Tick = Paint(board, TickShape, height: 1.23f, Vector3.One, tick).SceneObject,
            Sparks = sparks,
        });
        return new("Milestone") { Components = { new Milestone() }, Children = { board } };
    }

    /// <summary>The money is written in ink, so what lies behind it must shine at night.</summary>
    static SceneObject LitField(Color color)
    {
        var lit = new Material("Lit field");
        lit.SetColor(Material.BaseColor, Color.Black);
        lit.SetColor(Material.EmissionColor, color);
        lit.SetFloat(Material.Smoothness, 0);
        var field = new MeshRenderer { Mesh = Field, Material = lit };
        return new("Lit field") { Position = new(0, 1.24f, -0.1f), Scale = new(1.76f, 0.5f, 1), Components = { field } };
    }

    static MeshRenderer Paint(SceneObject board, Mesh shape, float height, Vector3 size, Color color)
    {
        var ink = new Material("Ink", Shading.Unlit);
        ink.SetColor(Material.BaseColor, color);
        var place = board.Add(new SceneObject(shape.Name) { Position = new(0, height, -0.125f), Scale = size });
        return place.Add(new MeshRenderer { Mesh = shape, Material = ink });
    }

    /// <summary>A shape that faces -z, with a texture laid over the square from -0.5 to 0.5.</summary>
    static Mesh Flat(string name, (float X, float Y)[] corners, int[] triangles) => new(name,
    [
        .. corners.Select(corner => new Vertex(new(corner.X, corner.Y, 0), -Vector3.UnitZ, Color.White)
        {
            U = (byte)(255 * (0.5f + corner.X)),
            V = (byte)(255 * (0.5f - corner.Y)),
        }),
    ], triangles);
}
