namespace Hairpin.Game;

/// <summary>Starts flies one after another, each after its own condition and delay. Once started, they may overlap.</summary>
public sealed class CurrencyFlyQueueManager(ICurrencyFlyAnimatorService animator)
{
    readonly Queue<CurrencyFlyRequest> _queue = new();
    bool _isProcessing;

    public void Enqueue(CurrencyFlyRequest request)
    {
        _queue.Enqueue(request);
        if (!_isProcessing) ProcessQueue().Forget();
    }

    async Task ProcessQueue()
    {
        _isProcessing = true;
        while (_queue.TryDequeue(out var request))
        {
            var isDue = request.WaitUntil is null;
            try
            {
                await Wait.Until(request.WaitUntil ?? (() => true), request.CancellationToken);
                isDue = true;
                if (request.Delay is { } delay) await Wait.Seconds(delay.TotalSeconds, request.CancellationToken);
            }
            catch (OperationCanceledException)
            {
                // The animator is still called: it ends a cancelled fly at once, puts the counter right and calls back.
                if (!isDue) Log.Warning("[CurrencyFlyQueueManager] WaitUntil cancelled.");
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
