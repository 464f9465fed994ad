/*
 * Checks each road piece for its splines, joints, ground, props and view, in most tests once per
 * key. The tests read a piece in three forms: RoadPiece for its plain data, RoadPieceModel for
 * meshes and prop places, and the prefab when colliders or components matter. The helpers at the
 * end supply what several tests share: CarsOn and SightlinesTo model the driving camera,
 * EverythingAt lists the props that can stand on a place, and HeightMap finds the ground below a
 * point. Where a test collects offenders, each one is reported with its name and place.
 */
namespace Hairpin.Game.Tests;

/// <summary>What every piece that tools/roads makes must satisfy.</summary>
public class RoadPieceTests
{
    /// <summary>
    /// SightlinesTo yields each line as one run of this many points, and the test for rails cuts
    /// the stream by the same number, so both must use it.
    /// </summary>
    const int PointsOfASightline = 16;

    const string FarSide = "RP_FarSide";

    public static TheoryData<string> Keys => [.. RoadPiece.All.Select(piece => piece.Key)];

    /// <summary>All that have another piece behind them.</summary>
    public static TheoryData<string> JoinedKeys => [.. RoadPiece.All.Select(piece => piece.Key).Where(key => key != FarSide)];

    [Theory, MemberData(nameof(Keys))]
    public void A_specimen_tells_its_length_its_lanes_and_its_marks(string key)
    {
        using var game = GameHost.Bare();
        var root = RoadSetPrefabLoader.LoadPrefab(key)!.Specimen;
        var piece = root.Require<RoadSet>();

        Assert.True(root.Transform.LocalToWorld.IsIdentity);
        Assert.Equal(Vector3.Zero, piece.StartPoint.Position);
        Assert.Same(root.Transform, piece.EndPoint.Parent);
        Assert.Equal(key.StartsWith("RRP"), piece is RaceRoadSet);
        // A piece without an opponent's lane has null there, which OfType drops.
        foreach (var lane in new[] { piece.PrimarySpline, piece.OpponentSpline }.OfType<Spline>())
        {
            var width = RoadSetContext.GetWidthControllerForSpline(piece, lane)!;
            var sideways = new Vector3(0, 0, lane.Points[0].Z);
            // A lane may lie beside the middle, but it must start and end with the same offset, or
            // cars would jump sideways at a joint.
            Assert.Equal((sideways, piece.EndPoint.Position + sideways), (lane.Points[0], lane.Points[^1]));
            for (var distance = 0f; distance < lane.Length; distance += 0.25f)
            {
                var way = lane.TangentAtDistance(distance);
                Assert.InRange(MathF.Atan2(way.Y, way.X) * Maths.Rad2Deg, -10, 31);
                width.GetInterpolatedWidthAtDistance(distance, out var right, out var left);
                // The right edge is negative and the left positive, so this asks for at least a
                // metre on either side.
                Assert.True(right <= -1 && left >= 1, $"The lane is too narrow at {distance} m.");
            }
        }
        float[] marks = [piece.RewardPos, piece.EventPos(RoadQuestType.Logs, true), piece.EventPos(RoadQuestType.Fuel, false)];
        Assert.All(marks, x => Assert.InRange(x, 1, piece.Length - 1));
    }

    /// <summary>
    /// Each piece is compared with one plain piece of its width at both ends. As all share that
    /// edge, any two of them fit. The end of a summit is compared with the far side instead.
    /// </summary>
    [Theory, MemberData(nameof(JoinedKeys))]
    public void Both_ends_fit_every_other_piece_of_that_width_but_a_summit_only_what_lies_behind_it(string key)
    {
        var piece = RoadPiece.Find(key)!;
        var plain = RoadPiece.Find(key.StartsWith("RRP") ? "RRP_Base" : "RP_Base")!;
        var next = key.StartsWith("RP_Summit") ? RoadPiece.Find(FarSide)! : plain;
        var end = new Vector3(piece.Length, piece.Rise, 0);

        foreach (var part in (string[])["ground", "collision"])
        {
            var joint = Edge(plain, part, Vector3.Zero);
            // Two empty edges would also be equal, so the plain joint must have corners at all.
            Assert.InRange(joint.Count, 10, 100);
            Assert.Equal(joint, Edge(piece, part, Vector3.Zero));
            Assert.Equal(Edge(next, part, Vector3.Zero), Edge(piece, part, end));
        }
        var (spline, plainSpline) = (new Spline(piece.Spline), new Spline(plain.Spline));
        // The tangents are taken where the pieces touch: the plain end with this start, then this
        // end with the plain start. A greater angle would be a kink in the road.
        Assert.InRange(Maths.Angle(plainSpline.LocalTangentAt(1), spline.LocalTangentAt(0)), 0, 0.15f);
        Assert.InRange(Maths.Angle(spline.LocalTangentAt(1), plainSpline.LocalTangentAt(0)), 0, 0.15f);
    }

