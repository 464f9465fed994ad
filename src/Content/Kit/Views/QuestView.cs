namespace Hairpin.Content;

/// <summary>The quest on the driving screen, which is a button as a whole.</summary>
public sealed class QuestView : KitButton
{
    /// <summary>What a tap does once the quest is claimable: collect, or, where the prize is a place to go to, its name.</summary>
    public required Text Call { get; init; }
}
