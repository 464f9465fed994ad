namespace Hairpin.Game;

/// <summary>The steps of one car variant, in the order of the tuning list.</summary>
public sealed record TuningItems(CarVariantType CarVariantType, IReadOnlyList<TuningItem> TuningItemList)
{
    public TuningItem? GetConnectedTuningItem(TuningItem item) => TuningItemList.FirstOrDefault(step => step.ID == item.ConnectedQuestID);
}
