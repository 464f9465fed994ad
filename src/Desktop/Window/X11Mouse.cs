using System.Runtime.InteropServices;

namespace Hairpin.Desktop;

/// <summary>The mouse on Linux: reads each event as it comes from the X server, and passes it on untouched.</summary>
sealed unsafe class X11Mouse : IMouseLog
{
    const int ButtonPress = 4, ButtonRelease = 5, MotionNotify = 6;
    const int LeftButton = 1;

    readonly nint _display;
    readonly Decoder _decoder;
    readonly Dictionary<int, nint> _usualDecoders = [];
    bool _isDown;

    X11Mouse(nint display)
    {
        (_display, _decoder) = (display, Decode);
        foreach (var type in (int[])[ButtonPress, ButtonRelease, MotionNotify])
            _usualDecoders[type] = XESetWireToEvent(display, type, Marshal.GetFunctionPointerForDelegate(_decoder));
    }

    delegate int Decoder(nint display, XEvent* decoded, byte* wire);

    public Queue<MouseState> States { get; } = new();

    /// <summary>Null unless the open window is one of X11.</summary>
    public static X11Mouse? TryListen() =>
        OperatingSystem.IsLinux() && glXGetCurrentDisplay() is not 0 and var display ? new(display) : null;

    public void Dispose()
    {
        foreach (var (type, usual) in _usualDecoders) XESetWireToEvent(_display, type, usual);
        GC.KeepAlive(_decoder);
    }

    [DllImport("libGL.so.1")]
    static extern nint glXGetCurrentDisplay();

    [DllImport("libX11.so.6")]
    static extern nint XESetWireToEvent(nint display, int type, nint decoder);

    int Decode(nint display, XEvent* decoded, byte* wire)
    {
        // The highest bit only says that another program sent the event.
        var type = wire[0] & 0x7F;
        var isKept = ((delegate* unmanaged<nint, XEvent*, byte*, int>)_usualDecoders[type])(display, decoded, wire);
        var isClick = type != MotionNotify && decoded->Button == LeftButton;
        if (isClick) _isDown = type == ButtonPress;
        States.Enqueue(new(new(decoded->X, decoded->Y), _isDown, isClick && _isDown));
        return isKept;
    }

    [StructLayout(LayoutKind.Explicit)]
    struct XEvent
    {
        [FieldOffset(64)] public int X;
        [FieldOffset(68)] public int Y;
        [FieldOffset(84)] public int Button;
    }
}
