namespace Hairpin.Game;

/// <summary>Shows a reward that has been paid on the road or in a popup as a burst of icons from the middle of its object.</summary>
public sealed class IdleScreenCurrencyController : Component
{
    const int MostIcons = 8;

    [Inject] CurrencyUIRegistry _counters = null!;
    [Inject] FlyingAmounts _flying = null!;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.IdleScreenCurrencyAnimationRequested, Show);

    void Show(RewardType type, double amount)
    {
        if (_counters.Find(type, ScreenType.Idle) is not { Target.IsRunning: true } counter)
            return;
        int icons = (int)Math.Clamp(amount, 0, MostIcons);
        FlyingIcon.Burst(counter, this.RectTransform.CanvasPosition, icons, _flying.TakeOff(type, amount), WhileEnabled).Forget();
    }
}
