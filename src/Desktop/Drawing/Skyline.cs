namespace Hairpin.Desktop;

/// <summary>
/// Where the ground ends against what lies behind it, in every direction from the eye and at every distance: the mountain hides half of
/// what is in the camera's direction.
/// </summary>
sealed class Skyline
{
    public const int Directions = 180;

    const float PerRadian = Directions / MathF.Tau;
    const float Nearest = 2, Furthest = 140, Growth = 0.04f;

    /// <summary>Directions further aside than this cosine are in no picture.</summary>
    const float LeastAhead = 0.25f;

    static readonly float[] Distances = [.. Steps()];

    /// <summary>For each whole metre the last step that is no further.</summary>
    static readonly int[] StepAt = [.. Enumerable.Range(0, (int)Furthest + 1).Select(metre => Array.FindLastIndex(Distances, far => far <= metre))];

    /// <summary>How steeply a ray must rise to clear the ground up to a step; step after step, direction after direction.</summary>
    readonly float[] _slopes = new float[Directions * Distances.Length];

    readonly List<(HeightMap Heights, Vector3 FromEye)> _ground = [];
    Vector3 _eye;

    /// <param name="clip">How near and how far the camera sees: ground beyond that isn't drawn.</param>
    public void Look(Vector3 eye, Vector3 forward, Vector2 clip)
    {
        _eye = eye;
        _ground.Clear();
        if (clip.X <= Nearest)
        {
            foreach (var relief in Relief.All)
            {
                // Clips and figures are filmed far below the road.
                var fromEye = relief.Transform.Position - eye;
                if (MathF.Abs(fromEye.Y) < clip.Y) _ground.Add((relief.Heights, fromEye));
            }
        }

        var ahead = Vector2.Normalize(new(forward.X, forward.Z));
        for (var direction = 0; direction < Directions; direction++)
        {
            var (sin, cos) = MathF.SinCos(direction / PerRadian);
            var slopes = _slopes.AsSpan(direction * Distances.Length, Distances.Length);
            if (Vector2.Dot(ahead, new(cos, sin)) > LeastAhead) Look(new(cos, sin), clip.Y, slopes);
            else slopes.Fill(float.NegativeInfinity);
        }
    }

    /// <summary>The slope below which nothing shows that is further away than all ground.</summary>
    public float Behind(int direction) => _slopes[direction * Distances.Length + Distances.Length - 1];

    /// <summary>The last direction before that of a point, counted from the eye.</summary>
    public static int DirectionOf(Vector3 point) => (int)(MathF.Atan2(point.Z, point.X) * PerRadian + Directions) % Directions;

    /// <summary>Whether an upright cylinder lies wholly behind ground.</summary>
    public bool Hides(Vector3 centre, float radius, float top)
    {
        var offset = new Vector2(centre.X - _eye.X, centre.Z - _eye.Z);
        float distance = offset.Length(), nearest = distance - radius;
        if (nearest < Nearest) return false;

        float rise = top - _eye.Y, slope = rise / (rise > 0 ? nearest : distance + radius);
        var step = StepAt[Math.Min((int)nearest, (int)Furthest)];
        float middle = MathF.Atan2(offset.Y, offset.X), half = MathF.Asin(radius / distance);
        var last = (int)MathF.Ceiling((middle + half) * PerRadian);
        for (var direction = (int)MathF.Floor((middle - half) * PerRadian); direction <= last; direction++)
        {
            if (_slopes[(direction + 2 * Directions) % Directions * Distances.Length + step] <= slope) return false;
        }
        return true;
    }

    void Look(Vector2 direction, float furthest, Span<float> slopes)
    {
        var highest = float.NegativeInfinity;
        var stretch = 0;
        for (var step = 0; step < slopes.Length; step++)
        {
            var height = Distances[step] < furthest ? HeightAt(direction * Distances[step], ref stretch) : HeightMap.None;
            if (height == HeightMap.None)
            {
                slopes[step..].Fill(highest);
                return;
            }
            slopes[step] = highest = MathF.Max(highest, height / Distances[step]);
        }
    }

    /// <summary>Counted from the eye, as the place is.</summary>
    /// <param name="stretch">Where the last place was, and so probably this one.</param>
    float HeightAt(Vector2 place, ref int stretch)
    {
        for (var tried = 0; tried < _ground.Count; tried++, stretch++)
        {
            stretch %= _ground.Count;
            var (heights, origin) = _ground[stretch];
            if (heights.At(place.X - origin.X, place.Y - origin.Z) is var height and not HeightMap.None) return origin.Y + height;
        }
        return HeightMap.None;
    }

    static IEnumerable<float> Steps()
    {
        for (var distance = Nearest; distance < Furthest; distance += MathF.Max(1, distance * Growth)) yield return distance;
    }
}
