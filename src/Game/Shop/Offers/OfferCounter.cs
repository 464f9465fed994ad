namespace Hairpin.Game;

/// <summary>Shows for how long an offer still works, and nothing while it doesn't.</summary>
public class OfferCounter : Component
{
    float _longest;

    public required OfferRewardedType Type { get; init; }

    /// <summary>Below this object, which is always awake.</summary>
    public required SceneObject Clock { get; init; }

    public required Image Share { get; init; }
    public required Text Time { get; init; }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.RewardedCounterTimePublished, OnTimePublished);

    protected override void Enabled() => Show(OfferEffects.RemainingTime(Type));

    protected void Show(TimeSpan left)
    {
        var seconds = (float)left.TotalSeconds;
        Clock.Active = seconds > 0;
        _longest = seconds > 0 ? MathF.Max(_longest, seconds) : 0;
        if (seconds <= 0) return;
        Share.FillAmount = seconds / _longest;
        Time.Value = $"{(int)Math.Ceiling(left.TotalSeconds) / 60}:{(int)Math.Ceiling(left.TotalSeconds) % 60:00}";
    }

    void OnTimePublished(OfferRewardedType type, TimeSpan left)
    {
        if (type == Type) Show(left);
    }
}

/// <summary>The running income boost. A tap on it tells what else raises the income.</summary>
public sealed class IncomeBoostButton : OfferCounter
{
    public required Button Button { get; init; }

    /// <summary>Shows a boost that has run on while nobody saw its button.</summary>
    public void Initialize() => Show(OfferEffects.RemainingTime(Type));

    protected override void Created() => Button.Clicked += () => EventManager.ChangeScreen?.Invoke(ScreenType.Booster);
}
