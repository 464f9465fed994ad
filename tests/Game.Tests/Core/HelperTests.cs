namespace Hairpin.Game.Tests;

public sealed class HelperTests
{
    interface IFirst;

    interface ISecond;

    [Fact]
    public void A_timer_stands_still_once_stopped_and_begins_anew_when_started_again()
    {
        using var game = GameHost.Bare();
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
        Assert.Single(game.Log.Warnings);
    }

    [Fact]
    public void Actions_from_another_thread_run_in_order_in_the_next_frame()
    {
        using var game = GameHost.Bare();
        var (loop, main) = (GameLoop.Current, Environment.CurrentManagedThreadId);
        List<(int Number, int Thread)> ran = [];
        var worker = new Thread(() =>
            Enumerable.Range(1, 3).ForEach(number => loop.RunOnMainThread(() => ran.Add((number, Environment.CurrentManagedThreadId)))));
        worker.Start();
        worker.Join();
        Assert.Empty(ran);

        game.Frame();

        Assert.Equal([(1, main), (2, main), (3, main)], ran);
    }

    [Theory, InlineData(Scope.Single, true), InlineData(Scope.Transient, false)]
    public void Contracts_share_an_instance_only_if_it_is_bound_as_single(Scope scope, bool isShared)
    {
        var container = new Container();
        container.BindToMultipleInterfaces<Both>(scope, typeof(IFirst), typeof(ISecond));
        container.BindMultipleToInterface<IFirst>(typeof(Part), typeof(Both));

        Assert.Equal(isShared, ReferenceEquals(container.Resolve<IFirst>(), container.Resolve<ISecond>()));
        Assert.Equal([typeof(Part), typeof(Both)], container.Resolve<IReadOnlyList<IFirst>>().Select(each => each.GetType()));
    }

    [Fact]
    public void Collections_keep_out_what_they_have_and_drop_what_is_destroyed()
    {
        using var game = GameHost.Bare();
        var (kept, gone) = (new Part(), new Part());
        Scene.Persistent.AddAll([new SceneObject("Kept").With(kept), new SceneObject("Gone").With(gone)]);
        Dictionary<int, Part?> map = new() { [1] = gone, [2] = kept, [3] = null };
        List<Part> list = [kept];
        gone.SceneObject.Destroy();
        game.Frame();

        map.RemoveMissingReferences();
        list.AddIfNew(kept);
        list.AddIfNew(gone);

        Assert.Equal([2], map.Keys);
        Assert.Equal([kept, gone], list);
    }

    sealed class Both : IFirst, ISecond;

    sealed class Part : Component, IFirst;
}
