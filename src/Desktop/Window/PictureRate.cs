using Raylib_cs;

namespace Hairpin.Desktop;

/// <summary>
/// How often a graphics card draws: as often as the monitor shows a picture, up to 165 times a second, because every other rate stands still
/// for now one refresh, now two. A quicker monitor shows each picture twice or three times.
/// </summary>
sealed class PictureRate
{
    const double Most = 165, SecondsBetweenLooks = 2;

    /// <summary>A monitor of "60" may say 61.</summary>
    const double Tolerance = 0.05;

    /// <summary>A driver that was told not to wait for the monitor must not let the game race.</summary>
    const double ShortestFrame = 0.9;

    double _nextLook;
    int _monitor;

    /// <summary>When the next frame may begin. The card itself waits for the refresh that follows.</summary>
    /// <param name="begun">When the last one began.</param>
    /// <param name="shown">When the last picture was shown.</param>
    /// <param name="asked">Pictures a second. 60 are the least that a quick machine aims at, fewer are for one that can't do more.</param>
    public double NextFrame(double begun, double shown, int asked)
    {
        if (Raylib.GetTime() >= _nextLook)
        {
            // The window may have been moved to another one.
            _nextLook = Raylib.GetTime() + SecondsBetweenLooks;
            _monitor = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
        }
        return NextFrame(begun, shown, asked, _monitor);
    }

    internal static double NextFrame(double begun, double shown, int asked, int monitor)
    {
        if (monitor <= 0) return begun + 1.0 / asked;

        var refreshes = Math.Max(1, Math.Ceiling(monitor / (asked < 60 ? asked : Most) - Tolerance));
        return Math.Max(begun + ShortestFrame / monitor, shown + (refreshes - 1) / monitor);
    }
}
