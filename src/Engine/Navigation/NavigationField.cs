namespace Hairpin.Engine;

/// <summary>
/// A level rectangle round its object in which <see cref="NavigationAgent"/>s find their way, in squares. Scenery that stands on it blocks
/// squares; each is tried when a way first comes near it. Bodies that move don't count.
/// </summary>
public sealed class NavigationField : Component
{
    const byte Untried = 0, Free = 1, Blocked = 2;

    /// <summary>A step straight ahead, and one across a corner.</summary>
    const float Straight = 1, Diagonal = 1.4142f;

    static readonly (int X, int Z, float Cost)[] Steps =
    [
        (1, 0, Straight), (-1, 0, Straight), (0, 1, Straight), (0, -1, Straight),
        (1, 1, Diagonal), (1, -1, Diagonal), (-1, 1, Diagonal), (-1, -1, Diagonal),
    ];

    readonly PriorityQueue<int, float> _open = new();
    readonly Collider[] _found = new Collider[8];
    byte[] _squares = [];
    float[] _costs = [];
    int[] _cameFrom = [];

    [field: ThreadStatic]
    static List<NavigationField> All => field ??= [];

    /// <summary>Metres along x and z.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>Metres along the side of a square.</summary>
    public float Square { get; init; } = 1;

    /// <summary>How much room an agent needs to each side.</summary>
    public float AgentRadius { get; init; } = 1;

    /// <summary>Layers that block.</summary>
    public int Mask { get; init; } = Physics.AllLayers;

    int Columns => (int)MathF.Ceiling(Size.X / Square);
    int Rows => (int)MathF.Ceiling(Size.Y / Square);

    /// <summary>The field over or under a point.</summary>
    public static NavigationField? At(Vector3 point)
    {
        foreach (var field in All)
        {
            if (field.Contains(point)) return field;
        }
        return null;
    }

    public bool Contains(Vector3 point)
    {
        var place = PlaceOf(point);
        return place.X >= 0 && place.Y >= 0 && place.X < Columns && place.Y < Rows;
    }

    /// <summary>After scenery has come or gone.</summary>
    public void Forget() => Array.Clear(_squares);

    /// <summary>
    /// Writes the corners of a short way into <paramref name="corners"/>, the last being the goal or the free square nearest to it. Returns
    /// false if there is none.
    /// </summary>
    public bool FindWay(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        if (!Contains(from) || !Contains(to)) return false;

        int start = IndexOf(from), goal = IndexOf(to), best = Search(start, goal);
        if (best == start && start != goal) return false;

        for (var square = best; square != start; square = _cameFrom[square]) corners.Add(CentreOf(square));
        if (best == goal)
        {
            if (corners.Count > 0) corners.RemoveAt(0);
            corners.Insert(0, to);
        }
        corners.Reverse();
        Straighten(from, corners);
        return true;
    }

    protected override void Enabled()
    {
        var count = Columns * Rows;
        (_squares, _costs, _cameFrom) = (new byte[count], new float[count], new int[count]);
        All.Add(this);
    }

    protected override void Disabled() => All.Remove(this);

    /// <summary>Returns the goal, or the square from which it is nearest.</summary>
    int Search(int start, int goal)
    {
        _open.Clear();
        Array.Fill(_costs, float.MaxValue);
        _costs[start] = 0;
        _open.Enqueue(start, 0);
        var (best, nearest) = (start, Distance(start, goal));
        while (_open.TryDequeue(out var square, out _) && square != goal)
        {
            foreach (var (x, z, cost) in Steps)
            {
                int column = square % Columns + x, row = square / Columns + z;
                var reached = _costs[square] + cost;
                if (!IsFree(column, row) || reached >= _costs[row * Columns + column]) continue;
                if (x != 0 && z != 0 && !(IsFree(column - x, row) && IsFree(column, row - z))) continue;

                var next = row * Columns + column;
                (_costs[next], _cameFrom[next]) = (reached, square);
                var left = Distance(next, goal);
                _open.Enqueue(next, reached + left);
                if (left < nearest) (best, nearest) = (next, left);
            }
        }
        return best;
    }

    /// <summary>Leaves out every corner that can be passed by.</summary>
    void Straighten(Vector3 from, List<Vector3> corners)
    {
        for (var i = 0; i < corners.Count - 1;)
        {
            if (IsOpen(i == 0 ? from : corners[i - 1], corners[i + 1])) corners.RemoveAt(i);
            else i++;
        }
    }

    bool IsOpen(Vector3 from, Vector3 to)
    {
        var samples = (int)(Vector3.Distance(from, to) / Square * 4) + 1;
        for (var i = 1; i <= samples; i++)
        {
            var place = PlaceOf(Vector3.Lerp(from, to, (float)i / samples));
            if (!IsFree((int)place.X, (int)place.Y)) return false;
        }
        return true;
    }

    bool IsFree(int column, int row)
    {
        if (column < 0 || row < 0 || column >= Columns || row >= Rows) return false;

        ref var square = ref _squares[row * Columns + column];
        if (square == Untried) square = IsBlocked(CentreOf(row * Columns + column)) ? Blocked : Free;
        return square == Free;
    }

    /// <summary>A ball that hovers a little over the ground.</summary>
    bool IsBlocked(Vector3 centre)
    {
        var count = Physics.OverlapSphere(centre + Vector3.UnitY * (AgentRadius + 0.2f), AgentRadius, _found, Mask);
        for (var i = 0; i < count; i++)
        {
            if (_found[i].Rigidbody is null) return true;
        }
        return false;
    }

    float Distance(int a, int b)
    {
        int x = Math.Abs(a % Columns - b % Columns), z = Math.Abs(a / Columns - b / Columns);
        return Math.Max(x, z) + (Diagonal - Straight) * Math.Min(x, z);
    }

    Vector2 PlaceOf(Vector3 point)
    {
        var local = point - Transform.Position;
        return (new Vector2(local.X, local.Z) + Size / 2) / Square;
    }

    int IndexOf(Vector3 point)
    {
        var place = PlaceOf(point);
        return (int)place.Y * Columns + (int)place.X;
    }

    Vector3 CentreOf(int square)
    {
        var place = new Vector2(square % Columns + 0.5f, square / Columns + 0.5f) * Square - Size / 2;
        return Transform.Position + new Vector3(place.X, 0, place.Y);
    }
}
