namespace Hairpin.Content;

/// <summary>The quest on the driving screen, which is a button as a whole: its label is the task.</summary>
public sealed class QuestStripView : KitButton
{
    /// <summary>What a tap does once the quest is claimable: collect, or, where the prize is a place to go to, its name.</summary>
    public required Text Call { get; init; }

    public required BarView Progress { get; init; }

    /// <summary>What the group opens, and how many of its quests are done.</summary>
    public required AmountView Group { get; init; }

    public required AmountView Reward { get; init; }
}
