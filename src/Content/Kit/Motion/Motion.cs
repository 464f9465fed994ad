namespace Hairpin.Content;

/// <summary>
/// How the controls move. None of it is a rule and nothing waits for it, so it all runs on the clock when a picture is laid out:
/// a game without a window pays nothing for it.
/// </summary>
public static class Motion
{
    /// <summary>A face sinks onto its lip in this time, and springs back in twice as much.</summary>
    public const float PressSeconds = 0.06f;

    /// <summary>A bar has all but reached a new value after this time.</summary>
    public const float BarFillSeconds = 0.30f;

    const float HopEverySeconds = 4;
    const float HopSeconds = 0.4f;
    const float HopHeight = 16;

    /// <summary>A scale that breathes by 4 %, for what can be claimed.</summary>
    public static float Breath => 1.02f + 0.02f * Wave(seconds: 1.6f);

    /// <summary>The height of a dot that hops now and then.</summary>
    public static float Hop
    {
        get
        {
            var share = (float)(Time.Unscaled % HopEverySeconds) / HopSeconds;
            return share < 1 ? HopHeight * MathF.Sin(share * MathF.PI) : 0;
        }
    }

    /// <summary>Swings between -1 and 1, there and back in so many seconds.</summary>
    public static float Wave(float seconds) => (float)Math.Sin(Time.Unscaled / seconds * Math.Tau);
}
