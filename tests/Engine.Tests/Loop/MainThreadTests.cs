namespace Hairpin.Engine.Tests;

public sealed class MainThreadTests
{
    [Fact]
    public void Actions_from_another_thread_run_in_order_in_the_next_frame()
    {
        using var loop = new TestLoop();
        var main = Environment.CurrentManagedThreadId;
        List<(int Number, int Thread)> ran = [];
        var worker = new Thread(() =>
        {
            foreach (var number in Enumerable.Range(1, 3))
                loop.Loop.RunOnMainThread(() => ran.Add((number, Environment.CurrentManagedThreadId)));
        });
        worker.Start();
        worker.Join();
        Assert.Empty(ran);

        loop.Frame();

        Assert.Equal([(1, main), (2, main), (3, main)], ran);
    }
}
