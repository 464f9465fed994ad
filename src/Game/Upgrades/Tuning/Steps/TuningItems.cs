namespace Hairpin.Game;

/// <summary>One step of a car's tuning. Never changes: whether it is completed stands in a <see cref="CarTuningState"/>.</summary>
public sealed class TuningItem
{
    /// <summary>Unique among a variant's steps; prices and saved games refer to it.</summary>
    public required int ID { get; init; }

    /// <summary>The slot it works on, and so its name, picture, sound and camera.</summary>
    public required CustomizationType Type { get; init; }

    /// <summary>It fits the variant's one item for that slot; otherwise it hands over <see cref="ItemIDsToUnlock"/>.</summary>
    public bool SingleModify => ItemIDsToUnlock.Count == 0;

    public IReadOnlyList<int> ItemIDsToUnlock { get; init; } = [];

    /// <summary>Once it is completed, the garage offers all the player has for its slot.</summary>
    public bool UnlockTab { get; init; }

    /// <summary>The step that should be bought before this one, or -1. A hint, not a lock.</summary>
    public int ConnectedQuestID { get; init; } = -1;
}

/// <summary>The steps of one car variant, in the order of the tuning list.</summary>
public sealed record TuningItems(CarVariantType CarVariantType, IReadOnlyList<TuningItem> TuningItemList)
{
    public TuningItem? GetConnectedTuningItem(TuningItem item) => TuningItemList.FirstOrDefault(step => step.ID == item.ConnectedQuestID);
}

/// <summary>What a step costs on one level, in money or in keys, and what it gives.</summary>
/// <param name="StatAmount">Upgrade levels added to <paramref name="StatType"/>.</param>
/// <param name="MultiplierAmount">Added to the income multiplier instead, in key variant B.</param>
public sealed record TuningCost(int TuningID, double Cost, CarUpgradeCondition_A StatType, int StatAmount, double MultiplierAmount);

/// <summary>The steps of all variants of one car body.</summary>
public sealed record CarTuningSO(CarType CarType, IReadOnlyList<TuningItems> Tunings) : IExcelDataSO
{
    public string SheetName => $"CarTuning_{CarType}";

    public TuningItems? GetTuningItems(CarVariantType variant) => Tunings.FirstOrDefault(steps => steps.CarVariantType == variant);
}
