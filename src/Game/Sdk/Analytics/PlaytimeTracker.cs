namespace Hairpin.Game;

/// <summary>Keeps the two play-time parameters, in seconds. The total is stored with the next save of the common parameters.</summary>
public sealed class PlaytimeTracker : Component
{
    const double SecondsPerUpdate = 15;

    [Inject("sessionPlaytime")] GenericParameter<float> _sessionTime = null!;
    [Inject("totalPlaytime")] GenericParameter<float> _totalPlaytime = null!;

    protected override void Created() => PlaytimeUpdate().Forget();

    async Task PlaytimeUpdate()
    {
        for (var last = 0f; ; last = _sessionTime.Value)
        {
            await Wait.Unscaled(SecondsPerUpdate, Lifetime);
            _sessionTime.Value = VelloranAPI.SessionPlaytime;
            _totalPlaytime.Value += _sessionTime.Value - last;
        }
    }
}
