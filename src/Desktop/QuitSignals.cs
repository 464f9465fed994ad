using System.Runtime.InteropServices;

namespace Hairpin.Desktop;

/// <summary>
/// Who asks the program to end from outside (Ctrl+C, a closed terminal, a logout) is answered like one who closes the window. A game that
/// doesn't get to its end in time is ended by the system.
/// </summary>
static unsafe class QuitSignals
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    static PosixSignalRegistration[]? _registrations;
    static volatile bool _haveCome;

    public static bool HaveCome => _haveCome;

    public static void Listen() => _registrations =
    [
        PosixSignalRegistration.Create(PosixSignal.SIGINT, Answer),
        PosixSignalRegistration.Create(PosixSignal.SIGTERM, Answer),
        PosixSignalRegistration.Create(PosixSignal.SIGHUP, Answer),
    ];

    /// <summary>A logout on Linux may take the screen away first. The library that draws there then ends the program.</summary>
    public static void ListenToScreen()
    {
        if (OperatingSystem.IsLinux()) XSetIOErrorHandler(&CloseStore);
    }

    [UnmanagedCallersOnly]
    static int CloseStore(nint display)
    {
        GameLoop.AbandonCurrent();
        return 0;
    }

    // On its own thread. The system's own answer follows when this returns; by then the program has usually ended.
    static void Answer(PosixSignalContext signal)
    {
        _haveCome = true;
        Thread.Sleep(Patience);
    }

    [DllImport("libX11.so.6")]
    static extern nint XSetIOErrorHandler(delegate* unmanaged<nint, int> handler);
}
