using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Hairpin.Engine;

/// <summary>All bodies and scenery of one game, and the solver that keeps them apart.</summary>
sealed class PhysicsWorld : IBroadPhaseFilter, IDisposable
{
    /// <summary>All triangles of a piece of road at once would take a millisecond or two. Far from everything, they can wait.</summary>
    const int ShapesAStep = 32;

    /// <summary>Metres between things that count as touching.</summary>
    const float Touching = 0.0001f;

    readonly List<Rigidbody> _bodies = [];
    readonly List<Rigidbody> _announcing = [];
    readonly List<Collider> _scenery = [];
    readonly List<ConfigurableJoint> _joints = [];
    readonly List<RigidBody> _leaving = [];
    readonly List<Action> _triggerEvents = [];
    readonly List<RaycastHit> _hits = [];
    readonly int[] _ignoredLayers = new int[32];
    readonly List<Collider> _overlapping = [];
    readonly DynamicTree.RayCastFilterPre _isSeen;
    readonly DynamicTree.FindNearestFilterPre _isNear;
    readonly DynamicTree.FindNearestFilterPost _gather;
    readonly DynamicTree.RayCastFilterPost _isFromOutside, _collect;
    (Vector3 Origin, Vector3 Direction, int Mask, bool Triggers, bool Bodies, int Layers) _ray;
    bool _hasNewcomers;

    public PhysicsWorld()
    {
        // Bodies add gravity themselves, before their wheels answer it. The default mode orders contacts differently in each process.
        Solver = new World { Gravity = JVector.Zero, SubstepCount = 1, SolveMode = SolveMode.Deterministic, BroadPhaseFilter = this };
        _isSeen = IsSeen;
        _isFromOutside = result => result.Lambda > 0;
        _collect = Collect;
        _isNear = IsSeen;
        _gather = Gather;
    }

    public World Solver { get; }

    public static Collider? ColliderOf(RigidBody body) => body.Tag as Collider ?? (body.Tag as Rigidbody)?.MainCollider;

    public void Add(Rigidbody body)
    {
        _bodies.Add(body);
        _hasNewcomers = true;
    }

    /// <summary>It enters the solver with the next step or ray: things are often moved right after they appear.</summary>
    public void Add(Collider scenery)
    {
        _scenery.Add(scenery);
        _hasNewcomers = true;
    }

    public void Add(ConfigurableJoint joint) => _joints.Add(joint);

    public void Remove(ConfigurableJoint joint) => _joints.Remove(joint);

    public void Remove(Rigidbody body)
    {
        ReleaseJoints(body);
        _bodies.Remove(body);
    }

    /// <summary>Takes the body's joints out of the solver. They are tied anew before the next step.</summary>
    public void ReleaseJoints(Rigidbody body)
    {
        foreach (var joint in _joints)
        {
            if (joint.Holds(body)) joint.Release();
        }
    }

    /// <summary>For the bodies below another one in the tree.</summary>
    public void ForPartsOf(Rigidbody carrier, Action<Rigidbody> action)
    {
        foreach (var body in _bodies)
        {
            if (body.Carrier == carrier) action(body);
        }
    }

    /// <summary>Nothing finds it any more. Its shapes leave the solver as they came, a few in each step.</summary>
    public void Remove(Collider scenery, RigidBody? solverBody)
    {
        _scenery.Remove(scenery);
        if (solverBody is null) return;

        solverBody.Tag = null;
        _leaving.Add(solverBody);
    }

    public int MaskOf(int layer) => ~_ignoredLayers[layer];

    public void Ignore(int layer, int otherLayer, bool ignore)
    {
        Switch(ref _ignoredLayers[layer], 1 << otherLayer);
        Switch(ref _ignoredLayers[otherLayer], 1 << layer);

        void Switch(ref int mask, int bit) => mask = ignore ? mask | bit : mask & ~bit;
    }

    public void Sync()
    {
        _hasNewcomers = false;
        foreach (var collider in _scenery) collider.Place();
        foreach (var body in _bodies) body.Sync();
    }

    public void Show(float share)
    {
        foreach (var body in _bodies) body.Show(share);
    }

    public void Step(float step)
    {
        TakeLeaversOut();
        if (_bodies.Count == 0) return;

        Sync();
        _scenery.Find(static collider => collider.IsArriving)?.Arrive(ShapesAStep);
        foreach (var body in _bodies)
        {
            body.BeforeSolver(step);
            FinishSceneryIn(body.ReachIn(step));
        }
        foreach (var joint in _joints) joint.Sync();
        Solver.Step(step, multiThread: false);
        foreach (var body in _bodies) body.AfterSolver();
        foreach (var collider in _scenery) (collider as Trigger)?.Watch(_bodies, _scenery, _triggerEvents);
        Announce();
    }

    public bool Raycast(Vector3 origin, Vector3 direction, float reach, int mask, bool triggers, out RaycastHit hit)
    {
        _ray = (origin, direction, mask, triggers, Bodies: true, Layers: 0);
        return Cast(reach, _isFromOutside, out hit);
    }

    /// <summary>The nearest solid scenery that things of a layer collide with.</summary>
    public bool FindScenery(Vector3 origin, Vector3 direction, float reach, int layer, out RaycastHit hit)
    {
        _ray = (origin, direction, MaskOf(layer), Triggers: false, Bodies: false, Layers: 1 << layer);
        return Cast(reach, _isFromOutside, out hit);
    }

