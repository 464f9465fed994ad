namespace Hairpin.Game.Tests;

public sealed class SdkTests : IDisposable
{
    readonly SlowAttribution _attribution = new();
    GameHost _game;

    public SdkTests() => _game = GameHost.Bare(rebind: container => container.Bind<IAttributionService>(_attribution));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Only_the_first_answer_of_attribution_counts_and_it_is_kept()
    {
        var late = VelloranAPI.GetAttributionAsync(timeoutMs: 500);
        _game.Run(1);
        Assert.Null(_game.Finish(late));
        Assert.Equal("[Velloran] ERROR: Get Attribution timed out", Assert.Single(_game.Log.Warnings));

        _attribution.Answer(new() { Network = "First", CostAmount = 1.5 });
        _game = _game.Kill();

        var kept = _game.Finish(VelloranAPI.GetAttributionAsync(timeoutMs: 500));
        Assert.Equal(("First", "1.5", null), (kept!["Network"], kept["CostAmount"], kept["Campaign"]));
    }

    [Fact]
    public void An_event_without_a_map_is_dropped_and_one_with_an_empty_map_is_sent()
    {
        List<string> sent = [];
        VelloranAPI.OnEventTrack += tracked => sent.Add(tracked.EventName);

        VelloranAPI.TrackCustomEvent("nothing", null);
        VelloranAPI.TrackCustomEvent("empty", []);
        VelloranAPI.TrackEvent("misspelt");

        Assert.Equal(["empty", "misspelt"], sent);
        Assert.Equal("[Velloran] ERROR: Parameter dictionary is null on event request: nothing", Assert.Single(_game.Log.Errors));
        Assert.Equal("Event misspelt is not defined in AnalyticsEventTypeEnum.", Assert.Single(_game.Log.Warnings));
    }

    [Fact]
    public void Attribution_hears_of_some_numbers_of_cars_only()
    {
        for (var cars = 10; cars <= 15; cars++) AdjustTokens.TrackCarUnlocked(cars);

        Assert.Equal(["b6ja4r", "r1yq5t"], _attribution.Events);
    }

    [Fact]
    public void A_second_start_changes_nothing()
    {
        VelloranAPI.InitializeVelloran(default);

        VelloranAPI.TrackEvent("milesComp");
        Assert.Equal("[Velloran] ERROR: Velloran already initialized.", Assert.Single(_game.Log.Errors));
    }

    [Fact]
    public void What_other_threads_bring_runs_in_the_next_frame_and_survives_a_fault()
    {
        List<int> ran = [];
        var other = new Thread(() =>
        {
            VelloranThreadDispatcher.RunOnMainThread(() => ran.Add(1));
            VelloranThreadDispatcher.RunOnMainThread(() => throw new InvalidOperationException());
            VelloranThreadDispatcher.RunOnMainThread(() => ran.Add(Environment.CurrentManagedThreadId));
        });
        other.Start();
        other.Join();
        Assert.Empty(ran);

        _game.Frame();
        Assert.Equal([1], ran);
        _game.Frame();

        Assert.Equal([1, Environment.CurrentManagedThreadId], ran);
    }

    [Fact]
    public void Frame_rates_are_sent_for_each_window_of_frames_and_end_at_sixty()
    {
        List<IReadOnlyDictionary<string, string>> sent = [];
        VelloranAPI.OnEventTrack += tracked => sent.Add(tracked.Parameters);
        _game.FrameSeconds = 1 / 120.0;

        _game.Run(7199 / 120.0);
        Assert.Empty(sent);
        _game.Run(2 / 120.0);

        var window = Assert.Single(sent);
        Assert.Equal(("60.00", "120.00", "60.00"), (window["averageFPS"], window["minFPS"], window["maxFPS"]));
    }

    [Fact]
    public void A_change_of_the_connection_that_lasts_is_told_once()
    {
        List<bool> told = [];
        _game.Get<SDKConfiguration>().GeneralService = "http://service.invalid";
        var isOnline = true;
        VelloranMono.Instance.IsNetworkAvailable = () => isOnline;
        VelloranAPI.AddConnectionStatusListener(told.Add);

        foreach (var next in new[] { false, true })
        {
            isOnline = next;
            _game.Run(3);
        }

        Assert.Equal([false, true], told);
    }

    sealed class SlowAttribution : IAttributionService
    {
        readonly Queue<Action<Attribution>> _waiting = [];

        public bool IsInitialized => true;
        public string SdkVersion => "";
        public List<string> Events { get; } = [];

        public void Answer(Attribution attribution)
        {
            foreach (var answer in _waiting) answer(attribution);
        }

        public void AddGlobalCallbackParameter(string key, string value) { }
        public void Start(AttributionSettings settings) { }
        public void TrackEvent(string token) => Events.Add(token);
        public void TrackAdRevenue(string source, VelloranAPI.AdRevenue paid) { }
        public void GetAttribution(Action<Attribution> answer) => _waiting.Enqueue(answer);
        public void GetAdid(Action<string> answer) { }
        public void GetIdfa(Action<string> answer) { }
        public void GetIdfv(Action<string> answer) { }
    }
}
