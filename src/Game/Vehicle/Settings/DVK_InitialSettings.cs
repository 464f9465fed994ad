/*
 * Supplies the starting tyre friction, springs and rigid-body values of a car from one shared
 * record, which cannot be changed after it is built.
 */
namespace Hairpin.Game;

/// <summary>What a car is given while it is put together: see <see cref="DVK_Core.CreateWheelColliders"/>.</summary>
public sealed record DVK_InitialSettings
{
    /// <summary>
    /// Each thread resolves its own on first read and keeps it, so a container made current later
    /// is not consulted.
    /// </summary>
    [field: ThreadStatic]
    public static DVK_InitialSettings Instance => field ??= Container.Current.Resolve<DVK_InitialSettings>();

    public float forwardExtremumSlip { get; init; } = 0.375f;
    public float forwardExtremumValue { get; init; } = 1;
    public float forwardAsymptoteSlip { get; init; } = 0.8f;
    public float forwardAsymptoteValue { get; init; } = 0.5f;
    /// <summary>
    /// Scales the whole curve: the peak of 1 becomes 1.25, the sliding 0.5 becomes 0.625.
    /// </summary>
    public float forwardStiffness { get; init; } = 1.25f;
    public float sidewaysExtremumSlip { get; init; } = 0.275f;
    public float sidewaysExtremumValue { get; init; } = 1;
    public float sidewaysAsymptoteSlip { get; init; } = 0.5f;
    public float sidewaysAsymptoteValue { get; init; } = 0.75f;
    public float sidewaysStiffness { get; init; } = 1.25f;
    /// <summary>
    /// A quarter of 1500 kg presses with about 3,700 N, which takes some 8 of the 20 cm of travel.
    /// </summary>
    public float suspensionSpring { get; init; } = 45_000;
    public float suspensionDamping { get; init; } = 2_500;
    public float suspensionDistance { get; init; } = 0.2f;
    public float forceAppPoint { get; init; } = 0.1f;
    public float mass { get; init; } = 1500;
    public float drag { get; init; } = 0.01f;
    public float angularDrag { get; init; } = 0.5f;
    public bool interpolation { get; init; } = true;
    /// <summary>
    /// Without an initializer this is the enum's zero value.
    /// </summary>
    public CollisionDetectionMode collisionDetectionMode { get; init; }
}
