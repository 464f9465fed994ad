namespace Hairpin.Game;

/// <summary>A stream of icons from a point of the canvas to a counter, which counts from one number to another. It pays nothing.</summary>
public sealed record CurrencyFlyRequest(CurrencyUIContext Counter, Vector2 Source, int Icons, double BeginCurrency, double EndCurrency)
{
    /// <summary>In a queue: what must be true before the <see cref="Delay"/> begins.</summary>
    public Func<bool>? WaitUntil { get; init; }

    public TimeSpan? Delay { get; init; }
    public CancellationToken CancellationToken { get; init; }

    /// <summary>Called once when the transfer is over, even if it was cut short.</summary>
    public Action? OnComplete { get; init; }

    public Action? EveryFlyComplete { get; init; }
}

public interface ICurrencyFlyAnimatorService
{
    Task AnimateCurrencyTransfer(CurrencyFlyRequest request);

    /// <summary>Ends every transfer that is under way.</summary>
    void CancelAnimation();
}

public sealed class CurrencyFlyAnimatorService : ICurrencyFlyAnimatorService
{
    const float FlightSeconds = 0.5f;
    const float WidestScatterDegrees = 75;

    CancellationTokenSource _all = new();

    public async Task AnimateCurrencyTransfer(CurrencyFlyRequest request)
    {
        using var cancellation = CancellationTokenSource.CreateLinkedTokenSource(_all.Token, request.CancellationToken);
        float gap = request.Icons < 2 ? 0 : request.Counter.DelayBetweenCurrencies;
        try
        {
            await Task.WhenAll(Enumerable.Range(0, request.Icons).Select(index => FlyOne(request, index, gap, cancellation.Token)));
            EventManager.CurrencyFlyCompleted?.Invoke(request.Counter.Type);
        }
        catch (OperationCanceledException)
        {
            Tween.KillAll(request.Counter.Counter);
            Count(request, request.EndCurrency);
        }
        finally
        {
            request.OnComplete?.Invoke();
        }
    }

    public void CancelAnimation()
    {
        _all.Cancel();
        _all = new();
    }

    static async Task FlyOne(CurrencyFlyRequest request, int index, float gap, CancellationToken token)
    {
        var counter = request.Counter;
        await Wait.Seconds(gap * (index + 1), token);
        var away = request.Source - counter.Target.CanvasPosition;
        float turn = Chance.Range(-WidestScatterDegrees, WidestScatterDegrees) * Maths.Deg2Rad;
        var (sin, cos) = MathF.SinCos(MathF.Atan2(away.Y, away.X) + turn);
        var scatter = Chance.Range(40f, 80f) * new Vector2(cos, sin);
        await FlyingIcon.Fly(counter, request.Source, scatter, FlightSeconds * counter.AnimationSpeedMultiplier, Ease.InOutCubic, token);
        request.EveryFlyComplete?.Invoke();

        Tween.KillAll(counter.Counter);
        void CountTo(float icons) => Count(request, double.Lerp(request.BeginCurrency, request.EndCurrency, (double)icons / request.Icons));
        await Tween.Value(index, index + 1, gap, CountTo).SetEase(Ease.Linear).SetTarget(counter.Counter).Ended(token);
        SoundManager.PlaySound(SoundType.Tick);
    }

    static void Count(CurrencyFlyRequest request, double amount)
    {
        // The keys' counter follows its balance by itself.
        if (request.Counter.Type != RewardType.TuningKey)
            request.Counter.Show(amount);
    }
}

/// <summary>Starts flies one after another, each after its own condition and delay. Once started, they may overlap.</summary>
public sealed class CurrencyFlyQueueManager(ICurrencyFlyAnimatorService animator)
{
    readonly Queue<CurrencyFlyRequest> _queue = new();
    bool _isProcessing;

    public void Enqueue(CurrencyFlyRequest request)
    {
        _queue.Enqueue(request);
        if (!_isProcessing)
            ProcessQueue().Forget();
    }

    async Task ProcessQueue()
    {
        _isProcessing = true;
        while (_queue.TryDequeue(out var request))
        {
            try
            {
                await Wait.Until(request.WaitUntil ?? (() => true), request.CancellationToken);
                if (request.Delay is { } delay)
                    await Wait.Seconds(delay.TotalSeconds, request.CancellationToken);
            }
            catch (OperationCanceledException)
            {
                // It ends at once in the animator, which puts the counter right and calls back.
            }
            catch (Exception error)
            {
                Log.Error("The condition of a queued fly", error);
            }
            animator.AnimateCurrencyTransfer(request).Forget();
        }
        _isProcessing = false;
    }
}
