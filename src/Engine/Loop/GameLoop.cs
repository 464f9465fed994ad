namespace Hairpin.Engine;

/// <summary>One running game. It belongs to the thread that made it, and a thread runs one game at a time.</summary>
public sealed class GameLoop : IDisposable
{
    const int MostStepsInAFrame = 5;

    [ThreadStatic] static GameLoop? _current;
    [ThreadStatic] static bool _hasPlayed;

    readonly SynchronizationContext? _outerContext = SynchronizationContext.Current;
    readonly MainThread _mainThread = new();
    readonly Stack<IDisposable> _owned = new();
    readonly Scheduler _scheduler;
    readonly Waiters _waiters;
    double _unsimulated;

    public GameLoop(LoopSettings settings)
    {
        _current?.Abandon();

        // A player's game is the first on its thread and finds nothing to clear. Looking for it would keep him waiting.
        if (_hasPlayed || settings.VirtualStart is not null) Statics.Clear(settings.Assemblies.Prepend(typeof(GameLoop).Assembly));
        (_current, _hasPlayed) = (this, true);
        Settings = settings;
        _scheduler = Scheduler.Current;
        _waiters = Waiters.Current;
        SynchronizationContext.SetSynchronizationContext(_mainThread);
        try
        {
            if (settings.DataFolder is { } folder) OpenFolder(folder);
            else Log.Journal = Own(new Journal(path: null));
        }
        catch
        {
            Abandon();
            throw;
        }
        Time.Scale = 1;

        // What begins to wait before the first frame goes on in its language, too.
        Localization.BeginFrame();
    }

    public static GameLoop Current => _current ?? throw new InvalidOperationException("No game runs on this thread.");

    public LoopSettings Settings { get; }

    /// <summary>For the program's end: a game that broke off while it was put together closes its store and its log, too.</summary>
    public static void AbandonCurrent() => _current?.Abandon();

    /// <summary>Keeps a file, a store or a device open until the game ends, however it ends.</summary>
    public T Own<T>(T resource) where T : IDisposable
    {
        _owned.Push(resource);
        return resource;
    }

    /// <summary>The one thing that another thread may ask of a game: actions run in their order, early in the next frame.</summary>
    public void RunOnMainThread(Action action) => _mainThread.Post(_ => action(), null);

    /// <summary>Runs one frame. This method is the order of everything that happens in it.</summary>
    public void Frame(double elapsedSeconds)
    {
        Time.BeginFrame(elapsedSeconds, longest: MostStepsInAFrame * Time.FixedDelta);
        Localization.BeginFrame();
        Pointer.BeginFrame();
        Keyboard.BeginFrame();
        Gamepad.BeginFrame();
        _scheduler.StartNew();
        EventSystem.Frame();
        _mainThread.RunPosted();
        _waiters.Resume(Moment.Frame);
        Tween.RunAll();

        for (_unsimulated += Time.Delta; _unsimulated >= Time.FixedDelta - 1e-7; _unsimulated -= Time.FixedDelta) PhysicsStep();
        Time.StepFraction = Maths.Clamp01((float)(_unsimulated / Time.FixedDelta));
        Physics.ShowBodies(Time.StepFraction);

        _scheduler.Run(Phases.Frame);
        Container.Current.Tick();
        _scheduler.Run(Phases.LateFrame);
        _waiters.Resume(Moment.EndOfFrame);
        Audio.EndFrame();
        EndFrame();
    }

    /// <summary>Quits in good order: everybody is told, every object is destroyed, what changed is saved.</summary>
    public void Dispose()
    {
        if (_current != this) return;
        Application.AnnounceQuit();
        foreach (var scene in Scene.Loaded.Reverse().ToList()) scene.Unload();
        Container.Current.Dispose();
        EndFrame();
        Preferences.CommitAtLast();
        Abandon();
    }

    /// <summary>Ends as a killed process would: nobody is told and nothing more is saved.</summary>
    public void Abandon()
    {
        if (_current != this) return;
        while (_owned.TryPop(out var resource)) resource.Dispose();
        SynchronizationContext.SetSynchronizationContext(_outerContext is MainThread ? null : _outerContext);
        _current = null;
    }

    void OpenFolder(string folder)
    {
        // The claim comes first: a second game on the same folder must not even touch the first one's log.
        Own(PreferenceStore.Claim(folder));
        Log.Journal = Own(new Journal(Path.Combine(folder, "log.txt")));
        Own(Preferences.Open(folder));

        // In the second frame: the first has shown that there is a window, and that it can be drawn in.
        RunOnMainThread(() => RunOnMainThread(Log.Journal.BeginFile));
    }

    void PhysicsStep()
    {
        Time.InPhysicsStep = true;
        Physics.ShowBodies(share: 1);
        _scheduler.Run(Phases.PhysicsStep);
        Physics.Step();
        _waiters.Resume(Moment.PhysicsStep);
        Time.InPhysicsStep = false;
    }

    void EndFrame()
    {
        _scheduler.FinishDestroyed();
        Preferences.Commit();
    }
}
