using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>The chests that wait, before they are opened: one by one, or all at once.</summary>
public sealed class CustomizationChestPreOpenPanel : Component, IInitializable
{
    [Inject] ChestManager _chestManager = null!;
    [Inject] IChestCollectionProvider _chestCollectionProvider = null!;
    [Inject] ITierMappingProvider _tierMappingProvider = null!;

    public required QVButton openX1Button { get; init; }
    public required QVButton openAllButton { get; init; }
    public required Text openAllText { get; init; }
    public required Button infoButton { get; init; }
    public required Button closeButton { get; init; }
    public required Image chestIcon { get; init; }
    public required Text chestNameText { get; init; }
    public required Text chestCountText { get; init; }
    public required CustomizationChestContentInfo chestContentInfoPanel { get; init; }

    /// <summary>Tinted in the colour of the best chest.</summary>
    public required IReadOnlyList<Image> tierDisplayImages { get; init; }

    /// <summary>Its face is that of the best chest.</summary>
    public required Image nameImage { get; init; }

    /// <summary>With a single chest there is nothing to choose. The driver's chests keep to it, too.</summary>
    public static void OfferToOpen(int count, Component openOne, Text openAllText)
    {
        openOne.SceneObject.Active = count > 1;
        openAllText.SetTerm(count > 1 ? "ChestScreen/OpenAll" : "Shop/Open1");
    }

    public void Initialize() => UpdateVisuals();

    protected override void Listen(Wires wires)
    {
        wires.On(ref openX1Button.Clicked, ClaimX1ButtonAction);
        wires.On(ref openAllButton.Clicked, ClaimAllButtonAction);
        wires.On(ref infoButton.Clicked, InfoButtonAction);
        wires.On(ref closeButton.Clicked, CloseButtonAction);
    }

    void UpdateVisuals()
    {
        var best = _chestManager.GetHighestTierInQueue();
        var count = _chestManager.GetChestCount();
        chestCountText.Value = $"x{count}";
        OfferToOpen(count, openX1Button, openAllText);
        chestNameText.SetTerm(GameUtilities.GetChestTerm(best));
        chestIcon.Sprite = _chestCollectionProvider.GetChest(ChestContentType.Customization, best)?.chestSprite;
        nameImage.Sprite = _tierMappingProvider.GetNameSprite(best);
        foreach (var button in (QVButton[])[openX1Button, openAllButton]) button.SetFace(_tierMappingProvider.GetButtonSprite(best));
        foreach (var image in tierDisplayImages) image.Sprite = _tierMappingProvider.GetStrokeOfferSprite(best);
    }

    /// <summary>The chests go on waiting, and the panel doesn't open by itself until another one comes.</summary>
    void CloseButtonAction()
    {
        Close();
        EventManager.ChestPreOpenPanelClosed?.Invoke();
    }

    void ClaimX1ButtonAction() => Open(CustomizationChestOpenType.OneByOne);

    void ClaimAllButtonAction() => Open(CustomizationChestOpenType.AllAtOnce);

    void InfoButtonAction() => chestContentInfoPanel.Activate(_chestManager.GetHighestTierInQueue());

    void Open(CustomizationChestOpenType how)
    {
        Close();
        _chestManager.OpenChests(EventManager.RecentMainScreen, how);
    }

    void Close() => EventManager.HideScreen?.Invoke(SceneObject.Require<UIScreen>(), false);
}
