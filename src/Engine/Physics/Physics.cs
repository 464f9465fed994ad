namespace Hairpin.Engine;

/// <summary>Where a ray met a collider.</summary>
public readonly record struct RaycastHit(Vector3 Point, Vector3 Normal, float Distance, Collider Collider);

/// <summary>Questions to the physical world. A mask has one bit for each layer that a ray is to see.</summary>
public static class Physics
{
    public const int AllLayers = ~0;

    public static readonly Vector3 Gravity = new(0, -9.81f, 0);

    [ThreadStatic] static PhysicsWorld? _world;

    internal static PhysicsWorld World => _world ??= GameLoop.Current.Own(new PhysicsWorld());

    /// <summary>The nearest hit. Colliders that the ray starts in don't count.</summary>
    public static bool Raycast(
        Vector3 origin, Vector3 direction, out RaycastHit hit, float maxDistance, int mask = AllLayers, bool hitTriggers = false) =>
        World.Raycast(origin, Vector3.Normalize(direction), maxDistance, mask, hitTriggers, out hit);

    public static bool Linecast(Vector3 from, Vector3 to, out RaycastHit hit, int mask = AllLayers, bool hitTriggers = false)
    {
        hit = default;
        return from != to && Raycast(from, to - from, out hit, Vector3.Distance(from, to), mask, hitTriggers);
    }

    /// <summary>Fills <paramref name="hits"/> with the hits, nearest first, and returns their number.</summary>
    public static int RaycastAll(
        Vector3 origin, Vector3 direction, Span<RaycastHit> hits, float maxDistance, int mask = AllLayers, bool hitTriggers = false) =>
        World.RaycastAll(origin, Vector3.Normalize(direction), maxDistance, mask, hitTriggers, hits);

    /// <summary>Fills <paramref name="found"/> with the colliders that touch a ball, and returns their number.</summary>
    public static int OverlapSphere(
        Vector3 center, float radius, Span<Collider> found, int mask = AllLayers, bool hitTriggers = false) =>
        World.OverlapSphere(center, radius, mask, hitTriggers, found);

    /// <summary>Lets rays see at once what was moved since the last step. New colliders they see anyway.</summary>
    public static void SyncTransforms() => World.Sync();

    public static void IgnoreLayerCollision(int layer, int otherLayer, bool ignore = true) => World.Ignore(layer, otherLayer, ignore);

    public static bool LayersCollide(int layer, int otherLayer) => (World.MaskOf(layer) & 1 << otherLayer) != 0;

    /// <summary>Sets the transforms of all bodies to a point between the last two steps: 0 is the one before, 1 the last.</summary>
    internal static void ShowBodies(float share) => _world?.Show(share);

    internal static void Step() => _world?.Step(Time.FixedDelta);
}