    public int RaycastAll(Vector3 origin, Vector3 direction, float reach, int mask, bool triggers, Span<RaycastHit> hits)
    {
        _ray = (origin, direction, mask, triggers, Bodies: true, Layers: 0);
        _hits.Clear();
        Cast(reach, _collect, out _);
        var count = Math.Min(_hits.Count, hits.Length);
        for (var i = 0; i < count; i++) hits[i] = _hits[i];
        return count;
    }

    /// <summary>Fills <paramref name="found"/> with what touches a ball, and returns their number.</summary>
    public int OverlapSphere(Vector3 centre, float radius, int mask, bool triggers, Span<Collider> found)
    {
        if (_hasNewcomers) Sync();
        FinishSceneryIn(new Bounds(centre, centre).Grown(radius));
        _ray = (centre, default, mask, triggers, Bodies: true, Layers: 0);
        _overlapping.Clear();
        Solver.DynamicTree.FindNearestSphere(radius, centre, Touching, _isNear, _gather, out _, out _, out _, out _, out _);
        var count = Math.Min(_overlapping.Count, found.Length);
        for (var i = 0; i < count; i++) found[i] = _overlapping[i];
        return count;
    }

    public void Dispose() => Solver.Dispose();

    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy first, IDynamicTreeProxy second) =>
        ColliderOf(first) is { IsTrigger: false } a && ColliderOf(second) is { IsTrigger: false } b
        && (MaskOf(a.SceneObject.Layer) & ~a.ExcludedLayers & 1 << b.SceneObject.Layer) != 0
        && (b.ExcludedLayers & 1 << a.SceneObject.Layer) == 0
        && (_joints.Count == 0 || a.Rigidbody is not { } body || b.Rigidbody is not { } other || !AreJoined(body, other));

    static Collider? ColliderOf(IDynamicTreeProxy shape) => ColliderOf(((RigidBodyShape)shape).RigidBody);

    bool AreJoined(Rigidbody first, Rigidbody second)
    {
        foreach (var joint in _joints)
        {
            if (joint.Joins(first, second)) return true;
        }
        return false;
    }

    /// <summary>Listeners may add and remove anything, so they run when the step is over, from lists of their own.</summary>
    void Announce()
    {
        _announcing.AddRange(_bodies);
        foreach (var body in _announcing)
        {
            try
            {
                body.AnnounceCollisions();
            }
            catch (Exception exception)
            {
                Log.Error($"A collision of {body.SceneObject}", exception);
            }
        }
        _announcing.Clear();

        foreach (var raise in _triggerEvents)
        {
            try
            {
                raise();
            }
            catch (Exception exception)
            {
                Log.Error("A trigger", exception);
            }
        }
        _triggerEvents.Clear();
    }

    bool Cast(float reach, DynamicTree.RayCastFilterPost accept, out RaycastHit hit)
    {
        if (_hasNewcomers) Sync();
        FinishSceneryIn(Bounds.Around([_ray.Origin, _ray.Origin + _ray.Direction * reach]));

        var found = Solver.DynamicTree.RayCast(
            _ray.Origin, _ray.Direction, reach, _isSeen, accept, out var shape, out var normal, out var distance);
        hit = found ? HitOn(shape!, normal, distance) : default;
        return found;
    }

    void TakeLeaversOut()
    {
        for (var i = _leaving.Count - 1; i >= 0; i--)
        {
            // While another body still rests on it, it must stay: the solver would go on carrying that body.
            var leaver = _leaving[i];
            if (leaver.Shapes.Count <= ShapesAStep || leaver.Contacts.Count > 0)
            {
                Solver.Remove(leaver);
                _leaving.RemoveAt(i);
                continue;
            }

            for (var taken = 0; taken < ShapesAStep; taken++) leaver.RemoveShape(leaver.Shapes[^1], MassInertiaUpdateMode.Preserve);
        }
    }

    /// <summary>Whatever a ray or a body could meet there must be whole.</summary>
    void FinishSceneryIn(Bounds area)
    {
        foreach (var collider in _scenery)
        {
            if (collider.IsArriving && collider.Bounds.Grown(1).Overlaps(area)) collider.Arrive();
        }
    }

    bool IsSeen(IDynamicTreeProxy shape) =>
        ColliderOf(shape) is { } collider && (_ray.Mask & 1 << collider.SceneObject.Layer) != 0
        && (_ray.Layers & collider.ExcludedLayers) == 0
        && (_ray.Triggers || !collider.IsTrigger) && (_ray.Bodies || collider.Rigidbody is null);

    /// <summary>Notes a hit in its place by distance and refuses it, so that the ray goes on.</summary>
    bool Collect(DynamicTree.RayCastResult result)
    {
        if (!_isFromOutside(result)) return false;

        var place = 0;
        while (place < _hits.Count && _hits[place].Distance <= result.Lambda) place++;
        _hits.Insert(place, HitOn(result.Entity!, result.Normal, result.Lambda));
        return false;
    }

    /// <summary>Notes what touches and refuses it, so that the search goes on.</summary>
    bool Gather(DynamicTree.FindNearestResult result)
    {
        if (ColliderOf(result.Entity!) is { } collider && !_overlapping.Contains(collider)) _overlapping.Add(collider);
        return false;
    }

    RaycastHit HitOn(IDynamicTreeProxy shape, Vector3 normal, float distance) =>
        new(_ray.Origin + _ray.Direction * distance, normal, distance, ColliderOf(shape)!);
}
