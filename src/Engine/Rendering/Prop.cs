namespace Hairpin.Engine;

/// <summary>A tree, a rock or a house: a scenery mesh that stands in many places.</summary>
/// <param name="Yaw">Degrees about y.</param>
public readonly record struct Prop(Mesh Mesh, Vector3 Position, float Yaw = 0, float Scale = 1)
{
    public const float UsualReach = 130;

    const float FarDistance = 37;

    /// <summary>The metres over which a prop that comes into reach grows out of the ground.</summary>
    const float Growing = 12;

    /// <summary>A plainer mesh for the distance.</summary>
    public Mesh? FarMesh { get; init; }

    /// <summary>
    /// How the slope that it follows rises along world x and z, in metres per metre. It is sheared, not turned: posts and legs stay upright.
    /// </summary>
    public Vector2 Rise { get; init; }

    /// <summary>It is turned with that slope after all, as a stone is, and drawn out a little.</summary>
    public bool IsTurned { get; init; }

    /// <summary>Darker or lighter than its brothers: about -0.2 to 0.2.</summary>
    public float Shade { get; init; }

    /// <summary>How much light of nearby lamps it gets at night, 0 to 1.</summary>
    public float Lamplight { get; init; }

    /// <summary>How much it bends in the wind: 0 for stone, 1 for trees and grass.</summary>
    public float Sway { get; init; }

    /// <summary>Metres from which even the biggest prop is not shown.</summary>
    public float Reach { get; init; } = UsualReach;

    /// <summary>
    /// The ground where the prop's shade falls: how it rises along that, how high it lies above the prop's place, and how it rises across.
    /// Null where there is no shade.
    /// </summary>
    public Vector3? Ground { get; init; }

    /// <summary>The way in which shade falls on level ground.</summary>
    public static Vector3 AwayFromSun { get; } = -Vector3.Normalize(Atmosphere.SunDirection with { Y = 0 });

    /// <summary>The longest that something of length 1 becomes on the slope.</summary>
    public float Stretch => MathF.Sqrt(1 + Rise.LengthSquared());

    float Radius => Scale * Mesh.Bounds.Extents.Length();

    /// <summary>Where the slope moves a point that counts from the prop's foot. scenery.vert does the same.</summary>
    public Vector3 OnSlope(Vector3 point)
    {
        var tip = IsTurned ? point.Y : 0;
        return new(point.X - tip * Rise.X, point.Y + point.X * Rise.X + point.Z * Rise.Y, point.Z - tip * Rise.Y);
    }

    /// <summary>A small prop turns plain sooner than a big one.</summary>
    public Mesh MeshAt(float distance) => FarMesh is not null && distance > MathF.Min(16 + 8 * Radius, FarDistance) ? FarMesh : Mesh;

    /// <summary>The scale to show it at from this distance. It dwindles to 0 where the prop gets too small to see: nothing pops.</summary>
    public float ScaleAt(float distance) => Scale * Maths.Clamp01((MathF.Min(26 + 50 * Radius, Reach) - distance) / Growing);
}
