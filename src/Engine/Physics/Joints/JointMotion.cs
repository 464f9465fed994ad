namespace Hairpin.Engine;

/// <summary>What a joint allows along or about one of its axes.</summary>
public enum JointMotion
{
    Locked,
    Limited,
    Free,
}

/// <summary>
/// How far a limited motion goes, in metres or degrees. Bounciness and contact distance belong to what is authored and restored with a
/// joint; this solver stops softly at every limit.
/// </summary>
public readonly record struct JointLimit(float Limit, float Bounciness = 0, float ContactDistance = 0);
