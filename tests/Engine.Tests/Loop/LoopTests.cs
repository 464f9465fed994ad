namespace Hairpin.Engine.Tests;

public sealed class LoopTests : IDisposable
{
    readonly TestLoop _game = new();

    public void Dispose() => _game.Dispose();

    [Theory, InlineData(30), InlineData(50), InlineData(60), InlineData(144)]
    public void Physics_steps_fifty_times_a_second_at_every_frame_rate(int framesASecond)
    {
        var counter = _game.Add(new("Counter")).Add(new StepCounter());

        _game.Run(10.01, framesASecond);

        Assert.InRange(counter.Steps, 499, 501);
    }

    [Fact]
    public void A_condition_that_throws_fails_its_own_task_instead_of_leaving_it_waiting()
    {
        var broken = Wait.Until(() => Time.FrameCount > 0 ? throw new IOException() : false, limitSeconds: 9);
        var sound = Wait.Until(() => Time.FrameCount > 0, limitSeconds: 9);

        _game.Frame();

        Assert.IsType<IOException>(broken.Exception?.InnerException);
        Assert.True(sound.IsCompletedSuccessfully);
    }

    [Fact]
    public void A_hitch_is_not_caught_up_with()
    {
        var counter = _game.Add(new("Counter")).Add(new StepCounter());

        _game.Loop.Frame(3);

        Assert.Equal(5, counter.Steps);
        Assert.Equal(3, Time.Unscaled);
    }

    [Fact]
    public void Waits_resume_in_the_order_in_which_they_began_and_only_real_time_runs_in_a_pause()
    {
        List<string> resumed = [];
        Time.Scale = 0;
        After(Wait.Seconds(0.1), "game time").Forget();
        After(Wait.Unscaled(0.1), "first").Forget();
        After(Wait.Unscaled(0.1), "second").Forget();
        After(Wait.EndOfFrame(), "end of frame").Forget();
        After(Wait.Frame(), "frame").Forget();

        _game.Run(1);

        Assert.Equal(["frame", "end of frame", "first", "second"], resumed);

        async Task After(Wait wait, string name)
        {
            await wait;
            resumed.Add(name);
        }
    }

    [Fact]
    public void A_detached_task_ends_quietly_with_its_component_and_loudly_with_an_error()
    {
        var owner = _game.Add(new("Owner")).Add(new StepCounter());
        FailAfterASecond(owner.Lifetime).Forget();
        FailAfterASecond(default).Forget();

        owner.Remove();
        _game.Run(2);

        Assert.Contains("out of fuel", Assert.Single(_game.Errors));

        static async Task FailAfterASecond(CancellationToken token)
        {
            await Wait.Seconds(1, token);
            throw new InvalidOperationException("out of fuel");
        }
    }

    [Fact]
    public void A_tap_quicker_than_a_frame_is_seen_and_losing_the_focus_lifts_the_finger()
    {
        Pointer.Press();
        Pointer.Release();
        _game.Frame();
        Assert.True(Pointer.Pressed);
        _game.Frame();
        Assert.True(Pointer.Released);

        Pointer.Press();
        _game.Frame();
        Application.HasFocus = false;
        _game.Frame();
        Assert.False(Pointer.IsDown);
    }

    sealed class StepCounter : Component
    {
        public int Steps { get; private set; }

        protected override void PhysicsStep() => Steps++;
    }
}
