/*
 * Shows one chest of an offer, and defines the record that the timer service keeps for the whole
 * offer. ChestOfferDisplayController calls Show for each of its two cards, SetDuration with the
 * ticks of its timer, and Hide at the end. The card itself neither measures time nor reacts to its
 * button.
 */
using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>A chest that is offered on the driving screen itself, with the time that is left.</summary>
public sealed class ChestOfferDisplay : Component
{
    const float ShowSeconds = 0.3f;
    const float Depth = 65;

    [Inject] IChestCollectionProvider _chestCollectionProvider = null!;
    [Inject] ITierMappingProvider _tierMappingProvider = null!;
    [Inject] ChestOpener _opener = null!;

    public required CanvasGroup canvasGroup { get; init; }
    public required Image backgroundImage { get; init; }
    public required Image chestImage { get; init; }
    public required Text chestNameLabel { get; init; }
    public required Text itemCountLabel { get; init; }
    public required Image offerDurationImage { get; init; }
    public required Button chestClaimButton { get; init; }

    public void Show(ChestType type)
    {
        SceneObject.Active = true;
        var chest = _chestCollectionProvider.GetChest(ChestContentType.Customization, type)!;
        backgroundImage.Sprite = _tierMappingProvider.GetOfferBackgroundSprite(type);
        chestImage.Sprite = chest.chestSprite;
        chestNameLabel.SetTerm(GameUtilities.GetChestTerm(type));
        _opener.Describe(chest, itemCountLabel);
        chestClaimButton.Interactable = true;
        // Alpha and position go back to the start, so a second Show of a visible card plays the
        // entrance again.
        canvasGroup.Alpha = 0;
        canvasGroup.DOFade(1, ShowSeconds).SetEase(Ease.InOutSine);
        this.RectTransform.AnchoredPosition = new(0, -Depth);
        this.RectTransform.TweenAnchoredPosition(Vector2.Zero, ShowSeconds).SetEase(Ease.OutBack);
    }

    /// <summary>
    /// Takes 0 to 1. On a bar that counts down, 2 of 5 seconds left give 0.4.
    /// </summary>
    public void SetDuration(float share) => offerDurationImage.FillAmount = share;

    public void Hide() => SceneObject.Active = false;
}

/// <summary>What a running offer consists of.</summary>
/// <param name="UiShown">Its cards are on the screen.</param>
public readonly record struct OfferMetadata(ChestType Free, ChestType Rewarded, bool UiShown);
