using System.Globalization;

namespace Hairpin.Content;

/// <summary>
/// Puts a whole game together and runs it frame by frame: for the window with the real clock, for tests with a virtual one.
/// </summary>
public sealed class GameHost : IDisposable
{
    static readonly DateTime VirtualEpoch = new(2027, 1, 4, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>Games without a window are laid out for this one: <c>HAIRPIN_WINDOW=1280x720 dotnet test</c> tries the game in a wide one.</summary>
    static readonly Vector2 VirtualWindow =
        Environment.GetEnvironmentVariable("HAIRPIN_WINDOW")?.Split('x') is [var width, var height]
            ? new(float.Parse(width, CultureInfo.InvariantCulture), float.Parse(height, CultureInfo.InvariantCulture))
            : Canvas.TallPage;

    readonly GameLoop _loop;
    bool _ownsFolder;
    bool _isBare;
    bool _learns;

    GameHost(LoopSettings settings)
    {
        _ownsFolder = settings.DataFolder == LoopSettings.PassingFolder;
        if (_ownsFolder) settings = settings with { DataFolder = Directory.CreateTempSubdirectory("hairpin-").FullName };
        _loop = new(settings with { Assemblies = [typeof(EventManager).Assembly, typeof(GameHost).Assembly] });
        Log = Engine.Log.Journal!;
        ContentFiles.ReportMissing();
        Finger = new(this);
    }

    public Journal Log { get; }
    public Finger Finger { get; }
    public Stage? Stage { get; private set; }

    /// <summary>The start still has work to do; the loading screen stays a little longer.</summary>
    public bool IsLoading => EventManager.IsStartupLoading && EventManager.StartupProgress < 1;

    public string DataFolder => _loop.Settings.DataFolder!;

    /// <summary>The length of a virtual frame.</summary>
    public double FrameSeconds { get; set; } = 1 / 60.0;

    /// <summary>
    /// What the window runs: the game, or one of its stages, still without content, which other threads begin to read. Open the window, and
    /// call <see cref="Begin"/>.
    /// </summary>
    public static GameHost Open(LoopSettings settings, string? stage = null)
    {
        var found = stage is null ? null : Stage.Named(stage);
        SharedContent.ReadAhead();
        return new GameHost(settings) { Stage = found };
    }

    /// <summary>
    /// What the window shows in place of a game that can't start: why, and a button that tries again. No game is behind it, and it needs no disk.
    /// </summary>
    public static GameHost Explain(SaveException reason, Action tryAgain)
    {
        SharedContent.ReadAhead();
        return new GameHost(new() { DataFolder = null }) { Stage = BootScreens.Explanation(reason, tryAgain) };
    }

    /// <summary>The game, or one of its stages, before its first frame.</summary>
    public static GameHost Launch(LoopSettings settings, string? stage = null)
    {
        var game = Open(settings, stage);
        game.Begin();
        return game;
    }

    /// <summary>
    /// Hub, store, parameters, data and the core residents in virtual time, without scenes. Without a folder it gets an empty one, which
    /// goes with it. <paramref name="rebind"/> may replace services before they are injected.
    /// </summary>
    public static GameHost Bare(
        int seed = 1, string? folder = null, bool dev = false, DateTime? date = null, Action<Container>? rebind = null)
    {
        var settings = new LoopSettings
        {
            DataFolder = folder ?? LoopSettings.PassingFolder,
            Seed = seed,
            IsDev = dev,
            VirtualStart = date ?? VirtualEpoch,
        };
        var game = new GameHost(settings) { _isBare = true };
        Canvas.Follow(VirtualWindow);
        game.Install(rebind);
        return game;
    }

    /// <summary>
    /// The whole game in virtual time, booted to the idle screen, or to the notice that says why not. The player has been through all
    /// lessons, unless he <paramref name="learns"/>; but his first car he has already.
    /// </summary>
    public static GameHost Start(
        int seed = 1, string? folder = null, bool dev = false, DateTime? date = null, Action<Container>? rebind = null, bool learns = false)
    {
        var game = Bare(seed, folder, dev, date, rebind);
        game._learns = learns;
        if (!learns) Lessons.CompleteAll();
        game.ShowFirstScene();
        game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle || FailureNotice.IsShown);
        if (learns) game.SkipFirstRoll();
        return game;
    }

