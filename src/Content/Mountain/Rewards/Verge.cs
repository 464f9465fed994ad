namespace Hairpin.Content;

/// <summary>Finds room for a board among what a piece has already standing beside its road.</summary>
static class Verge
{
    /// <summary>Nearer than this, a post pierces the board or stands between it and the camera.</summary>
    const float Room = 2.4f;

    const float LowestPost = 1.8f;
    const float LongestStep = 4;
    const float StepOutOfArcade = 1.1f;
    const float AngleToArcade = 22;

    static readonly float[] Steps = [0, -1, 1, -2, 2, -3, 3, -LongestStep, LongestStep];

    public static void FindRoomFor(Transform board)
    {
        if (IsInAnArcade(board.Position.X)) StandAgainstTheWall(board);
        else StepClearOfPosts(board);
    }

    static bool IsInAnArcade(float x)
    {
        var mountain = EventManager.MountainManager;
        if (mountain?.RoadSetInfos.ElementAtOrDefault(mountain.FindRoadSetInfoIndexForDistance(x)) is not { } info) return false;
        var along = x - info.CumulativeStart;
        return RoadPiece.Find(info.AddressableKey)?.Roofs.Any(roof => along > roof[0] - Room && along < roof[1] + LongestStep) == true;
    }

    /// <summary>Nearly flat to the wall, and small enough to fit under the eaves.</summary>
    static void StandAgainstTheWall(Transform board)
    {
        board.Position -= Vector3.UnitZ * StepOutOfArcade;
        board.LocalEulerAngles = new(0, AngleToArcade, 0);
        board.LocalScale = Vector3.One;
    }

    /// <summary>Moves a board along the road to the nearest place that is free, or else to the freest.</summary>
    static void StepClearOfPosts(Transform board)
    {
        var place = board.Position;
        if (RoadPoint.At(place.X) is not { } road) return;
        var posts = PostsNear(place);
        board.Position = Steps
            .Select(step => place + (RoadPoint.At(place.X + step) ?? road).Position - road.Position)
            .MaxBy(spot => RoomAt(spot, posts));
    }

    /// <summary>More than enough counts as enough, so that the shortest step wins among the free places.</summary>
    static float RoomAt(Vector3 spot, List<Vector3> posts) => posts.Select(post => Across(post - spot)).Append(Room).Min();

    static List<Vector3> PostsNear(Vector3 place)
    {
        List<Vector3> posts = [];
        foreach (var renderer in PropRenderer.All)
        {
            // Pieces are never turned or scaled.
            var origin = renderer.Transform.Position;
            foreach (var prop in renderer.Props)
            {
                if (Across(origin + prop.Position - place) < LongestStep + Room && prop.Mesh.Bounds.Max.Y * prop.Scale > LowestPost)
                    posts.Add(origin + prop.Position);
            }
        }
        return posts;
    }

    static float Across(Vector3 offset) => (offset with { Y = 0 }).Length();
}
