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

/// <summary>Knows for each screen where the counter of each kind is.</summary>
public sealed class CurrencyUIRegistry
{
    readonly Dictionary<(RewardType, ScreenType), CurrencyUIContext> _map = [];

    public void Set(ScreenType screen, CurrencyUIContext context) => _map[(context.Type, screen)] = context;

    /// <summary>Null if the screen has no such counter, or is gone.</summary>
    public CurrencyUIContext? Find(RewardType type, ScreenType screen) =>
        _map.GetValueOrDefault((type, screen)) is { } context && context.Target.Lives() && context.Parent.Lives() ? context : null;
}

/// <summary>Enters the counters of a screen in the registry. The icons fly as its children.</summary>
public sealed class UICurrencyPanel : Component
{
    [Inject] CurrencyUIRegistry _registry = null!;

    public required ScreenType Screen { get; init; }
    public required IReadOnlyList<CurrencyUIBinding> Bindings { get; init; }

    public void ForceRebind()
    {
        foreach (var binding in Bindings) _registry.Set(Screen, new(binding, SceneObject));
    }

    protected override void Created() => ForceRebind();
}
