namespace Hairpin.Game;

/// <summary>Holds the formula car's wheels, and lets them roll, steer and spring as those of the car that it stands in for.</summary>
[Order(200)]
public sealed class F1WheelsParent : Component
{
    /// <summary>Front to rear, left before right, and how high their hubs are at rest.</summary>
    public required IReadOnlyList<(Transform Hub, float Height)> Wheels { get; init; }

    /// <summary>The same of the player's car, which may have more axles.</summary>
    public IReadOnlyList<(Transform Hub, float Height)> PlayerWheels { get; set; } = [];

    protected override void LateFrame()
    {
        if (PlayerWheels.Count == 0) return;
        for (var i = 0; i < Wheels.Count; i++)
        {
            var (turning, rest) = PlayerWheels[i < 2 ? i : PlayerWheels.Count - Wheels.Count + i];
            var (wheel, height) = Wheels[i];
            wheel.Rotation = turning.Rotation;
            wheel.LocalPosition = wheel.LocalPosition with { Y = height + turning.LocalPosition.Y - rest };
        }
    }
}
