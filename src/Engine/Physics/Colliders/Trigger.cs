namespace Hairpin.Engine;

/// <summary>
/// A box that reports the bodies that come into it and leave it, but for the one that it is fixed to. It tests the whole way of a body
/// through a step, so that nothing is fast enough to jump over it.
/// </summary>
public sealed class Trigger : BoxCollider
{
    readonly List<Collider> _inside = [];
    Action? _tellWhoStays;

    public Trigger() => IsTrigger = true;

    /// <summary>With the first collider of the body, once for each body.</summary>
    public event Action<Collider>? Entered;

    /// <summary>In every step, for all that are inside.</summary>
    public event Action<Collider>? Stayed;

    public event Action<Collider>? Exited;

    /// <summary>It also reports others that have this switched on, such as two couplings that come together.</summary>
    public bool MeetsTriggers { get; init; }

    protected override void Disabled()
    {
        base.Disabled();
        _inside.Clear();
    }

    /// <summary>Queues the events of the step that has just run.</summary>
    internal void Watch(List<Rigidbody> bodies, List<Collider> scenery, List<Action> events)
    {
        for (var i = _inside.Count - 1; i >= 0; i--)
        {
            if (!_inside[i].IsRunning) _inside.RemoveAt(i);
        }

        foreach (var body in bodies)
        {
            if (body.MainCollider is not { } collider || !Physics.LayersCollide(SceneObject.Layer, collider.SceneObject.Layer)) continue;

            var touches = Touches(body) && !SceneObject.IsWithin(body.SceneObject);
            if (touches != _inside.Contains(collider)) Change(collider, touches, events);
        }
        if (MeetsTriggers) WatchTriggers(scenery, events);
        if (Stayed is not null && _inside.Count > 0) events.Add(_tellWhoStays ??= TellWhoStays);
    }

    void WatchTriggers(List<Collider> scenery, List<Action> events)
    {
        foreach (var collider in scenery)
        {
            if (collider is not Trigger { MeetsTriggers: true } other || other == this) continue;

            var touches = Covers(other) && other.Covers(this) && !IsFixedTo(other);
            if (touches != _inside.Contains(other)) Change(other, touches, events);
        }
    }

    bool IsFixedTo(Trigger other) => GetInParents<Rigidbody>() is { } body && other.SceneObject.IsWithin(body.SceneObject);

    void TellWhoStays()
    {
        for (var i = _inside.Count - 1; i >= 0; i--)
        {
            if (i < _inside.Count && _inside[i].IsRunning) Stayed?.Invoke(_inside[i]);
        }
    }

    /// <summary>The other's corners spread over this box, in its own axes.</summary>
    bool Covers(Trigger other) =>
        Matrix4x4.Invert(Transform.LocalToWorld, out var toOwn)
        && LocalBounds.Overlaps(other.LocalBounds.Transformed(other.Transform.LocalToWorld * toOwn));

    void Change(Collider collider, bool entered, List<Action> events)
    {
        if (entered) _inside.Add(collider);
        else _inside.Remove(collider);
        events.Add(() => (entered ? Entered : Exited)?.Invoke(collider));
    }

    /// <summary>The way of the body's middle against this box, grown by the body's size.</summary>
    bool Touches(Rigidbody body)
    {
        var toLocal = Quaternion.Conjugate(Transform.Rotation);
        var centre = Transform.TransformPoint(Center);
        var shape = body.ShapeBounds.Transformed(Matrix4x4.CreateFromQuaternion(toLocal * body.Rotation));
        var to = Vector3.Transform(body.Position - centre, toLocal) + shape.Center;
        var way = Vector3.Transform(body.StepMotion, toLocal);
        var from = to - way;
        var reach = Vector3.Abs(Size * Transform.WorldScale) / 2 + shape.Extents;

        var (enter, exit) = (0f, 1f);
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(way[axis]) < 1e-6f)
            {
                if (MathF.Abs(from[axis]) > reach[axis]) return false;
                continue;
            }

            var near = (-reach[axis] - from[axis]) / way[axis];
            var far = (reach[axis] - from[axis]) / way[axis];
            enter = MathF.Max(enter, MathF.Min(near, far));
            exit = MathF.Min(exit, MathF.Max(near, far));
        }
        return enter <= exit;
    }
}
