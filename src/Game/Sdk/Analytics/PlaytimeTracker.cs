namespace Hairpin.Game;

/// <summary>Keeps the two play-time parameters, in seconds. The total is stored with the next save of the common parameters.</summary>
public sealed class PlaytimeTracker : Component
{
    const double SecondsPerUpdate = 15;

    [Inject("sessionPlaytime")] GenericParameter<float> _sessionTime = null!;
    [Inject("totalPlaytime")] GenericParameter<float> _totalPlaytime = null!;

    protected override void Created() => PlaytimeUpdate().Forget();

    /// <summary>Counted from the start of the session: a mode that loads the saved parameters again would lose what was added since.</summary>
    async Task PlaytimeUpdate()
    {
        var before = _totalPlaytime.Value;
        while (true)
        {
            await Wait.Unscaled(SecondsPerUpdate, Lifetime);
            _sessionTime.Value = VelloranAPI.SessionPlaytime;
            _totalPlaytime.Value = before + _sessionTime.Value;
        }
    }
}
