namespace Hairpin.Game;

/// <summary>Eases a bar after the <see cref="LoadingProgressRunner"/>.</summary>
public sealed class LoadingFill : Component, IInitializable
{
    float _fill;
    float _velocity;

    /// <summary>Draws the bar, 0 to 1.</summary>
    public required Action<float> Draw { get; init; }

    public required float SmoothTime { get; init; }

    /// <summary>The bar jumps to its end when the progress is all but done.</summary>
    public bool SnapsToFull { get; init; }

    /// <summary>The fill that is drawn as a full bar. An eased value never quite arrives.</summary>
    public float FullAt { get; init; } = 1;

    public void Initialize()
    {
        _fill = _velocity = 0;
        Draw(0);
    }

    protected override void LateFrame()
    {
        var target = LoadingProgressRunner.CurrentFillAmount;
        _fill = SnapsToFull && target >= 0.99f ? 1 : Maths.SmoothDamp(_fill, target, ref _velocity, SmoothTime, Time.UnscaledDelta);
        Draw(MathF.Min(_fill / FullAt, 1));
    }
}

/// <summary>The screen of the start. Once closed it is never needed again.</summary>
public sealed class LoadingScreenController : UIScreen
{
    protected override void Enabled() => EventManager.CloseLoadingScreen += Close;

    protected override void Disabled() => EventManager.CloseLoadingScreen -= Close;

    void Close(ScreenType next) => EventManager.HideScreen?.Invoke(this, true);
}

/// <summary>The screen that covers a change of mode. The change begins once it has stood for half a second.</summary>
public sealed class TransitionScreenController : UIScreen
{
    const float CoverSeconds = 0.5f;
    const float SecondsPerDot = 0.15f;

    public required Text LoadingText { get; init; }

    public override void Show()
    {
        base.Show();
        EventManager.Transitioning = true;
        AnimateDots(WhileEnabled).Forget();
        EndTransitioning(WhileEnabled).Forget();
    }

    protected override void Disabled() => EventManager.Transitioning = false;

    static async Task EndTransitioning(CancellationToken token)
    {
        await Wait.Seconds(CoverSeconds, token);
        if (!EventManager.GarageToIdleTransitionActive) EventManager.Transitioning = false;
    }

    async Task AnimateDots(CancellationToken token)
    {
        for (var count = 1; ; count = (count + 1) % 4)
        {
            LoadingText.SetTerm("Boot/Loading", new string('.', count));
            await Wait.Seconds(SecondsPerDot, token);
        }
    }
}
