namespace Hairpin.Game.Tests;

public sealed class InterstitialTests : IDisposable
{
    readonly GameHost _game = GameHost.Bare(rebind: container =>
        container.Resolve<SDKConfiguration>().Mediation.InterIdAndroid = "between");
    readonly List<string> _answers = [];

    public InterstitialTests() => _game.FrameSeconds = 0.1;

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false, 130)]
    [InlineData(true, 110)]
    public void None_comes_before_the_first_chest_or_within_two_minutes(bool hasOpenedChest, double seconds)
    {
        EventManager.FirstChestOpened = hasOpenedChest;
        _game.Run(seconds);

        Ask();

        Assert.Equal(["dismiss"], _answers);
    }

    /// <summary>A countdown to a clip that doesn't come would fool the player.</summary>
    [Fact]
    public void None_is_ready_while_a_condition_forbids_it()
    {
        EventManager.FirstChestOpened = true;
        _game.Run(121);
        var ads = _game.Get<AdManager>();
        Assert.True(ads.IsInterstitialReady());

        VelloranAPI.AddInterstitialCondition(() => false);
        Assert.False(ads.IsInterstitialReady());
    }

    [Theory]
    [InlineData(false, "success")]
    [InlineData(true, "dismiss")]
    public void One_that_is_due_promises_no_reward_closes_without_a_question_and_starts_the_interval_anew(bool closes, string answer)
    {
        EventManager.FirstChestOpened = true;
        _game.Run(121);

        Ask();
        _game.Run(1);
        Assert.DoesNotContain(InterfaceProbe.Texts(), text => text.Contains("Reward"));
        if (closes) _game.Finger.Tap("CloseClip");
        _game.Run(30);
        Ask();

        Assert.Equal([answer, "dismiss"], _answers);
        Assert.Equal((closes ? 0 : 1, true), (VelloranAPI.TotalInterstitialCount, VelloranAPI.IsInterstitialReady()));
        Assert.Equal(!closes, _game.Get<ServiceJournal>().Calls.Any(call => call.What == $"event {AdjustTokens.InterstitialWatched}"));
    }

    [Theory]
    [InlineData("rwAdComp", "sessRwCount")]
    [InlineData("intAdComp", "sessIntCount")]
    public void The_event_of_a_clip_already_counts_that_clip(string name, string count)
    {
        List<IReadOnlyDictionary<string, string>> sent = [];
        VelloranAPI.OnEventTrack += tracked =>
        {
            if (tracked.EventName == name) sent.Add(tracked.Parameters);
        };
        EventManager.FirstChestOpened = true;
        _game.Run(121);

        if (name == "intAdComp") Ask();
        else _game.Get<AdManager>().ShowReward(() => { });
        _game.Run(30);

        var values = Assert.Single(sent);
        Assert.Equal(("Hairpin", "1"), (values["adNtw"], values[count]));
    }

    void Ask() =>
        _game.Get<AdManager>().ShowInterstitial(() => _answers.Add("success"), () => _answers.Add("fail"), () => _answers.Add("dismiss"));
}
