namespace Hairpin.Game;

/// <summary>A stream of icons from a point of the canvas to a counter, which counts up as they arrive. It pays nothing.</summary>
/// <param name="Fly">Hears of each icon that arrives.</param>
/// <param name="Amount">Held back from the counter until the stream has ended, in whatever way.</param>
public sealed record CurrencyFlyRequest(CurrencyUIContext Counter, Vector2 Source, int Icons, IObjectFly Fly, FlyingAmount Amount)
{
    /// <summary>In a queue: what must be true before the <see cref="Delay"/> begins.</summary>
    public Func<bool>? WaitUntil { get; init; }

    public TimeSpan? Delay { get; init; }
    public CancellationToken CancellationToken { get; init; }

    /// <summary>Called once when the transfer is over, even if it was cut short.</summary>
    public Action? OnComplete { get; init; }

    public Action? EveryFlyComplete { get; init; }
}
