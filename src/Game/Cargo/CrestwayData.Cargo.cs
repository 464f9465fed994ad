/*
 * Adds the cargo tables to the partial record; each list starts empty, so an unset sheet has no
 * rows.
 */
namespace Hairpin.Game;

// The sheets of cargo.
public sealed partial record CrestwayData
{
    public IReadOnlyList<RoadQuests> RoadQuests { get; init; } = [];
    public IReadOnlyList<RoadQuests_B> RoadQuests_B { get; init; } = [];
    public IReadOnlyList<RoadQuestVipPool> RoadQuestVipPool { get; init; } = [];
    public IReadOnlyList<RoadQuestText> RoadQuestTexts { get; init; } = [];
}
