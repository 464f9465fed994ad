/*
 * Pays out money once for each opening of the popup. Initialize writes the two amounts and allows
 * a claim; the free button leads straight to Claim, the other one by way of a clip. Claim pays,
 * reports, tells ChestRewardIdleTimer through OnChestRewardGranted that the offer is answered, and
 * closes the screen.
 */
namespace Hairpin.Game;

/// <summary>Takes the place of the chests during the American weekend: money for nothing, or more of it for a clip.</summary>
public sealed class MoneyOfferPopup : Component, IInitializable
{
    const string ClipPlacement = "rwMoneyOffer";

    [Inject] ILevelMoneySettingsProvider _money = null!;
    [Inject] AdManager _ads = null!;
    [Inject("adName")] GenericParameter<string> _adName = null!;
    [Inject("chestType")] GenericParameter<string> _chestType = null!;
    [Inject("chRw")] GenericParameter<string> _chRw = null!;

    /// <summary>
    /// Shared by both buttons: whichever claim comes first is paid, and a later one does nothing.
    /// </summary>
    bool _isClaimed;

    public required Text freeLabel { get; init; }
    public required Text rewardedLabel { get; init; }
    public required Button freeButton { get; init; }
    public required Button rewardedButton { get; init; }

    /// <summary>The income's factor, as beside the road, where it is more than 1. It leads to the list of what raises the income.</summary>
    public required Button multiplierButton { get; init; }

    public required Text multiplierLabel { get; init; }
    public required CurrencyFlyActionHandler currencyFlyActionHandler { get; init; }

    static double Card => EventManager.GetCardEffectValue(CardUpgradeType.MoneyPile);

    /// <summary>
    /// Worked out at each read, so a claim pays by the values of its own moment. With a base of 200
    /// and a card value of 1.5 it is 300.
    /// </summary>
    double FreeAmount => _money.GetUpgradeMoney() * Card;
    double RewardedAmount => _money.GetInvestorMoney() * Card;

    public void Initialize()
    {
        _isClaimed = false;
        freeLabel.Value = CurrencyFormatter.FormatGain(FreeAmount);
        rewardedLabel.Value = CurrencyFormatter.FormatGain(RewardedAmount);
        multiplierButton.SceneObject.Active = BoostManager.TotalMultiplier > 1;
        multiplierLabel.Value = GameUtilities.FormatMultiplier(BoostManager.TotalMultiplier);
        _adName.Value = ClipPlacement;
        VelloranAPI.TrackEvent("rwAdShown");
    }

    public void SendChestUnlockedEvent(bool isRewarded)
    {
        (_chestType.Value, _chRw.Value) = ("money", isRewarded ? "yes" : "no");
        VelloranAPI.TrackEvent("chestUnl");
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref freeButton.Clicked, ClaimFree);
        wires.On(ref rewardedButton.Clicked, Watch);
        wires.On(ref multiplierButton.Clicked, OpenBooster);
    }

    static void OpenBooster() => EventManager.ChangeScreen?.Invoke(ScreenType.Booster);

    void ClaimFree() => Claim(FreeAmount, isRewarded: false);

    /// <summary>
    /// Nothing is paid or closed until the clip calls back, so the free amount can still be taken
    /// until then.
    /// </summary>
    void Watch() => _ads.ShowReward(() => Claim(RewardedAmount, isRewarded: true), placement: ClipPlacement);

    void Claim(double amount, bool isRewarded)
    {
        if (_isClaimed) return;
        // Set before the payment and the events, so nothing they set off can claim a second time.
        _isClaimed = true;
        currencyFlyActionHandler.HandleCurrencyFly(amount, add: true);
        SendChestUnlockedEvent(isRewarded);
        // Without this the old, expired wait would stay: after 3 calm seconds the timer would take
        // the offer for unanswered, and could bring the next after 20.
        EventManager.OnChestRewardGranted?.Invoke();
        EventManager.HideScreen?.Invoke(SceneObject.Require<UIScreen>(), false);
    }
}
