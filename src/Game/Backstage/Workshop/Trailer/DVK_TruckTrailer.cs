/*
 * Holds a trailer to a car through one joint and switches it between coupled and standing alone.
 * Started saves the joint's configured motions, then either couples to a car already on the joint
 * or frees it. AttachTrailer and DetachTrailer undo each other's changes to the joint, the legs,
 * the lights and the car's link back. PhysicsStep reads the outcome from carController and the
 * joint to set wheel torque and brakes, while Frame runs the cool-down and turns the visible
 * wheels.
 */
namespace Hairpin.Game;

/// <summary>A trailer. It couples to a car when their <see cref="DVK_TrailerAttachPoint"/>s meet, and follows it on a joint.</summary>
public sealed class DVK_TruckTrailer : Component
{
    /// <summary>After coupling or letting go, no car can couple for so many seconds.</summary>
    const float CoolDown = 1;

    const float BrokenAwayBrake = 5000;
    const float AtRest = 0.01f;

    Rigidbody rigid = null!;
    ConfigurableJoint joint = null!;
    /// <summary>
    /// Seconds left until a car may couple, from CoolDown down to 0. It starts at 0, so the
    /// coupling made in Started isn't refused.
    /// </summary>
    float timer;

    /// <summary>The towing car.</summary>
    public DVK_CarControllerV4? carController { get; private set; }

    public required TrailerWheel[] trailerWheels { get; init; }

    /// <summary>Marks the centre of mass.</summary>
    public required Transform COM { get; init; }

    /// <summary>What it stands on while no car holds it.</summary>
    public SceneObject? legs { get; init; }

    public bool brakeWhenDetached { get; init; }
    public float brakeForce { get; init; } = 5000;
    public JointRestrictions jointRestrictions { get; } = new();

    /// <summary>Those of the trailer, while it is coupled.</summary>
    public IReadOnlyList<DVK_Light> lights { get; private set; } = [];

    /// <summary>The joint holds a body.</summary>
    public bool attached { get; private set; }

    public bool isSleeping { get; private set; }

    public void AttachTrailer(DVK_CarControllerV4 vehicle)
    {
        if (timer > 0) return;

        // The cool-down was checked above, before DetachTrailer starts it anew, so changing
        // straight from one car to another works in a single call.
        if (carController is not null) DetachTrailer();
        timer = CoolDown;
        carController = vehicle;
        joint.ConnectedBody = vehicle.Rigid;
        jointRestrictions.Set(joint);
        legs?.Active = false;
        lights = GetAllInChildren<DVK_Light>();
        foreach (var light in lights) (light.CarController, light.IsEnabled) = (vehicle, true);
        vehicle.attachedTrailer = this;
        rigid.IsKinematic = false;
        Focus(SceneObject, vehicle.SceneObject);
    }

    public void DetachTrailer()
    {
        // The field is cleared below, but the car is still needed for the camera. Likewise the
        // lights are unhooked before their list is emptied.
        var car = carController;
        foreach (var light in lights) (light.CarController, light.IsEnabled) = (null, false);
        car?.attachedTrailer = null;
        (carController, lights, timer) = (null, [], CoolDown);
        Free();
        legs?.Active = true;
        if (car.Lives()) Focus(car.SceneObject);
    }

    protected override void Started()
    {
        rigid = SceneObject.Require<Rigidbody>();
        joint = GetInParents<ConfigurableJoint>() ?? throw new InvalidOperationException($"{this} has no joint to hang on a car by.");
        // Must come before either branch below: Free overwrites the joint's motions, and
        // AttachTrailer writes back the stored ones.
        jointRestrictions.Get(joint);
        rigid.Interpolate = true;
        joint.ConfiguredInWorldSpace = true;
        if (joint.ConnectedBody?.Get<DVK_CarControllerV4>() is { } car) AttachTrailer(car);
        else Free();
    }

