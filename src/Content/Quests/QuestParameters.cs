using static Hairpin.Content.ParameterTable;

namespace Hairpin.Content;

/// <summary>What analytics tell of quests and of the seven days.</summary>
static class QuestParameters
{
    [Parameters]
    static IEnumerable<ParameterAsset> Parameters() => All(0, Saved.Never, "questId", "sDayId", "sDayLoopId", "sDayScore");
}
