namespace Hairpin.Game;

/// <summary>The catalogue of all things that the driver can wear.</summary>
public sealed class InventoryData : IExcelDataSO
{
    const string OpensAtCar = "Driver/UnlocksAtCar", OpensOnTheRoad = "";

    public sealed class Tab1Data() : TabData<HatItemType, Tab1InventoryItem, Tab1InventoryInstanceItem>(
        ItemType.HatTab, OpensOnTheRoad, (id, kind, isBlueprint, notify) => new(id, 1, kind, isBlueprint, notify: notify));

    public sealed class Tab2Data() : TabData<OutfitItemType, Tab2InventoryItem, Tab2InventoryInstanceItem>(
        ItemType.OutfitTab, OpensOnTheRoad, (id, kind, isBlueprint, notify) => new(id, 1, kind, isBlueprint, notify: notify));

    public sealed class Tab3Data() : TabData<AccessoriesItemType, Tab3InventoryItem, Tab3InventoryInstanceItem>(
        ItemType.AccessoriesTab, OpensAtCar, (id, kind, isBlueprint, notify) => new(id, 1, kind, isBlueprint, notify: notify));

    public sealed class Tab4Data() : TabData<GlovesItemType, Tab4InventoryItem, Tab4InventoryInstanceItem>(
        ItemType.GlovesTab, OpensOnTheRoad, (id, kind, isBlueprint, notify) => new(id, 1, kind, isBlueprint, notify: notify));

    public sealed class Tab5Data() : TabData<ShoesItemType, Tab5InventoryItem, Tab5InventoryInstanceItem>(
        ItemType.ShoesTab, OpensOnTheRoad, (id, kind, isBlueprint, notify) => new(id, 1, kind, isBlueprint, notify: notify));

    public sealed class Tab6Data() : TabData<CharmsItemType, Tab6InventoryItem, Tab6InventoryInstanceItem>(
        ItemType.CharmsTab, OpensAtCar, (id, kind, isBlueprint, notify) => new(id, 1, kind, isBlueprint, notify: notify));

    public string SheetName => "ItemData";

    /// <summary>The tabs in the order of <see cref="ItemType"/>.</summary>
    public IReadOnlyList<TabData> Tabs { get; } =
        [new Tab1Data(), new Tab2Data(), new Tab3Data(), new Tab4Data(), new Tab5Data(), new Tab6Data()];

    /// <summary>None for a value outside the six tabs.</summary>
    public TabData? Find(ItemType tab) => Tabs.ElementAtOrDefault((int)tab);

    public void LoadFromRawData(CrestwayData rawData)
    {
        foreach (var tab in Tabs) tab.TabItems.Clear();
        foreach (var row in rawData.ItemData) Find(row.ItemType)?.Add(row);
    }

    /// <summary>The km/h that a worn item of that tier adds to the top speed.</summary>
    public static float GetTopSpeedIncreaseForTier(ItemTierType? tier) =>
        tier is { } known && Enum.IsDefined(known) ? ItemTierUtils.GetSpeedBoost(isMph: false, known) : 0;

    /// <summary>The same as a perk, which every definition carries after its own.</summary>
    public static StaticAttribute GetExtraSpeedAttribute(ItemTierType tier) =>
        new(StaticAttributeType.TopSpeedIncrease, GetTopSpeedIncreaseForTier(tier), float.MaxValue);
}
