namespace Hairpin.Game;

/// <summary>Tells what the offer beside the road gives, and plays the clip that it costs.</summary>
public sealed class RewardedOfferPopup : Component, IInitializable
{
    [Inject] OfferManager _offers = null!;
    [Inject] IRewardedOfferMappingProvider _looks = null!;

    public required Image Icon { get; init; }
    public required Text Title { get; init; }
    public required Text Description { get; init; }

    /// <summary>For how long it works; hidden for money.</summary>
    public required Text Duration { get; init; }

    public required Button WatchButton { get; init; }
    public required Button CloseButton { get; init; }

    public void Initialize()
    {
        var offer = _offers.Current!;
        var look = _looks.LookOf(offer.OfferType);
        var seconds = EventManager.GetOfferDuration(offer.OfferType);
        (Icon.Sprite, Description.Term) = (look.Icon, look.Description);
        Duration.SceneObject.Active = seconds > 0;
        if (seconds > 0)
        {
            Title.Term = look.Name;
            Duration.Value = GameUtilities.FormatTime(TimeSpan.FromSeconds(seconds));
        }
        else
        {
            Title.Value = CurrencyFormatter.Format(_offers.Cash);
        }
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref WatchButton.Clicked, _offers.Watch);
        wires.On(ref CloseButton.Clicked, Decline);
    }

    static void Decline() => EventManager.RewardedInfoDenied?.Invoke();
}
