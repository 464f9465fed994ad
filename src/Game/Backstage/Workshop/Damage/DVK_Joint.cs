/*
 * Keeps a copy of a ConfigurableJoint's connected body, anchor, axis, motions and limits, and of
 * where its object hung. DVK_DetachablePart takes the copy with GetProperties at its start, before
 * it locks the joint; taken later, the copy would hold locked motions and the part could not swing
 * again. SetMotions then frees a joint that still exists, while SetProperties fills a new one
 * after the old was removed.
 */
namespace Hairpin.Game;

/// <summary>All settings of a joint and the place of its object, to build it anew after it has broken.</summary>
public sealed class DVK_Joint
{
    /// <summary>
    /// DisablePart also reads this: while the body lives, a part that came off is only switched
    /// off, so that a repair can bring it back; otherwise it is destroyed.
    /// </summary>
    public Rigidbody? connectedBody { get; private set; }
    public Vector3 anchor { get; private set; }
    public Vector3 axis { get; private set; }
    public JointMotion jointMotionAngularX { get; private set; }
    public JointMotion jointMotionAngularY { get; private set; }
    public JointMotion jointMotionAngularZ { get; private set; }
    public JointMotion jointMotionX { get; private set; }
    public JointMotion jointMotionY { get; private set; }
    public JointMotion jointMotionZ { get; private set; }
    public JointLimit linearLimit { get; private set; }
    public JointLimit lowAngularXLimit { get; private set; }
    public JointLimit highAngularXLimit { get; private set; }
    public JointLimit angularYLimit { get; private set; }
    public JointLimit angularZLimit { get; private set; }
    public Vector3 orgLocalPosition { get; private set; }
    public Quaternion orgLocalRotation { get; private set; }
    public SceneObject? orgParent { get; private set; }

    public static void LockPart(ConfigurableJoint joint) => joint.SetMotions(JointMotion.Locked);

    public void GetProperties(ConfigurableJoint joint)
    {
        (connectedBody, anchor, axis) = (joint.ConnectedBody, joint.Anchor, joint.Axis);
        (jointMotionX, jointMotionY, jointMotionZ) = (joint.MotionX, joint.MotionY, joint.MotionZ);
        (jointMotionAngularX, jointMotionAngularY, jointMotionAngularZ) =
            (joint.AngularMotionX, joint.AngularMotionY, joint.AngularMotionZ);
        (linearLimit, lowAngularXLimit, highAngularXLimit) = (joint.LinearLimit, joint.LowAngularXLimit, joint.HighAngularXLimit);
        (angularYLimit, angularZLimit) = (joint.AngularYLimit, joint.AngularZLimit);
        (orgLocalPosition, orgLocalRotation) = (joint.Transform.LocalPosition, joint.Transform.LocalRotation);
        // A part that comes off loses its parent, and the local position and rotation mean the
        // same place only under this one.
        orgParent = joint.SceneObject.Parent;
    }

    /// <summary>Puts the joint's object back in its place first: a joint holds its body as it lies when they are connected.</summary>
    public void SetProperties(ConfigurableJoint joint)
    {
        // The parent comes before the pose, because the stored numbers are relative to it.
        joint.SceneObject.SetParent(orgParent);
        (joint.Transform.LocalPosition, joint.Transform.LocalRotation) = (orgLocalPosition, orgLocalRotation);
        (joint.ConnectedBody, joint.Anchor, joint.Axis) = (connectedBody, anchor, axis);
        // This leaves the joint free to move as recorded; OnRepair locks it straight afterwards.
        SetMotions(joint);
        (joint.LinearLimit, joint.LowAngularXLimit, joint.HighAngularXLimit) = (linearLimit, lowAngularXLimit, highAngularXLimit);
        (joint.AngularYLimit, joint.AngularZLimit) = (angularYLimit, angularZLimit);
    }

    /// <summary>Undoes <see cref="LockPart"/>.</summary>
    public void SetMotions(ConfigurableJoint joint)
    {
        (joint.MotionX, joint.MotionY, joint.MotionZ) = (jointMotionX, jointMotionY, jointMotionZ);
        (joint.AngularMotionX, joint.AngularMotionY, joint.AngularMotionZ) =
            (jointMotionAngularX, jointMotionAngularY, jointMotionAngularZ);
    }
}
