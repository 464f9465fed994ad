namespace Hairpin.Game;

/// <summary>
/// What hits do to a car: its body dents, its wheels are pushed in or torn off, parts come loose and lamps break. A hit only notes how the
/// body shall look; whoever wants to see it calls <see cref="UpdateDamage"/> and <see cref="UpdateRepair"/> in every frame.
/// </summary>
public sealed partial class DVK_Damage
{
    /// <summary>Of a collision's N·s.</summary>
    const float NewtonSecondsPerImpulse = 10_000;

    const float HardestImpulse = 10;

    public enum DeformationMode
    {
        /// <summary>The body gives way within a second.</summary>
        Accurate,

        /// <summary>At once.</summary>
        Fast,
    }

    /// <summary>The corners of one mesh, in its own space.</summary>
    public sealed record OriginalMeshVerts(Vector3[] meshVerts);

    /// <summary>Where a wheel is mounted, in its parent's space.</summary>
    public record struct OriginalWheelPos(Vector3 wheelPosition, Quaternion wheelRotation);

    public DVK_CarControllerV4? carController { get; private set; }
    public bool initialized { get; private set; }

    // What can be damaged
    public MeshRenderer[] meshFilters { get; private set; } = [];
    public DVK_DetachablePart[] detachableParts { get; private set; } = [];
    public DVK_Light[] lights { get; private set; } = [];
    public DVK_WheelCollider[] wheels { get; private set; } = [];

    /// <summary>The layers of what does damage.</summary>
    public int damageFilter { get; set; } = Physics.AllLayers;

    /// <summary>Weaker hits do nothing.</summary>
    public float minimumCollisionImpulse { get; set; } = 0.5f;

    /// <summary>How far in metres a corner or a wheel may be pushed. Without limit at 0.</summary>
    public float maximumDamage { get; set; } = 0.5f;

    // The body
    public bool meshDeformation { get; set; } = true;
    public DeformationMode deformationMode { get; set; } = DeformationMode.Fast;
    public float damageRadius { get; set; } = 0.75f;
    public float damageMultiplier { get; set; } = 1;
    public bool recalculateNormals { get; set; } = true;

    /// <summary>What is nearer to its place than this counts as repaired.</summary>
    public float minimumVertDistanceForDamagedMesh { get; set; } = 0.002f;

    // Wheels, lamps and parts
    public bool wheelDamage { get; set; } = true;
    public float wheelDamageRadius { get; set; } = 1;
    public float wheelDamageMultiplier { get; set; } = 1;

    /// <summary>A wheel that is pushed beyond <see cref="maximumDamage"/> comes off.</summary>
    public bool wheelDetachment { get; set; } = true;

    public bool lightDamage { get; set; } = true;
    public float lightDamageRadius { get; set; } = 0.5f;
    public float lightDamageMultiplier { get; set; } = 1;
    public bool partDamage { get; set; } = true;
    public float partDamageRadius { get; set; } = 1;
    public float partDamageMultiplier { get; set; } = 1;

    // How it stands
    public bool repairNow { get; set; }
    public bool repaired { get; private set; } = true;
    public bool deformingNow { get; private set; }
    public bool deformed { get; private set; } = true;
    public float deformationTime { get; private set; }

    /// <summary>Of the last hit, in the world.</summary>
    public Vector3 contactPoint { get; private set; }

    public Vector3[] contactPoints { get; private set; } = [];

    public static Vector3 ContactPointsMagnitude(IReadOnlyCollection<Vector3> points) =>
        points.Count == 0 ? Vector3.Zero : points.Aggregate(Vector3.Zero, (sum, point) => sum + point) / points.Count;

    public void Initialize(DVK_CarControllerV4 car) => (carController, initialized) = (car, true);

    public void GetMeshes(MeshRenderer[] all) => meshFilters = all;

    public void GetLights(DVK_Light[] all) => lights = all;

    public void GetParts(DVK_DetachablePart[] all) => detachableParts = all;

    public void GetWheels(DVK_WheelCollider[] all) => wheels = all;

    /// <summary>Takes all of the car's meshes but those of its wheels.</summary>
    public void CollectProperMeshFilters()
    {
        if (carController is not { } car) return;

        var wheelModels = Array.ConvertAll(car.AllWheelColliders, wheel => wheel.wheelModel.SceneObject);
        meshFilters =
        [
            .. car.GetAllInChildren<MeshRenderer>(includeInactive: true).Where(shown =>
                shown.Mesh is not null && !Array.Exists(wheelModels, shown.SceneObject.IsWithin)),
        ];
    }

    public bool Heeds(Collider other) => (damageFilter & 1 << other.SceneObject.Layer) != 0;

    public void OnCollision(Collision collision)
    {
        if (!Heeds(collision.Collider)) return;

        var impulse = collision.Impulse.Length() / NewtonSecondsPerImpulse;
        if (collision.Collider.Rigidbody is { } body) impulse *= body.Mass / 1000;
        Hit(impulse, [.. collision.Contacts.Select(contact => contact.Point)]);
    }

    /// <summary>Does the same damage where a ray has hit the car.</summary>
    public void OnCollisionWithRay(RaycastHit hit, float impulse) => Hit(impulse, [hit.Point]);

    /// <summary>Forgets the car and all that was noted about it.</summary>
    public void Cleanup()
    {
        deformationTime = 0;
        (repairNow, repaired, deformingNow, deformed) = (false, true, false, true);
        (contactPoint, contactPoints) = (Vector3.Zero, []);
        foreach (var octree in octrees) octree?.Clear();
        octrees = [];
        (originalMeshData, damagedMeshData, originalWheelData, damagedWheelData) = (null, null, null, null);
        (meshFilters, detachableParts, lights, wheels) = ([], [], [], []);
        (carController, initialized) = (null, false);
    }

    void Hit(float impulse, Vector3[] points)
    {
        if (carController is not { useDamage: true } || !initialized || impulse < minimumCollisionImpulse || impulse <= 0) return;

        impulse = MathF.Min(impulse, HardestImpulse);
        (repairNow, repaired, deformingNow, deformed) = (false, false, true, false);
        (contactPoints, contactPoint) = (points, ContactPointsMagnitude(points));
        if (meshDeformation) DamageMesh(impulse);
        if (wheelDamage) DamageWheel(impulse);
        if (partDamage) DamagePart(impulse);
        if (lightDamage) DamageLight(impulse);
    }
}
