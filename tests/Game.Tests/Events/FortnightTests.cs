namespace Hairpin.Game.Tests;

public sealed class FortnightTests
{
    [Fact]
    public void Each_day_has_the_event_of_the_calendar()
    {
        using var game = GameHost.Start();
        var events = game.Get<ICurrentEventProvider>();
        Assert.Equal(EventTypes.Challenge, events.GetCurrentEventType());
        Assert.Equal(11, ChallengeEventPool.Load(events.GetCurrentEventInstance()!)!.SelectedRecords.Count);
    }
}
