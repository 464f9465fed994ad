using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>A chest for nothing, or a better one for a clip. Whichever it is opens at once.</summary>
public sealed class ChestOfferPopup : Component, IInitializable
{
    [Inject] IChestFunnelProvider _chestFunnelProvider = null!;
    [Inject] ChestManager _chestManager = null!;
    [Inject] ChestRewardIdleTimer _timer = null!;
    [Inject] AdManager _ads = null!;
    [Inject("adName")] GenericParameter<string> _adName = null!;

    /// <summary>What is offered stays the same until one of the two is taken.</summary>
    ChestType? _free;

    public required ChestOfferItem freeItem { get; init; }
    public required ChestOfferItem rewardedItem { get; init; }

    /// <summary>Why it comes, and when it will again.</summary>
    public required Text whyText { get; init; }

    public void Initialize()
    {
        var free = _free ??= _chestFunnelProvider.GetNextChestType();
        var better = (ChestType)Math.Min((int)free + 1, (int)ChestType.MYTHICAL);
        whyText.SetTerm("ChestScreen/Why", $"{_timer.CooldownSeconds / 60:0.#}");
        freeItem.Initialize(free);
        rewardedItem.Initialize(better);
        freeItem.SetButtonClickAction(() => Claim(free, isRewarded: false));
        Offer(better, $"rw{GameUtilities.GetChestName(better)}CarChest");
        VelloranAPI.TrackEvent("rwAdShown");
    }

    /// <summary>2 if a card has doubled the chest.</summary>
    public int GetChestCount() => CardLuck.CheckDoubleChestChance() ? 2 : 1;

    protected override void Enabled() => EventManager.ChestOfferPopUpStatus = true;

    protected override void Disabled() => EventManager.ChestOfferPopUpStatus = false;

    /// <summary>A clip that is closed or fails leaves both offers standing.</summary>
    void Offer(ChestType better, string placement)
    {
        _adName.Value = placement;
        rewardedItem.chestClaimButton.Interactable = true;
        rewardedItem.SetButtonClickAction(() => _ads.ShowReward(
            () => Claim(better, isRewarded: true), () => Offer(better, placement), () => Offer(better, placement), placement: placement));
    }

    void Claim(ChestType type, bool isRewarded)
    {
        // Taking one of the two offers ends the other, also while a clip plays for it.
        if (_free is null) return;
        _free = null;

        var count = GetChestCount();
        EventManager.BlockChestCurrencyDisplay?.Invoke(true);
        _chestManager.AddChests(
            [.. Enumerable.Repeat(type, count)], ChestDropType.idle, [.. Enumerable.Repeat(true, count)], isRewarded, hadTheirLuck: true);
        EventManager.BlockChestCurrencyDisplay?.Invoke(false);
        SoundManager.PlaySound(SoundType.Success);
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);

        // At a hill's end it waits until the next car stands.
        if (!EventManager.BlockChestReward) _chestManager.OpenChests(returnTo: ScreenType.Idle);
    }
}
