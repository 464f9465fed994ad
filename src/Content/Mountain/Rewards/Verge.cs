namespace Hairpin.Content;

/// <summary>Finds room for a board among what a piece has already standing beside its road, and before the hill.</summary>
static class Verge
{
    /// <summary>From a board's middle: what stands nearer pierces it, or hides a part of its writing.</summary>
    const float Room = 1.4f;

    const float LowestPost = 1.8f;

    /// <summary>Metres from which a board is read, and over how many of them the camera looks along the verge. The rest is road.</summary>
    const float FirstRead = 25, AlongTheVerge = 5;

    const float LongestStep = 6;

    /// <summary>So near behind an arcade a board would step back into it.</summary>
    const float EndOfArcade = 4;

    const float StepOutOfArcade = 1.1f;
    const float AngleToArcade = 22;

    /// <summary>Of a milestone's board: from its middle to its ends, and from its foot to its lower edge.</summary>
    const float HalfWidth = 1, LowerEdge = 0.9f;

    static readonly float[] Steps = [0, -1, 1, -2, 2, -3, 3, -4, 4, -5, 5, -LongestStep, LongestStep];

    public static void FindRoomFor(Transform board)
    {
        if (PieceAt(board.Position.X) is not var (piece, start) || RoadPoint.At(board.Position.X) is not { } road) return;

        var along = board.Position.X - start;
        var isInAnArcade = piece.Roofs.Any(roof => along > roof[0] - Room && along < roof[1] + EndOfArcade);
        if (isInAnArcade || !StepsClear(board, road, new(piece, road.Spline.Transform.Position, board.Position))) StandAgainstTheWall(board);
    }

    static (RoadPiece Piece, float Start)? PieceAt(float x)
    {
        var mountain = EventManager.MountainManager;
        var info = mountain?.RoadSetInfos.ElementAtOrDefault(mountain.FindRoadSetInfoIndexForDistance(x));
        return info is not null && RoadPiece.Find(info.AddressableKey) is { } piece ? (piece, info.CumulativeStart) : null;
    }

    /// <summary>Nearly flat to the wall, and small enough to fit under the eaves.</summary>
    static void StandAgainstTheWall(Transform board)
    {
        board.Position -= Vector3.UnitZ * StepOutOfArcade;
        board.LocalEulerAngles = new(0, AngleToArcade, 0);
        board.LocalScale = Vector3.One;
    }

    /// <summary>Moves a board along the road to the nearest place that is free, or else to the freest. False if all lie in the hill.</summary>
    static bool StepsClear(Transform board, RoadPoint road, Hillside hill)
    {
        var place = board.Position;
        var posts = PostsNear(place);
        var view = Vector3.Normalize((road.Position + DriveRig.Eye - Vector3.UnitX * FirstRead - place) with { Y = 0 });
        var half = board.Rotation.Rotate(Vector3.UnitX) * HalfWidth * board.LocalScale.X;
        var lowerEdge = Vector3.UnitY * LowerEdge * board.LocalScale.Y;
        var free = Steps
            .Select(step => place + (RoadPoint.At(place.X + step) ?? road).Position - road.Position)
            .Where(spot => !hill.Covers(spot + lowerEdge - half) && !hill.Covers(spot + lowerEdge + half))
            .ToList();
        if (free.Count > 0) board.Position = free.MaxBy(spot => RoomAt(spot, view, posts));
        return free.Count > 0;
    }

    /// <summary>More than enough counts as enough, so that the shortest step wins among the free places.</summary>
    /// <param name="view">From the board towards the camera.</param>
    static float RoomAt(Vector3 spot, Vector3 view, List<Post> posts)
    {
        var room = Room;
        foreach (var (place, half) in posts)
        {
            var along = Math.Clamp(Vector3.Dot(place - spot, view), 0, AlongTheVerge);
            room = MathF.Min(room, Across(place - spot - view * along) - half);
        }
        return room;
    }

    static List<Post> PostsNear(Vector3 place)
    {
        const float reach = LongestStep + AlongTheVerge + Room;
        List<Post> posts = [];
        foreach (var renderer in PropRenderer.All)
        {
            // Pieces are never turned or scaled.
            var origin = renderer.Transform.Position;
            foreach (var prop in renderer.Props)
            {
                var (box, spot) = (prop.Mesh.Bounds, origin + prop.Position);
                if (Across(spot - place) < reach && box.Max.Y * prop.Scale > LowestPost)
                    posts.Add(new(spot, MathF.Min(box.Extents.X, box.Extents.Z) * prop.Scale));
            }
        }
        return posts;
    }

    static float Across(Vector3 offset) => (offset with { Y = 0 }).Length();

    /// <summary>A lamp, a tree or a house, and half of its narrower side.</summary>
    readonly record struct Post(Vector3 Place, float Half);

    /// <summary>The ground and the masonry of a piece, as they are drawn near a place.</summary>
    sealed class Hillside
    {
        const float Reach = LongestStep + 2 * HalfWidth;

        readonly Vector3 _origin;
        readonly List<Triangle> _faces = [];

        public Hillside(RoadPiece piece, Vector3 origin, Vector3 place)
        {
            _origin = origin;
            foreach (var part in RoadPieceModel.Of(piece).Parts)
            {
                if (Across(part.Bounds.ClosestPoint(place - origin) - (place - origin)) < Reach) GatherNear(part, place - origin);
            }
        }

        /// <summary>Some of it is higher than this point.</summary>
        public bool Covers(Vector3 point)
        {
            var place = point - _origin;
            foreach (var face in _faces)
            {
                if (face.HeightAt(place.X, place.Z) > place.Y) return true;
            }
            return false;
        }

        void GatherNear(Mesh part, Vector3 place)
        {
            var corners = part.Vertices;
            var indices = part.Indices;
            for (var i = 0; i < indices.Length; i += 3)
            {
                var (a, b, c) = (corners[indices[i]].Position, corners[indices[i + 1]].Position, corners[indices[i + 2]].Position);
                if (MathF.Min(Across(a - place), MathF.Min(Across(b - place), Across(c - place))) < Reach) _faces.Add(new(a, b, c));
            }
        }
    }
}
