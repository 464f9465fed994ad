namespace Hairpin.Engine;

public readonly record struct Triangle(Vector3 A, Vector3 B, Vector3 C)
{
    /// <summary>Its height above the ground's point (x, z); null beside it, or if it stands upright.</summary>
    public float? HeightAt(float x, float z)
    {
        var (ab, ac, ap) = (B - A, C - A, new Vector2(x - A.X, z - A.Z));
        var area = ab.X * ac.Z - ac.X * ab.Z;
        if (MathF.Abs(area) < 1e-7f) return null;

        var toB = (ap.X * ac.Z - ac.X * ap.Y) / area;
        var toC = (ab.X * ap.Y - ap.X * ab.Z) / area;
        return toB >= 0 && toC >= 0 && toB + toC <= 1 ? A.Y + toB * ab.Y + toC * ac.Y : null;
    }
}
