/*
 * Plays home-made clips and a banner strip behind the IAdProvider interface. Load fills _loaded
 * after a delay, and Show either reveals the strip or starts Play, which stops the game's time,
 * takes the loaded clip, watches it to an outcome and reports the result. _loading and _loaded
 * hold the state of each unit, and _isPlaying lets one clip run at a time. Each step leaves
 * through Report, which notes it in the journal before it tells the listeners.
 */
namespace Hairpin.Game;

/// <summary>The trouble that a developer or a test can give the <see cref="ClipPlayer"/>.</summary>
public enum ClipFault { None, NothingToLoad, BreaksOff }

/// <summary>
/// The game's own source of advertisements: a short trailer of its mountains and cars, during which the game stands still, and a strip.
/// </summary>
/// <param name="curtain">Hides the game from whoever asks for a clip that is still loading.</param>
/// <param name="drawNext">Chooses what the next clip shows, and returns the work of reading it.</param>
public sealed class ClipPlayer(
    Template clip, Template curtain, Template strip, Func<Action> drawNext, ServiceJournal journal) : IAdProvider
{
    const double LoadSeconds = 1.5;

    readonly Dictionary<string, Task> _loading = [];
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
        // Set before the event, so that a listener already finds the provider initialized.
        IsInitialized = true;
        SdkInitialized?.Invoke();
    }

    public void SetExtraParameter(string key, string value, string? unit = null) => Note($"{key} = {value} {unit}");

    public bool IsReady(AdKind kind, string unit) => _loaded.Contains(unit);

    public void Load(AdKind kind, string unit)
    {
        // LoadSlowly runs up to its first wait before its task is stored here. It must not finish
        // without waiting: its Remove would come first, and the unit would count as loading for
        // good.
        if (!_loaded.Contains(unit) && !_loading.ContainsKey(unit)) _loading[unit] = LoadSlowly(kind, unit);
    }

    public void Show(AdKind kind, string unit)
    {
        if (kind == AdKind.Banner) ShowBanner(unit);
        else if (!_isPlaying && unit != "") Play(kind, unit).Forget();
        else Report(kind, AdMoment.DisplayFailed, unit, new(-1, "Another clip plays, or there is no such unit."));
    }

    public void CreateBannerBottomCenter(string unit)
    {
        // A living strip is kept even if another unit is named, and its taps are still reported
        // under the unit that built it.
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
            // Asked for earlier, the console opens once the game has started.
            await Wait.Until(() => EventManager.GameStarted);
            Scene.Find<DebugConsole>()?.Show("Sent");
        }
    }

    async Task LoadSlowly(AdKind kind, string unit)
    {
        Note($"load {kind} {unit}");
        AdError? error = null;
        try
        {
            // drawNext itself runs here, and only the work it returns goes to Wait.Background. A
            // failure in either becomes the error reported below. Banners have nothing to read.
            if (kind != AdKind.Banner) await Wait.Background(drawNext());
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            Log.Error("The next clip", failure);
            error = new(-1, failure.Message);
        }
        await Wait.Unscaled(LoadSeconds);
        // Read after the delay, so a fault set while the clip loads still counts, and it replaces
        // an earlier error.
        if (Fault == ClipFault.NothingToLoad) error = new(AdError.NoFill, "No fill");
        // Both collections are settled before the report, so a listener can see the unit as ready,
        // or call Load again after a failure.
        _loading.Remove(unit);
        if (error is null) _loaded.Add(unit);
        Report(kind, error is null ? AdMoment.Loaded : AdMoment.LoadFailed, unit, error);
    }

    void ShowBanner(string unit)
    {
        // An unloaded banner is passed over without a report. Showing one doesn't use it up,
        // unlike a clip, so each later Show reports revenue again.
        if (!_banner.Lives() || !_loaded.Contains(unit)) return;
        _banner.Group.SetVisible(true);
        Report(AdKind.Banner, AdMoment.RevenuePaid, unit);
    }

    async Task Play(AdKind kind, string unit)
    {
        _isPlaying = true;
        // Kept so that the game resumes at the speed it had, which needn't be 1.
        var scale = Time.Scale;
        Time.Scale = 0;
        Report(kind, AdMoment.Displayed, unit);
        // Stands unless Watch returns something else, so an empty Take and an exception both count
        // as failed.
        var outcome = AdOutcome.Failed;
        try
        {
            if (await Take(kind, unit)) outcome = await Watch(kind);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error("The clip", error);
        }
        // The game is running again before the final reports, so a listener may show another clip
        // at once.
        _isPlaying = false;
        Time.Scale = scale;

        if (outcome == AdOutcome.Failed)
        {
            Report(kind, AdMoment.DisplayFailed, unit, new(-1, "The clip broke off."));
            return;
        }
        // A completed rewarded clip reports RevenuePaid, RewardReceived, Hidden. One closed early
        // reports only Hidden here, and a failed one DisplayFailed without Hidden.
        if (outcome == AdOutcome.Completed)
        {
            Report(kind, AdMoment.RevenuePaid, unit);
            if (kind == AdKind.Rewarded) Report(kind, AdMoment.RewardReceived, unit);
        }
        Report(kind, AdMoment.Hidden, unit);
    }

    /// <summary>False if there is nothing to play, even after waiting for it.</summary>
    async Task<bool> Take(AdKind kind, string unit)
    {
        // Does nothing if the unit is loaded or loading. A loaded one has no entry in _loading, so
        // no curtain appears.
        Load(kind, unit);
        if (_loading.GetValueOrDefault(unit) is { } load)
        {
            var waiting = curtain.Build();
            Scene.Persistent.Add(waiting);
            await Wait.Until(() => load.IsCompleted);
            waiting.Destroy();
        }
        // Removing it uses the clip up: the next Show needs a new load. After a failed load there
        // is nothing to remove, which gives false.
        return _loaded.Remove(unit);
    }

    async Task<AdOutcome> Watch(AdKind kind)
    {
        var screen = clip.Build().Require<ClipScreen>();
        // ClipScreen.Created chooses by Kind whether its close button asks first, so this comes
        // before the screen joins the scene.
        screen.Kind = kind;
        Scene.Persistent.Add(screen.SceneObject);
        try
        {
            // BreaksOff ends the wait once more than one second was watched; with no outcome by
            // then, the result is Failed.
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
