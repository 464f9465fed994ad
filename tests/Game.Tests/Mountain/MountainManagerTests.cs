/*
 * Drives a TestRoad and checks what MountainManager spawns, removes and answers along the way.
 * GoTo moves the car, the manager then spawns or drops pieces around it, and road.Spawned lists
 * the indices that stand. Plain roads of 60 m pieces give exact limits, while roads built by
 * OfMountain are compared with the sheets they come from. Queries about the current hill or spline
 * depend on where the car is, so GoTo comes before them.
 */
namespace Hairpin.Game.Tests;

public class MountainManagerTests
{
    const string SixPlainPieces = "RP_Base,RP_Base,RP_Base,RP_Base,RP_Base,RP_Base";

    /// <summary>
    /// Up to the last mountain the counter is the index. From there on it is 1 + (counter - count)
    /// % (count - 1): for five mountains, 8 gives 1 + 3 % 4 = 4 and 9 gives 1 again. A single
    /// mountain would divide by zero, so it needs its own answer, 0.
    /// </summary>
    [Theory]
    [InlineData(7, 1, 0)]
    [InlineData(4, 5, 4)]
    [InlineData(5, 5, 1)]
    [InlineData(8, 5, 4)]
    [InlineData(9, 5, 1)]
    public void After_the_last_mountain_the_road_goes_round_without_the_first(int counter, int count, int index) =>
        Assert.Equal(index, MountainManager.GetLoopedMountainIndex(counter, count));

    /// <summary>
    /// A piece gets one try per frame, and the pieces after it wait. After MaxSpawnRetriesPerPiece
    /// failures it is given up, although the next build would have succeeded, and the road goes on
    /// with piece 4.
    /// </summary>
    [Theory]
    [InlineData(3, true)]
    [InlineData(MountainManager.MaxSpawnRetriesPerPiece, false)]
    public void A_piece_that_fails_to_spawn_is_tried_in_each_frame_and_skipped_in_the_end(int failures, bool comes)
    {
        var failuresLeft = 0;
        using var road = TestRoad.Of("RP_Base,RP_Base,RP_Base,RP_03,RP_Base,RP_Base", container =>
        {
            var tables = container.Resolve<Assets>();
            var sound = (Template)tables.GetAssetContainer(AssetType.GameAsset, RoadSetPrefabLoader.ContainerKey).GetAssetReference("RP_03").Make();
            var shaky = ObjectReference.Template(RoadSetPrefabLoader.ContainerKey, "RP_03",
                () => failuresLeft-- > 0 ? throw new ReadableException("No ground.") : sound.Build());
            // The failing entry goes in front of the old ones, which still include RP_03, so the
            // first entry of a key must be the one that is used.
            container.Bind(new Assets([shaky, .. tables.Entries]));
        });

        // Set after the road has been built, so that its start is not disturbed.
        failuresLeft = failures;
        // One frame fewer than there are failures: the last failure happens in the first GoTo
        // after the check, and the second GoTo brings either piece 3 or its successor.
        for (var frame = 1; frame < failures; frame++) road.GoTo(125);
        Assert.Equal([1, 2], road.Spawned);

        road.GoTo(125);
        road.GoTo(125);
        Assert.Equal(comes ? [1, 2, 3, 4] : [1, 2, 4], road.Spawned);
        Assert.Contains("RP_03", road.Game.Log.Errors[0]);
    }

