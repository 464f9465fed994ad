/*
 * Shows the investor's own clock while his income boost runs. InvestorManager raises the events:
 * one scales the clock up, one passes on the time left, one shrinks it away.
 */
namespace Hairpin.Game;

/// <summary>An investor who stays beside the road for as long as his boost works.</summary>
public sealed class InvestorCounter : BoostClock
{
    const float GrowSeconds = 0.3f;

    [Inject] InvestorManager _investors = null!;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.ShowInvestorCounter, Appear);
        wires.On(ref EventManager.InvestorCounterTimePublished, OnTimePublished);
        wires.On(ref EventManager.HideInvestorCounter, Leave);
    }

    /// <summary>
    /// An ordinary offer can run the same IncomeBoost countdown, so time left alone doesn't prove
    /// that an investor gave it.
    /// </summary>
    protected override void Enabled() =>
        Show(_investors.IsBoosting ? EventManager.GetRemainingCounterTime(OfferRewardedType.IncomeBoost) : TimeSpan.Zero);

    void Appear(InvestorType type)
    {
        this.RectTransform.AnchoredPosition = new(0, EventManager.GetInvestorPosY(type));
        Clock.Transform.LocalScale = Vector3.Zero;
        Clock.Transform.TweenScale(1, GrowSeconds).SetEase(Ease.OutBack);
    }

    void OnTimePublished(InvestorType type, TimeSpan left) => Show(left);

    /// <summary>
    /// Zero is shown only after the shrinking, because it switches the clock off; it also resets
    /// the longest time, so the next ring starts full.
    /// </summary>
    void Leave(InvestorType type, bool isReplaced) =>
        Clock.Transform.TweenScale(0, isReplaced ? 0 : GrowSeconds).SetEase(Ease.InBack).OnComplete(() => Show(TimeSpan.Zero));
}
