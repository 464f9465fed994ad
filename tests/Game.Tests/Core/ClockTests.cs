namespace Hairpin.Game.Tests;

public sealed class ClockTests
{
    [Fact]
    public void A_stopwatch_runs_on_while_the_game_is_closed()
    {
        using var game = GameHost.Bare();
        Stopwatch.Create("boost", TimeSpan.FromSeconds(60));

        using var next = game.Restart(later: TimeSpan.FromSeconds(40));

        Assert.Equal(TimeSpan.FromSeconds(20), Stopwatch.Get("boost").RemainingTime());
        next.Frame(20);
        Assert.True(Stopwatch.Get("boost").IsExpired());
    }

    [Fact]
    public void A_clock_set_back_does_not_lengthen_a_boost()
    {
        using var game = GameHost.Bare();
        Stopwatch.Create("boost", TimeSpan.FromSeconds(60));

        using var next = game.Restart(later: TimeSpan.FromDays(-400));
        next.Run(61);

        Assert.True(Stopwatch.Get("boost").IsExpired());
    }

    [Fact]
    public void Stopwatches_and_the_date_run_on_while_the_machine_sleeps()
    {
        using var game = GameHost.Bare();
        var (start, watch) = (Quillon.GetTime(), Stopwatch.Create("boost", TimeSpan.FromHours(9)));

        Time.NoteSleep(TimeSpan.FromHours(8).TotalSeconds);

        Assert.Equal((start.AddHours(8), TimeSpan.FromHours(1)), (Quillon.GetTime(), watch.RemainingTime()));
    }

    [Fact]
    public void A_stopwatch_stands_still_while_its_precondition_fails()
    {
        using var game = GameHost.Bare();
        var watch = Stopwatch.Create("offer", TimeSpan.FromSeconds(60), new(new AppFocusedPrecondition()));

        Application.HasFocus = false;
        game.Run(10);
        Application.HasFocus = true;
        game.Run(5);

        Assert.Equal(55, watch.RemainingTime().TotalSeconds, tolerance: 0.05);
    }

    /// <summary>Days by which the device's clock is moved from start to start, and the day that the game then has.</summary>
    [Theory]
    [InlineData(new double[] { 30, 1, 0 }, new double[] { 30, 31, 31 })]
    [InlineData(new double[] { 700, 0 }, new double[] { 700, 700 })]
    [InlineData(new double[] { -9000, 0.1, 9000 }, new double[] { 0, 0, 0.1 })]
    [InlineData(new double[] { 2000, -1999 }, new double[] { 0, 1 })]
    [InlineData(new double[] { 10, -3, 4 }, new double[] { 10, 10, 11 })]
    [InlineData(new double[] { -400, 1 }, new double[] { 0, -399 })]
    [InlineData(new double[] { 2000, 1, -2001 }, new double[] { 0, 2001, 2001 })]
    public void A_date_that_cant_be_true_counts_only_once_the_clock_has_gone_on_like_that_for_a_day(double[] moves, double[] days)
    {
        var game = GameHost.Bare();
        var start = Quillon.GetTime();
        List<double> seen = [];
        game.Run(1);
        foreach (var move in moves)
        {
            game = game.Restart(TimeSpan.FromDays(move));
            game.Run(1);
            seen.Add(Math.Round((Quillon.GetTime() - start).TotalDays, 1));
        }
        game.Dispose();
        Assert.Equal(days.Select(day => Math.Round(day, 1)), seen);
    }

    [Theory, InlineData("0001-01-01T00:00:00Z"), InlineData("9998-01-01T00:00:00Z"), InlineData("x")]
    public void A_damaged_note_of_the_date_counts_as_none(string latest)
    {
        var game = GameHost.Bare();
        var date = Quillon.GetTime();
        game.Run(1);
        Preferences.SetString("Quillon_Seen", $$"""{"$type":"SeenDates","Latest":"{{latest}}"}""");
        game = game.Restart();
        Assert.Equal(date.AddSeconds(1), Quillon.GetTime(), TimeSpan.FromSeconds(1));
        game.Dispose();
    }

    /// <summary>Such as a saved game of an earlier version holds it.</summary>
    [Theory, InlineData(3, false), InlineData(3000, true)]
    public void What_was_claimed_on_a_day_that_cant_have_been_is_due(int daysAhead, bool isDue)
    {
        using var game = GameHost.Bare();
        SaveSystem.Save("gift", Quillon.GetTime().Date.AddDays(daysAhead));
        Assert.Equal(isDue, new DailyClaim("gift").TryClaim());
        Assert.False(new DailyClaim("gift").IsDue);
    }

    [Fact]
    public void A_clock_set_forward_borrows_days_and_never_doubles_one()
    {
        var daily = new DailyClaim("gift");
        var game = GameHost.Bare();
        List<bool> paid = [daily.TryClaim(), daily.TryClaim()];
        foreach (var days in (int[])[2, -2, 1, 1, 1])
        {
            game = game.Restart(later: TimeSpan.FromDays(days));
            paid.Add(daily.TryClaim());
        }
        game.Dispose();

        Assert.Equal([true, false, true, false, false, false, true], paid);
    }

    [Fact]
    public void The_date_follows_a_long_frame_and_keeps_the_developers_shift()
    {
        using var game = GameHost.Bare();
        var start = Quillon.GetTime();
        Quillon.AddDay(5);
        game.Frame(3600);
        Assert.Equal(start.AddDays(5).AddHours(1), Quillon.GetTime());

        using var next = game.Restart();

        Assert.Equal(start.AddDays(5).AddHours(1), Quillon.GetTime());
    }

    [Theory, InlineData("1E+300"), InlineData("-1E+300"), InlineData("300000000000")]
    public void A_stored_shift_that_leads_out_of_the_calendar_counts_as_none(string seconds)
    {
        using var game = GameHost.Bare();
        var date = Quillon.GetTime();

        Preferences.SetString("Quillon_TestDifference", seconds);

        Assert.Equal(date, Quillon.GetTime());
        Quillon.AddDay(1);
        Assert.Equal(date.AddDays(1), Quillon.GetTime());
    }
}
