/*
 * Fills one card of an offer and passes its click on. The owner calls Initialize for a chest type
 * and then SetButtonClickAction, as ChestOfferPopup does for both of its cards; a click then goes
 * through Claim to that action.
 */
using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>The card of a chest that is offered: what it is, how much it holds, and its chances.</summary>
public sealed class ChestOfferItem : Component
{
    [Inject] IChestCollectionProvider _chestCollectionProvider = null!;
    [Inject] ITierMappingProvider _tierMappingProvider = null!;
    [Inject] ChestOpener _opener = null!;

    Action? _claim;

    public required Image chestBgImage { get; init; }
    public required Image chestHeaderImage { get; init; }
    public required Image chestImage { get; init; }
    public required Text chestTextLabel { get; init; }
    public required Text itemCountLabel { get; init; }
    public required IReadOnlyList<ChestDropInfo> odds { get; init; }
    public required QVButton chestClaimButton { get; init; }

    public void Initialize(ChestType chestType)
    {
        chestClaimButton.Interactable = true;
        // The chest has to exist for this type: the exclamation mark only quiets the compiler, and
        // a null would fail at chestSprite below.
        var chest = _chestCollectionProvider.GetChest(ChestContentType.Customization, chestType)!;
        chestBgImage.Sprite = _tierMappingProvider.GetStrokeOfferSprite(chestType);
        chestHeaderImage.Sprite = _tierMappingProvider.GetNameSprite(chestType);
        chestClaimButton.SetFace(_tierMappingProvider.GetButtonSprite(chestType));
        chestImage.Sprite = chest.chestSprite;
        chestTextLabel.SetTerm(GameUtilities.GetChestTerm(chestType));
        _opener.Describe(chest, itemCountLabel);
        foreach (var tier in odds) tier.Initialize(ChestContentType.Customization, (int)chestType, isManipulated: true);
    }

    /// <summary>The button works once for each call.</summary>
    public void SetButtonClickAction(Action claim) => _claim = claim;

    protected override void Listen(Wires wires) => wires.On(ref chestClaimButton.Clicked, Claim);

    /// <summary>
    /// A card that is shown again needs a new action, or its click only locks the button.
    /// </summary>
    protected override void Disabled() => _claim = null;

    void Claim()
    {
        // Locked before the action runs, so an action that unlocks the button again has the last
        // word.
        chestClaimButton.Interactable = false;
        _claim?.Invoke();
    }
}
