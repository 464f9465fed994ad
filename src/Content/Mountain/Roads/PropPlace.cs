using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace Hairpin.Content;

/// <summary>The props of a piece are shown in two groups: its plants, and everything else.</summary>
[Flags]
enum PropGroup { Vegetation = 1, Things = 2, All = Vegetation | Things }

/// <summary>A place beside the road for a role such as "tree". The environment decides which model stands there, if any.</summary>
/// <param name="Lean">Degrees of the slope along the road that it follows.</param>
/// <param name="IsOnPlot">It gives way to houses and pavements, where an environment fills the role "building".</param>
/// <param name="Dice">Fixed for the place, and picks its model. The rows of one field share theirs.</param>
/// <param name="IsStand">What can stand upright does so here. Elsewhere all must follow the slope: a pavement, a row of flags.</param>
sealed record PropPlace(string Role, Vector3 Position, float Yaw, float Scale, float Lean, float Lamplight, bool IsOnPlot, int Dice, bool IsStand)
{
    static readonly HashSet<string> Plants = ["tree", "bush", "fern", "tuft", "flower", "reeds", "willow"];

    /// <summary>A model that reaches deeper into the ground, in metres, can stand upright on a slope. The others lie on it.</summary>
    const float Foothold = 0.25f;

    /// <summary>How steeply a stone lies at most, in metres per metre: a steeper cactus would seem to fall over. And how deep, at scale 1.</summary>
    const float SteepestLying = 0.9f, DepthOfLying = 0.24f;

    /// <summary>Only on the flank that closes a view do trees grow so tall. They are seen from where the view begins to open.</summary>
    const float TallTree = 1.15f, TallTreeReach = 175;

    static readonly ConcurrentDictionary<string, PropPlace[]> OfPieces = new();

    public PropGroup Group => Plants.Contains(Role) ? PropGroup.Vegetation : PropGroup.Things;

    /// <summary>All that a piece has.</summary>
    public static PropPlace[] Of(RoadPiece piece) => OfPieces.GetOrAdd(piece.Key, key => ContentFiles.Read($"models/roads/{key}.props.csv", file =>
        Encoding.UTF8.GetString(file).Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1).Select(Parse).ToArray()));

    /// <summary>Those that catch the eye: what fills them should differ from one to the next.</summary>
    public static IEnumerable<PropPlace> SightsOf(RoadPiece piece) => Of(piece).Where(place => place.Role is "curio" or "yard" or "landmark");

    /// <summary>From a row of a piece's .props.csv.</summary>
    static PropPlace Parse(string row)
    {
        var cells = row.Split(',');
        float Number(int column) => float.Parse(cells[column], CultureInfo.InvariantCulture);

        return new(
            Role: cells[0],
            Position: new(Number(1), Number(2), Number(3)),
            Yaw: Number(4),
            Scale: Number(5),
            Lean: Number(6),
            Lamplight: Number(7),
            IsOnPlot: Number(8) > 0,
            Dice: (int)Number(9),
            IsStand: Number(10) > 0);
    }

    /// <summary>The model that stands here in an environment, or null where that leaves the place empty.</summary>
    /// <param name="dressing">Each next one takes the next of the models that may fill the role.</param>
    public string? ModelIn(EnvironmentSettings scenery, int dressing)
    {
        if (IsOnPlot && scenery.Models["building"].Length > 0) return null;

        // The dice's last two digits decide whether the place is filled, the others by which model.
        if (Dice % 100 >= 100 * scenery.Shares.GetValueOrDefault(Role, 1)) return null;
        return scenery.Models.GetValueOrDefault(Role, [Role]) is { Length: > 0 } models ? models[(Dice / 100 + dressing) % models.Length] : null;
    }

    /// <inheritdoc cref="ModelIn"/>
    /// <param name="ground">See <see cref="Prop.Ground"/>.</param>
    public Prop? FillIn(EnvironmentSettings scenery, int dressing, Vector3? ground = null)
    {
        if (ModelIn(scenery, dressing) is not { } model) return null;
        var mesh = RoadProps.MeshOf(model);
        var isPlant = Group == PropGroup.Vegetation || mesh.Name.StartsWith("bush_", StringComparison.Ordinal);
        var isUpright = IsStand && mesh.Bounds.Min.Y < -Foothold;
        var prop = new Prop(mesh, Position, Yaw, Scale)
        {
            FarMesh = RoadProps.Library.Find($"{mesh.Name}_far")?.Mesh,
            Ground = ground,
            Rise = isUpright ? default : new(MathF.Tan(Lean * Maths.Deg2Rad), 0),
            Shade = Role == "pavement" ? 0 : (Dice % 7 - 3) * 0.05f,
            Lamplight = Lamplight,
            Reach = Role == "tree" && Scale > TallTree ? TallTreeReach : Prop.UsualReach,
            Sway = isPlant && !mesh.Name.Contains("cactus", StringComparison.Ordinal) ? 1 : 0,
        };
        var isRound = mesh.Name is "barrel_cactus" or "rock_a" or "rock_b" or "rock_c";
        return isRound && ground is { } rise ? LaidOn(rise, prop) : prop;
    }

    /// <summary>What is low and round lies on a flank whichever way that falls, and so needn't be sunk into it.</summary>
    static Prop LaidOn(Vector3 ground, Prop prop)
    {
        var away = Prop.AwayFromSun;
        var slope = new Vector2(away.X * ground.X - away.Z * ground.Z, away.Z * ground.X + away.X * ground.Z);
        var depth = MathF.Min(ground.Y, DepthOfLying * prop.Scale);
        var lying = prop with
        {
            Position = prop.Position + new Vector3(0, ground.Y - depth, 0),
            Ground = ground with { Y = depth },
            Rise = slope * MathF.Min(1, SteepestLying / slope.Length()),
            IsTurned = true,
        };
        return lying with { Scale = prop.Scale / lying.Stretch };
    }
}
