/*
 * Checks that a countdown starts the race once, and not at all if it is replaced or its screen
 * goes. Each test runs the host's time forward by hand and reads _starts, which the callback
 * passed by Count raises.
 */
namespace Hairpin.Game.Tests;

public sealed class CountdownTests : IDisposable
{
    /// <summary>
    /// Made before the constructor body, which needs its active scene; xUnit builds a new instance
    /// for each test, so _starts begins at 0.
    /// </summary>
    readonly GameHost _game = GameHost.Bare();
    readonly SceneObject _screen;
    readonly UIDragCounter _counter;
    int _starts;

    public CountdownTests()
    {
        _screen = Scene.Active.Add(Kit.Layer("Race", Sorting.Hud, CountdownView.Build()));
        _counter = _screen.GetInChildren<UIDragCounter>()!;
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_pause_takes_nothing_from_the_count()
    {
        var count = Count();
        _game.Run(2);
        _counter.PauseCountdown();
        _game.Run(10);
        _counter.ResumeCountdown();
        _game.Run(2);
        Assert.Equal(0, _starts);

        // The count ends between 4 and 4.2 seconds: 2 + 2 have been counted, the paused 10 have
        // not.
        _game.Run(0.2);
        Assert.Equal(1, _starts);
        Assert.True(count.IsCompletedSuccessfully);
        _game.Run(2);
        Assert.False(_counter.TimeCounterRect.SceneObject.Active);
    }

    [Fact]
    public void Only_the_last_count_starts_the_race()
    {
        var first = Count();
        _game.Run(3);
        Count();
        // Seven seconds after the first count began, it would long have fired had the second not
        // cancelled it.
        _game.Run(4);
        Assert.True(first.IsCanceled);
        Assert.Equal(0, _starts);

        _game.Run(0.2);
        Assert.Equal(1, _starts);
    }

    [Fact]
    public void A_screen_that_goes_takes_its_count_with_it()
    {
        var count = Count();
        _game.Run(2);
        _screen.Destroy();
        _game.Run(5);

        Assert.True(count.IsCanceled);
        Assert.Equal(0, _starts);
        Assert.Null(UIDragCounter.Instance);
    }

    Task Count() => _counter.RunCountdownUntilRaceStartAsync(default, () => _starts++);
}
