namespace Hairpin.Game;

/// <summary>A camera on a car's bonnet, on a joint that lets it tremble.</summary>
public sealed class DVK_HoodCamera : DVK_Core
{
    /// <summary>Makes the picture smooth again after the camera was moved.</summary>
    public void FixShake()
    {
        if (Get<Rigidbody>() is { } body) RestartInterpolation(body).Forget();
    }

    protected override void Created() => CheckJoint();

    void CheckJoint()
    {
        if (Get<ConfigurableJoint>() is not { ConnectedBody: null } joint) return;
        if (HasCar)
        {
            joint.ConnectedBody = CarController.Rigid;
            return;
        }

        Log.Error($"Hood camera of the {SceneObject.Root.Name} has a ConfigurableJoint but no connected body! "
            + "Disabling the rigidbody and joint on this camera.");
        joint.Remove();
        Get<Rigidbody>()?.Remove();
    }

    static async Task RestartInterpolation(Rigidbody body)
    {
        await Wait.PhysicsStep(body.Lifetime);
        body.Interpolate = false;
        await Wait.PhysicsStep(body.Lifetime);
        body.Interpolate = true;
    }
}

/// <summary>Marks a camera that rides beside a wheel.</summary>
public sealed class DVK_WheelCamera : DVK_Core;
