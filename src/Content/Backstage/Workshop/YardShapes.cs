/*
 * Makes the meshes and colliders from which a yard's ground, roads and obstacles are put together.
 * Shapes are described as four-cornered faces with a named colour slot, and a single method turns
 * those into vertices, normals and triangles. Level shapes and boxes differ there only in the
 * point from which their faces must look away. Colours come from the palette of the current
 * atmosphere at the moment of building, so that atmosphere has to be set before a shape is made.
 */
namespace Hairpin.Content;

/// <summary>Ground, lanes and blocks, in the colours of the environment.</summary>
static class YardShapes
{
    /// <summary>Lanes lie so far over the ground, and their lines over them.</summary>
    const float Layer = 0.02f;

    /// <summary>Fog is reckoned at corners, so nothing may be much longer than this.</summary>
    const float LongestFace = 10;

    static readonly Color OpenAndSunlit = new(0, 1, 1, 0);

    /// <summary>A level piece of land round its object.</summary>
    public static SceneObject Ground(Vector2 size)
    {
        List<(string, Vector3[])> faces = [];
        // Tiles are whole squares of LongestFace, starting at the negative edge. A size of 40
        // gives starts at -20, -10, 0 and 10.
        for (var x = -size.X / 2; x < size.X / 2; x += LongestFace)
        {
            for (var z = -size.Y / 2; z < size.Y / 2; z += LongestFace)
            {
                var (right, far) = (x + LongestFace, z + LongestFace);
                faces.Add(("grass", [new(x, 0, z), new(x, 0, far), new(right, 0, far), new(right, 0, z)]));
            }
        }
        // The collider is 2 thick and its centre lies 1 below, so its top is level with the drawn
        // ground at height 0.
        return new SceneObject("Ground").With(Flat(faces), new BoxCollider { Size = new(size.X, 2, size.Y), Center = new(0, -1, 0) });
    }

    /// <summary>A road along some points, with a white line at each edge.</summary>
    public static SceneObject Lane(IReadOnlyList<Vector3> way, float width, bool isRound = false) => new("Lane")
    {
        Children =
        {
            new SceneObject("Road") { Position = new(0, Layer, 0) }.With(Ribbon(way, "road", -width / 2, width / 2, isRound)),
            new SceneObject("Left") { Position = new(0, 2 * Layer, 0) }.With(Ribbon(way, "white", 0.4f - width / 2, 0.6f - width / 2, isRound)),
            new SceneObject("Right") { Position = new(0, 2 * Layer, 0) }.With(Ribbon(way, "white", width / 2 - 0.6f, width / 2 - 0.4f, isRound)),
        },
    };

    /// <summary>A level rectangle of one colour.</summary>
    public static SceneObject Patch(Vector3 position, Vector2 size, string slot, float height = 3 * Layer)
    {
        // The height replaces the Y of the position. By default it is 0.06, which clears a lane's
        // road at 0.02 and its lines at 0.04.
        var (x, z) = (size.X / 2, size.Y / 2);
        return new SceneObject("Patch") { Position = position with { Y = height } }
            .With(Flat([(slot, [new(-x, 0, -z), new(-x, 0, z), new(x, 0, z), new(x, 0, -z)])]));
    }

    /// <summary>A box that stands on its object's ground.</summary>
    public static SceneObject Block(Vector3 position, Vector3 size, string slot, float yaw = 0) =>
        new SceneObject("Block") { Position = position, Angles = new(0, yaw, 0) }
            .With(Box(size, slot), new BoxCollider { Size = size, Center = new(0, size.Y / 2, 0) });

