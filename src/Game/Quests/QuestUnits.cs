namespace Hairpin.Game;

/// <summary>What quests count, in the units that the player has chosen.</summary>
static class QuestUnits
{
    public static double Shown(ProgressType type, double value, bool isMph) => type switch
    {
        ProgressType.ReachSpeed => Units.Speed((float)value, isMph),
        ProgressType.AwdDrive => Units.Distance((float)value, isMph),
        _ => value,
    };

    /// <summary>The second thing that a quest's words may name.</summary>
    public static Localized NameFor(ProgressType type, bool isMph) =>
        new(type == ProgressType.AwdDrive ? Units.DistanceTerm(isMph) : Units.SpeedTerm(isMph));
}
