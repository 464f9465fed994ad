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
    [Inject] FlyingAmounts _flying = null!;

    RewardType _currencyType;
    ScreenType _screenType;
    RectTransform? _source;
    int _icons = 10;

    public required RewardType CurrencyType { init => _currencyType = value; }
    public required ScreenType ScreenType { init => _screenType = value; }

    /// <summary>How many icons fly.</summary>
    public int CurrencyAmount { init => ChangeCurrencyAmount(value); }

    /// <summary>Requests a fly of its currency; null while the component is disabled.</summary>
    public Action<double, bool>? OnCurrencyFlyRequested => IsRunning ? (amount, add) => HandleCurrencyFly(amount, add) : null;

    /// <inheritdoc cref="OnCurrencyFlyRequested"/>
    public Action<double, bool, Action?>? OnCurrencyFlyRequestedWithCallback =>
        IsRunning ? (amount, add, onComplete) => HandleCurrencyFly(amount, add, onComplete) : null;

    /// <inheritdoc cref="OnCurrencyFlyRequested"/>
    public Action<double, bool, Action?, Action?>? OnCurrencyFlyRequestedWithEveryFlyCallback => IsRunning ? HandleCurrencyFly : null;

    /// <summary>Grants an amount without any picture.</summary>
    public static void HandleExtremeState(double amount, RewardType type) =>
        FlyObjectFactory.GetFlyObjectProvider(type).InstantReward(amount);

    public void SetCurrencyType(RewardType type) => _currencyType = type;

    public void SetScreenType(ScreenType screen) => _screenType = screen;

    /// <summary>The icons start from there, and no longer from the component's own object.</summary>
    public void SetSource(RectTransform source) => _source = source;

    public void ChangeCurrencyAmount(int icons) => _icons = Math.Clamp(icons, 0, MostIcons);

    public bool IsEqual(RewardType type) => type == _currencyType;

    public void HandleCurrencyFly(double amount, bool add, Action? onComplete = null, Action? everyFlyComplete = null) =>
        PlayFlyAs(_currencyType, amount, add, onComplete, everyFlyComplete);

    /// <summary>A fly of another kind, to that kind's counter on the same screen.</summary>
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
        var hasCounter = _counters.Find(_currencyType, _screenType) is not null;
        if (Grant(_currencyType, amount, add || hasCounter) is not { } request)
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
        if (_counters.Find(type, _screenType) is not { } counter)
        {
            if (add) HandleExtremeState(amount, type);
            return null;
        }
        var fly = FlyObjectFactory.GetFlyObjectProvider(type);
        fly.InitializeCurrency(amount, add);
        var flying = _flying.TakeOff(type, fly.EndCurrency - fly.BeginCurrency);
        return new CurrencyFlyRequest(counter, (_source ?? this.RectTransform).CanvasPosition, _icons, fly, flying);
    }
}
