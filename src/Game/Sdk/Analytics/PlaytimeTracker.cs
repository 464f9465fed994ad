namespace Hairpin.Game;

/// <summary>Keeps the two play-time parameters, in seconds. The total is stored with the next save of the common parameters.</summary>
public sealed class PlaytimeTracker : Component
{
    const double SecondsPerUpdate = 15;

    [Inject("sessionPlaytime")] GenericParameter<float> _sessionTime = null!;
    [Inject("totalPlaytime")] GenericParameter<float> _totalPlaytime = null!;

    protected override void Frame()
    {
        var growth = VelloranAPI.SessionPlaytime - _sessionTime.Value;
        if (growth < SecondsPerUpdate) return;
        _sessionTime.Value += growth;
        _totalPlaytime.Value += growth;
    }
}
