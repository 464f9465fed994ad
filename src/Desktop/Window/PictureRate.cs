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

    /// <summary>
    /// So much of a refresh before its time a frame may begin: enough never to miss one, and too little for the game to race where a driver was
    /// told not to wait for the monitor.
    /// </summary>
    const double FrameIsEarly = 0.1;

    /// <summary>A picture that is handed to the card so much of a refresh before its time is shown by none before.</summary>
    const double PictureIsEarly = 0.25;

    double _nextLook;
    int _monitor;

    /// <summary>When the next frame may begin. The card itself waits for the refresh that follows.</summary>
    /// <param name="begun">When the last one began.</param>
    /// <param name="asked">Pictures a second. 60 are the least that a quick machine aims at, fewer are for one that can't do more.</param>
    public double NextFrame(double begun, int asked)
    {
        if (Raylib.GetTime() >= _nextLook)
        {
            // The window may have been moved to another one.
            _nextLook = Raylib.GetTime() + SecondsBetweenLooks;
            _monitor = Raylib.GetMonitorRefreshRate(Raylib.GetCurrentMonitor());
        }
        return NextFrame(begun, asked, _monitor);
    }

    /// <summary>When the picture that is being drawn may be handed to the card.</summary>
    /// <param name="shown">When the last one was.</param>
    /// <param name="asked">Pictures a second, as above.</param>
    public double NextPicture(double shown, int asked) => NextPicture(shown, asked, _monitor);

    internal static double NextFrame(double begun, int asked, int monitor) =>
        begun + (monitor > 0 ? (Refreshes(asked, monitor) - FrameIsEarly) / monitor : 1.0 / asked);

    internal static double NextPicture(double shown, int asked, int monitor) =>
        Refreshes(asked, monitor) is > 1 and var refreshes ? shown + (refreshes - PictureIsEarly) / monitor : shown;

    /// <summary>For how many of the monitor's refreshes each picture stands.</summary>
    static int Refreshes(int asked, int monitor) => Math.Max(1, (int)Math.Ceiling(monitor / (asked < 60 ? asked : Most) - Tolerance));
}
