namespace Hairpin.Game;

/// <summary>Marks what takes the paint and the rust of its slot on a part that is there several times: a rim.</summary>
public sealed class PaintableCarPart : Component;

/// <summary>Marks, by its local x, how far from the car's middle a fender wants the front or the rear wheels.</summary>
public sealed class WheelPoint : Component
{
    public required bool IsFrontWheel { get; init; }
}

/// <summary>What is seen of a wheel.</summary>
/// <param name="Look">Tyre and rim, below the pivot that the car moves and spins.</param>
/// <param name="Track">The x of the hub in the car.</param>
public readonly record struct WheelLook(Transform Look, float Track, bool IsFront);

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

/// <summary>Marks where an exhaust leaves a bumper, looking out of the car.</summary>
public sealed class ExhaustPoint : Component;

/// <summary>Marks the number plate of a bumper, which looks out of the car.</summary>
public sealed class PlatePoint : Component;

/// <summary>Carries a car's luggage, which is modelled to lie on a roof rack. Without one it lies on the roof itself.</summary>
public sealed class RoofLoad : Component
{
    /// <summary>What a board under the luggage keeps of the rack's height, so that a domed roof doesn't come through.</summary>
    const float RackHeight = 0.1f, BoardHeight = 0.03f;

    public const float HeightWithoutRack = BoardHeight - RackHeight;

    public required CustomizationController Controller { get; init; }
    public required PartCustomizationHandler Rack { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref Controller.Applied, Settle);

    void Settle(CustomizationItemBase item) =>
        Transform.LocalPosition = new(0, Rack.GetInstances().Count > 0 ? 0 : HeightWithoutRack, 0);
}
