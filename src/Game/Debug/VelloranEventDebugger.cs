namespace Hairpin.Game;

/// <summary>
/// A developer's window onto every analytics event of this run, and every event that attribution has confirmed. They are listed from the
/// start on, whether or not the window is open.
/// </summary>
public sealed class VelloranEventDebugger : Component
{
    readonly Lock _lockObject = new();
    readonly Queue<TrackedEventLog> _eventQueue = [];
    readonly Queue<string> _measurementQueue = [];
    SceneObject? _window;

    /// <summary>Built when it is first shown.</summary>
    public required Func<VelloranEventDebugger, SceneObject> Template { get; init; }

    public EventDebuggerCore Core { get; } = new();

    public void ShowWindow()
    {
        _window ??= SceneObject.Add(Template(this));
        _window.Active = true;
        Container.Current.Resolve<DebugConsole>().Hide();
    }

    public void HideWindow() => _window?.Active = false;

    protected override void Created()
    {
        if (VelloranAPI.IsDevModeEnabled || Application.IsDev) VelloranAPI.AddDebugMethod("Show VL Event Tracker", ShowWindow, "Velloran");
        else SceneObject.Destroy();
    }

    protected override void Enabled()
    {
        VelloranAPI.OnEventTrack += HandleEventTrack;
        VelloranAPI.OnMeasurementEventTrack += HandleMeasurementEventTrack;
    }

    protected override void Disabled()
    {
        VelloranAPI.OnEventTrack -= HandleEventTrack;
        VelloranAPI.OnMeasurementEventTrack -= HandleMeasurementEventTrack;
    }

    protected override void Frame()
    {
        lock (_lockObject)
        {
            while (_eventQueue.TryDequeue(out var tracked)) Core.HandleEventTrack(tracked);
            while (_measurementQueue.TryDequeue(out var token)) Core.HandleMeasurementEventTrack(token);
        }
    }

    // A service may confirm an event on a thread of its own.
    void HandleEventTrack(TrackedEventLog tracked)
    {
        lock (_lockObject) _eventQueue.Enqueue(tracked);
    }

    void HandleMeasurementEventTrack(string token)
    {
        lock (_lockObject) _measurementQueue.Enqueue(token);
    }
}