    /// <summary>
    /// The sheet counts mountains from 1 and the counter from 0, so the point lies at 500 on
    /// counter 1. Earlier mountains stay locked at any distance, and later ones are open from 0.
    /// </summary>
    [Fact]
    public void A_feature_is_unlocked_from_its_point_on_and_stays_so_on_later_mountains_and_in_a_race()
    {
        using var road = TestRoad.OfMountain(0);
        road.Game.Get<AllMountainsSO>().LoadFromRawData(road.Game.Get<CrestwayData>() with
        {
            UnlockPoints = [new UnlockData { Mountain = 2, UnlockPoint = 500, UnlockType = UnlockType.Shop }],
        });
        var (mountain, max) = (road.Game.Get<GenericParameter<int>>("CurrentMountain"), road.Game.Get<IHillDistanceParameters>().MainMax);
        bool At(int counter, float distance)
        {
            (mountain.Value, max.Value) = (counter, distance);
            return EventManager.IsFeatureUnlocked(UnlockType.Shop);
        }

        Assert.Equal([false, false, true, true, true], [At(0, 9000), At(1, 499), At(1, 500), At(2, 0), At(40, 0)]);
        EventManager.Place.Road = Road.Race;
        // The distance that counts is MainMax, even while a race is being driven.
        Assert.True(At(1, 500));
    }

    /// <summary>
    /// With 60 m pieces the first index is (distance - 60) / 60 and the last (distance + 120) / 60,
    /// rounded down and kept within 0 to 5. At 59.99 the front reaches 179.99, still piece 2; at 60
    /// it reaches piece 3. Far past the end the last piece stays.
    /// </summary>
    [Theory]
    [InlineData(59.99f, 0, 2)]
    [InlineData(60, 0, 3)]
    [InlineData(119.99f, 0, 3)]
    [InlineData(120, 1, 4)]
    [InlineData(5000, 5, 5)]
    public void Pieces_stand_from_60_metres_behind_to_120_ahead(float distance, int first, int last)
    {
        using var road = TestRoad.Of(SixPlainPieces);
        int[] expected = [.. Enumerable.Range(first, last - first + 1)];

        road.GoTo(distance);
        Assert.Equal(expected, road.Spawned);

        road.Mountain.CreateNewMountain();
        Assert.Equal(expected, road.Spawned);
    }

    /// <summary>
    /// The one piece covers 0 to 60, so both rays fall 49 m outside it.
    /// </summary>
    [Theory]
    [InlineData(-49)]
    [InlineData(109)]
    public void There_is_road_beyond_both_ends(float x)
    {
        using var road = TestRoad.Of("RP_03");

        Assert.True(Physics.Raycast(new(x, 100, 0), -Vector3.UnitY, out _, 200));
    }

    [Fact]
    public void The_whole_road_leaves_nothing_behind()
    {
        using var road = TestRoad.OfMountain(5);
        var mostObjects = 0;

        // Steps of 20 m pass through every 60 m piece, so each is spawned and, in its turn, left
        // behind.
        for (float x = 0; x < road.Mountain.GetTotalTrackLength(); x += 20)
        {
            road.GoTo(x);
            var spline = road.Mountain.GetCurrentSpline()!;
            Assert.Equal(x, spline.PositionAtDistance(road.Mountain.CumulativeToSplineArcLength(x)).X, 1.5f);
            Assert.InRange(road.Spawned.Length, 1, 5);
            mostObjects = Math.Max(mostObjects, road.Mountain.SceneObject.Tree().Count());
        }

        Assert.InRange(mostObjects, 50, 200);
        // Renderers and event handlers are held in static lists. A removed piece that stayed in
        // them would make these counts grow with the length of the road.
        Assert.InRange(PropRenderer.All.Count, 2, 12);
        Assert.InRange(EventManager.RollScreenEnvironmentChanged!.GetInvocationList().Length, 2, 12);
        Assert.Empty(road.Game.Log.Errors);
    }

    [Fact]
    public void Difficulty_follows_the_nodes_of_the_sheet()
    {
        using var road = TestRoad.OfMountain(0);
        var (mountain, sheets) = (road.Mountain, road.Game.Get<CrestwayData>());
        var hills = mountain.MountainSO!.MountainSegments;
        var nodes = sheets.DifficultyNodes
            .Where(node => node.Mountain <= hills.Count && node.WorldX < hills[node.Mountain - 1].GetTotalLength())
            .ToList();

        Assert.NotEmpty(nodes);
        foreach (var node in nodes)
        {
            var x = mountain.GetSegmentCumulativeStart(node.Mountain - 1) + node.WorldX;
            road.GoTo(x);
            var floor = mountain.GetCurrentHeightDifficulty()!.baseDifficulty;
            Assert.Equal(floor + node.Difficulty, mountain.GetTerrainDifficultyAtX(mountain.GetSegmentRelativeDistance(x)), 0.01f);
        }
    }

