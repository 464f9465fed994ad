/*
 * Finds an item's icon in its own table and its 3D look through ItemObjectContainer, both by the
 * name of the enum member. A miss logs a warning and returns null, which callers must expect.
 */
namespace Hairpin.Game;

/// <summary>What the player sees of an item, by its kind: <c>GetSpriteDetails(HatItemType.Hat7)</c>.</summary>
public sealed class ItemVisualHolder : IExcelDataSO
{
    Dictionary<string, Sprite> _icons = [];

    public static ItemVisualHolder Instance => Container.Current.Resolve<ItemVisualHolder>();

    public string SheetName => "ItemLooks";

    /// <summary>
    /// Replaces all icons together; two rows with the same ItemKey throw, and the former icons then
    /// stay.
    /// </summary>
    public void LoadFromRawData(CrestwayData rawData) =>
        _icons = rawData.ItemLooks.ToDictionary(row => row.ItemKey, Sprite (row) => Sprite.Named(row.Icon));

    public Sprite? GetSpriteDetails(Enum itemType)
    {
        var icon = _icons.GetValueOrDefault(itemType.ToString());
        if (icon is null) InventoryLogger.LogWarning($"Sprite not found for item type: {itemType}");
        return icon;
    }

    /// <summary>The item in 3D.</summary>
    public ItemObject? GetPrefabDetails(Enum itemType)
    {
        var look = ItemObjectContainer.Instance.GetItemObjectByTypeKey(itemType.ToString());
        if (look is null) InventoryLogger.LogWarning($"Prefab mapping not found for item type: {itemType}");
        return look;
    }
}
