namespace Hairpin.Game;

/// <summary>Plays tweens together, and waits for them.</summary>
public static class TweenAwaitHelpers
{
    /// <summary>All of them start at once. A null is left out.</summary>
    public static Sequence CreateJoinedSequence(params IEnumerable<Tween?> tweens)
    {
        var joined = new Sequence();
        foreach (var tween in tweens.OfType<Tween>()) joined.Insert(0, tween);
        return joined;
    }

    /// <summary>Resumes when the sequence has ended. A cancellation kills it.</summary>
    public static async Task AwaitSequenceAsync(Sequence sequence, CancellationToken token)
    {
        using (token.Register(() => sequence.Kill()))
            await sequence.Ended(token);
    }
}
