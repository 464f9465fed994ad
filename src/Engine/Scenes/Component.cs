namespace Hairpin.Engine;

/// <summary>
/// One ability of a <see cref="SceneObject"/>. Its life: injection, <see cref="Created"/> and <see cref="Enabled"/> inside the call
/// that first activates it; <see cref="Started"/> before its first frame; then the three callbacks of every frame;
/// <see cref="Disabled"/>; <see cref="Destroyed"/>. An exception that leaves a callback is logged, and everybody else goes on.
/// </summary>
public abstract class Component
{
    bool _isEnabled = true;
    bool _wasCreated;
    bool _wasStarted;
    CancellationTokenSource? _lifetime;
    CancellationTokenSource? _whileEnabled;

    protected Component() => Traits = ComponentTraits.Of(GetType());

    public SceneObject SceneObject { get; internal set; } = null!;
    public Transform Transform => SceneObject.Transform;
    public string Name => SceneObject.Name;

    /// <summary>The component's own switch; it runs only while its object is active too.</summary>
    public bool IsEnabled
    {
        get => _isEnabled;
        set
        {
            _isEnabled = value;
            if (_wasCreated) UpdateRunning();
        }
    }

    /// <summary>True between <see cref="Enabled"/> and <see cref="Disabled"/>.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>Ends when the component is destroyed.</summary>
    public CancellationToken Lifetime => IsDestroyed ? new(canceled: true) : (_lifetime ??= new()).Token;

    /// <summary>Ends when the component is next disabled or destroyed.</summary>
    public CancellationToken WhileEnabled => IsRunning ? (_whileEnabled ??= new()).Token : new(canceled: true);

    /// <summary>The first exception of a callback that doesn't come in every frame: the component is only half there.</summary>
    public Exception? Failure { get; private set; }

    internal ComponentTraits Traits { get; }
    internal bool IsDestroyed { get; private set; }
    internal long Serial { get; private set; }
    internal Phases ListedIn { get; set; }

    protected virtual void Created() { }

    /// <summary>Names the signals that the component hears while it runs. Called just before <see cref="Enabled"/> and <see cref="Disabled"/>.</summary>
    protected virtual void Listen(Wires wires) { }

    protected virtual void Enabled() { }
    protected virtual void Started() { }
    protected virtual void PhysicsStep() { }
    protected virtual void Frame() { }
    protected virtual void LateFrame() { }
    protected virtual void Disabled() { }
    protected virtual void Destroyed() { }

    public T? Get<T>() where T : class => SceneObject.Get<T>();
    public T? GetInParents<T>() where T : class => SceneObject.GetInParents<T>();
    public T? GetInChildren<T>(bool includeInactive = false) where T : class => SceneObject.GetInChildren<T>(includeInactive);
    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class => SceneObject.GetAllInChildren<T>(includeInactive);

    /// <summary>Destroys this component alone; its object stays.</summary>
    public void Remove()
    {
        if (IsDestroyed) return;
        End();
        SceneObject.Components.Remove(this);
    }

    public override string ToString() => $"{GetType().Name} on {SceneObject?.Path ?? "no object"}";

    internal void Create()
    {
        if (_wasCreated || IsDestroyed || !SceneObject.ActiveInHierarchy) return;
        _wasCreated = true;
        Serial = Scheduler.Current.NextSerial();
        Call(static self =>
        {
            Container.Current.Inject(self);
            self.Created();
        });
    }

    /// <summary>Calls <see cref="Enabled"/> or <see cref="Disabled"/> if one of them is due.</summary>
    internal void UpdateRunning()
    {
        var shouldRun = _wasCreated && _isEnabled && !IsDestroyed && SceneObject.ActiveInHierarchy;
        if (shouldRun == IsRunning) return;
        IsRunning = shouldRun;
        if (shouldRun)
        {
            Scheduler.Current.Admit(this);
            Call(static self => self.Listen(new(isConnecting: true)));
            Call(static self => self.Enabled());
        }
        else
        {
            _whileEnabled?.Cancel();
            _whileEnabled = null;
            Call(static self => self.Listen(new(isConnecting: false)));
            Call(static self => self.Disabled());
        }
    }

    internal void Start()
    {
        if (_wasStarted) return;
        _wasStarted = true;
        Call(static self => self.Started());
    }

    internal void Run(Phases phase)
    {
        try
        {
            if (phase == Phases.PhysicsStep) PhysicsStep();
            else if (phase == Phases.Frame) Frame();
            else LateFrame();
        }
        catch (Exception error)
        {
            Log.Error(ToString(), error);
        }
    }

    internal void End()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        UpdateRunning();
        _lifetime?.Cancel();
        if (_wasCreated) Scheduler.Current.Bury(this);
    }

    internal void Finish() => Call(static self => self.Destroyed());

    void Call(Action<Component> callback)
    {
        try
        {
            callback(this);
        }
        catch (Exception error)
        {
            Failure ??= error;
            Log.Error(ToString(), error);
        }
    }
}
