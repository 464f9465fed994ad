/*
 * Turns the sheets' chest rows into definitions and finds them by family and kind. LoadFromRawData
 * builds one list for each family, GetChest searches one of them, and GetChests repeats that
 * search for each kind. Before loading both lists are empty, so a lookup gives null.
 */
namespace Hairpin.Game.ChestSystem;

/// <summary>Knows what each kind of chest holds.</summary>
public interface IChestCollectionProvider
{
    ChestBase? GetChest(ChestContentType contentType, ChestType chestType);

    /// <summary>One for each kind that is asked for, in the same order.</summary>
    List<ChestBase?> GetChests(ChestContentType contentType, IEnumerable<ChestType> chestTypes);
}

/// <inheritdoc cref="IChestCollectionProvider"/>
public sealed class ChestCollectionSO : IChestCollectionProvider, IExcelDataSO
{
    /// <summary>
    /// The two enums are numbered differently, so kinds are paired by name, not cast. MYTHICAL has
    /// no pair, so GetChest gives null for it in the driver family.
    /// </summary>
    static readonly IReadOnlyDictionary<ChestType, InventorySystem.ChestType> DriverKinds = new Dictionary<ChestType, InventorySystem.ChestType>
    {
        [ChestType.COMMON] = InventorySystem.ChestType.COMMON,
        [ChestType.RARE] = InventorySystem.ChestType.RARE,
        [ChestType.EPIC] = InventorySystem.ChestType.EPIC,
        [ChestType.LEGENDARY] = InventorySystem.ChestType.LEGEND,
    };

    List<ChestBase> _customizationsChests = [];
    List<ChestBase> _driverChests = [];

    public string SheetName => "CustomizationChestData";

    public void LoadFromRawData(CrestwayData rawData)
    {
        var rows = rawData.CustomizationChestData.OrderBy(row => row.Type).ToList();
        // Needs the rows sorted by kind, since the better chest is simply the next row. The last
        // row is its own better one: with five rows, index 4 gives Min(5, 4) = 4.
        _customizationsChests = [.. rows.Select((row, index) => new CustomizationChest(row, better: rows[Math.Min(index + 1, rows.Count - 1)]))];
        _driverChests =
        [
            .. from kind in DriverKinds
               join row in rawData.DriverChestData on kind.Value equals row.Type
               select new DriverChest(kind.Key, row),
        ];
    }

    public ChestBase? GetChest(ChestContentType contentType, ChestType chestType)
    {
        if (!Enum.IsDefined(contentType)) Log.Error("Invalid drop type");
        return (contentType == ChestContentType.Driver ? _driverChests : _customizationsChests).Find(chest => chest.chestType == chestType);
    }

    public List<ChestBase?> GetChests(ChestContentType contentType, IEnumerable<ChestType> chestTypes) =>
        [.. chestTypes.Select(type => GetChest(contentType, type))];
}
