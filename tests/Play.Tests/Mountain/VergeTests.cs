using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public sealed class VergeTests
{
    [Fact]
    public void No_lamp_post_stands_in_a_milestone_of_the_first_mountain()
    {
        using var game = Start();
        EventManager.MountainSwitchActive = true;
        HashSet<(float Milestone, float Gap)> posts = [];
        for (var distance = 0; distance < Mountain.GetTotalTrackLength() - 100; distance += 100)
        {
            game.Get<IHillDistanceParameters>().Current.Value = distance;
            game.Run(0.1);
            posts.UnionWith(
                from milestone in game.Get<MilestoneSpawner>().Milestones
                let board = milestone.GetInChildren<MeshRenderer>()!.Transform.Position
                from renderer in PropRenderer.All
                from prop in renderer.Props
                where prop.Mesh.Name == "lantern_post"
                select (milestone.Distance, Vector3.Distance(renderer.Transform.TransformPoint(prop.Position), board)));
        }

        Assert.NotEmpty(posts);
        Assert.DoesNotContain(posts, post => post.Gap < 2);
    }
}
