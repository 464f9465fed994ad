namespace Hairpin.Engine;

/// <summary>The game's clocks, in seconds.</summary>
public static class Time
{
    [ThreadStatic] static float _frameDelta;

    /// <summary>The length of a physics step. The game's cars are tuned to 0.02; any other makes them other cars.</summary>
    [field: ThreadStatic]
    public static float FixedDelta { get => field > 0 ? field : 0.02f; set; }

    /// <summary>Game time since the last frame; inside a physics step, the step.</summary>
    public static float Delta => InPhysicsStep ? FixedDelta : _frameDelta;

    [field: ThreadStatic] public static float UnscaledDelta { get; private set; }

    /// <summary>Game time since the start: it follows <see cref="Scale"/>, and a hitch counts only as far as physics can follow.</summary>
    [field: ThreadStatic] public static double Now { get; private set; }

    /// <summary>The real time that the frames have taken since the start, as of this frame.</summary>
    [field: ThreadStatic] public static double Unscaled { get; private set; }

    /// <summary>For how long the machine has slept since the start.</summary>
    [field: ThreadStatic] public static double Slept { get; private set; }

    /// <summary>The time since the start as a calendar counts it.</summary>
    public static double SinceStart => Unscaled + Slept;

    [field: ThreadStatic] public static float Scale { get; set; }
    [field: ThreadStatic] public static long FrameCount { get; private set; }
    [field: ThreadStatic] public static bool InPhysicsStep { get; internal set; }

    /// <summary>How far this frame lies between the last two physics steps, 0 to 1.</summary>
    [field: ThreadStatic] public static float StepFraction { get; internal set; }

    /// <summary>What the device believes the date to be, in UTC. The player can set it.</summary>
    public static DateTime DeviceUtcNow => GameLoop.Current.Settings.VirtualStart?.AddSeconds(SinceStart) ?? DateTime.UtcNow;

    /// <summary>Called by the window or a test: the machine has slept, and the clock of the frames with it.</summary>
    public static void NoteSleep(double seconds) => Slept += seconds;

    internal static void BeginFrame(double elapsed, float longest)
    {
        FrameCount++;
        Unscaled += elapsed;
        UnscaledDelta = (float)elapsed;
        _frameDelta = MathF.Min(UnscaledDelta, longest) * Scale;
        Now += _frameDelta;
    }
}
