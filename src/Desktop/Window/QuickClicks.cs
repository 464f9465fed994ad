using System.Runtime.InteropServices;

namespace Hairpin.Desktop;

/// <summary>
/// Raylib tells only how the mouse button stands after all waiting events, so a click that begins and ends within one frame, as a tap on
/// a touchpad can, would be lost. On X11 this looks through the waiting events before Raylib takes them.
/// </summary>
sealed unsafe class QuickClicks
{
    const int ButtonPress = 4, LeftButton = 1;

    readonly nint _display = glXGetCurrentDisplay();

    public bool IsPressWaiting()
    {
        bool found = false;
        XEvent unused;
        if (_display != 0)
            XCheckIfEvent(_display, &unused, &Look, &found);
        return found;
    }

    // Answers "not this one" to all, so that every event stays in the queue.
    [UnmanagedCallersOnly]
    static int Look(nint display, XEvent* waiting, bool* found)
    {
        *found |= waiting->Type == ButtonPress && waiting->Button == LeftButton;
        return 0;
    }

    [DllImport("libGL.so.1")]
    static extern nint glXGetCurrentDisplay();

    [DllImport("libX11.so.6")]
    static extern int XCheckIfEvent(nint display, XEvent* taken, delegate* unmanaged<nint, XEvent*, bool*, int> wanted, bool* argument);

    [StructLayout(LayoutKind.Explicit, Size = 192)]
    struct XEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(84)] public int Button;
    }
}
