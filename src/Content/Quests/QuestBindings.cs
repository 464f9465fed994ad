using static Hairpin.Game.ProgressType;

namespace Hairpin.Content;

/// <summary>Places what counts the player's deeds.</summary>
static class QuestBindings
{
    [Resident(Home.Core)]
    static SceneObject Progress() => new("Quest progress")
    {
        Components =
        {
            new QuestProgressService
            {
                LevelBasedProgressTypes = new HashSet<ProgressType>
                {
                    UpgradeStamina, UpgradeTopSpeed, UpgradeAcceleration, UpgradeTotal, GeneratorDrift, GeneratorOvertake, GeneratorShift,
                    Tuning, Rating, MilestoneComplete, RoadsideComplete, AwdDrive,
                },
            },
            new QuestProgressEventRouter(),
        },
    };
}
