namespace Hairpin.Game;

/// <summary>Shows a reward that has been paid on the road or in a popup as a burst of icons from the middle of its object.</summary>
public sealed class IdleScreenCurrencyController : Component
{
    const int MostIcons = 8;

    [Inject] CurrencyUIRegistry _counters = null!;
    [Inject] FlyingAmounts _flying = null!;

    readonly Dictionary<RewardType, CancellationTokenSource> _bursts = [];

    protected override void Listen(Wires wires) => wires.On(ref EventManager.IdleScreenCurrencyAnimationRequested, Show);

    void Show(RewardType type, double amount)
    {
        if (_counters.Find(type, ScreenType.Idle) is not { Target.IsRunning: true } counter) return;

        // A burst ends the one of its kind that is still in the air.
        if (_bursts.Remove(type, out var running)) running.Cancel();
        var burst = _bursts[type] = CancellationTokenSource.CreateLinkedTokenSource(WhileEnabled);
        var icons = (int)Math.Clamp(amount, 0, MostIcons);
        FlyingIcon.Burst(counter, this.RectTransform.CanvasPosition, icons, _flying.TakeOff(type, amount), burst.Token).Forget();
    }
}
