/*
 * Checks that a lane's width runs evenly between its markers and keeps the nearest marker's width
 * beyond them.
 */
namespace Hairpin.Game.Tests;

public class RoadWidthTests
{
    [Theory]
    [InlineData(-1, 2)]
    [InlineData(5, 3)]
    [InlineData(12, 4)]
    public void A_lane_widens_between_its_markers(float distance, float half)
    {
        SceneObject Marker(float x, float z) =>
            new("Width") { Position = new(x, 0, 0), Components = { new RoadWidthSegment { MinZ = -z, MaxZ = z } } };
        // The farther marker comes first, so child order must not matter; 5 lies midway between
        // half widths 2 and 4, giving 3.
        var lane = new SceneObject("Lane") { Children = { Marker(10, 4), Marker(0, 2) } }.Add(new RoadWidthController());

        lane.GetInterpolatedWidthAtDistance(distance, out var min, out var max);

        Assert.Equal((-half, half), (min, max));
    }
}
