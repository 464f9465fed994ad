namespace Hairpin.Game;

/// <summary>
/// The one writer of the loading bar. Steps are reported to it and can only raise the progress; the fill eases after the progress and
/// is never ahead of it. Only a new transition takes both back to zero.
/// </summary>
[Order(1000)]
public sealed class LoadingProgressRunner : Component
{
    const float TimeConstant = 0.45f;
    const float DefaultWaitTimeoutSeconds = 10;

    /// <summary>The one that runs; a second gives way.</summary>
    [field: ThreadStatic] public static LoadingProgressRunner? Instance { get; private set; }

    [field: ThreadStatic] public static float CurrentFillAmount { get; private set; }

    /// <summary>Places a runner, unless there is one.</summary>
    public static void EnsureExists()
    {
        if (Scene.Find<LoadingProgressRunner>() is null)
            Scene.Persistent.Add(new SceneObject(nameof(LoadingProgressRunner)).With(new LoadingProgressRunner()));
    }

    public static void BeginTransition() => EventManager.StartupProgress = CurrentFillAmount = 0;

    public static void Report(float progress) =>
        EventManager.StartupProgress = MathF.Max(EventManager.StartupProgress, Maths.Clamp01(progress));

    /// <summary>Reports how far one step is that owns a stretch of the bar.</summary>
    public static void ReportSegmentProgress(float normalizedSubProgress, float rangeStart, float rangeEnd) =>
        Report(Maths.Lerp(rangeStart, rangeEnd, normalizedSubProgress));

    /// <summary>Reports a step and lets a frame show it.</summary>
    public static Wait Step(float progress, CancellationToken token)
    {
        Report(progress);
        return Wait.Frame(token);
    }

    public static void SnapToProgress(float progress) => EventManager.StartupProgress = CurrentFillAmount = Maths.Clamp01(progress);

    public static async Task EnsureBarRenderedFullAsync(CancellationToken token)
    {
        SnapToProgress(1);
        await Wait.EndOfFrame(token);
        await Wait.EndOfFrame(token);
    }

    public static Task WaitUntilFullAsync(
        float threshold, float timeoutSeconds = DefaultWaitTimeoutSeconds, CancellationToken token = default) =>
        Wait.Until(() => !Instance.Lives() || CurrentFillAmount >= threshold, timeoutSeconds, token);

    protected override void Created()
    {
        if (Instance.Lives()) Remove();
        else Instance = this;
    }

    protected override void Frame()
    {
        var target = Maths.Clamp01(EventManager.StartupProgress);
        var eased = Maths.Lerp(CurrentFillAmount, target, Maths.Approach(1 / TimeConstant, Time.UnscaledDelta));
        CurrentFillAmount = MathF.Min(eased, target);
    }
}
