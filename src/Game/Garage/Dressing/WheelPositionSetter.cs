namespace Hairpin.Game;

/// <summary>
/// Pushes the wheels out under wide fenders. It slides what is seen of a wheel along its axle, a few centimetres at most, and leaves
/// the physics alone: a car must not climb differently for its looks.
/// </summary>
public sealed class WheelPositionSetter : Component
{
    public required CustomizationController Controller { get; init; }
    public required PartCustomizationHandler Fenders { get; init; }
    public required IReadOnlyList<WheelLook> Wheels { get; init; }

    /// <summary>The wheels stay where the model has them, whatever is worn.</summary>
    public bool StaticPosition { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref Controller.Applied, Follow);

    void Follow(CustomizationItemBase item)
    {
        if (StaticPosition || item != Fenders.Item) return;

        foreach (var point in Fenders.GetInstances().SelectMany(part => part.GetAllInChildren<WheelPoint>()))
        {
            foreach (var wheel in Wheels.Where(wheel => wheel.IsFront == point.IsFrontWheel))
            {
                var wantedTrack = MathF.CopySign(point.Transform.LocalPosition.X, wheel.Track);
                wheel.Look.LocalPosition = Vector3.UnitX * (wantedTrack - wheel.Track);
            }
        }
    }
}
