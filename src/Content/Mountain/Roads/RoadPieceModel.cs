using System.Collections.Concurrent;

namespace Hairpin.Content;

/// <summary>The heavy half of a piece: its meshes and the places of its props. Read once, on any thread, and shared by all games.</summary>
sealed class RoadPieceModel
{
    /// <summary>In how many ways a piece's places are filled: see <see cref="RoadDressing"/>.</summary>
    public const int Dressings = 4;

    static readonly ConcurrentDictionary<string, Lazy<RoadPieceModel>> Loaded = new();

    readonly PropPlace[] _places;

    /// <summary>For each place how the ground rises there: see <see cref="Prop.Ground"/>.</summary>
    readonly Vector3?[] _rises;

    readonly ConcurrentDictionary<(EnvironmentSettings Scenery, PropGroup, int Dressing), Prop[]> _props = new();

    RoadPieceModel(RoadPiece piece)
    {
        var model = Model.Read($"models/roads/{piece.Key}.glb.gz");
        CollisionMesh Solid(string node) => new(model[node].Mesh!.CopyPositions(), model[node].Mesh!.Indices);

        Parts = [.. model.Nodes.Where(node => node.Name.Split('_')[0] is "ground" or "structure").Select(node => node.Mesh!)];
        Heights = new([.. Parts.Where(part => part.Name.StartsWith("ground", StringComparison.Ordinal))]);
        Water = model.Nodes.FirstOrDefault(node => node.Name == "water")?.Mesh;
        Collision = Solid("collision");
        Sheets = piece.Areas.ToDictionary(area => area, area => Solid(area.Mesh));
        _places = PropPlace.Of(piece);
        _rises = GroundSlopes.At([.. _places.Select(place => place.Position)], Parts.Where(part => part.Name.StartsWith("ground", StringComparison.Ordinal)));
    }

    /// <summary>What is drawn, in parts that are culled one by one.</summary>
    public IReadOnlyList<Mesh> Parts { get; }

    /// <summary>Of the ground, without what is built on it.</summary>
    public HeightMap Heights { get; }

    /// <summary>Brook, fall or ford.</summary>
    public Mesh? Water { get; }

    public CollisionMesh Collision { get; }

    /// <summary>What a wheel's ray must hit to be on special ground.</summary>
    public IReadOnlyDictionary<RoadPiece.SpecialGround, CollisionMesh> Sheets { get; }

    public IReadOnlyList<PropPlace> Places => _places;

    public static RoadPieceModel Of(RoadPiece piece) => Loaded.GetOrAdd(piece.Key, _ => new(() => new(piece))).Value;

    /// <summary>Fills the places for this scenery, and forgets the sceneries that the road has left behind.</summary>
    public void Prepare(EnvironmentSettings scenery)
    {
        foreach (var (key, _) in _props)
        {
            if (key.Scenery != scenery) _props.TryRemove(key, out _);
        }
        for (var dressing = 0; dressing < Dressings; dressing++)
        {
            PropsIn(scenery, PropGroup.Vegetation, dressing);
            PropsIn(scenery, PropGroup.Things, dressing);
        }
    }

    public Prop[] PropsIn(EnvironmentSettings scenery, PropGroup group, int dressing) =>
        _props.GetOrAdd((scenery, group, dressing), _ => Fill(scenery, group, dressing));

    Prop[] Fill(EnvironmentSettings scenery, PropGroup group, int dressing)
    {
        List<Prop> props = [];
        foreach (var (index, place) in _places.Index())
        {
            if (group.HasFlag(place.Group) && place.FillIn(scenery, dressing, _rises[index]) is { } prop) props.Add(prop);
        }
        return [.. props];
    }
}
