namespace Hairpin.Game;

/// <summary>Keeps one clip of a kind loaded, guards it with the game's conditions, and counts the ones that were watched.</summary>
public sealed class AdChannel(AdKind kind, IAdProvider provider, CancellationToken lifetime)
{
    const double RetrySeconds = 3;

    readonly string _totalKey = $"VL_ADCOUNT_Total{kind}Count";
    IAd? _loaded;
    bool _isLoading;
    double _lastHidden;

    /// <summary>A clip is shown only while all of these hold.</summary>
    public List<Func<bool>> Conditions { get; } = [];

    public bool IsReady => _loaded is not null;
    public int SessionCount { get; private set; }
    public int TotalCount => Preferences.GetInt(_totalKey);

    /// <summary>Real seconds since the last clip of this kind closed, or since the start.</summary>
    public float SecondsAfterLast => (float)(Time.Unscaled - _lastHidden);

    /// <summary>Gets the next clip, and keeps trying for as long as there is none.</summary>
    public async Task Load(double afterSeconds = 0)
    {
        if (_isLoading || IsReady) return;
        _isLoading = true;
        try
        {
            await Wait.Unscaled(afterSeconds, lifetime);
            while ((_loaded = await provider.Load(kind, lifetime)) is null) await Wait.Unscaled(RetrySeconds, lifetime);
        }
        finally
        {
            _isLoading = false;
        }
    }

    /// <summary>Plays the loaded clip. However it ends, the next one is loaded.</summary>
    public async Task<AdOutcome> Show(Action? displayed = null)
    {
        if (!Conditions.TrueForAll(condition => condition()))
        {
            VelloranAPI.WriteLine($"Not all conditions are true, dismissing {kind} request");
            return AdOutcome.Dismissed;
        }

        var ad = _loaded;
        _loaded = null;
        var outcome = ad is null ? AdOutcome.Failed : await Play(ad, displayed);
        Load().Forget();
        return outcome;
    }

    async Task<AdOutcome> Play(IAd ad, Action? displayed)
    {
        displayed?.Invoke();
        try
        {
            var outcome = await ad.Show(lifetime);
            _lastHidden = Time.Unscaled;
            if (outcome == AdOutcome.Completed) Count(ad.Revenue);
            return outcome;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"The {kind} clip", error);
            return AdOutcome.Failed;
        }
    }

    void Count(AdRevenue revenue)
    {
        SessionCount++;
        Preferences.SetInt(_totalKey, TotalCount + 1);
        VelloranAPI.TrackAdRevenue(revenue);
    }
}
