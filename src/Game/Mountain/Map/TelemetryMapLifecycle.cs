namespace Hairpin.Game;

/// <summary>Counts the views of the way that are on the screen. Without one the road's profile isn't worked out, and signs wait to be told of.</summary>
public static class TelemetryMapLifecycle
{
    [ThreadStatic] static int _activeViews;

    public static void RegisterActive()
    {
        _activeViews++;
        EventManager.TelemetryMapInstantiated = true;
        EventManager.TelemetryMapBecameActive?.Invoke();
    }

    public static void RegisterInactive()
    {
        _activeViews = Math.Max(0, _activeViews - 1);
        EventManager.TelemetryMapInstantiated = _activeViews > 0;
    }
}
