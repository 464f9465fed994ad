using System.Runtime.InteropServices;
using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>The mouse on Windows: reads the window's messages before Raylib sums them up, and passes them on untouched.</summary>
sealed unsafe class WindowsMouse : IMouseLog
{
    const int WindowProcedure = -4;
    const uint MouseMove = 0x200, LeftButtonDown = 0x201, LeftButtonUp = 0x202;
    const nint LeftButtonIsDown = 1;

    readonly nint _window;
    readonly nint _usualProcedure;
    readonly Procedure _procedure;

    WindowsMouse(nint window)
    {
        (_window, _procedure) = (window, Read);
        _usualProcedure = SetWindowLongPtrW(window, WindowProcedure, Marshal.GetFunctionPointerForDelegate(_procedure));
    }

    delegate nint Procedure(nint window, uint message, nint keys, nint place);

    public Queue<MouseState> States { get; } = new();

    public static WindowsMouse? TryListen() => OperatingSystem.IsWindows() ? new((nint)Raylib.GetWindowHandle()) : null;

    public void Dispose()
    {
        _ = SetWindowLongPtrW(_window, WindowProcedure, _usualProcedure);
        GC.KeepAlive(_procedure);
    }

    [DllImport("user32.dll")]
    static extern nint SetWindowLongPtrW(nint window, int index, nint value);

    [DllImport("user32.dll")]
    static extern nint CallWindowProcW(nint procedure, nint window, uint message, nint keys, nint place);

    nint Read(nint window, uint message, nint keys, nint place)
    {
        if (message is MouseMove or LeftButtonDown or LeftButtonUp)
            States.Enqueue(new(new((short)place, (short)(place >> 16)), (keys & LeftButtonIsDown) != 0, message == LeftButtonDown));
        return CallWindowProcW(_usualProcedure, window, message, keys, place);
    }
}
