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
