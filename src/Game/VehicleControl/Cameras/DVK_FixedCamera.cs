namespace Hairpin.Game;

/// <summary>
/// The spot at the roadside from which the <see cref="DVK_Camera"/> can watch: it turns and zooms after the car, and jumps ahead of it.
/// </summary>
[Order(-15)]
public sealed class DVK_FixedCamera : DVK_Singleton<DVK_FixedCamera>
{
    /// <summary>In degrees, for a car just in front of the camera.</summary>
    const float WidestFOV = 70;

    /// <summary>A car that is nearer would drive through the picture's middle.</summary>
    const float LeastDistance = 4;

    /// <summary>Only while somebody watches from here.</summary>
    public bool CanTrackNow { get; set; }

    /// <summary>When the car is further away than this, the camera looks for another spot.</summary>
    public float MaxDistance { get; init; } = 50;

    public float MinimumFOV { get; init; } = 20;
    public float MaximumFOV { get; init; } = 60;

    static DVK_Camera? Rig => DVKSceneManager.ActivePlayerCamera;

    DVK_CarControllerV4? Car => CanTrackNow ? Rig?.Target.PlayerVehicle : null;

    /// <summary>Goes to a spot ahead of the car.</summary>
    public void ChangePosition()
    {
        if (Car is not { } car) return;
        var onCar = car.Transform;
        var ahead = Rotation.AngleAxis(Chance.Range(-15f, 15f), onCar.Up).Rotate(onCar.Forward);
        var isWall = Physics.Raycast(onCar.Position + 3 * Vector3.UnitY, ahead, out var hit, MaxDistance)
            && !hit.Collider.SceneObject.IsWithin(car.SceneObject);
        var spot = isWall ? hit.Point : onCar.Position + ahead * 0.9f * MaxDistance;
        Transform.Position = spot + Vector3.UnitY * Chance.Range(0.5f, 2.5f);
        Transform.LookAt(onCar.Position);
        Transform.Position += Transform.Forward * 5;
    }

    protected override void LateFrame()
    {
        if (Car is not { } car) return;
        var distance = Vector3.Distance(Transform.Position, car.Transform.Position);
        Rig!.TargetFieldOfView = FieldOfViewAt(distance);
        Transform.Position += Transform.TransformDirection(car.Transform.Forward) * (-car.speed / 50 * Time.Delta);
        Transform.LookAt(car.Transform.Position + car.Transform.Forward * car.speed * 0.05f);
        if (distance > MaxDistance || distance < LeastDistance) ChangePosition();
    }

    float FieldOfViewAt(float distance) =>
        Maths.Lerp(distance > MaxDistance / 10 ? MaximumFOV : WidestFOV, MinimumFOV, distance * 1.5f / MaxDistance);
}
