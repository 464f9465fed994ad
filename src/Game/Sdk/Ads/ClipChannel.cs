namespace Hairpin.Game;

/// <summary>A kind of advertisement that fills the window. One is always kept loaded, and those that were seen are counted.</summary>
public sealed class ClipChannel(AdKind kind, IAdProvider provider, CPMController controller, CancellationToken lifetime)
    : AdChannel(kind, provider, controller.Key)
{
    const double RetrySeconds = 3;

    readonly string _totalKey = $"VL_ADCOUNT_Total{kind}Count";
    int _loads;
    bool _isOnScreen;
    double _lastHidden;

    public CPMController Controller => controller;
    public bool IsReady => Provider.IsReady(Kind, Unit);
    public int SessionCount { get; private set; }
    public int TotalCount => Preferences.GetInt(_totalKey);

    /// <summary>Real seconds since the last one closed, or since the start.</summary>
    public float SecondsAfterLast => (float)(Time.Unscaled - _lastHidden);

    /// <summary>Gets the next one, and keeps trying for as long as there is none.</summary>
    public void Load()
    {
        if (Unit == "") return;
        var load = ++_loads;
        Callbacks[AdMoment.LoadFailed] = () => Retry(load).Forget();
        if (controller.RejectFill && controller.State() == CPMState.High)
            Hear(new(Kind, AdMoment.LoadFailed, Error: new(AdError.NoFill, "No fill from any mediated networks") { LatencyMillis = 120 }));
        else
            Request().Forget();
    }

    public override void Hear(AdReport report)
    {
        if (report.Moment == AdMoment.Hidden) controller.High();
        if (report is { Moment: AdMoment.LoadFailed, Error.Code: AdError.NoFill }) controller.Backfill();
        if (report.Moment is AdMoment.Hidden or AdMoment.DisplayFailed) _isOnScreen = false;
        base.Hear(report);
    }

    public override void Pay(VelloranAPI.AdRevenue paid)
    {
        SessionCount++;
        Preferences.SetInt(_totalKey, TotalCount + 1);
        base.Pay(paid);
    }

    /// <summary>While one is on the screen, another request is dismissed: the first would lose its reward.</summary>
    protected override bool MayShow()
    {
        if (!_isOnScreen) return base.MayShow();
        VelloranAPI.WriteLine($"A clip is on the screen, dismissing {Kind} request");
        return false;
    }

    protected override void Prepare(AdCallbacks callbacks)
    {
        callbacks[AdMoment.Hidden] = callbacks.GetValueOrDefault(AdMoment.Hidden) + StartAnew;
        callbacks[AdMoment.LoadFailed] = callbacks.GetValueOrDefault(AdMoment.LoadFailed) + Load;
        callbacks[AdMoment.DisplayFailed] = callbacks.GetValueOrDefault(AdMoment.DisplayFailed) + Load;
        VelloranAPI.WriteLine($"CPMController: Show{Kind}. State:{controller.State()} Key: ${Unit}");
        _isOnScreen = true;
    }

    void StartAnew()
    {
        _lastHidden = Time.Unscaled;
        Load();
    }

    async Task Request()
    {
        await Wait.Until(() => Provider.IsInitialized, lifetime);
        Provider.Load(Kind, Unit);
    }

    async Task Retry(int failedLoad)
    {
        await Wait.Unscaled(RetrySeconds, lifetime);
        if (failedLoad == _loads) Load();
    }
}
