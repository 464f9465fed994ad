namespace Hairpin.Game;

/// <summary>A brake caliper: it goes up and down with its wheel and turns with the steering, but doesn't spin.</summary>
public sealed class DVK_Caliper : DVK_Core
{
    Transform _pivot = null!;

    public required DVK_WheelCollider wheelCollider { get; init; }

    protected override void Started()
    {
        _pivot = wheelCollider.SceneObject.Add(new SceneObject($"Pivot_{Name}")).Transform;
        SceneObject.SetParent(_pivot.SceneObject, keepWorldPose: true);
    }

    protected override void LateFrame()
    {
        if (!wheelCollider.wheelModel.Lives()) return;

        float side = wheelCollider.IsOnTheLeft ? -1 : 1;
        _pivot.Position = wheelCollider.wheelModel.Position;

        // The model shows the car at rest, with its wheels halfway through their travel.
        _pivot.LocalPosition += Vector3.UnitY * wheelCollider.WheelCollider.SuspensionDistance / 2;
        _pivot.LocalRotation = Rotation.Euler(
            side * wheelCollider.caster, wheelCollider.WheelCollider.SteerAngle, side * wheelCollider.camber);
    }
}
