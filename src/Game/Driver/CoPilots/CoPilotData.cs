namespace Hairpin.Game;

/// <summary>Somebody who could come along, and what he wears.</summary>
[SavedRecord]
public sealed class CoPilotData
{
    public string ID { get; init; } = Guid.NewGuid().ToString();
    public string Name { get; init; } = "";

    /// <summary>One for each tab, in their order; none where he wears nothing.</summary>
    public List<BaseInventoryInstanceItem?> Items { get; init; } = [];

    public bool IsInvited { get; set; }

    /// <summary>What he wears on a tab, if anything.</summary>
    public BaseInventoryInstanceItem? ItemOn(ItemType tab) => Items.Find(item => item is not null && UIUtils.GetItemType(item) == tab);
}