    /// <summary>What is seen of a block.</summary>
    public static MeshRenderer Box(Vector3 size, string slot)
    {
        List<(string, Vector3[])> faces = [];
        foreach (var normal in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ, -Vector3.UnitY])
        {
            // The second direction must not be parallel to the first, or the turn would be
            // undefined. Top and bottom therefore take Z, and the sides take Y.
            var turn = Rotation.Look(normal, MathF.Abs(normal.Y) > 0 ? Vector3.UnitZ : Vector3.UnitY);
            // Finds a corner on a cube from -1 to 1, scales it by half the size and lifts it to
            // stand on the ground. With size (2, 4, 6), the face towards +X lies at x = 1, with y
            // from 0 to 4 and z from -3 to 3.
            Vector3 At(float x, float y) => (normal + turn.Rotate(new(x, y, 0))) * size / 2 + new Vector3(0, size.Y / 2, 0);
            faces.Add((slot, [At(-1, -1), At(1, -1), At(1, 1), At(-1, 1)]));
        }
        // The box's own centre is the middle here, so its six faces turn outwards.
        return Faces(faces, middle: new(0, size.Y / 2, 0));
    }

    /// <summary>A closed way with round ends: two straights, from the middle.</summary>
    public static Vector3[] Oval(float straight, float radius)
    {
        // Steps in each half circle. That makes 31 points a bend and 62 in all.
        const int perBend = 30;
        return
        [
            .. Enumerable.Range(0, 2 * (perBend + 1)).Select(i =>
            {
                var side = i <= perBend ? 1 : -1;
                // With straight 100 and radius 20, i = 0 is (50, 0, 20), i = 15 is (70, 0, 0) and
                // i = 30 is (50, 0, -20). From i = 31 the other bend runs from (-50, 0, -20) back
                // to (-50, 0, 20). The straights are just the gaps between the bends, and the
                // second exists only if the way is treated as round.
                var (sin, cos) = MathF.SinCos(MathF.PI * (i % (perBend + 1)) / perBend);
                return new Vector3(side * (straight / 2 + radius * sin), 0, side * radius * cos);
            }),
        ];
    }

    /// <summary>
    /// Cuts long stretches so that none is longer than LongestFace, and keeps the given corners. It
    /// needs at least one point.
    /// </summary>
    static List<Vector3> InShortSteps(IReadOnlyList<Vector3> way)
    {
        List<Vector3> steps = [way[0]];
        foreach (var (from, to) in way.Zip(way.Skip(1)))
        {
            // A stretch of 25 becomes 3 steps of about 8.3. Two equal points in a row give 0
            // steps, so the duplicate drops out.
            var count = (int)MathF.Ceiling(Vector3.Distance(from, to) / LongestFace);
            steps.AddRange(Enumerable.Range(1, count).Select(i => Vector3.Lerp(from, to, (float)i / count)));
        }
        return steps;
    }

    static MeshRenderer Ribbon(IReadOnlyList<Vector3> corners, string slot, float from, float to, bool isRound)
    {
        // The first corner is put at the end so that the closing stretch is cut up as well. It is
        // taken off again below, because the loop over the faces comes back to the start by
        // itself.
        var way = InShortSteps(isRound ? [.. corners, corners[0]] : corners);
        if (isRound) way.RemoveAt(way.Count - 1);
        var last = way.Count - 1;
        (Vector3 Left, Vector3 Right) Across(int i)
        {
            // The direction at a point runs from the neighbour before to the one after, which lets
            // adjoining faces share an edge in a bend. An open way has no neighbour beyond its
            // ends, so the end point stands in for it.
            var before = way[i > 0 ? i - 1 : isRound ? last : 0];
            var after = way[i < last ? i + 1 : isRound ? 0 : last];
            // For a way towards +Z this is +X, so negative offsets lie to the left and positive
            // ones to the right.
            var right = Vector3.Cross(Vector3.UnitY, after - before).Normalized();
            return (way[i] + right * from, way[i] + right * to);
        }

        List<(string, Vector3[])> faces = [];
        // A round way has as many faces as points, since the last joins the first. An open one has
        // one fewer.
        for (var i = 0; i < (isRound ? way.Count : last); i++)
        {
            var (here, next) = (Across(i), Across((i + 1) % way.Count));
            faces.Add((slot, [here.Left, next.Left, next.Right, here.Right]));
        }
        return Flat(faces);
    }

    /// <summary>
    /// With the middle far below, level faces look up whichever way round their corners were given.
    /// </summary>
    static MeshRenderer Flat(List<(string, Vector3[])> faces) => Faces(faces, middle: new(0, -1000, 0));

    /// <summary>Squares of four corners each, in any order round. They look away from the middle.</summary>
    static MeshRenderer Faces(List<(string Slot, Vector3[] Corners)> faces, Vector3 middle)
    {
        var palette = Atmosphere.Current.Palette!;
        List<Vertex> vertices = [];
        List<int> indices = [];
        foreach (var (slot, corners) in faces)
        {
            // The first three corners decide the normal, so they must not lie in one line.
            var normal = Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]).Normalized();
            var looksIn = Vector3.Dot(normal, corners[0] - middle) < 0;
            // Faces share no vertices, because each vertex carries the normal of its own face.
            // Indices count from here.
            var first = vertices.Count;
            foreach (var corner in corners) vertices.Add(new(corner, looksIn ? -normal : normal, OpenAndSunlit, palette.SlotOf(slot)));
            // The order of the corners is turned round together with the normal, so the drawn side
            // and the lit side stay the same.
            indices.AddRange(looksIn
                ? [first, first + 2, first + 1, first, first + 3, first + 2]
                : [first, first + 1, first + 2, first, first + 2, first + 3]);
        }
        return new MeshRenderer { Mesh = new Mesh("Yard", [.. vertices], [.. indices]) };
    }
}
