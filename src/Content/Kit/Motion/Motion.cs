namespace Hairpin.Content;

/// <summary>
/// How the controls move. None of it is a rule and nothing waits for it, so it all runs on the clock when a picture is laid out:
/// a game without a window pays nothing for it.
/// </summary>
public static class Motion
{
    /// <summary>A face sinks onto its lip in this time, and springs back in twice as much.</summary>
    public const float Press = 0.06f;

    public const float BarFill = 0.30f;

    /// <summary>A scale that breathes by 4 %, for what can be claimed.</summary>
    public static float Breath => 1.02f + 0.02f * Wave(0.8f * 2);

    /// <summary>The height of a dot that hops once every four seconds.</summary>
    public static float Hop => Time.Unscaled % 4 is < 0.4 and var t ? 16 * MathF.Sin((float)t / 0.4f * MathF.PI) : 0;

    /// <summary>Swings between -1 and 1.</summary>
    public static float Wave(float seconds) => (float)Math.Sin(Time.Unscaled / seconds * Math.Tau);
}