    [Theory, MemberData(nameof(Keys))]
    public void Wheels_find_the_road_where_the_spline_is_and_special_ground_where_it_is_drawn(string key)
    {
        using var game = GameHost.Bare();
        // Placed far from the origin, as late pieces are: near 12,000 neighbouring floats are
        // about a millimetre apart, which can open cracks that do not show at zero.
        var piece = RoadSetPrefabLoader.InstantiateRoadSet(key, new(12_000, 2_500, 0), Quaternion.Identity, null)!.Require<RoadSet>();
        HashSet<string> sheets = [];
        var hits = new RaycastHit[10];

        for (var distance = 0.1f; distance < piece.PrimarySpline.Length; distance += 0.5f)
        {
            var onRoad = piece.PrimarySpline.PositionAtDistance(distance);
            var above = onRoad + Vector3.UnitY;

            // Like a wheel's, a ray that slips between two triangles is followed by a second.
            var isFound = Physics.Raycast(above, -Vector3.UnitY, out var road, 2)
                || Physics.Raycast(above + new Vector3(0.01f, 0, 0.007f), -Vector3.UnitY, out road, 2);
            Assert.True(isFound, $"There is a hole at {distance} m.");
            Assert.Equal(onRoad.Y, road.Point.Y, key is "RP_05" or "RP_042" ? 0.15f : 0.05f);
            Assert.Same(piece, RoadSetContext.GetFromTransform(road.Collider.Transform));
            // Triggers are the special ground, and the ray that looks for the road does not ask
            // for them. All hits are gathered here, since several sheets may lie over one another.
            var count = Physics.RaycastAll(above, -Vector3.UnitY, hits, 2, hitTriggers: true);
            sheets.UnionWith(hits.Take(count).Where(hit => hit.Collider.IsTrigger).Select(hit => hit.Collider.Name));
        }

        // Compared as sets, so this fails for an area that the lane does not meet as well as for a
        // trigger that the piece does not list.
        Assert.Equal(RoadPiece.Find(key)!.Areas.Select(area => area.Mesh).ToHashSet(), sheets);
        Assert.Empty(game.Log.Errors);
    }

    [Theory, MemberData(nameof(Keys))]
    public void No_prop_floats_in_any_environment(string key)
    {
        string[] carried = ["cabin", "goat", "mine_cart", "balloon"];
        var model = RoadPieceModel.Of(RoadPiece.Find(key)!);
        var ground = new HeightMap(model.Parts);

        var floating =
            from place in model.Places
            where !carried.Contains(place.Role)
            let top = ground.TopAt(place.Position)
            from prop in EverythingAt(place)
            let gap = prop.Position.Y + prop.Scale * prop.Mesh.Bounds.Min.Y - top
            where gap > 0.08f
            select $"{prop.Mesh.Name} at {prop.Position} by {gap:F2} m";

        Assert.All(floating.Distinct(), Assert.Fail);
    }

    /// <summary>Stones, goats and cacti are hollow below, and without shade they seem to float. The camera sees them best on this side.</summary>
    [Theory, MemberData(nameof(Keys))]
    public void On_the_valley_side_all_have_their_shade_and_hide_their_undersides(string key)
    {
        var model = RoadPieceModel.Of(RoadPiece.Find(key)!);
        var ground = new HeightMap(model.Parts);
        var desert = Environments.SceneryOf(RollScreenEnvironmentType.Desert, isNight: false);
        var props = Enumerable.Range(0, RoadPieceModel.Dressings).SelectMany(dressing => model.PropsIn(desert, PropGroup.All, dressing))
            .Where(prop => prop.Position.Z is < 0 and > -10 && prop.Mesh.Name is "rock_a" or "rock_b" or "rock_c" or "barrel_cactus" or "goat").Distinct();

        foreach (var prop in props)
        {
            Assert.True(prop.Ground is not null, $"{prop.Mesh.Name} at {prop.Position} has no shade.");
            // Each rim corner is scaled, turned and tilted as the prop is drawn, then measured
            // against the ground under that corner. Without ground TopAt gives float.MinValue and
            // the difference becomes float.MaxValue, which the filter drops. Max throws if no
            // corner remains.
            var highest = RimOf(prop.Mesh)
                .Select(corner => prop.Position + prop.OnSlope(Rotation.Euler(0, prop.Yaw, 0).Rotate(corner * prop.Scale)))
                .Select(corner => corner.Y - ground.TopAt(corner))
                .Where(height => height < float.MaxValue).Max();        // beyond a joint there is no ground
            Assert.True(highest < 0.1f, $"{prop.Mesh.Name} at {prop.Position} shows its underside, {highest:F2} m over the ground.");
        }
    }

