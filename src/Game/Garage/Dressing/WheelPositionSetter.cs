namespace Hairpin.Game;

/// <summary>What is seen of a wheel.</summary>
/// <param name="Look">Tyre and rim, below the pivot that the car moves and spins.</param>
/// <param name="Track">The x of the hub in the car.</param>
public readonly record struct WheelLook(Transform Look, float Track, bool IsFront);

/// <summary>Marks, by its local x, how far from the car's middle a fender wants the front or the rear wheels.</summary>
public sealed class WheelPoint : Component
{
    public required bool IsFrontWheel { get; init; }
}

/// <summary>
/// Pushes the wheels out under wide fenders. It slides what is seen of a wheel along its axle, a few centimetres at most, and leaves
/// the physics alone: a car must not climb differently for its looks.
/// </summary>
public sealed class WheelPositionSetter : Component
{
    public required CustomizationController Controller { get; init; }
    public required PartCustomizationHandler Fenders { get; init; }
    public required IReadOnlyList<WheelLook> Wheels { get; init; }

    protected override void Enabled() => Controller.Applied += Follow;

    protected override void Disabled() => Controller.Applied -= Follow;

    void Follow(CustomizationItemBase item)
    {
        if (item != Fenders.Item) return;

        foreach (var point in Fenders.GetInstances().SelectMany(part => part.GetAllInChildren<WheelPoint>()))
        {
            foreach (var wheel in Wheels.Where(wheel => wheel.IsFront == point.IsFrontWheel))
                wheel.Look.LocalPosition = Vector3.UnitX * (MathF.CopySign(point.Transform.LocalPosition.X, wheel.Track) - wheel.Track);
        }
    }
}
