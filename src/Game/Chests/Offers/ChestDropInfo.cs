using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>One line of a chest's chances: how often a tier comes. It isn't there for a tier that never does.</summary>
public sealed class ChestDropInfo : Component
{
    [Inject] IChestCollectionProvider _chestCollectionProvider = null!;
    [Inject] InventorySystem.ChestContainer _driverChests = null!;

    public required ItemTierType tierType { get; init; }
    public required Text dropRatioText { get; init; }

    /// <summary>Whole numbers are enough on the card of an offer.</summary>
    public bool isRounded { get; init; }

    /// <param name="chestType">The number of the kind in its own family.</param>
    /// <param name="isManipulated">Its first card is drawn from better chances.</param>
    public void Initialize(ChestContentType contentType, int chestType, bool isManipulated = false)
    {
        var ratio = contentType == ChestContentType.Driver
            ? _driverChests.GetDropRateByTierSafe((InventorySystem.ChestType)chestType, tierType)
            : TierOf(tierType) is { } tier
                ? _chestCollectionProvider.GetChest(contentType, (ChestType)chestType)?.GetTierPercentageFloat(tier, isManipulated) ?? 0
                : 0;
        SceneObject.Active = ratio > 0;
        dropRatioText.Value = FormatRatioString(ratio);
    }

    public string FormatRatioString(float ratio) => Localization.Percent(ratio, isRounded ? "F0" : "F2");

    /// <summary>Car parts know no mythic tier.</summary>
    static CustomizationTierType? TierOf(ItemTierType tier) => tier switch
    {
        ItemTierType.COMMON => CustomizationTierType.Common,
        ItemTierType.RARE => CustomizationTierType.Rare,
        ItemTierType.EPIC => CustomizationTierType.Epic,
        ItemTierType.LEGEND => CustomizationTierType.Legendary,
        _ => null,
    };
}
