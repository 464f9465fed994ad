namespace Hairpin.Game;

/// <summary>The view from the roadside: it turns and zooms after the car, and jumps ahead when the car is far away or hidden.</summary>
sealed class DVK_FixedCamera
{
    const float MaxDistance = 50;
    const float MinimumFOV = 20;
    const float MaximumFOV = 60;

    /// <summary>Aims the rig. Returns the field of view.</summary>
    public float Follow(Transform rig, DVK_CarControllerV4 car)
    {
        var distance = Vector3.Distance(rig.Position, car.Transform.Position);
        rig.Position += rig.TransformDirection(car.Transform.Forward) * (-car.speed / 50 * Time.Delta);
        rig.LookAt(car.Transform.Position + car.Transform.Forward * car.speed * 0.05f);
        if (distance > MaxDistance || ChaseView.IsHidden(car, rig.Position, out _)) ChangePosition(rig, car);
        return Maths.Lerp(distance > MaxDistance / 10 ? MaximumFOV : 70, MinimumFOV, distance * 1.5f / MaxDistance);
    }

    public void ChangePosition(Transform rig, DVK_CarControllerV4 car)
    {
        var ahead = Rotation.AngleAxis(Chance.Range(-15f, 15f), car.Transform.Up).Rotate(car.Transform.Forward);
        var spot = Physics.Raycast(car.Transform.Position + 3 * Vector3.UnitY, ahead, out var hit, MaxDistance)
            ? hit.Point
            : car.Transform.Position + ahead * 0.9f * MaxDistance;
        rig.Position = spot + Vector3.UnitY * Chance.Range(0.5f, 2.5f);
        rig.LookAt(car.Transform.Position);
        rig.Position += rig.Forward * 5;
    }
}
