using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class VergeTests
{
    [Fact]
    public void No_lamp_post_stands_in_a_milestone_of_the_first_mountain()
    {
        using var game = Start();
        HashSet<(float Milestone, float Gap)> posts = [];
        EveryHundredMetres(game, () => posts.UnionWith(
            from milestone in game.Get<MilestoneSpawner>().Milestones
            let board = milestone.GetInChildren<MeshRenderer>()!.Transform.Position
            from renderer in PropRenderer.All
            from prop in renderer.Props
            where prop.Mesh.Name == "lantern_post"
            select (milestone.Distance, Vector3.Distance(renderer.Transform.TransformPoint(prop.Position), board))));

        Assert.NotEmpty(posts);
        Assert.DoesNotContain(posts, post => post.Gap < 2);
    }

    [Fact]
    public void From_the_start_no_lamp_post_hides_the_writing_of_the_first_milestones()
    {
        using var game = Start();
        game.Run(1);
        var posts = PropRenderer.All.SelectMany(
            renderer => renderer.Props.Where(prop => prop.Mesh.Name == "lantern_post").Select(prop => renderer.Transform.TransformPoint(prop.Position)));
        var eye = RoadPoint.At(1)!.Value.Position + DriveRig.Eye;
        var gaps =
            from milestone in game.Get<MilestoneSpawner>().Milestones
            let sight = milestone.GetInChildren<MeshRenderer>()!.Transform.Position - eye
            from post in posts
            where (post - eye).X < sight.X
            select MathF.Abs((post - eye).X * sight.Z - (post - eye).Z * sight.X) / new Vector2(sight.X, sight.Z).Length();

        Assert.NotEmpty(gaps);
        Assert.DoesNotContain(gaps, gap => gap < 1);
    }

    [Theory, InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5)]
    public void Nothing_of_the_hill_lies_before_a_milestone(int number)
    {
        using var game = Start(number * LevelDatabaseSO.CarsPerMountain + 1);
        Dictionary<float, bool> isHidden = [];
        EveryHundredMetres(game, () =>
        {
            var ground = Scene.FindAll<MeshRenderer>().Where(mesh => mesh.Name == "Ground").ToList();
            foreach (var milestone in game.Get<MilestoneSpawner>().Milestones.Where(each => !isHidden.ContainsKey(each.Distance)))
            {
                var board = milestone.GetInChildren<MeshRenderer>()!.Transform;
                var eye = RoadPoint.At(milestone.Distance)!.Value.Position + DriveRig.Eye;
                Vector3[] corners = [new(-0.85f, 1, -0.1f), new(0.85f, 1, -0.1f), new(-0.85f, 2, -0.1f), new(0.85f, 2, -0.1f)];
                isHidden[milestone.Distance] = corners.Any(corner => ground.Exists(mesh => Cuts(mesh, board.TransformPoint(corner), eye)));
            }
        });

        Assert.NotEmpty(isHidden);
        Assert.Equal("", string.Join(' ', isHidden.Keys.Where(distance => isHidden[distance])));
    }

    static void EveryHundredMetres(GameHost game, Action look)
    {
        EventManager.MountainSwitchActive = true;
        for (var distance = 0; distance < Mountain.GetTotalTrackLength() - 100; distance += 100)
        {
            game.Get<IHillDistanceParameters>().Current.Value = distance;
            game.Run(0.1);
            look();
        }
    }

    static bool Cuts(MeshRenderer ground, Vector3 from, Vector3 to)
    {
        from -= ground.Transform.Position;
        to -= ground.Transform.Position;
        var corners = ground.Mesh!.Vertices;
        var indices = ground.Mesh.Indices;
        for (var i = 0; i < indices.Length; i += 3)
        {
            var (a, b, c) = (corners[indices[i]].Position - from, corners[indices[i + 1]].Position - from, corners[indices[i + 2]].Position - from);
            var ray = to - from;
            var (u, v, w) = (Vector3.Dot(ray, Vector3.Cross(b, c)), Vector3.Dot(ray, Vector3.Cross(c, a)), Vector3.Dot(ray, Vector3.Cross(a, b)));
            if (!(u > 0 && v > 0 && w > 0) && !(u < 0 && v < 0 && w < 0)) continue;
            if (Vector3.Dot((u * a + v * b + w * c) / (u + v + w), ray) / ray.LengthSquared() is > 0 and < 1) return true;
        }
        return false;
    }
}
