namespace Hairpin.Game;

/// <summary>Shows the button of somebody who waits beside the road, for as long as he does.</summary>
public sealed class OfferSlot<TCaller> : Component where TCaller : RewardedOfferTimer
{
    [Inject] TCaller _caller = null!;
    [Inject("adName")] GenericParameter<string> _adName = null!;

    /// <summary>The visit that the button shows. One may follow another without a frame between them.</summary>
    int _shownVisit;

    /// <summary>Below this object, which is always awake.</summary>
    public required Button Button { get; init; }

    public required Image Icon { get; init; }
    public required Text Words { get; init; }
    public required Action<float> ShowShareOfTimeLeft { get; init; }

    protected override void Created()
    {
        Button.SceneObject.Active = false;
        Button.Clicked += _caller.Ask;
    }

    protected override void Listen(Wires wires) => wires.On(ref Localization.LanguageChanged, ShowWords);

    protected override void Frame()
    {
        if (_caller.IsWaiting != Button.SceneObject.Active || _caller.Visits != _shownVisit) Show(_caller.IsWaiting);
        if (_caller.IsWaiting) ShowShareOfTimeLeft(_caller.ShareLeft);
    }

    void Show(bool isWaiting)
    {
        Button.SceneObject.Active = isWaiting;
        _shownVisit = _caller.Visits;
        if (!isWaiting) return;

        Button.RectTransform.AnchoredPosition = new(0, _caller.Height);
        Icon.Sprite = _caller.Icon;
        ShowWords();
        _adName.Value = _caller.Placement;
        VelloranAPI.TrackEvent("rwAdShown");
    }

    void ShowWords()
    {
        if (_caller.IsWaiting) Words.Value = _caller.Words;
    }
}
