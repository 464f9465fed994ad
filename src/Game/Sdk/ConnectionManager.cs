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
        if (isLoading || Pointer.IsDown || EventSystem.IsTouched || Time.Now < _nextCheck) return;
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

        // Not by asking for the main screen: it would begin anew, and every popup over it would be gone.
        EventManager.HidePopupScreen?.Invoke(ScreenType.Connection);
    }
}
