namespace Hairpin.Play.Tests;

public sealed class ClipTests
{
    /// <summary>The next clip loads when one has ended. Which cars it shows goes by their number, which in a damaged saved game may be any.</summary>
    [Theory, InlineData(0), InlineData(1_000_000_000), InlineData(int.MaxValue)]
    public void A_clip_that_still_loads_is_waited_for(int seen)
    {
        using var game = GameHost.Start();
        game.Parameter<int>("totalRewardedCount").Value = seen;
        var paid = 0;
        for (var clip = 1; clip <= 3; clip++)
        {
            game.Get<AdManager>().ShowReward(() => paid++);
            game.Frame();
            Assert.True(EventManager.IsAdPlaying);
            Assert.True(game.RunUntil(() => !EventManager.IsAdPlaying, 20));
            Assert.Equal(clip, paid);
        }
        Assert.Empty(game.Log.Errors);
    }
}
