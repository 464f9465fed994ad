namespace Hairpin.Game;

/// <summary>Turns a flag or a sign at the finish.</summary>
public sealed class RaceFlagRotator : Component
{
    /// <summary>Degrees a second.</summary>
    public float RotationSpeed { get; init; } = 90;

    protected override void Frame() => Transform.LocalRotation *= Rotation.Euler(0, RotationSpeed * Time.Delta, 0);
}
