namespace Hairpin.Game;

/// <summary>Greets who comes back, and pays for the time away: twice as much for a clip.</summary>
public sealed class OfflineEarningScreenController : Component, IInitializable
{
    const string Placement = "rwOfflineEarning";

    [Inject] OfflineEarningManager _earnings = null!;
    [Inject] AdManager _ads = null!;
    [Inject] ICarModificationProvider _cars = null!;
    [Inject("adName")] GenericParameter<string> _adName = null!;

    public required Image Car { get; init; }
    public required Text TimeText { get; init; }
    public required Action<float> ShowShareOfLimit { get; init; }
    public required Text Amount { get; init; }

    public required Button X2Button { get; init; }
    public required Button ClaimButton { get; init; }

    public void Initialize()
    {
        ShowTimeAway();
        _adName.Value = Placement;
        VelloranAPI.TrackEvent("rwAdShown");
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref X2Button.Clicked, WatchForDouble);
        wires.On(ref ClaimButton.Clicked, ClaimOnce);
        wires.On(ref _earnings.TimeAwayGrew, ShowTimeAway);
    }

    void ShowTimeAway()
    {
        var (away, limit) = (EventManager.GetOfflineEarningTime(), EventManager.GetOfflineEarningTimeLimit());
        Car.Sprite = _cars.GetOwnPicture() ?? Car.Sprite;
        TimeText.SetTerm("TimeAway/TimeOfLimit", GameUtilities.FormatTime(away), GameUtilities.FormatTime(limit));
        ShowShareOfLimit((float)(away / limit));
        Amount.Value = CurrencyFormatter.FormatGain(EventManager.GetOfflineEarningReward());
    }

    void WatchForDouble() => _ads.ShowReward(() => Claim(isX2: true), placement: Placement);

    void ClaimOnce() => Claim(isX2: false);

    void Claim(bool isX2)
    {
        _earnings.Claim(isX2);
        EventManager.ChangeScreen?.Invoke(EventManager.RecentMainScreen);
    }
}