    /// <summary>
    /// A hill with rows in HillRoadSets_A is built from those instead of the usual ones, so the
    /// expected rows are chosen the same way.
    /// </summary>
    [Fact]
    public void Every_wall_stands_where_the_sheet_says()
    {
        using var road = TestRoad.OfMountain(0);
        var mountain = road.Mountain;
        var sheets = road.Game.Get<CrestwayData>();
        var others = sheets.HillRoadSets_A.ToLookup(row => (row.Mountain, row.Segment));
        var hills = sheets.HillRoadSets.Where(row => row.Mountain == 1).GroupBy(row => (row.Mountain, row.Segment));
        var rows = hills.SelectMany(hill => others.Contains(hill.Key) ? others[hill.Key] : hill).ToList();

        // Zip stops at the shorter list, so the counts must agree first.
        Assert.Equal(rows.Count, mountain.RoadSetCount);
        foreach (var (row, info) in rows.Zip(mountain.RoadSetInfos))
        {
            var middle = (info.CumulativeStart + info.CumulativeEnd) / 2;
            mountain.TryGetTelemetryWorldPointAtDistance(middle - 2, out var below);
            mountain.TryGetTelemetryWorldPointAtDistance(middle + 2, out var above);
            // The slope is taken over 4 m around the middle of the piece; 17 degrees is a rise of
            // about 1.2 m there.
            Assert.Equal(row.Role == RoadRole.Wall, MathF.Atan2(above.Y - below.Y, above.X - below.X) * Maths.Rad2Deg > 17);
        }
    }

    [Fact]
    public void Queries_answer_at_the_joints_and_beyond_the_spawned_road()
    {
        using var road = TestRoad.Of("RP_03,RP_018", SixPlainPieces);
        var mountain = road.Mountain;
        var follower = new SceneObject("Follower").Add(new SplineFollower());
        List<Vector2> points = [];

        // A joint belongs to the piece that begins there, at arc length 0. The same goes for
        // hills: 119.9 is still on the first and 120 on the second.
        Assert.Same(mountain.GetSplineForIndex(1), mountain.GetSplineForDistance(60));
        Assert.Equal(0, mountain.CumulativeToSplineArcLength(60));
        Assert.Null(mountain.GetSplineForDistance(-1));
        Assert.Equal((0, 1), (mountain.GetMountainSegmentSoIndexAtDistance(119.9f), mountain.GetMountainSegmentSoIndexAtDistance(120)));
        Assert.Equal(130, mountain.GetSegmentRelativeDistance(130));

        // The road is spawned up to 180 m.
        Assert.True(mountain.SetupSplineControllerAtDistance(follower, 178, 5));
        Assert.Equal((mountain.GetSplineForIndex(2), 3), (follower.Spline, follower.Distance));
        Assert.False(mountain.SetupSplineControllerAtDistance(follower, 200, 5));
        // The span runs to 300, yet sampling ends with the spawned road, so three points come
        // instead of more than twenty.
        mountain.SampleSplinePoints(163, 300, 5, points);
        Assert.Equal(3, points.Count);

        // At 400 no piece stands yet, so the point has to be worked out in advance; it must agree
        // to a millimetre with the spline met there later.
        Assert.True(mountain.TryGetTelemetryWorldPointAtDistance(400, out var foreseen));
        road.GoTo(400);
        var met = mountain.GetCurrentSpline()!.PositionAtDistance(mountain.CumulativeToSplineArcLength(400));
        Assert.InRange(Vector2.Distance(foreseen, new(met.X, met.Y)), 0, 0.001f);
    }
}
