namespace Hairpin.Game;

/// <summary>Shows the connection screen while a configured service can't be reached for want of a network.</summary>
public sealed class ConnectionManager : Component
{
    const double SecondsBetweenChecks = 4;

    double _nextCheck;

    public bool InternetConnection { get; private set; } = true;

    protected override void Enabled() => EventManager.TryConnection += CheckConnection;

    protected override void Disabled() => EventManager.TryConnection -= CheckConnection;

    protected override void Frame()
    {
        // Before the first main screen there would be nothing to come back to.
        if (Time.Now < _nextCheck || EventManager.RecentMainScreen == ScreenType.None) return;
        _nextCheck = Time.Now + SecondsBetweenChecks;
        CheckConnection();
    }

    void CheckConnection()
    {
        var wasConnected = InternetConnection;
        InternetConnection = VelloranAPI.HasInternetConnection();
        if (!InternetConnection) EventManager.ChangeScreen?.Invoke(ScreenType.Connection);
        else if (!wasConnected) EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);
    }
}
