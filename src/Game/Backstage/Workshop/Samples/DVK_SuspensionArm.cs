namespace Hairpin.Game;

/// <summary>An arm that moves or turns as its wheel goes up and down.</summary>
public sealed class DVK_SuspensionArm : DVK_Core
{
    Vector3 orgPos;
    Quaternion orgRot;
    float totalSuspensionDistance;

    public enum SuspensionType { Position, Rotation }

    public enum Axis { X, Y, Z }

    public required DVK_WheelCollider wheelcollider { get; init; }
    public SuspensionType suspensionType { get; init; }
    public Axis axis { get; init; }

    /// <summary>Degrees at rest, and for each metre that the wheel moves.</summary>
    public float offsetAngle { get; init; } = 30;

    public float angleFactor { get; init; } = 150;

    /// <summary>How high the hub stands, from the wheel's mount.</summary>
    float SuspensionDistance => wheelcollider.Transform.InverseTransformPoint(wheelcollider.WheelCollider.HubPosition).Y;

    protected override void Started() =>
        (orgPos, orgRot, totalSuspensionDistance) = (Transform.LocalPosition, Transform.LocalRotation, SuspensionDistance);

    protected override void LateFrame()
    {
        if (!wheelcollider.Lives() || !wheelcollider.SceneObject.ActiveInHierarchy) return;

        var moved = SuspensionDistance - totalSuspensionDistance;
        var along = axis switch { Axis.X => Vector3.UnitX, Axis.Y => Vector3.UnitY, _ => Vector3.UnitZ };
        var turns = suspensionType == SuspensionType.Rotation;
        Transform.LocalPosition = turns ? orgPos : orgPos + orgRot.Rotate(along * moved);
        Transform.LocalRotation = turns ? orgRot * Rotation.AngleAxis(moved * angleFactor - offsetAngle, along) : orgRot;
    }
}