    [Fact]
    public void What_an_event_puts_beside_the_road_stands_on_the_ground()
    {
        using var game = GameHost.Bare();
        var adorned = RoadPiece.All
            .Where(piece => RoadSetPrefabLoader.LoadPrefab(piece.Key)!.Specimen.GetInChildren<RoadEnvironmentController>()!.Themes.Count > 0).ToList();
        // Assert.All passes on an empty list, so at least one piece must have themes.
        Assert.NotEmpty(adorned);
        Assert.All(adorned, piece =>
        {
            var place = piece.Marks["feature"];
            Assert.Equal(place.Y, new HeightMap(RoadPieceModel.Of(piece).Parts).TopAt(place), 0.4f);
        });
    }

    /// <summary>Such as a crown that hangs above its trunk.</summary>
    [Fact]
    public void No_prop_has_air_between_its_foot_and_its_top_near_or_far()
    {
        var torn =
            from node in RoadProps.Library.Nodes
            from height in GapsIn(node.Mesh!)
            select $"{node.Name} at {height:F2} m";

        Assert.All(torn, Assert.Fail);

        // Sweeps upwards through the triangles by their lowest corner and remembers the highest
        // point reached. With triangles spanning 0 to 2, 1 to 2.5 and 3 to 5, the third starts
        // more than 0.15 above 2.5, so 2.5 is returned. Without the sorting, a low triangle met
        // late would leave false gaps.
        static IEnumerable<float> GapsIn(Mesh mesh)
        {
            var corners = mesh.CopyPositions();
            var triangles = mesh.Indices.ToArray().Select(index => corners[index].Y).Chunk(3);
            var top = mesh.Bounds.Min.Y;
            foreach (var triangle in triangles.OrderBy(heights => heights.Min()))
            {
                if (triangle.Min() > top + 0.15f) yield return top;
                top = Math.Max(top, triangle.Max());
            }
        }
    }

    [Theory]
    [InlineData("windmill"), InlineData("wind_pump"), InlineData("mill"), InlineData("big_wheel"), InlineData("spectators")]
    [InlineData("flag_line"), InlineData("chequered_flag"), InlineData("cabin_a")]
    public void What_moves_by_itself_does_so_near_and_far(string model)
    {
        Mesh?[] twins = [RoadProps.MeshOf(model), RoadProps.Library.Find($"{model}_far")?.Mesh];
        // The distinct motion values of each mesh, sorted so that they can be compared. A model
        // without a far version leaves one list, which must still contain something that moves.
        var ways = twins.OfType<Mesh>().Select(mesh => mesh.Vertices.ToArray().Select(corner => corner.Motion).Distinct().Order().ToArray()).ToList();

        Assert.Contains(ways[0], motion => motion > 0);
        Assert.All(ways, way => Assert.Equal(ways[0], way));
    }

