namespace Hairpin.Game;

/// <summary>Keeps a brake caliper on top of its disc, while the wheel round it spins.</summary>
public sealed class UprightBrake : Component
{
    Quaternion _outwards;

    public required Transform Car { get; init; }

    protected override void Created() => _outwards = Transform.LocalRotation;

    protected override void LateFrame()
    {
        var up = Transform.Parent!.InverseTransformDirection(Car.Up);
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.Atan2(up.Z, up.Y)) * _outwards;
    }
}
