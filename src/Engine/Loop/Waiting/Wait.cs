using System.Runtime.CompilerServices;

namespace Hairpin.Engine;

/// <summary>
/// Something to await on the game's loop. Waits resume on the main thread in the order in which they began, never inside the call that
/// cancels them; a cancelled one throws <see cref="OperationCanceledException"/>.
/// </summary>
public readonly struct Wait : ICriticalNotifyCompletion
{
    Wait(Moment moment, CancellationToken token) => (Moment, Token) = (moment, token);

    internal Moment Moment { get; }
    CancellationToken Token { get; }
    long FromFrame { get; init; }
    double FromTime { get; init; }
    double FromUnscaled { get; init; }
    Func<bool>? Condition { get; init; }

    public bool IsCompleted => Token.IsCancellationRequested || Condition?.Invoke() == true;

    internal bool IsDue => Token.IsCancellationRequested
        || (Time.FrameCount >= FromFrame && Time.Now >= FromTime && Time.Unscaled >= FromUnscaled && Condition?.Invoke() != false);

    public static Wait Frame(CancellationToken token = default) => Frames(1, token);

    public static Wait Frames(int count, CancellationToken token = default) =>
        new(Moment.Frame, token) { FromFrame = Time.FrameCount + count };

    /// <summary>Game time.</summary>
    public static Wait Seconds(double seconds, CancellationToken token = default) => Frame(token) with { FromTime = Time.Now + seconds };

    /// <summary>Real time.</summary>
    public static Wait Unscaled(double seconds, CancellationToken token = default) =>
        Frame(token) with { FromUnscaled = Time.Unscaled + seconds };

    /// <summary>Tries the condition at once, then once in every frame.</summary>
    public static Wait Until(Func<bool> condition, CancellationToken token = default) => Frame(token) with { Condition = condition };

    /// <summary>Waits for a condition, but no longer than some seconds of real time, and tells whether it came true.</summary>
    public static async Task<bool> Until(Func<bool> condition, double limitSeconds, CancellationToken token = default)
    {
        var deadline = Time.Unscaled + limitSeconds;
        await Until(() => condition() || Time.Unscaled >= deadline, token);
        return condition();
    }

    /// <summary>Resumes after the next physics step.</summary>
    public static Wait PhysicsStep(CancellationToken token = default) => new(Moment.PhysicsStep, token);

    /// <summary>Resumes after this frame's late callbacks, before it is saved and drawn.</summary>
    public static Wait EndOfFrame(CancellationToken token = default) => new(Moment.EndOfFrame, token);

    /// <summary>Does work beside the frames. It runs on another thread, so it must touch nothing of the running game.</summary>
    public static async Task<T> Background<T>(Func<T> work, CancellationToken token = default)
    {
        // From the shared queue: a pool thread that waits for a task in its own queue would run it itself, inside the game.
        var task = Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.PreferFairness, TaskScheduler.Default);
        await Frame(token);
        if (!Application.IsVirtual) await Until(() => task.IsCompleted, token);
        return task.GetAwaiter().GetResult();
    }

    public static Task Background(Action work, CancellationToken token = default) => Background(() =>
    {
        work();
        return true;
    }, token);

    public Wait GetAwaiter() => this;

    public void GetResult()
    {
        Waiters.Current.ThrowIfFailed();
        Token.ThrowIfCancellationRequested();
    }

    public void OnCompleted(Action continuation) => Waiters.Current.Add(this, continuation);
    public void UnsafeOnCompleted(Action continuation) => OnCompleted(continuation);
}
