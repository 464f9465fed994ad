namespace Hairpin.Game;

/// <summary>The trouble that a developer or a test can give the <see cref="ClipPlayer"/>.</summary>
public enum ClipFault { None, NothingToLoad, BreaksOff }

/// <summary>
/// The game's own source of advertisements: a short trailer of its mountains and cars, during which the game stands still, and a strip.
/// </summary>
/// <param name="drawNext">Chooses what the next clip shows, and returns the work of reading it.</param>
public sealed class ClipPlayer(Template clip, Template strip, Func<Action> drawNext, ServiceJournal journal) : IAdProvider
{
    const double LoadSeconds = 1.5;

    readonly HashSet<string> _loading = [];
    readonly HashSet<string> _loaded = [];
    BannerStrip? _banner;
    bool _isPlaying;

    public event Action? SdkInitialized;
    public event Action<AdReport>? Reported;

    public ClipFault Fault { get; set; }
    public bool IsInitialized { get; private set; }
    public string CountryCode => "";

    public void Initialize(string userId)
    {
        IsInitialized = true;
        SdkInitialized?.Invoke();
    }

    public void SetExtraParameter(string key, string value, string? unit = null) => Note($"{key} = {value} {unit}");

    public bool IsReady(AdKind kind, string unit) => _loaded.Contains(unit);

    public void Load(AdKind kind, string unit)
    {
        if (!_loaded.Contains(unit) && _loading.Add(unit)) LoadSlowly(kind, unit).Forget();
    }

    public void Show(AdKind kind, string unit)
    {
        if (kind == AdKind.Banner) ShowBanner(unit);
        else if (!_isPlaying && _loaded.Remove(unit)) Play(kind, unit).Forget();
        else Report(kind, AdMoment.DisplayFailed, unit, new(-1, "There is nothing to play, or another clip plays."));
    }

    public void CreateBannerBottomCenter(string unit)
    {
        if (_banner.Lives()) return;
        _banner = strip.Build().Require<BannerStrip>();
        _banner.Happened += moment => Report(AdKind.Banner, moment, unit);
        Scene.Persistent.Add(_banner.SceneObject);
    }

    public void HideBanner(string unit) => _banner?.Group.SetVisible(false);

    /// <summary>The console lists every step of every clip. Players don't get there this way.</summary>
    public void ShowMediationDebugger()
    {
        if (Application.IsDev) OpenConsole().Forget();

        static async Task OpenConsole()
        {
            await Wait.Until(() => EventManager.GameStarted);
            Scene.Find<DebugConsole>()?.Show("Sent");
        }
    }

    async Task LoadSlowly(AdKind kind, string unit)
    {
        Note($"load {kind} {unit}");
        if (kind != AdKind.Banner) await Wait.Background(drawNext());
        await Wait.Unscaled(LoadSeconds);
        _loading.Remove(unit);
        if (Fault == ClipFault.NothingToLoad)
        {
            Report(kind, AdMoment.LoadFailed, unit, new(AdError.NoFill, "No fill"));
            return;
        }
        _loaded.Add(unit);
        Report(kind, AdMoment.Loaded, unit);
    }

    void ShowBanner(string unit)
    {
        if (!_banner.Lives() || !_loaded.Contains(unit)) return;
        _banner.Group.SetVisible(true);
        Report(AdKind.Banner, AdMoment.RevenuePaid, unit);
    }

    async Task Play(AdKind kind, string unit)
    {
        _isPlaying = true;
        var scale = Time.Scale;
        var outcome = AdOutcome.Failed;
        try
        {
            outcome = await Watch(kind, unit);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error("The clip", error);
        }
        _isPlaying = false;
        Time.Scale = scale;

        if (outcome == AdOutcome.Failed)
        {
            Report(kind, AdMoment.DisplayFailed, unit, new(-1, "The clip broke off."));
            return;
        }
        if (outcome == AdOutcome.Completed)
        {
            Report(kind, AdMoment.RevenuePaid, unit);
            if (kind == AdKind.Rewarded) Report(kind, AdMoment.RewardReceived, unit);
        }
        Report(kind, AdMoment.Hidden, unit);
    }

    async Task<AdOutcome> Watch(AdKind kind, string unit)
    {
        var screen = clip.Build().Require<ClipScreen>();
        screen.Kind = kind;
        Scene.Persistent.Add(screen.SceneObject);
        Time.Scale = 0;
        Report(kind, AdMoment.Displayed, unit);
        try
        {
            await Wait.Until(() => screen.Outcome is not null || (Fault == ClipFault.BreaksOff && screen.Watched > 1));
            return screen.Outcome ?? AdOutcome.Failed;
        }
        finally
        {
            screen.SceneObject.Destroy();
        }
    }

    void Report(AdKind kind, AdMoment moment, string unit, AdError? error = null)
    {
        Note($"{kind} {moment}");
        Reported?.Invoke(new(kind, moment, new(unit, kind.ToString()) { NetworkName = "Hairpin", RevenuePrecision = "exact" }, error));
    }

    void Note(string what) => journal.Note(SdkType.MaxSdk, what);
}
