namespace Hairpin.Engine.Tests;

public sealed class TraceLogTests
{
    [Fact]
    public void A_topic_that_is_off_looks_at_nothing_and_makes_no_garbage()
    {
        using var loop = new TestLoop();
        List<string> lines = [];
        Log.Journal!.Written += (_, line) => lines.Add(line);
        var asked = 0;
        Write();

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Write();
        Assert.Equal((0, 0), (asked, GC.GetAllocatedBytesForCurrentThread() - before));

        TraceLog.Topics["Wheels"] = true;
        Write();
        Assert.Equal(["[Wheels] slip 1.50 in step 1"], lines);

        void Write() => TraceLog.Write("Wheels", $"slip {1.5f:0.00} in step {++asked}");
    }
}
