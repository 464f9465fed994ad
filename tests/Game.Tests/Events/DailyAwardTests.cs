namespace Hairpin.Game.Tests;

public sealed class DailyAwardTests
{
    [Fact]
    public void A_day_gives_once_also_after_a_fault_and_however_the_clock_is_set()
    {
        using var game = GameHost.Bare();
        var given = 0;
        DailyAwardResult Ask() => new DailyAwardSystem().RequestAward(2, keys => given += keys);

        Assert.Equal(DailyAwardResult.Error, new DailyAwardSystem().RequestAward(2, _ => throw new InvalidOperationException("No room.")));
        Assert.Equal([DailyAwardResult.Granted, DailyAwardResult.AlreadyClaimed], [Ask(), Ask()]);
        Quillon.AddDay(1);
        Assert.Equal(DailyAwardResult.Granted, Ask());
        Quillon.AddDay(-1);
        Assert.Equal(DailyAwardResult.AlreadyClaimed, Ask());
        Assert.Equal(4, given);
    }

    [Fact]
    public void The_dungeons_keys_are_filled_up_at_the_start_and_at_midnight()
    {
        using var game = GameHost.Bare(date: new(2027, 1, 4, 23, 59, 50, DateTimeKind.Utc));
        EventManager.GameStarted = true;
        var keys = Container.Current.Resolve<GenericParameter<double>>("DungeonKeys");
        game.Run(5);
        Assert.Equal(2, keys.Value);

        keys.Value = 1;
        game.Run(4);
        Assert.Equal(1, keys.Value);
        game.Run(2);
        Assert.Equal(2, keys.Value);
    }
}
