namespace Hairpin.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    readonly TestLoop _loop = new();
    float _value;

    public void Dispose() => _loop.Dispose();

    [Fact]
    public void Every_ease_runs_from_0_to_1_without_a_jump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            for (var step = 0; step < 1000; step++)
                Assert.True(MathF.Abs(ease.At((step + 1) / 1000f) - ease.At(step / 1000f)) < 0.05f, $"{ease} jumps at {step}");
        }
    }

    [Fact]
    public void A_delayed_tween_starts_from_the_value_it_finds_then_and_ends_exactly()
    {
        var completions = 0;
        Move(10, 1).SetDelay(1).OnComplete(() => completions++);
        _loop.Run(0.5);
        _value = 6;
        _loop.Run(1);
        Assert.Equal(8, _value, 0.01);
        _loop.Run(2);
        Assert.Equal((10, 1), (_value, completions));
    }

    [Theory]
    [InlineData(2, false, 1.25, 1)]
    [InlineData(2, true, 1.25, 3)]
    [InlineData(2, true, 5, 0)]
    [InlineData(Tween.Forever, true, 8.25, 1)]
    public void Loops_start_again_or_swing_back(int loops, bool yoyo, double seconds, float expected)
    {
        Move(4, 1).SetLoops(loops, yoyo);
        _loop.Run(seconds);
        Assert.Equal(expected, _value, 0.01);
    }

    [Theory]
    [InlineData(false, 1, "killed")]
    [InlineData(true, 4, "completed killed")]
    public void Killing_a_target_stops_or_completes_its_tweens(bool complete, float expected, string calls)
    {
        List<string> heard = [];
        Move(4, 1).SetTarget(this).OnComplete(() => heard.Add("completed")).OnKill(() => heard.Add("killed"));
        var other = Tween.Delay(5, () => { });
        _loop.Run(0.25);
        Tween.KillAll(this, complete);
        _loop.Run(1);
        Assert.Equal(expected, _value, 0.01);
        Assert.Equal(calls, string.Join(' ', heard));
        Assert.True(other.IsActive);
    }

    [Fact]
    public void A_tween_dies_with_its_target_and_whoever_awaits_it_goes_on()
    {
        var thing = _loop.Add(new("Thing"));
        var waiting = Await(thing.Transform.TweenScale(2, 1).OnComplete(() => _value = 1));
        _loop.Run(0.5);
        Assert.False(waiting.IsCompleted);
        thing.Destroy();
        _loop.Run(1);
        Assert.True(waiting.IsCompleted);
        Assert.Equal(0, _value);

        static async Task Await(Tween tween) => await tween;
    }

    [Fact]
    public void Only_unscaled_tweens_run_while_time_stands_still()
    {
        Time.Scale = 0;
        var scaled = Tween.Delay(0.5f, () => { });
        Move(4, 1).SetUnscaled();
        _loop.Run(2);
        Assert.Equal((4, true), (_value, scaled.IsActive));
    }

    [Theory]
    [InlineData(60)]
    [InlineData(10)]
    public void A_looping_sequence_skips_no_call_and_hands_values_from_part_to_part(int framesASecond)
    {
        List<float> seen = [];
        new Sequence().Append(Move(1, 0.03f)).AppendCallback(() => seen.Add(_value)).AppendInterval(0.1f)
            .Append(Move(3, 0.3f)).AppendCallback(() => seen.Add(_value)).SetLoops(2);
        _loop.Run(2, framesASecond);
        Assert.Equal([1, 3, 1, 3], seen);
    }

    [Fact]
    public void A_punch_swells_and_leaves_the_scale_as_it_was()
    {
        var thing = _loop.Add(new("Thing") { Scale = new(2) }).Transform;
        thing.PunchScale(0.5f, 0.2f);
        _loop.Run(0.05);
        Assert.Equal(2.5f, thing.LocalScale.X, 0.02);
        _loop.Run(1);
        Assert.Equal(new(2), thing.LocalScale);
    }

    [Fact]
    public void A_tween_that_throws_is_logged_once_and_the_others_go_on()
    {
        Tween.Value(0, 1, 1, _ => throw new InvalidOperationException());
        Move(4, 1);
        _loop.Run(2);
        Assert.Equal((4, 1), (_value, _loop.Errors.Count));
    }

    Tween Move(float to, float seconds) => Tween.To(() => _value, value => _value = value, to, seconds).SetEase(Ease.Linear);

    [Fact]
    public void A_turn_goes_all_the_way_round_and_a_rotation_the_short_way()
    {
        var wheel = _loop.Add(new("Wheel")).Transform;
        float way = 0, before = 0;
        void Measure()
        {
            var now = wheel.LocalEulerAngles.Z;
            way += Maths.DeltaAngle(before, now);
            before = now;
        }

        wheel.TweenTurn(new(0, 0, 750), 2).OnUpdate(Measure);
        _loop.Run(2.1);
        Assert.Equal(750, way, 0.1f);

        wheel.TweenLocalRotation(Rotation.Euler(0, 0, 350), 1).OnUpdate(Measure);
        _loop.Run(1.1);
        Assert.Equal(710, way, 0.1f);
    }
}
