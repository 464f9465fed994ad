using System.Collections.Concurrent;

namespace Hairpin.Game;

/// <summary>Brings what a service says on a thread of its own into the game's next frame.</summary>
[Order(-940)]
public sealed class VelloranThreadDispatcher : Component
{
    // It flows into every task that a game starts, so that each finds its own game when several run.
    static readonly AsyncLocal<VelloranThreadDispatcher?> Instance = new();

    readonly ConcurrentQueue<Action> _executionQueue = new();

    VelloranThreadDispatcher() => Instance.Value = this;

    public static SceneObject Initialize() => new SceneObject(nameof(VelloranThreadDispatcher)).With(new VelloranThreadDispatcher());

    /// <summary>From any thread. The actions run in their order; after one that fails the others follow a frame later.</summary>
    public static void RunOnMainThread(Action? action)
    {
        if (action is null) return;
        (Instance.Value ?? throw new InvalidOperationException("No game has started this thread."))._executionQueue.Enqueue(action);
    }

    protected override void Frame()
    {
        while (_executionQueue.TryDequeue(out var action)) action();
    }
}
