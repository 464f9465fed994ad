namespace Hairpin.Game;

/// <summary>Tells what the offer beside the road gives, and plays the clip that it costs.</summary>
public sealed class RewardedOfferPopup : Component, IInitializable
{
    [Inject] OfferManager _offers = null!;
    [Inject] IRewardedOfferMappingProvider _looks = null!;

    public required Image Icon { get; init; }
    public required Text Title { get; init; }
    public required Text Description { get; init; }

    /// <summary>For how long it works; hidden for what is paid at once.</summary>
    public required Text Duration { get; init; }

    public required Button WatchButton { get; init; }
    public required Button CloseButton { get; init; }

    public void Initialize()
    {
        var offer = _offers.Current!;
        var look = _looks.KindOf(offer.OfferType)!;
        var seconds = EventManager.GetOfferDuration(offer.OfferType);
        (Icon.Sprite, Description.Term) = (look.Icon, look.Description);
        Duration.SceneObject.Active = look.Pay is null;
        if (look.Pay is { } pay)
        {
            Title.Value = CurrencyFormatter.FormatGain(pay.Amount());
        }
        else
        {
            Title.Term = look.Name;
            Duration.Value = GameUtilities.FormatTime(TimeSpan.FromSeconds(seconds));
        }
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref WatchButton.Clicked, _offers.Watch);
        wires.On(ref CloseButton.Clicked, Decline);
    }

    static void Decline() => EventManager.RewardedInfoDenied?.Invoke();
}
