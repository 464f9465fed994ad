/*
 * Slides a caller's button in from the side and out again, with his icon, words and share of time
 * left. A subclass names the timer it follows and calls Come and Leave when its own events say so.
 * The timer decides whether anybody waits; the slot only reads that, so a slot that is enabled
 * late can catch up without a slide.
 */
namespace Hairpin.Game;

/// <summary>The button of somebody who waits beside the road. He comes from the side, and leaves that way.</summary>
public abstract class CallerSlot : Component
{
    const float Outside = 460, SlideSeconds = 0.3f;

    [Inject("adName")] GenericParameter<string> _adName = null!;

    /// <summary>Below this object, which is always awake.</summary>
    public required Button Button { get; init; }

    public required Image Icon { get; init; }
    public required Text Words { get; init; }
    public required Action<float> ShowShareOfTimeLeft { get; init; }

    protected abstract RewardedOfferTimer Caller { get; }
    protected abstract Sprite CallerIcon { get; }
    protected abstract string CallerWords { get; }

    protected abstract void Ask();

    protected override void Created() => Button.Clicked += Ask;

    protected override void Listen(Wires wires) => wires.On(ref Localization.LanguageChanged, ShowWords);

    /// <summary>He may have come or gone while another screen was shown.</summary>
    protected override void Enabled()
    {
        Button.SceneObject.Active = Caller.IsWaiting;
        if (Caller.IsWaiting) StandAt(0);
    }

    protected Tween Come()
    {
        _adName.Value = Caller.Placement;
        VelloranAPI.TrackEvent("rwAdShown");
        Button.SceneObject.Active = true;
        StandAt(Outside);
        return Slide(0, Ease.OutBack);
    }

    /// <summary>
    /// The button stays active until the slide has ended, otherwise he would vanish at once.
    /// </summary>
    protected Tween Leave() => Slide(Outside, Ease.InBack).OnComplete(() => Button.SceneObject.Active = false);

    void StandAt(float x)
    {
        Button.RectTransform.AnchoredPosition = new(x, 0);
        Icon.Sprite = CallerIcon;
        ShowWords();
        ShowShareOfTimeLeft(Caller.ShareLeft);
    }

    protected void ShowWords()
    {
        // The language can change while nobody waits, and then a subclass may have no offer to
        // describe.
        if (Caller.IsWaiting) Words.Value = CallerWords;
    }

    Tween Slide(float x, Ease ease)
    {
        // An unfinished slide would pull the same position towards its own end. The new one starts
        // wherever the button stands now.
        Tween.KillAll(Button.RectTransform);
        return Button.RectTransform.TweenAnchoredPosition(Button.RectTransform.AnchoredPosition with { X = x }, SlideSeconds).SetEase(ease);
    }
}
