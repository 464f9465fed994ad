namespace Hairpin.Game;

/// <summary>The cargo on one car: it stands on a rack, whose posts reach down to whatever the car carries already.</summary>
public sealed class RoadQuestCargo : Component
{
    const float DropHeight = 1.5f;
    const float DropDelay = 0.2f;
    const float DropSeconds = 0.3f;

    /// <summary>Metres per second at which the car is pushed down where the load lands.</summary>
    const float Push = 0.35f;

    /// <summary>Half of the rack: across the car, and along it.</summary>
    static readonly Vector2 HalfRack = new(0.42f, 0.62f);

    readonly Dictionary<RoadQuestType, SceneObject> _pieces = [];

    List<SceneObject> _unloaded = [];
    RoadQuestType _shown = RoadQuestType.None;

    /// <summary>All that may be under the load.</summary>
    public required SceneObject Body { get; init; }

    public required Func<RoadQuestType, SceneObject> BuildPiece { get; init; }

    /// <summary>Where it stands, by its children: four posts of one metre, whose origin is their top, lie at its corners.</summary>
    public required SceneObject Rack { get; init; }

    public required IReadOnlyList<SceneObject> Posts { get; init; }

    /// <summary>The start of the names of those parts that make room for the load.</summary>
    public required string LuggagePrefix { get; init; }

    /// <summary>Fits the load to the car as it is now.</summary>
    public void UpdateVisuals(RoadQuestType shown, bool drops)
    {
        foreach (var (type, piece) in _pieces) piece.Active = type == shown;
        var isNew = shown != _shown;
        _shown = shown;
        Rack.Active = shown != RoadQuestType.None;
        foreach (var part in _unloaded.Where(part => part.Lives())) part.Active = true;
        _unloaded = [];
        if (shown == RoadQuestType.None) return;

        _unloaded = [.. Body.Children.Where(part => part.Active && part.Name.StartsWith(LuggagePrefix))];
        foreach (var part in _unloaded) part.Active = false;

        var floor = Fit();
        if (!_pieces.TryGetValue(shown, out var load)) _pieces[shown] = load = SceneObject.Add(BuildPiece(shown));
        Tween.KillAll(load.Transform);
        load.Transform.LocalPosition = new(0, floor, 0);
        load.Transform.LocalScale = Vector3.One;
        if (isNew && drops) Drop(load.Transform);
    }

    /// <summary>Lays the rack over the highest thing under it, and returns that height.</summary>
    float Fit()
    {
        var top = new CarTop(Body, Transform, HalfRack);
        var floor = top.Highest;
        Rack.Transform.LocalPosition = new(0, floor, 0);
        foreach (var (corner, post) in Posts.Index())
        {
            var place = HalfRack * new Vector2(corner % 2 == 0 ? -1 : 1, corner < 2 ? 1 : -1);
            var height = floor - (top.HeightAt(place.X, place.Y) ?? floor);
            post.Transform.LocalPosition = new(place.X, 0, place.Y);
            post.Transform.LocalScale = new(1, MathF.Max(height, 0.01f), 1);
        }
        return floor;
    }

    void Drop(Transform load)
    {
        var place = load.LocalPosition;
        load.LocalPosition = place + Vector3.UnitY * DropHeight;
        load.LocalScale = new(0.001f);
        load.TweenScale(1, DropSeconds).SetDelay(DropDelay);
        load.TweenLocalPosition(place, DropSeconds).SetDelay(DropDelay).SetEase(Ease.InQuad).OnComplete(() =>
            GetInParents<Rigidbody>()?.AddForceAtPosition(-Vector3.UnitY * Push, load.Position, ForceMode.VelocityChange));
    }
}
