namespace Hairpin.Game;

/// <summary>
/// A part of the body that hangs on the car by a joint: a bumper, a bonnet, a door. Hits first loosen it, so that it swings, and then tear
/// it off.
/// </summary>
public sealed class DVK_DetachablePart : DVK_Core
{
    const float StrengthPerImpulse = 10;

    DVK_Joint? jointProperties;
    CancellationTokenSource? _disabling;

    public enum DetachablePartType { Hood, Trunk, Door, Bumper_F, Bumper_R }

    public DetachablePartType partType { get; init; }

    /// <summary>Marks the part's centre of mass.</summary>
    public Transform? COM { get; init; }

    /// <summary>Only a part that has come off bumps into things.</summary>
    public Collider? partCollider { get; set; }

    /// <summary>It sits tight until it comes loose.</summary>
    public bool lockAtStart { get; init; } = true;

    public float strength { get; private set; } = 100;
    public float orgStrength { get; private set; } = 100;
    public bool isBreakable { get; init; } = true;
    public bool broken { get; private set; }

    /// <summary>The strengths at which it begins to swing and comes off.</summary>
    public int loosePoint { get; init; } = 65;

    public int detachPoint { get; init; }

    /// <summary>Seconds until a part that came off is gone.</summary>
    public float deactiveAfterSeconds { get; init; } = 5;

    /// <summary>How the wind turns a loose part, for each m/s.</summary>
    public Vector3 addTorqueAfterLoose { get; init; }

    public ConfigurableJoint? Joint => field.Lives() ? field : field = GetInParents<ConfigurableJoint>();

    public Rigidbody Rigid => field ??= GetInParents<Rigidbody>()!;

    bool IsLoose => strength <= loosePoint;

    public void OnCollision(float impulse)
    {
        if (broken) return;

        strength = MathF.Max(strength - impulse * StrengthPerImpulse, 0);
        CheckJoint();
    }

    /// <summary>Puts the part back, wherever it is, as firm as at first.</summary>
    public void OnRepair()
    {
        if (jointProperties is null) return;

        _disabling?.Cancel();
        SceneObject.Active = true;
        partCollider?.IsEnabled = false;
        if (broken)
        {
            Rigid.Velocity = Rigid.AngularVelocity = Vector3.Zero;
            jointProperties.SetProperties(SceneObject.Add(new ConfigurableJoint { PullsConnectedBody = false }));
        }
        (broken, strength) = (false, orgStrength);
        DVK_Joint.LockPart(Joint!);
    }

    public void GetJointProperties()
    {
        jointProperties = new();
        jointProperties.GetProperties(Joint!);
    }

    public void CheckJoint()
    {
        if (broken || Joint is not { } joint) return;

        if (isBreakable && strength <= detachPoint)
        {
            broken = true;
            partCollider?.IsEnabled = true;
            joint.Remove();
            SceneObject.SetParent(null, keepWorldPose: true);
            DisablePart(deactiveAfterSeconds).Forget();
        }
        else if (IsLoose)
        {
            partCollider?.IsEnabled = false;
            jointProperties?.SetMotions(joint);
        }
    }

    protected override void Started()
    {
        orgStrength = strength;
        partCollider ??= GetInChildren<Collider>();
        partCollider?.IsEnabled = false;
        if (COM is not null) Rigid.CenterOfMass = COM.LocalPosition;
        if (Joint is not { } joint)
        {
            Log.Warning($"Configurable Joint not found for {Name}!");
            IsEnabled = false;
            return;
        }

        joint.PullsConnectedBody = false;
        GetJointProperties();
        if (lockAtStart) LockJoint().Forget();
    }

    protected override void PhysicsStep()
    {
        if (broken || !IsLoose || addTorqueAfterLoose == Vector3.Zero) return;

        Rigid.AddRelativeTorque(addTorqueAfterLoose * Vector3.Dot(Rigid.Velocity, Transform.Forward));
    }

    async Task LockJoint()
    {
        await Wait.PhysicsStep(Lifetime);
        if (Joint is { } joint && !IsLoose) DVK_Joint.LockPart(joint);
    }

    async Task DisablePart(float delay)
    {
        using var disabling = _disabling = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        try
        {
            await Wait.Seconds(delay, disabling.Token);
            if (jointProperties?.connectedBody.Lives() == true) SceneObject.Active = false;
            else SceneObject.Destroy();
        }
        finally
        {
            _disabling = null;
        }
    }
}
