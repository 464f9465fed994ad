using System.Runtime.ExceptionServices;

namespace Hairpin.Engine;

/// <summary>The places in a frame at which waiting tasks go on.</summary>
enum Moment { Frame, PhysicsStep, EndOfFrame }

/// <summary>The tasks that are waiting, a queue for each moment of the frame.</summary>
sealed class Waiters
{
    readonly List<(Wait Wait, Action Continue)>[] _queues = [[], [], []];
    Exception? _failure;

    [field: ThreadStatic]
    public static Waiters Current => field ??= new();

    public void Add(Wait wait, Action continuation) => _queues[(int)wait.Moment].Add((wait, continuation));

    public void Resume(Moment moment)
    {
        var queue = _queues[(int)moment];
        var count = queue.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var waiter = queue[i];
            if (IsOver(waiter.Wait)) waiter.Continue();
            else queue[kept++] = waiter;
        }
        queue.RemoveRange(kept, count - kept);
    }

    /// <summary>Throws, inside the task that is being resumed, what the condition of its wait has thrown.</summary>
    public void ThrowIfFailed()
    {
        if (_failure is not { } failure) return;

        _failure = null;
        ExceptionDispatchInfo.Throw(failure);
    }

    bool IsOver(in Wait wait)
    {
        try
        {
            return wait.IsDue;
        }
        catch (Exception error)
        {
            _failure = error;
            return true;
        }
    }
}
