using Drop = Hairpin.Game.InventorySystem.ChestDropType;
using DriverChestKind = Hairpin.Game.InventorySystem.ChestType;

namespace Hairpin.Game;

/// <summary>A kind of driver chest whose first one from some source is meant to please.</summary>
/// <param name="manipulated">That one has been given.</param>
public readonly record struct DriverChestManipulationData(DriverChestKind chestType, bool manipulated = false);

/// <summary>A <see cref="DriverChestManipulationData"/> as it is saved, with its source.</summary>
[SavedRecord]
public sealed record SerializableDriverChestManipulationData(int dropTypeId, int chestTypeId, bool manipulationStatus);

/// <summary>
/// Decides which driver chests begin with something good: of each source and kind, the first one of all. The regional events share theirs.
/// </summary>
public sealed class ChestManipulationController : Component
{
    static readonly (Drop Source, DriverChestKind Kind)[] Regional =
    [
        (Drop.AmericanEvent, DriverChestKind.AMERICAN), (Drop.DubaiEvent, DriverChestKind.DUBAI),
        (Drop.JapanEvent, DriverChestKind.JAPAN), (Drop.GermanEvent, DriverChestKind.GERMAN),
    ];

    Dictionary<Drop, List<DriverChestManipulationData>>? _status;

    /// <summary>What takes part, and whether it has been given in a new game.</summary>
    public required IReadOnlyDictionary<Drop, IReadOnlyList<DriverChestManipulationData>> driverChestManipulationStatus { get; init; }

    /// <summary>Read from the saved game before the first answer.</summary>
    Dictionary<Drop, List<DriverChestManipulationData>> Status => _status ??= Load();

    public void SaveDriverChestManipulationStatus() => ChestManipulationSaveSystem.SaveChestManipulationDatas(Status);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.GetCustomizationChestManipulationStatus, GetCustomizationManipulationStatus);
        wires.On(ref EventManager.GetDriverChestManipulationStatus, GetDriverManipulationStatus);
    }

    /// <summary>Which car chests please is for their offers to say.</summary>
    static bool GetCustomizationManipulationStatus(ChestType type) => false;

    /// <summary>True once for each pair.</summary>
    bool GetDriverManipulationStatus(DriverChestKind type, Drop drop)
    {
        if (!Use(drop, type)) return false;

        if (Array.Exists(Regional, region => region.Source == drop))
        {
            foreach (var (source, kind) in Regional)
            {
                if (type == DriverChestKind.LEGEND) Use(source, type);
                else if (Array.Exists(Regional, region => region.Kind == type)) Use(source, kind);
            }
        }
        SaveDriverChestManipulationStatus();
        return true;
    }

    bool Use(Drop drop, DriverChestKind type) => Status.TryGetValue(drop, out var entries) && Replace(entries, new(type), new(type, manipulated: true));

    Dictionary<Drop, List<DriverChestManipulationData>> Load()
    {
        var status = driverChestManipulationStatus.ToDictionary(source => source.Key, source => source.Value.ToList());
        foreach (var saved in ChestManipulationSaveSystem.LoadChestManipulationDatas())
        {
            var type = (DriverChestKind)saved.chestTypeId;
            if (status.TryGetValue((Drop)saved.dropTypeId, out var entries))
                Replace(entries, new(type, !saved.manipulationStatus), new(type, saved.manipulationStatus));
        }
        return status;
    }

    static bool Replace(List<DriverChestManipulationData> entries, DriverChestManipulationData old, DriverChestManipulationData now)
    {
        var index = entries.IndexOf(old);
        if (index >= 0) entries[index] = now;
        return index >= 0;
    }
}

/// <summary>Keeps what the <see cref="ChestManipulationController"/> has given.</summary>
public static class ChestManipulationSaveSystem
{
    const string ChestManipulationData = "ChestManipulationData";

    public static void SaveChestManipulationDatas(IReadOnlyDictionary<Drop, List<DriverChestManipulationData>> table) => SaveSystem.Save(
        ChestManipulationData,
        table.SelectMany(source => source.Value.Select(entry =>
            new SerializableDriverChestManipulationData((int)source.Key, (int)entry.chestType, entry.manipulated))).ToList());

    public static IEnumerable<SerializableDriverChestManipulationData> LoadChestManipulationDatas() =>
        SaveSystem.LoadList<SerializableDriverChestManipulationData>(ChestManipulationData);
}
