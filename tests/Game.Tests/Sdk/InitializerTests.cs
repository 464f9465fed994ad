using static Hairpin.Game.SdkType;
using static Hairpin.Game.ServiceEnvironment;

namespace Hairpin.Game.Tests;

public sealed class InitializerTests
{
    readonly TaskCompletionSource<bool> _slow = new();

    [Theory]
    [InlineData(false, false, true, true)]
    [InlineData(false, true, true, false)]
    [InlineData(true, false, false, false)]
    public void A_slow_service_holds_up_only_what_its_settings_say(bool blocks, bool isPrecondition, bool nextStarts, bool gameStarts)
    {
        using var game = Boot(blocks, isPrecondition);
        game.Run(1);
        var hasNextStarted = game.Get<ServiceJournal>().Calls.Any(call => call.Service == AdjustSdk);
        Assert.Equal((nextStarts, gameStarts), (hasNextStarted, VelloranAPI.IsInitialized));

        _slow.SetResult(true);
        game.Run(0.1);

        Assert.True(VelloranAPI.IsInitialized);
        Assert.Equal([MaxSdk, TamberSdk, FirebaseSdk, AdjustSdk, GameAnalyticsSdk, BytebrewSdk, Facebook],
            VelloranMono.Instance.IsInitializedFlags.Select(flag => flag.SdkType));
        Assert.Empty(game.Log.Warnings);
    }

    [Fact]
    public void A_service_that_never_gets_ready_is_named_and_left_behind()
    {
        using var game = Boot(blocks: true, isPrecondition: true);

        Assert.True(game.RunUntil(() => VelloranAPI.IsInitialized, limitSeconds: 8));
        Assert.Contains(nameof(FirebaseSdk), Assert.Single(game.Log.Warnings));
    }

    [Theory]
    [InlineData(null, "", Production)]
    [InlineData(null, "Sandbox", Sandbox)]
    [InlineData("1", "Sandbox", Production)]
    [InlineData("0", "", Sandbox)]
    public void The_installations_choice_of_environment_comes_before_the_setting(
        string? stored, string setting, ServiceEnvironment expected)
    {
        using var game = Boot(blocks: false, isPrecondition: false, configuration =>
        {
            configuration.Adjust.Environment = setting;
            if (stored is not null) VelloranMono.SetString(VelloranMono.EnvironmentKey, stored);
        });

        Assert.Contains(game.Get<ServiceJournal>().Calls, call => call.What == $"start in {expected}");
    }

    [Theory, InlineData("plain"), InlineData("a/../../up"), InlineData(@"c:\what?*")]
    public void A_key_is_one_file_in_the_data_folder_and_outlasts_failed_writes_and_reads(string key)
    {
        using var game = GameHost.Bare();
        Assert.Equal("absent", VelloranMono.GetString(key, "absent"));
        VelloranMono.SetString(key, "a long first value");
        VelloranMono.SetString(key, "é");

        var file = Assert.Single(Directory.GetFiles(game.DataFolder, "VelloranLocal-*"), file => !file.Contains("attribution"));
        Assert.Matches(@"^[\w.%-]+$", Path.GetFileName(file));
        Directory.CreateDirectory(file + ".new");
        Assert.Throws<UnauthorizedAccessException>(() => VelloranMono.SetString(key, "lost"));
        Assert.Equal("é", VelloranMono.GetString(key, "absent"));

        using (File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Equal("absent", VelloranMono.GetString(key, "absent"));

        VelloranMono.DeleteKey(key);
        Assert.False(VelloranMono.HasKey(key));
    }

    [Fact]
    public void The_first_session_ends_with_the_first_orderly_quit()
    {
        using var game = GameHost.Bare();
        using var killed = game.Kill();
        Assert.True(VelloranAPI.IsFirstSession);

        using var quit = killed.Restart();
        Assert.False(VelloranAPI.IsFirstSession);
    }

    GameHost Boot(bool blocks, bool isPrecondition, Action<SDKConfiguration>? prepare = null) => GameHost.Bare(rebind: container =>
    {
        var configuration = container.Resolve<SDKConfiguration>();
        (configuration.Firebase.BlocksMainThread, configuration.Firebase.IsPrecondition) = (blocks, isPrecondition);
        prepare?.Invoke(configuration);
        container.Bind<ICrashReportingService>(new SlowService(_slow.Task), nameof(FirebaseSdk));
    });

    sealed class SlowService(Task<bool> check) : ICrashReportingService
    {
        public bool IsInitialized => check.IsCompleted;
        public bool ReportsUncaughtExceptionsAsFatal { set { } }

        public Task<bool> CheckAndFixDependencies() => check;
        public void Initialize(string? buildNumber = null) { }
        public void Track(string eventName, IReadOnlyDictionary<string, object?> parameters) { }
        public void TrackProgression(ProgressionStatus status, string environment, string identifier) { }
        public void TrackAdRevenue(VelloranAPI.AdRevenue paid) { }
    }
}
