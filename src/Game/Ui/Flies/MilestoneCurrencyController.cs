namespace Hairpin.Game;

/// <summary>Shows what a milestone or a banknote has paid: the amount beside the car, and notes that fly to the counter.</summary>
public sealed class MilestoneCurrencyController : Component
{
    const int Notes = 8;
    const float FadeInSeconds = 0.2f;
    const float FadeOutSeconds = 0.25f;
    const float StandingSeconds = 0.9f;

    [Inject] CurrencyUIRegistry _counters = null!;
    [Inject] FlyingAmounts _flying = null!;

    CancellationTokenSource _burst = new();

    public required CanvasGroup IncomeCanvasGroup { get; init; }
    public required Text IncomeText { get; init; }

    /// <summary>Where the notes burst out; they must not hide the amount.</summary>
    public required RectTransform StartPoint { get; init; }

    protected override void Listen(Wires wires) =>
        wires.On(ref EventManager.OnMilestoneCurrencyAnimation, HandleMilestoneCurrencyAnimation);

    protected override void Disabled()
    {
        Tween.KillAll(IncomeCanvasGroup);
        Show(false);
    }

    /// <summary>The next milestone ends the burst of the last one.</summary>
    void HandleMilestoneCurrencyAnimation(double income)
    {
        DisposeCurrentToken();
        PlayCurrencyFlyAnimation(income);
    }

    /// <summary>Awake only while it is seen, so that other words over the road know of it.</summary>
    void Show(bool isShown)
    {
        IncomeCanvasGroup.SceneObject.Active = isShown;
        IncomeCanvasGroup.Alpha = 0;
    }

    void DisposeCurrentToken()
    {
        _burst.Cancel();
        _burst = CancellationTokenSource.CreateLinkedTokenSource(WhileEnabled);
    }

    void PlayCurrencyFlyAnimation(double income)
    {
        IncomeText.Value = $"+{CurrencyFormatter.FormatGain(income)}";
        Tween.KillAll(IncomeCanvasGroup);
        Show(true);
        IncomeText.Transform.LocalScale = new(0.6f);
        new Sequence()
            .Append(IncomeCanvasGroup.DOFade(1, FadeInSeconds))
            .Join(IncomeText.Transform.TweenScale(1, FadeInSeconds).SetEase(Ease.OutBack))
            .AppendInterval(StandingSeconds)
            .Append(IncomeCanvasGroup.DOFade(0, FadeOutSeconds))
            .AppendCallback(() => Show(false))
            .SetTarget(IncomeCanvasGroup);
        if (_counters.Find(RewardType.Money, ScreenType.Idle) is not { } counter) return;
        var flying = _flying.TakeOff(RewardType.Money, income);
        FlyingIcon.Burst(counter, StartPoint.CanvasPosition, Notes, flying, _burst.Token).Forget();
    }
}
