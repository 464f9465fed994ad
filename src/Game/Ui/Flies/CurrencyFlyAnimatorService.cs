/*
 * Starts a task for each icon at once and staggers them by their waiting time. Each FlyOne waits,
 * flies its icon to the counter, then moves the landed share of the amount on by one icon's part.
 * AnimateCurrencyTransfer awaits them all and then closes the request, whether they arrived or
 * were cancelled.
 */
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
        try
        {
            // Either token ends this transfer: the one shared by all transfers or the request's
            // own.
            using var cancellation = CancellationTokenSource.CreateLinkedTokenSource(_all.Token, request.CancellationToken);
            // A single icon sets off without delay and is counted at once.
            var gap = request.Icons < 2 ? 0 : request.Counter.DelayBetweenCurrencies;
            await Task.WhenAll(Enumerable.Range(0, request.Icons).Select(index => FlyOne(request, index, gap, cancellation.Token)));
            EventManager.CurrencyFlyCompleted?.Invoke(request.Counter.Type);
        }
        catch (OperationCanceledException)
        {
        }
        finally
        {
            // Runs after a cancellation too, when CurrencyFlyCompleted isn't raised. The amount is
            // released before the callback, which may look at the counters.
            request.Amount.Dispose();
            request.OnComplete?.Invoke();
        }
    }

    public void CancelAnimation()
    {
        _all.Cancel();
        // A cancelled source stays cancelled, so later transfers need a new one.
        _all = new();
    }

    static async Task FlyOne(CurrencyFlyRequest request, int index, float gap, CancellationToken token)
    {
        var counter = request.Counter;
        await Wait.Seconds(gap * (index + 1), token);
        var scatter = Scatter(away: request.Source - counter.Target.CanvasPosition);
        await FlyingIcon.Fly(counter, request.Source, scatter, FlightSeconds * counter.AnimationSpeedMultiplier, Ease.InOutCubic, token);
        request.Fly.DefaultEveryFlyCallback(isLast: index == request.Icons - 1, request.EveryFlyComplete);

        // Of 4 icons, the third (index 2) takes Landed from 0.5 to 0.75, over the same gap that
        // separates the icons.
        await Tween.Value(index, index + 1, request.Fly.CountsAtOnce ? 0 : gap, icons => request.Amount.Landed = icons / request.Icons)
            .SetEase(Ease.Linear)
            .SetTarget(request.Amount)
            .Ended(token);
        SoundManager.PlaySound(SoundType.Tick);
    }

    /// <summary>The first jump of an icon, roughly away from its counter.</summary>
    static Vector2 Scatter(Vector2 away)
    {
        var turn = Chance.Range(-WidestScatterDegrees, WidestScatterDegrees) * Maths.Deg2Rad;
        // If source and counter coincide, Atan2 gives 0 and the icon scatters around the rightward
        // direction.
        var (sin, cos) = MathF.SinCos(MathF.Atan2(away.Y, away.X) + turn);
        return Chance.Range(ShortestScatter, LongestScatter) * new Vector2(cos, sin);
    }
}
