namespace Hairpin.Game;

/// <summary>Counts the session and reports its start.</summary>
public sealed class Managers : Component
{
    [Inject("sessionCountKey")] GenericParameter<int> _sessionCount = null!;

    protected override void Started() => StartAsync().Forget();

    async Task StartAsync()
    {
        await Wait.Frames(3, Lifetime);
        _sessionCount.Value++;
        SaveSystem.SaveParameterAsset("sessionCountKey", _sessionCount);
        VelloranAPI.TrackEvent("sessStart");
        PerformanceLogger.GameStarted?.Invoke();
    }
}
