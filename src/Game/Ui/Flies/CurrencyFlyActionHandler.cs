namespace Hairpin.Game;

/// <summary>
/// Sits on something that gives a reward, and sends icons from there to the counter on its screen. Whatever is to be granted is
/// granted inside the call; without a counter to fly to, that is all that happens.
/// </summary>
public sealed class CurrencyFlyActionHandler : Component
{
    const int MostIcons = 20;

    [Inject] ICurrencyFlyAnimatorService _animator = null!;
    [Inject] CurrencyUIRegistry _counters = null!;
    [Inject] CurrencyFlyQueueManager _queue = null!;

    public required RewardType CurrencyType { get; set; }
    public required ScreenType ScreenType { get; set; }

    /// <summary>Where the icons start; its own object unless it is given.</summary>
    public RectTransform Source { get => field ?? this.RectTransform; set; }

    /// <summary>How many icons fly.</summary>
    public int CurrencyAmount { get; set => field = Math.Clamp(value, 0, MostIcons); } = 10;

    /// <summary>Grants an amount without any picture.</summary>
    public static void HandleExtremeState(double amount, RewardType type) =>
        FlyObjectFactory.GetFlyObjectProvider(type).InstantReward(amount);

    public void HandleCurrencyFly(double amount, bool add, Action? onComplete = null, Action? everyFlyComplete = null) =>
        PlayFlyAs(CurrencyType, amount, add, onComplete, everyFlyComplete);

    public void PlayFlyAs(RewardType flyType, double amount, bool add, Action? onComplete = null, Action? everyFlyComplete = null)
    {
        if (Grant(flyType, amount, add) is { } request)
            _animator.AnimateCurrencyTransfer(request with { OnComplete = onComplete, EveryFlyComplete = everyFlyComplete }).Forget();
    }

    /// <summary>
    /// Like <see cref="HandleCurrencyFly"/>, but the icons wait their turn; the grant doesn't. A fly that is queued always pays:
    /// <paramref name="add"/> only says what happens when there is no counter.
    /// </summary>
    public void QueueCurrencyFly(
        double amount,
        bool add,
        Func<bool>? waitUntil = null,
        TimeSpan? delay = null,
        CancellationToken token = default,
        Action? onComplete = null,
        Action? everyFlyComplete = null)
    {
        bool hasCounter = _counters.Find(CurrencyType, ScreenType) is not null;
        if (Grant(CurrencyType, amount, add || hasCounter) is not { } request)
        {
            Log.Warning("[CurrencyFlyActionHandler] Skipped queued fly: Missing UI elements.");
            return;
        }
        _queue.Enqueue(request with
        {
            WaitUntil = waitUntil,
            Delay = delay,
            CancellationToken = token,
            OnComplete = onComplete,
            EveryFlyComplete = everyFlyComplete,
        });
    }

    /// <summary>Pays, and returns the fly that would show it.</summary>
    CurrencyFlyRequest? Grant(RewardType type, double amount, bool add)
    {
        EventManager.CurrencyFlyRequested?.Invoke(type, amount);
        if (_counters.Find(type, ScreenType) is not { } counter)
        {
            if (add)
                HandleExtremeState(amount, type);
            return null;
        }
        var fly = FlyObjectFactory.GetFlyObjectProvider(type);
        fly.InitializeCurrency(amount, add);
        return new CurrencyFlyRequest(counter, Source.CanvasPosition, CurrencyAmount, fly.BeginCurrency, fly.EndCurrency);
    }
}
