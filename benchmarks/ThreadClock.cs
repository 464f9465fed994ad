using System.Runtime.InteropServices;

namespace Hairpin.Benchmarks;

/// <summary>The time for which this thread has really run, which a busy machine spoils less. Off Linux it is the wall clock.</summary>
static class ThreadClock
{
    const int ThreadCpuTime = 3;

    public static double Seconds => OperatingSystem.IsLinux() && clock_gettime(ThreadCpuTime, out var time) == 0
        ? time.Seconds + time.Nanoseconds / 1e9
        : TimeProvider.System.GetElapsedTime(0).TotalSeconds;

    [DllImport("libc")]
    static extern int clock_gettime(int clock, out TimeSpec time);

    readonly record struct TimeSpec(long Seconds, long Nanoseconds);
}