    /// <summary>For <c>rebind</c>: the game begins at the foot of this level's hill, in its car.</summary>
    public static void BeginAt(int level)
    {
        foreach (var name in (string[])["CurrentLevelID", "ReachedMaxLevelID", "LastSelectedActiveCarID", "carID", "carUnlockCount"])
            Container.Current.Resolve<GenericParameter<int>>(name).Value = level;
        Container.Current.Resolve<GenericParameter<int>>("CurrentMountain").Value = (level - 1) / LevelDatabaseSO.CarsPerMountain;
        SaveSystem.SaveCommonParameterAssets();
    }

    /// <summary>A stage in virtual time, before its first frame.</summary>
    /// <param name="language">What it opens in; later the device's language follows.</param>
    /// <param name="photographer">Looks at its pages in place of the checks.</param>
    public static GameHost OnStage(string name, string? language = null, Func<Task>? photographer = null)
    {
        var game = Bare(dev: true);
        Canvas.Follow(Canvas.TallPage);     // it tries its screens on either page by itself
        if (language is not null) Localization.SetLanguage(language);
        game.Stage = Stage.Named(name, photographer);
        game.ShowFirstScene();
        return game;
    }

    /// <summary>Fills a game that was only opened. One that keeps nothing is just its stage.</summary>
    public void Begin()
    {
        if (_loop.Settings.DataFolder is not null) Install(rebind: null);
        ShowFirstScene();
    }

    /// <summary>A bound service or parameter, or else the first such component in the scenes.</summary>
    public T Get<T>(string? id = null) where T : class =>
        Container.Current.TryResolve<T>(id) ?? Scene.Find<T>(includeInactive: true) ?? Container.Current.Resolve<T>(id);

    public void Frame() => _loop.Frame(FrameSeconds);

    public void Frame(double elapsedSeconds) => _loop.Frame(elapsedSeconds);

    public void Run(double seconds)
    {
        for (var frames = Math.Round(seconds / FrameSeconds); frames > 0; frames--) Frame();
    }

    /// <summary>Runs until something is true, but no longer than some seconds, and tells whether it came true.</summary>
    public bool RunUntil(Func<bool> condition, double limitSeconds = 30)
    {
        var deadline = Time.Unscaled + limitSeconds;
        while (!condition())
        {
            if (Time.Unscaled >= deadline) return false;
            Frame();
        }
        return true;
    }

    /// <summary>Runs until a task of the game has ended, and throws what it threw.</summary>
    public void Finish(Task task, double limitSeconds = 30)
    {
        if (!RunUntil(() => task.IsCompleted, limitSeconds)) throw new TimeoutException($"The task still runs after {limitSeconds} s.");
        task.GetAwaiter().GetResult();
    }

    public T Finish<T>(Task<T> task, double limitSeconds = 30)
    {
        Finish((Task)task, limitSeconds);
        return task.Result;
    }

    /// <summary>Ends the game as a killed process ends, and starts it again from the same folder some time later.</summary>
    public GameHost Kill(TimeSpan later = default, Action<Container>? rebind = null) => StartAgain(_loop.Abandon, later, rebind);

    /// <summary>Quits the game, and starts it again from the same folder some time later.</summary>
    public GameHost Restart(TimeSpan later = default, Action<Container>? rebind = null) => StartAgain(_loop.Dispose, later, rebind);

    public void Dispose()
    {
        _loop.Dispose();
        if (_ownsFolder) Directory.Delete(DataFolder, recursive: true);
        _ownsFolder = false;
    }

    void Install(Action<Container>? rebind)
    {
        try
        {
            ManagerInstaller.InstallBindings(Container.Current, rebind);
        }
        catch
        {
            _loop.Abandon();
            throw;
        }
    }

    void ShowFirstScene()
    {
        _isBare = false;
        if (Stage is not null) Stage.Open();
        else Get<SceneMap>().Load(SceneType.PreInit);
    }

    void SkipFirstRoll()
    {
        if (!RunUntil(() => RollScreenCameraController.IsAway, limitSeconds: 0.2)) return;
        Get<RollSpinButtonAction>().OnSkipButtonClicked();
        RunUntil(() => !RollScreenCameraController.IsAway);
    }

    GameHost StartAgain(Action end, TimeSpan later, Action<Container>? rebind)
    {
        var (settings, date) = (_loop.Settings, Time.DeviceUtcNow + later);
        end();
        var next = _isBare
            ? Bare(settings.Seed, DataFolder, settings.IsDev, date, rebind)
            : Start(settings.Seed, DataFolder, settings.IsDev, date, rebind, _learns);
        (next._ownsFolder, _ownsFolder) = (_ownsFolder, false);
        next.FrameSeconds = FrameSeconds;
        return next;
    }
}
