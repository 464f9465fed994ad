namespace Hairpin.Game;

/// <summary>A counter on a screen, and the way in which icons fly to it. What it shows is the business of its own indicator.</summary>
/// <param name="Target">The counter's icon.</param>
public record CurrencyUIBinding(RewardType Type, RectTransform Target)
{
    /// <summary>Multiplies the time of a flight.</summary>
    public float AnimationSpeedMultiplier { get; init; } = 1;

    public float DelayBetweenCurrencies { get; init; } = 0.075f;
    public float ScaleFactor { get; init; } = 1;
}

/// <summary>A counter with the layer in which its icons fly.</summary>
public sealed record CurrencyUIContext : CurrencyUIBinding
{
    public CurrencyUIContext(CurrencyUIBinding binding, SceneObject parent) : base(binding) => Parent = parent;

    public SceneObject Parent { get; }

    /// <summary>The counter's answer to an icon that arrives.</summary>
    public void Bump()
    {
        Tween.KillAll(Target.Transform, complete: true);
        Target.Transform.TweenScale(1.15f, 0.06f).SetLoops(2, yoyo: true);
    }
}
