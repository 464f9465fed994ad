namespace Hairpin.Content;

/// <summary>What tools/roads tells about a piece in pieces.json. All places are in the piece's space, which starts at its origin.</summary>
sealed record RoadPiece
{
    static readonly Lazy<Dictionary<string, RoadPiece>> Pieces =
        new(() => RoadFiles.ReadJson<Dictionary<string, RoadPiece>>("models/roads/pieces.json"));

    public static IEnumerable<RoadPiece> All => Pieces.Value.Values;

    public required string Key { get; init; }
    public required string Title { get; init; }
    public required float Length { get; init; }
    public required float Rise { get; init; }

    /// <summary>Degrees, in its middle. Both ends of every piece have the same slope, so any may follow any other.</summary>
    public required float Slope { get; init; }

    public required Vector3[] Spline { get; init; }
    public required Vector3[]? OpponentSpline { get; init; }

    /// <summary>Each is x, then the lane's right and left limit.</summary>
    public required float[][] Widths { get; init; }

    public required Dictionary<string, Vector3> Marks { get; init; }
    public required SpecialGround[] Areas { get; init; }

    /// <summary>It leads over planks or logs: beside them there may be a gorge.</summary>
    public bool IsPlanked => Areas.Any(area => area.Kind == "wood");

    /// <summary>Each is the first and the last x of an arcade that stands on the verge.</summary>
    public required float[][] Roofs { get; init; }

    /// <summary>The first and the last x at which the mountain side lies open.</summary>
    public float[]? Lookout { get; init; }

    /// <summary>Nothing is painted on planks, mud, water or snow. What begins here would reach so far ahead.</summary>
    public bool TakesPaintAt(float x)
    {
        foreach (var area in Areas)
        {
            if (x > area.From - 1.5f && x < area.To) return false;
        }
        return true;
    }

    public static RoadPiece? Find(string key) => Pieces.Value.GetValueOrDefault(key);

    /// <summary>Planks, mud, water or snow, from where to where, and the node of the piece's model that covers them.</summary>
    public sealed record SpecialGround(string Kind, float From, float To, string Mesh);
}
