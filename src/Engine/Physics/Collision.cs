namespace Hairpin.Engine;

/// <summary>A place where a body touches something; the normal points at the body.</summary>
public readonly record struct ContactPoint(Vector3 Point, Vector3 Normal);

/// <summary>How a body touched one other thing in the last step. The record is used again: read it, don't keep it.</summary>
public sealed class Collision
{
    internal readonly List<ContactPoint> Points = [];

    /// <summary>What was hit; <see cref="Collider.Rigidbody"/> says whether that is a body.</summary>
    public Collider Collider { get; internal set; } = null!;

    /// <summary>The other's velocity less this body's, before the step changed them.</summary>
    public Vector3 RelativeVelocity { get; internal set; }

    /// <summary>The momentum that this body received, in N·s.</summary>
    public Vector3 Impulse { get; internal set; }

    public IReadOnlyList<ContactPoint> Contacts => Points;

    internal bool IsNew { get; set; }
}
