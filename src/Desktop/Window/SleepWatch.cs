using System.Runtime.InteropServices;

namespace Hairpin.Desktop;

/// <summary>
/// Notices that the machine has slept. Linux and macOS stop the clock that times the frames meanwhile and keep a second one running; the
/// gap between the two is the sleep. On Windows the frames' clock runs on, and the sleep is one long frame.
/// </summary>
sealed class SleepWatch
{
    /// <summary>The two clocks are read one after the other: a shorter gap may be a hitch between the readings.</summary>
    const double ShortestSleep = 2;

    const int LinuxMonotonic = 1, LinuxBootTime = 7;
    const int MacMonotonicRaw = 4, MacUptimeRaw = 8;

    double _noted = SleptSinceBoot;

    static double SleptSinceBoot =>
        OperatingSystem.IsLinux() ? Read(LinuxBootTime) - Read(LinuxMonotonic)
        : OperatingSystem.IsMacOS() ? Read(MacMonotonicRaw) - Read(MacUptimeRaw)
        : 0;

    /// <summary>Tells the game's clock of a sleep since the last call.</summary>
    public void Poll()
    {
        var slept = SleptSinceBoot - _noted;
        if (slept < ShortestSleep) return;

        _noted += slept;
        Time.NoteSleep(slept);
    }

    static unsafe double Read(int clock)
    {
        var secondsAndNanoseconds = stackalloc long[2];
        return ClockGetTime(clock, secondsAndNanoseconds) == 0 ? secondsAndNanoseconds[0] + secondsAndNanoseconds[1] * 1e-9 : 0;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    static extern unsafe int ClockGetTime(int clock, long* time);
}
