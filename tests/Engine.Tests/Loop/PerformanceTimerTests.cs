namespace Hairpin.Engine.Tests;

public sealed class PerformanceTimerTests
{
    [Fact]
    public void A_timer_stands_still_once_stopped_and_begins_anew_when_started_again()
    {
        using var loop = new TestLoop();
        PerformanceTimer.Start("nap");
        Thread.Sleep(20);
        var slept = PerformanceTimer.Stop("nap");
        Thread.Sleep(5);
        Assert.InRange(slept, 15, long.MaxValue);
        Assert.Equal(slept, PerformanceTimer.GetElapsed("nap"));

        var outer = System.Diagnostics.Stopwatch.StartNew();
        PerformanceTimer.Start("nap");
        Assert.InRange(PerformanceTimer.Stop("nap"), 0, outer.ElapsedMilliseconds);

        PerformanceTimer.ClearAll();
        Assert.Equal((-1, -1), (PerformanceTimer.GetElapsed("nap"), PerformanceTimer.Stop("nap")));
        Assert.Single(Log.Journal!.Warnings);
    }
}
