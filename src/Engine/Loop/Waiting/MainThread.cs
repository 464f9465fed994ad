/*
 * Continuations posted from any thread wait in one queue until GameLoop.Frame runs them, each
 * guarded so that its exception doesn't hold up the rest.
 */
using System.Collections.Concurrent;

namespace Hairpin.Engine;

/// <summary>Brings whatever awaited a task of another thread back into the next frame.</summary>
sealed class MainThread : SynchronizationContext
{
    readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> _posted = new();

    public override void Post(SendOrPostCallback callback, object? state) => _posted.Enqueue((callback, state));

    public void RunPosted()
    {
        // The count is taken first, so what a callback posts, as in GameLoop.OpenFolder, waits for
        // the next frame.
        for (var left = _posted.Count; left > 0 && _posted.TryDequeue(out var posted); left--)
        {
            try
            {
                posted.Callback(posted.State);
            }
            catch (OperationCanceledException)
            {
            }
            catch (Exception error)
            {
                Log.Error("A task", error);
            }
        }
    }
}
