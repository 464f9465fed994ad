namespace Hairpin.Game;

/// <summary>Finds what is wrong with the way a car was put together. The tests ask it about every car.</summary>
public static class DVK_CheckUp
{
    public static List<Collider> GetColliders(SceneObject car) => car.GetAllInChildren<Collider>(includeInactive: true);

    public static List<Collider> GetTriggerMeshColliders(SceneObject car) =>
        GetColliders(car).FindAll(collider => collider is MeshCollider { IsTrigger: true });

    /// <summary>Whether the car has a body to bump with, besides its wheels.</summary>
    public static bool HaveCollider(SceneObject car) => GetColliders(car).Exists(collider => collider.IsEnabled);

    /// <summary>Bodies below the car's own, but for those of cameras that sway with it.</summary>
    public static List<Rigidbody> GetRigids(SceneObject car) => car.GetAllInChildren<Rigidbody>(includeInactive: true)
        .FindAll(body => body.SceneObject != car && body.Get<DVK_HoodCamera>() is null && body.Get<DVK_WheelCamera>() is null);

    /// <summary>The wheels without a radius or without travel.</summary>
    public static List<WheelCollider> GetWheelColliders(SceneObject car) =>
        car.GetAllInChildren<WheelCollider>(includeInactive: true).FindAll(wheel => wheel.Radius == 0 || wheel.SuspensionDistance <= 0.01f);

    public static List<SphereCollider> GetSphereColliders(SceneObject car) =>
        car.GetAllInChildren<SphereCollider>(includeInactive: true).FindAll(sphere => sphere.IsEnabled);

    public static bool HaveWrongAxis(SceneObject car, IEnumerable<MeshRenderer> meshes) =>
        meshes.Any(mesh => 1 - MathF.Abs(Quaternion.Dot(mesh.Transform.Rotation, car.Transform.Rotation)) > 0.01f);

    /// <summary>For each of the four jobs, whether some wheel does it.</summary>
    public static (bool Power, bool Steer, bool Brake, bool Handbrake) HaveWrongOverride(DVK_CarControllerV4 car)
    {
        var wheels = car.AllWheelColliders;
        return (wheels.Any(wheel => wheel.canPower), wheels.Any(wheel => wheel.canSteer),
            wheels.Any(wheel => wheel.canBrake), wheels.Any(wheel => wheel.canHandbrake));
    }

    public static IEnumerable<string> IncorrectConfiguration(DVK_CarControllerV4 car)
    {
        float min = car.minEngineRPM, max = car.maxEngineRPM;
        float down = car.gearShiftDownRPM, up = car.gearShiftUpRPM;
        if (min >= max) yield return "Min engine RPM must be lower than max engine RPM!";
        if (down >= up) yield return "Gear shift down RPM must be lower than gear shift up RPM!";
        if (min >= down) yield return "Gear shift down RPM must be higher than min engine RPM!";
        if (max <= up) yield return "Gear shift up RPM must be lower than max engine RPM!";
        if (MathF.Abs(max) - MathF.Abs(min) < 3000) yield return "Max and min engine RPMs are too close to each other!";
        if (MathF.Abs(up) - MathF.Abs(down) < 1000) yield return "Gear shift up and down RPMs are too close to each other!";
    }
}
