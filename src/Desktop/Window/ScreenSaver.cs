using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Hairpin.Desktop;

/// <summary>Holds off the screen saver until the game ends; then the system forgets the wish by itself.</summary>
static class ScreenSaver
{
    const uint Continuous = 0x80000000, DisplayRequired = 2;

    public static void HoldOff()
    {
        try
        {
            if (OperatingSystem.IsWindows()) SetThreadExecutionState(Continuous | DisplayRequired);
            else if (OperatingSystem.IsMacOS()) Process.Start("caffeinate", ["-d", "-w", $"{Environment.ProcessId}"]).Dispose();
            else if (glXGetCurrentDisplay() is not 0 and var display) XScreenSaverSuspend(display, 1);
        }
        catch (Exception error)
        {
            Log.Info($"The screen may go dark while the game runs. {error.Message}");
        }
    }

    [DllImport("kernel32")]
    static extern uint SetThreadExecutionState(uint wish);

    [DllImport("libGL.so.1")]
    static extern nint glXGetCurrentDisplay();

    [DllImport("libXss.so.1")]
    static extern void XScreenSaverSuspend(nint display, int suspend);
}
