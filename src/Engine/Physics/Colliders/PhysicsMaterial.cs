namespace Hairpin.Engine;

/// <summary>What a collider is made of. Wheels tell surfaces apart by it; the friction is that of a body sliding on it.</summary>
public sealed record PhysicsMaterial(string Name, float Friction = PhysicsMaterial.DefaultFriction)
{
    public const float DefaultFriction = 0.2f;
}
