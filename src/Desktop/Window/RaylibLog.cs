using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>Takes Raylib's complaints into the game's log, and ends the program with a sentence when there can be no window.</summary>
static unsafe class RaylibLog
{
    public static void Listen()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* format, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)format, (nint)arguments);
        Log.Warning(message);
        string? sentence = message switch
        {
            "GLFW: Failed to initialize GLFW" =>
                "Hairpin can't open its window: there is no display. Start it on a desktop, or set DISPLAY to one.",
            "GLFW: Failed to initialize Window" =>
                "Hairpin can't open its window: it needs graphics with OpenGL 3.3. Install or update the graphics driver (on Linux: Mesa).",
            _ => null,
        };
        if (sentence is null)
            return;

        // Raylib would go on without a window and crash, and no exception may pass through it.
        Log.Warning(sentence);
        Console.Error.WriteLine(sentence);
        Environment.Exit(1);
    }
}
