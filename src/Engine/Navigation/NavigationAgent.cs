namespace Hairpin.Engine;

/// <summary>
/// Knows the way to a destination round whatever stands on its <see cref="NavigationField"/>, and says where it would go next.
/// </summary>
public sealed class NavigationAgent : Component
{
    const float SecondsBetweenSearches = 0.3f;

    readonly List<Vector3> _corners = [];
    double _nextSearch;

    /// <summary>Null for none. Far from any field the agent wants to stand still.</summary>
    public Vector3? Destination
    {
        get;
        set
        {
            if (value is null || field is null || Vector3.Distance(value.Value, field.Value) > 1) _nextSearch = 0;
            field = value;
        }
    }

    /// <summary>In m/s.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>It moves its object by itself.</summary>
    public bool MovesObject { get; set; }

    /// <summary>Towards the next corner of the way; zero at its end or without one.</summary>
    public Vector3 DesiredVelocity { get; private set; }

    /// <summary>The corners still ahead.</summary>
    public IReadOnlyList<Vector3> Corners => _corners;

    protected override void PhysicsStep()
    {
        var position = Transform.Position;
        if (Time.Now >= _nextSearch)
        {
            _nextSearch = Time.Now + SecondsBetweenSearches;
            _corners.Clear();
            if (Destination is { } destination) NavigationField.At(position)?.FindWay(position, destination, _corners);
        }

        var step = Speed * Time.FixedDelta;
        while (_corners.Count > 0 && Level(_corners[0] - position).Length() <= MathF.Max(step, 0.1f)) _corners.RemoveAt(0);
        DesiredVelocity = _corners.Count > 0 ? Level(_corners[0] - position).Normalized() * Speed : Vector3.Zero;
        if (MovesObject) Transform.Position = position + DesiredVelocity * Time.FixedDelta;
    }

    protected override void Disabled()
    {
        _corners.Clear();
        DesiredVelocity = Vector3.Zero;
    }

    static Vector3 Level(Vector3 way) => way with { Y = 0 };
}
