namespace Hairpin.Game;

// Puts a car together by measuring its models. The game's own cars know their sizes to the millimetre and don't need it.
public abstract partial class DVK_Core
{
    /// <summary>Gives a car that still sleeps a collider for each of its wheel models.</summary>
    public static void CreateWheelColliders(DVK_CarControllerV4 car)
    {
        Transform?[] models =
        [
            car.FrontLeftWheelTransform, car.FrontRightWheelTransform, car.RearLeftWheelTransform, car.RearRightWheelTransform,
            .. car.ExtraRearWheelsTransform,
        ];
        if (Array.Exists(models, model => model is null))
        {
            Log.Error("Not all wheel models are set. Choose every wheel model before creating the wheel colliders: "
                + "their sizes and positions are needed.");
            return;
        }

        var turned = car.Transform.LocalRotation;
        car.Transform.LocalRotation = Quaternion.Identity;
        var parent = car.SceneObject.Add(new SceneObject("Wheel Colliders"));
        var wheels = Array.ConvertAll(models, model => CreateWheelCollider(car, model!, parent));
        car.Transform.LocalRotation = turned;

        (car.FrontLeftWheelCollider, car.FrontRightWheelCollider) = (wheels[0], wheels[1]);
        (car.RearLeftWheelCollider, car.RearRightWheelCollider) = (wheels[2], wheels[3]);
        car.ExtraRearWheelsCollider = wheels[4..];
    }

    static DVK_WheelCollider CreateWheelCollider(DVK_CarControllerV4 car, Transform model, SceneObject parent)
    {
        var initial = DVK_InitialSettings.Instance;
        var collider = new WheelCollider
        {
            Radius = DVK_GetBounds.MaxBoundsExtent(model) / car.Transform.LocalScale.Y,
            SuspensionSpring = new(initial.suspensionSpring, initial.suspensionDamping),
            SuspensionDistance = initial.suspensionDistance,
            ForceAppPointDistance = initial.forceAppPoint,
            Mass = 40,
            WheelDampingRate = 1,
            ForwardFriction = new(initial.forwardExtremumSlip, initial.forwardExtremumValue,
                initial.forwardAsymptoteSlip, initial.forwardAsymptoteValue, initial.forwardStiffness),
            SidewaysFriction = new(initial.sidewaysExtremumSlip, initial.sidewaysExtremumValue,
                initial.sidewaysAsymptoteSlip, initial.sidewaysAsymptoteValue, initial.sidewaysStiffness),
        };

        // The model shows the car at rest, with its wheels halfway through their travel.
        var wheel = parent.Add(new SceneObject(model.SceneObject.Name) { Layer = Settings.WheelColliderLayer });
        wheel.Transform.Position = DVK_GetBounds.GetBoundsCenter(model) + Vector3.UnitY * initial.suspensionDistance / 2;
        wheel.Add(collider);
        return wheel.Add(new DVK_WheelCollider { wheelModel = model });
    }
}