    /// <summary>A mountain is nothing but its pieces, so this looks at every metre of all roads.</summary>
    [Theory, MemberData(nameof(Keys))]
    public void No_prop_comes_between_the_driving_camera_and_the_car(string key)
    {
        var piece = RoadPiece.Find(key)!;
        // The points are sorted into strips of 2 m along x, so that a prop is tested against those
        // nearby and not all of them.
        var sightlines = CarsOn(piece).SelectMany(car => SightlinesTo(piece, car.Place, car.Direction)).ToLookup(point => (int)point.X / 2);
        var hiding =
            from place in RoadPieceModel.Of(piece).Places
            where place.Role is not ("pavement" or "crossing" or "lane_dash")
            let near = Enumerable.Range((int)place.Position.X / 2 - 2, 5).SelectMany(metres => sightlines[metres]).ToList()
            from prop in EverythingAt(place)
            where near.Exists(point => Holds(prop, point))
            select $"{prop.Mesh.Name} at {prop.Position}";

        Assert.All(hiding.Distinct(), Assert.Fail);

        // Takes the point into the prop's own frame by undoing position, yaw and scale. It lies
        // within the bounding box exactly if clamping to that box leaves it unchanged.
        static bool Holds(Prop prop, Vector3 point)
        {
            var local = Rotation.Euler(0, -prop.Yaw, 0).Rotate(point - prop.Position) / prop.Scale;
            return local == Vector3.Clamp(local, prop.Mesh.Bounds.Min, prop.Mesh.Bounds.Max);
        }
    }

    [Theory, MemberData(nameof(Keys))]
    public void No_rail_and_no_bank_comes_between_the_driving_camera_and_the_car(string key)
    {
        var piece = RoadPiece.Find(key)!;
        // Points along a line could step over a thin rail, so here whole lines are cut with the
        // triangles of the piece.
        var triangles = (
            from mesh in RoadPieceModel.Of(piece).Parts
            let corners = mesh.CopyPositions()
            from indices in mesh.Indices.ToArray().Chunk(3)
            select (A: corners[indices[0]], B: corners[indices[1]], C: corners[indices[2]])).ToList();

        foreach (var (place, direction) in CarsOn(piece))
        {
            // The first point of a run is at the car and the last at the camera; those between are
            // not needed.
            foreach (var line in SightlinesTo(piece, place, direction).Chunk(PointsOfASightline))
                Assert.False(triangles.Exists(triangle => Cuts(triangle, line[0], line[^1])), $"Something hides {line[0]} from {line[^1]}.");
        }

        // Each of u, v and w tells on which side of one edge the ray passes. Equal signs mean that
        // it goes through the triangle, from either face; a ray that just touches an edge counts
        // as a miss. Weighted by them, the corners give the point of the cut, whose share of the
        // ray must lie between the two ends, so one halfway gives 0.5.
        static bool Cuts((Vector3 A, Vector3 B, Vector3 C) triangle, Vector3 from, Vector3 to)
        {
            var (a, b, c, ray) = (triangle.A - from, triangle.B - from, triangle.C - from, to - from);
            var (u, v, w) = (Vector3.Dot(ray, Vector3.Cross(b, c)), Vector3.Dot(ray, Vector3.Cross(c, a)), Vector3.Dot(ray, Vector3.Cross(a, b)));
            if (!(u > 0 && v > 0 && w > 0) && !(u < 0 && v < 0 && w < 0)) return false;
            return Vector3.Dot((u * a + v * b + w * c) / (u + v + w), ray) / ray.LengthSquared() is > 0 and < 1;
        }
    }

    /// <summary>A place every metre, and some beyond the joint: the camera looks at those over the end of this piece.</summary>
    static IEnumerable<(Vector3 Place, Vector3 Direction)> CarsOn(RoadPiece piece)
    {
        var lane = piece.Spline;
        for (var i = 0; i < lane.Length - 1; i++)
        {
            var (from, to) = (lane[i], lane[i + 1]);
            // Metres are counted along x, and the end is left to the next stretch: from 10 to 12.5
            // gives places at 10, 11 and 12.
            for (var metre = 0f; metre < to.X - from.X; metre++)
                yield return (Vector3.Lerp(from, to, metre / (to.X - from.X)), Vector3.Normalize(to - from));
        }
        var beyond = Vector3.Normalize(lane[^1] - lane[^2]);
        for (var metre = 0; metre < 10; metre++) yield return (lane[^1] + beyond * metre, beyond);
    }

    /// <summary>Points between the driving camera and the car's tail, middle and nose.</summary>
    static IEnumerable<Vector3> SightlinesTo(RoadPiece piece, Vector3 car, Vector3 direction)
    {
        // The eye depends on the slope under the car and, between the two x of a lookout, on a
        // further shift, so it is worked out anew for each place.
        var eye = car + DriveRig.Eye + DriveRig.WallShift * DVK_Camera.WallShareOf(direction)
            - Vector3.UnitY * direction.Y * DVK_Camera.SideSlopeDrop;
        if (piece.Lookout is [var from, var to] && car.X >= from && car.X < to) eye += DriveRig.LookoutShift;
        return
            from ahead in (float[])[-1.5f, 0, 1.5f]
            let seen = car + direction * ahead + new Vector3(0, 0.5f, 0)
            from step in Enumerable.Range(0, PointsOfASightline)
            select Vector3.Lerp(seen, eye, step / (PointsOfASightline - 1f));
    }

