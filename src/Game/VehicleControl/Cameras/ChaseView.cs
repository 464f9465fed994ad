namespace Hairpin.Game;

/// <summary>The view from behind the car: it leans into slides, widens with speed, jolts on impacts and stays in front of walls.</summary>
sealed class ChaseView
{
    const float TurnRate = 3.5f;
    const float Pitch = 16;
    const float TiltPerSidewaysSpeed = 0.9f;
    const float MinimumFOV = 40;
    const float MaximumFOV = 60;

    /// <summary>A portrait window is narrow: from the usual distance the car's tail would fill it.</summary>
    const float StepBack = 2.4f;

    /// <summary>For each metre that the car reaches from its middle.</summary>
    const float DistancePerExtent = 2.7f * StepBack, HeightPerExtent = 0.65f * StepBack;

    /// <summary>The share of a gap that closes in a second.</summary>
    const float FocusRate = 2, JoltFadeRate = 5, JoltFollowRate = 10;

    const float WidestAtKmh = 150;
    const float WallClearance = 0.2f;

    /// <summary>In m/s.</summary>
    const float SoftestBlow = 5;

    static readonly Vector3 LookOffset = new(0, 0, 0.2f);

    Quaternion _heading = Quaternion.Identity;
    float _distance = 6;
    float _height = 2;
    float _extent = 2;
    Vector3 _joltOffset;
    Quaternion _joltTurn = Quaternion.Identity;

    /// <summary>Whether something solid, other than the car, lies between the car and a point.</summary>
    public static bool IsHidden(DVK_CarControllerV4 car, Vector3 point, out RaycastHit wall) =>
        Physics.Linecast(car.Rigid.WorldCenterOfMass, point, out wall) && !wall.Collider.SceneObject.IsWithin(car.SceneObject);

    /// <summary>Moves, over a few seconds, to the distance that suits a car of this half-size.</summary>
    public void Focus(float extent) => _extent = extent;

    public void Begin(DVK_CarControllerV4 car) => _heading = car.Transform.Rotation;

    /// <summary>Places the rig, and the camera within it. Returns the field of view.</summary>
    public float Follow(Transform rig, Transform pivot, DVK_CarControllerV4 car)
    {
        var delta = Time.Delta;
        _distance = Maths.Lerp(_distance, DistancePerExtent * _extent, FocusRate * delta);
        _height = Maths.Lerp(_height, HeightPerExtent * _extent, FocusRate * delta);
        _heading = Quaternion.Slerp(_heading, car.Transform.Rotation, Maths.Clamp01(TurnRate * delta));

        var eye = car.Transform.TransformPoint(LookOffset) + _heading.Rotate(new(0, _height, -_distance));
        if (IsHidden(car, eye, out var wall)) eye = wall.Point + wall.Normal * WallClearance;
        var sidewaysSpeed = Maths.Clamp(car.Transform.InverseTransformDirection(car.Rigid.Velocity).X, -10, 10);
        rig.SetPose(eye, _heading * Rotation.Euler(Pitch, 0, TiltPerSidewaysSpeed * sidewaysSpeed));

        _joltOffset = Maths.Lerp(_joltOffset, Vector3.Zero, JoltFadeRate * delta);
        _joltTurn = Quaternion.Lerp(_joltTurn, Quaternion.Identity, Maths.Clamp01(JoltFadeRate * delta));
        pivot.LocalPosition = Maths.Lerp(pivot.LocalPosition, _joltOffset, JoltFollowRate * delta);
        pivot.LocalRotation = Quaternion.Lerp(pivot.LocalRotation, _joltTurn, Maths.Clamp01(JoltFollowRate * delta));
        return Maths.Lerp(MinimumFOV, MaximumFOV, car.speed / WidestAtKmh);
    }

    public void Shake(Transform rig, Collision collision)
    {
        if (collision.Contacts is not [var contact, ..]) return;

        // Landings count less than walls.
        var blow = collision.RelativeVelocity * (1 - MathF.Abs(Vector3.Dot(rig.Up, contact.Normal)));
        if (MathF.Abs(Vector3.Dot(blow, contact.Normal)) < SoftestBlow) return;
        var jolt = rig.InverseTransformDirection(blow) / 30;
        _joltOffset -= jolt * 5;
        _joltTurn = Rotation.Euler(-10 * jolt.Z, -10 * jolt.Y, -10 * jolt.X);
    }
}