    protected override void PhysicsStep()
    {
        // A car can be destroyed while coupled. Letting go here, before the wheels are set, keeps
        // the code below from reading the throttle of a dead car.
        if (carController is not null && !carController.Lives()) DetachTrailer();

        attached = joint.ConnectedBody is not null;
        rigid.CenterOfMass = COM.LocalPosition;
        foreach (var wheel in trailerWheels)
        {
            wheel.Torque(attached && carController is { } car ? car.throttleInput : 0);
            // Three cases: with a car on the joint, no brake; with a car recorded but no body on
            // the joint, BrokenAwayBrake; with no car, brakeForce if brakeWhenDetached is set,
            // else none.
            wheel.Brake(carController is not null ? (attached ? 0 : BrokenAwayBrake) : brakeWhenDetached ? brakeForce : 0);
        }
    }

    protected override void Frame()
    {
        isSleeping = rigid.Velocity.Length() < AtRest && rigid.AngularVelocity.Length() < AtRest;
        timer = Maths.Clamp(timer - Time.Delta, 0, CoolDown);
        if (!isSleeping) AlignWheels();
    }

    static void Focus(params ReadOnlySpan<SceneObject> things)
    {
        if (DVK_SceneManager.Instance.ActivePlayerCamera is { TPSAutoFocus: true } camera) camera.AutoFocus(things);
    }

    void Free()
    {
        joint.ConnectedBody = null;
        // Changes the joint only; the motions stored in jointRestrictions stay, so the next
        // coupling can restore them.
        JointRestrictions.Reset(joint);
    }

    void AlignWheels()
    {
        foreach (var wheel in trailerWheels)
        {
            // Align uses the model without checking it, so a missing one has to be caught here.
            if (wheel.wheelModel is null)
            {
                Log.Error($"{Name} wheel of the {Name} is missing wheel model. This wheel is disabled");
                IsEnabled = false;
                return;
            }
            wheel.Align();
        }
    }

    public sealed class TrailerWheel
    {
        float _angle;

        public required WheelCollider wheelCollider { get; init; }

        /// <summary>The visible wheel, with its origin in the hub.</summary>
        public required Transform? wheelModel { get; init; }

        public void Torque(float torque) => wheelCollider.MotorTorque = torque;

        public void Brake(float torque) => wheelCollider.BrakeTorque = torque;

        internal void Align()
        {
            // One rpm is 360 / 60 = 6 degrees a second. At 100 rpm a frame of 0.02 s adds 12
            // degrees, so 355 becomes 367 and wraps to 7; the wrap stops the angle from growing
            // without end.
            _angle = Maths.Repeat(_angle + wheelCollider.Rpm * (360 / 60) * Time.Delta, 360);
            wheelModel!.SetPose(
                wheelCollider.HubPosition, wheelCollider.Transform.Rotation * Rotation.AngleAxis(_angle, Vector3.UnitX));
        }
    }

    /// <summary>How the coupling may move.</summary>
    public sealed class JointRestrictions
    {
        public JointMotion motionX { get; private set; }
        public JointMotion motionY { get; private set; }
        public JointMotion motionZ { get; private set; }
        public JointMotion angularMotionX { get; private set; }
        public JointMotion angularMotionY { get; private set; }
        public JointMotion angularMotionZ { get; private set; }

        public static void Reset(ConfigurableJoint joint) => joint.SetMotions(JointMotion.Free);

        public void Get(ConfigurableJoint joint)
        {
            (motionX, motionY, motionZ) = (joint.MotionX, joint.MotionY, joint.MotionZ);
            (angularMotionX, angularMotionY, angularMotionZ) = (joint.AngularMotionX, joint.AngularMotionY, joint.AngularMotionZ);
        }

        public void Set(ConfigurableJoint joint)
        {
            (joint.MotionX, joint.MotionY, joint.MotionZ) = (motionX, motionY, motionZ);
            (joint.AngularMotionX, joint.AngularMotionY, joint.AngularMotionZ) = (angularMotionX, angularMotionY, angularMotionZ);
        }
    }
}
