namespace Hairpin.Game;

/// <summary>Shows the offer that waits.</summary>
public sealed class OfferSlot : CallerSlot
{
    [Inject] OfferManager _offers = null!;
    [Inject] IRewardedOfferMappingProvider _looks = null!;

    protected override RewardedOfferTimer Caller => _offers;
    protected override Sprite CallerIcon => Look.Icon;
    protected override string CallerWords => Localization.Translate(Look.Name);

    OfferKind Look => _looks.KindOf(_offers.Current!.OfferType)!;

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.RewardedOfferRequested, OnRequested);
        wires.On(ref EventManager.RewardedOfferTimePublished, OnTimePublished);
        wires.On(ref EventManager.RewardedOfferExpired, OnExpired);
    }

    protected override void Ask() => EventManager.RewardedInfoRequested?.Invoke(_offers.Current!.OfferType);

    void OnRequested(OfferData offer) => Come();

    void OnTimePublished(OfferRewardedType offer, float left, float whole) => ShowShareOfTimeLeft(left / whole);

    void OnExpired(OfferRewardedType offer) => Leave();
}
