namespace Hairpin.Game;

/// <summary>What clothes cover, and what needn't be drawn then.</summary>
public enum BodyPartsToHide { Leg, Ankle, Arm }

/// <summary>An item in 3D.</summary>
/// <param name="ItemTypeEnumValue">The name of its kind, such as Hat3.</param>
/// <param name="Path">The model file.</param>
/// <param name="Ears">Of a hat: the ears that show with it, if any.</param>
public sealed record ItemObject(
    string ItemTypeEnumValue, string Path, string Node, IReadOnlyList<BodyPartsToHide> BodyPartsToHide, string? Ears);

/// <summary>All items in 3D.</summary>
public sealed class ItemObjectContainer : IExcelDataSO
{
    Dictionary<string, ItemObject> _items = [];

    public static ItemObjectContainer Instance => Container.Current.Resolve<ItemObjectContainer>();

    public string SheetName => "ItemLooks";

    /// <summary>Every model file that an item needs.</summary>
    public IEnumerable<string> Paths => _items.Values.Select(item => item.Path).Distinct();

    public void LoadFromRawData(CrestwayData rawData) => _items = rawData.ItemLooks.ToDictionary(row => row.ItemKey, row => new ItemObject(
        row.ItemKey,
        row.Model,
        row.Node,
        [.. row.BodyPartsToHide.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Enum.Parse<BodyPartsToHide>)],
        row.Ears is "" or "None" ? null : row.Ears));

    public ItemObject? GetItemObjectByTypeKey(string typeKey) => _items.GetValueOrDefault(typeKey);
}
