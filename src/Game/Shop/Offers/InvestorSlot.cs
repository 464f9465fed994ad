/*
 * Connects the sliding button to InvestorManager: its events bring the investor in, refresh him
 * while he waits and send him off. The slot reports back when each slide is over, and the manager
 * goes on from there.
 */
namespace Hairpin.Game;

/// <summary>Shows the investor who waits, with what he brings.</summary>
public sealed class InvestorSlot : CallerSlot
{
    [Inject] InvestorManager _investors = null!;

    InvestorOffer? _said;

    protected override RewardedOfferTimer Caller => _investors;
    protected override Sprite CallerIcon => Sprite.Named("investor");
    /// <summary>
    /// Remembers which offer the words describe, for the comparison in OnTimePublished.
    /// </summary>
    protected override string CallerWords => _investors.WordsOf(_said = _investors.Current!);

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.ShowInvestorOffer, OnCame);
        wires.On(ref EventManager.InvestorDurationPublished, OnTimePublished);
        wires.On(ref EventManager.HideInvestorOffer, OnLeft);
    }

    protected override void Ask() => EventManager.InvestorOfferClicked?.Invoke(_investors.Current!.Type);

    /// <summary>
    /// InvestorShown makes the manager start his waiting time, so the slide in isn't taken from it.
    /// </summary>
    void OnCame(InvestorType type) => Come().OnComplete(() => EventManager.InvestorShown?.Invoke());

    void OnTimePublished(InvestorType type, float left)
    {
        ShowShareOfTimeLeft(_investors.ShareLeft);
        // Records compare by value: if an upgrade lifts the amount from 500 to 600, the words are
        // written again.
        if (_investors.Current != _said) ShowWords();
    }

    void OnLeft(InvestorType type, bool isReplaced)
    {
        var way = Leave().OnComplete(() => EventManager.InvestorHid?.Invoke());
        // Jumps to the end of the slide instead of taking its 0.3 seconds.
        if (isReplaced) way.Kill(complete: true);
    }
}
