/*
 * Builds particle systems that differ in shape, colour, motion and glow, so that a stage can show
 * them side by side. Each call makes a new system, which its caller can stop or restart without
 * touching another's. What a method leaves out keeps the default of ParticleSystem.
 */
namespace Hairpin.Content;

/// <summary>One system for each look that particles can have, for the stages.</summary>
static class SampleParticles
{
    public static ParticleSystem Dust() => new()
    {
        Rate = 16,
        StartColor = Color.Hex(0xe6cfa4, 0.7f),
        StartSize = 0.45f,
        Growth = 3,
        StartSpeed = 2,
        Drag = 1.2f,
        StartLifetime = 1.3f,
    };

    /// <summary>
    /// Thrown straight up at 4.5 against a gravity of 9.8, a chip rises about 1.03 and is back
    /// after 0.92 seconds.
    /// </summary>
    public static ParticleSystem Gravel() => new()
    {
        Shape = ParticleShape.Chip,
        Rate = 40,
        StartColor = Color.Hex(0x6b4d38),
        StartSize = 0.13f,
        StartSpeed = 4.5f,
        Gravity = 9.8f,
    };

    /// <summary>
    /// With 70 a second and a life of 0.7 seconds, about 49 are in the air at once.
    /// </summary>
    public static ParticleSystem Sparks() => new()
    {
        Shape = ParticleShape.Streak,
        Glows = true,
        Rate = 70,
        StartColor = Color.Hex(0xffc060),
        StartSize = 0.05f,
        StartSpeed = 5,
        Spread = 40,
        Gravity = 9.8f,
        StartLifetime = 0.7f,
    };

    /// <summary>
    /// The negative gravity makes the flame rise instead of fall.
    /// </summary>
    public static ParticleSystem Flame() => new()
    {
        Glows = true,
        Rate = 60,
        StartColor = Color.Hex(0xff6a18, 0.8f),
        StartSize = 0.6f,
        Growth = 0.3f,
        Spread = 12,
        Radius = 0.15f,
        Gravity = -3,
        StartLifetime = 0.6f,
    };

    public static ParticleSystem Stars() => new()
    {
        Shape = ParticleShape.Star,
        Glows = true,
        Rate = 14,
        StartColor = Color.Hex(0xffe9a0),
        StartSize = 0.45f,
        Growth = 0.4f,
        Spread = 180,
        StartSpeed = 2,
        Drag = 1.5f,
    };
}
