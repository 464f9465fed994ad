namespace Hairpin.Game;

/// <summary>Shows the connection screen while a configured service can't be reached for want of a network.</summary>
public sealed class ConnectionManager : Component
{
    const double SecondsBetweenChecks = 4;

    double _nextCheck;

    public bool InternetConnection { get; private set; } = true;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.TryConnection, CheckConnection);

    protected override void Frame()
    {
        // A loading screen that was asked for again would start its bar over.
        var isLoading = EventManager.RecentMainScreen is ScreenType.None or ScreenType.Loading or ScreenType.Transition;
        if (isLoading || Time.Now < _nextCheck) return;
        _nextCheck = Time.Now + SecondsBetweenChecks;
        CheckConnection();
    }

    void CheckConnection()
    {
        if (VelloranAPI.HasInternetConnection()) OnConnectionCheckSuccess();
        else OnConnectionCheckFailed();
    }

    void OnConnectionCheckFailed()
    {
        InternetConnection = false;
        EventManager.ChangeScreen?.Invoke(ScreenType.Connection);
    }

    void OnConnectionCheckSuccess()
    {
        if (InternetConnection) return;
        InternetConnection = true;

        // Asking for the main screen closes every popup: a hill's reward that opened meanwhile could then never be claimed.
        if (EventManager.RecentPopupScreen == ScreenType.Connection) EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);
        else EventManager.HidePopupScreen?.Invoke(ScreenType.Connection);
    }
}
