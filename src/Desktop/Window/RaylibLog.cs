using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Takes Raylib's complaints into the game's log, and ends the program with a sentence when there can be no window.</summary>
static unsafe class RaylibLog
{
    const string NoDisplay = "Hairpin can't open its window: there is no display. Start it on a desktop, or set DISPLAY to one.";
    const string NoGraphics = "Hairpin can't open its window: it needs OpenGL 3.3. Install or update the graphics driver (on Linux: Mesa).";

    // The numbers are those of the windowing library: no OpenGL, not this version, no fitting pixel format.
    static readonly string[] GraphicsErrors = ["Error: 65542", "Error: 65543", "Error: 65545", "Failed to initialize Window"];

    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    public static void Silenced(Action call)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        call();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* format, sbyte* arguments)
    {
        var message = Logging.GetLogMessage((nint)format, (nint)arguments);
        Log.Warning(message);
        var sentence = Raylib.IsWindowReady() ? null
            : message.Contains("Failed to initialize GLFW") ? NoDisplay
            : GraphicsErrors.Any(message.Contains) ? NoGraphics
            : null;
        if (sentence is null) return;

        // Raylib would go on without a window and crash, and no exception may pass through it.
        Log.Warning(sentence);
        GameLoop.AbandonCurrent();
        Failures.Tell(sentence);
        Environment.Exit(1);
    }
}