    /// <summary>The corners at which a mesh is open below.</summary>
    static IEnumerable<Vector3> RimOf(Mesh mesh)
    {
        var corners = mesh.CopyPositions();
        // Each triangle gives its three edges with their direction. Neighbours run along a shared
        // edge in opposite directions, so an edge whose reverse is missing borders a hole. Edges
        // are compared by position, not index, because a corner may be stored several times. Those
        // with an end at or above the mesh's zero height are left out.
        var edges = mesh.Indices.ToArray().Chunk(3)
            .SelectMany(triangle => triangle.Zip([triangle[1], triangle[2], triangle[0]], (from, to) => (From: corners[from], To: corners[to]))).ToHashSet();
        return edges.Where(edge => edge.From.Y < 0 && edge.To.Y < 0 && !edges.Contains((edge.To, edge.From))).Select(edge => edge.From).Distinct();
    }

    /// <summary>What stands on a place in any environment and any dressing.</summary>
    static IEnumerable<Prop> EverythingAt(PropPlace place) => (
        from scenery in Enum.GetValues<RollScreenEnvironmentType>().Select(type => Environments.SceneryOf(type, isNight: false))
            .Concat(Environments.WeekendLands.Select(type => Environments.WeekendOf(type, isNight: false)))
        from dressing in Enumerable.Range(0, RoadPieceModel.Dressings)
        select place.FillIn(scenery, dressing)).OfType<Prop>();

    /// <summary>The corners that lie on a joint, seen from its middle.</summary>
    static HashSet<Vector3> Edge(RoadPiece piece, string part, Vector3 joint) =>
    [
        .. from node in Model.Load($"models/roads/{piece.Key}.glb.gz").Nodes
           where node.Name.StartsWith(part)
           from corner in node.Mesh!.CopyPositions()
           where corner.X == joint.X
           select corner - joint,
    ];

    /// <summary>The highest surface over any place, from triangles sorted by the metres of x that they cover.</summary>
    sealed class HeightMap(IEnumerable<Mesh> meshes)
    {
        /// <summary>
        /// A triangle is filed under every whole metre it touches: from x 2.3 to 4.1 that is 2, 3
        /// and 4. TopAt cuts its x to a whole number in the same way, so one strip holds all
        /// candidates.
        /// </summary>
        readonly ILookup<int, Vector3[]> _triangles = (
            from mesh in meshes
            let corners = mesh.CopyPositions()
            from indices in mesh.Indices.ToArray().Chunk(3)
            let triangle = indices.Select(index => corners[index]).ToArray()
            let first = (int)triangle.Min(corner => corner.X)
            from metre in Enumerable.Range(first, (int)triangle.Max(corner => corner.X) - first + 1)
            select (metre, triangle)).ToLookup(entry => entry.metre, entry => entry.triangle);

        /// <summary>
        /// Gives float.MinValue where no triangle lies over or under the place; callers rely on
        /// that to tell missing ground.
        /// </summary>
        public float TopAt(Vector3 place) =>
            _triangles[(int)place.X].Select(triangle => HeightIn(triangle, place)).DefaultIfEmpty(float.MinValue).Max();

        /// <summary>
        /// The areas are those of the triangle seen from above, and each serves as the weight of
        /// the opposite corner: in the centre of corners at 1, 2 and 3 the height is 2. A whole of
        /// zero or less is a wall or an underside and does not count as ground.
        /// </summary>
        static float HeightIn(Vector3[] corners, Vector3 place)
        {
            float Area(int a, int b) => Vector3.Cross(corners[a] - place, corners[b] - place).Y;

            var weights = new Vector3(Area(1, 2), Area(2, 0), Area(0, 1));
            var whole = Vector3.Sum(weights);
            // The small negative limit keeps a place right on the edge between two triangles from
            // falling through both by rounding.
            var isInside = whole > 0 && Vector3.GreaterThanOrEqualAll(weights, new(-1e-5f));
            return isInside ? Vector3.Dot(weights, new(corners[0].Y, corners[1].Y, corners[2].Y)) / whole : float.MinValue;
        }
    }
}
