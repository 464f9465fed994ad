namespace Hairpin.Game.ChestSystem;

/// <summary>Says that a chest gives everything twice: it swells up when it is shown, and tells the hub when it has been read.</summary>
public sealed class DoubleChestTriggerController : Component
{
    const float SwellSeconds = 0.35f;

    public required float Seconds { get; init; }

    /// <summary>Calls one of the methods below.</summary>
    public required Action<DoubleChestTriggerController> Ended { get; init; }

    public void TriggerAnimationCompleted() => EventManager.DoubleChestTriggerAnimationCompleted?.Invoke();

    public void StateChangeAnimationCompleted() => EventManager.DoubleStateChangedAnimationCompleted?.Invoke();

    protected override void Enabled()
    {
        Transform.LocalScale = new(0.3f);
        Transform.TweenScale(1, SwellSeconds).SetEase(Ease.OutBack).SetUnscaled();
        SoundManager.PlaySound(SoundType.Achieved);
        End(WhileEnabled).Forget();
    }

    async Task End(CancellationToken token)
    {
        await Wait.Unscaled(Seconds, token);
        Ended(this);
    }
}
