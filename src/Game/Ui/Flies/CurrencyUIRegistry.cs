namespace Hairpin.Game;

/// <summary>The counter of one kind on one screen, and the way in which icons fly to it.</summary>
/// <param name="Target">The counter's icon.</param>
public sealed record CurrencyUIContext(RewardType Type, RectTransform Target, Text Counter)
{
    /// <summary>Where the icons are put while they fly.</summary>
    public SceneObject? Parent { get; init; }

    /// <summary>Multiplies the time of a flight.</summary>
    public float AnimationSpeedMultiplier { get; init; } = 1;

    public float DelayBetweenCurrencies { get; init; } = 0.075f;
    public float ScaleFactor { get; init; } = 1;
    public string CurrencyStringFormat { get; init; } = "{0}";

    public void Show(double amount) => Counter.Value = string.Format(CurrencyStringFormat, CurrencyFormatter.Format(amount));

    /// <summary>The counter's answer to an icon that arrives.</summary>
    public void Bump()
    {
        Tween.KillAll(Target.Transform, complete: true);
        Target.Transform.TweenScale(1.15f, 0.06f).SetLoops(2, yoyo: true);
    }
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
    public required IReadOnlyList<CurrencyUIContext> Bindings { get; init; }

    public void ForceRebind()
    {
        foreach (var binding in Bindings)
            _registry.Set(Screen, binding with { Parent = SceneObject });
    }

    protected override void Created() => ForceRebind();
}
