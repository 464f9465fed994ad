namespace Hairpin.Engine;

/// <summary>
/// The velocities of a body while a step's forces and wheels work on them. Arms lead from the centre of mass, in world axes.
/// </summary>
struct BodyMotion(Vector3 velocity, Vector3 angularVelocity, float inverseMass, Matrix4x4 inverseInertia)
{
    public Vector3 Velocity = velocity;
    public Vector3 AngularVelocity = angularVelocity;

    public readonly Vector3 SpinFrom(Vector3 angularImpulse) => Vector3.TransformNormal(angularImpulse, inverseInertia);

    /// <summary>How the body answers pushes at one point along one direction.</summary>
    public readonly Lever LeverAt(Vector3 arm, Vector3 direction)
    {
        var moment = Vector3.Cross(arm, direction);
        var spin = SpinFrom(moment);
        return new Lever(direction, moment, spin, inverseMass + Vector3.Dot(moment, spin));
    }

    public readonly float SpeedAlong(in Lever lever) => Vector3.Dot(Velocity, lever.Direction) + Vector3.Dot(AngularVelocity, lever.Moment);

    public void Push(in Lever lever, float impulse)
    {
        Velocity += lever.Direction * (impulse * inverseMass);
        AngularVelocity += lever.Spin * impulse;
    }
}

/// <summary>A point of a body and a direction. <paramref name="Give"/> is the speed that the point gains there for each N·s.</summary>
readonly record struct Lever(Vector3 Direction, Vector3 Moment, Vector3 Spin, float Give);
