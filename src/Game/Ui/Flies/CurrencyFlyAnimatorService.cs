namespace Hairpin.Game;

/// <summary>Lets icons fly to a counter, one after another, and counts it up as they arrive.</summary>
public interface ICurrencyFlyAnimatorService
{
    Task AnimateCurrencyTransfer(CurrencyFlyRequest request);

    /// <summary>Ends every transfer that is under way.</summary>
    void CancelAnimation();
}

/// <inheritdoc cref="ICurrencyFlyAnimatorService"/>
public sealed class CurrencyFlyAnimatorService : ICurrencyFlyAnimatorService
{
    const float FlightSeconds = 0.5f;
    const float WidestScatterDegrees = 75;
    const float ShortestScatter = 40;
    const float LongestScatter = 80;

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
        var scatter = Scatter(away: request.Source - counter.Target.CanvasPosition);
        await FlyingIcon.Fly(counter, request.Source, scatter, FlightSeconds * counter.AnimationSpeedMultiplier, Ease.InOutCubic, token);
        request.EveryFlyComplete?.Invoke();

        Tween.KillAll(counter.Counter);
        void CountTo(float icons) => Count(request, double.Lerp(request.BeginCurrency, request.EndCurrency, (double)icons / request.Icons));
        await Tween.Value(index, index + 1, gap, CountTo).SetEase(Ease.Linear).SetTarget(counter.Counter).Ended(token);
        SoundManager.PlaySound(SoundType.Tick);
    }

    /// <summary>The first jump of an icon, roughly away from its counter.</summary>
    static Vector2 Scatter(Vector2 away)
    {
        float turn = Chance.Range(-WidestScatterDegrees, WidestScatterDegrees) * Maths.Deg2Rad;
        var (sin, cos) = MathF.SinCos(MathF.Atan2(away.Y, away.X) + turn);
        return Chance.Range(ShortestScatter, LongestScatter) * new Vector2(cos, sin);
    }

    static void Count(CurrencyFlyRequest request, double amount)
    {
        // The keys' counter follows its balance by itself.
        if (request.Counter.Type != RewardType.TuningKey)
            request.Counter.Show(amount);
    }
}
