using static Hairpin.Game.Counting;
using static Hairpin.Game.ProgressType;
using static Hairpin.Game.ProgressUseType;

namespace Hairpin.Game;

// What the player does on the road.

/// <summary>Counts for the car, for the event and for the days alike.</summary>
public abstract class RoadProgressSystem<T>(ProgressActionType actionType, ProgressType type) : ProgressStrategy<T>(actionType)
{
    protected void CountForAll(double value)
    {
        Add(Quest, type, value, Level);
        Add(Event, type, value, EventKey);
        AddEachDay(type, value);
    }
}

public sealed class MilestoneProgressSystem() : RoadProgressSystem<int>(ProgressActionType.Milestone, MilestoneComplete)
{
    protected override void Count(int action) => CountForAll(action);
}

public sealed class RoadsideProgressSystem() : RoadProgressSystem<int>(ProgressActionType.Roadside, RoadsideComplete)
{
    protected override void Count(int action) => CountForAll(action);
}

public sealed class AwdDriveProgressSystem() : RoadProgressSystem<AwdDriveProgressPayload>(ProgressActionType.AwdDrive, AwdDrive)
{
    protected override void Count(AwdDriveProgressPayload action)
    {
        if (action.Amount > 0) CountForAll(action.Amount);
    }
}

/// <summary>The best speed of a day: a slower run takes nothing back.</summary>
public sealed class SpeedProgressSystem() : ProgressStrategy<SpeedProgressPayload>(ProgressActionType.Speed)
{
    protected override void Count(SpeedProgressPayload action)
    {
        if (action.Amount > QuestEventManager.GetProgress?.Invoke(ProgressUseType.SevenDayChallenge, ReachSpeed, action.Day))
            Set(ProgressUseType.SevenDayChallenge, ReachSpeed, action.Amount, action.Day);
    }
}

public sealed class OvertakeProgressSystem() : ProgressStrategy<OvertakeProgressPayload>(ProgressActionType.Overtake)
{
    [Inject] ICarModificationProvider _cars = null!;

    protected override void Count(OvertakeProgressPayload action)
    {
        var type = _cars.GetCurrentLevelData()?.CarTier switch
        {
            CarTier.D => OvertakeDTier,
            CarTier.C => OvertakeCTier,
            CarTier.B => OvertakeBTier,
            _ => ProgressType.None,
        };
        if (type != ProgressType.None) AddEachDay(type, 1);
    }
}

public sealed class HighScoreProgressSystem() : ProgressStrategy<HighScoreProgressPayload>(ProgressActionType.HighScore)
{
    protected override void Count(HighScoreProgressPayload action)
    {
        if (action.HighScoreType == ProgressHighScoreType.MoneyRace) SetEachDay(MoneyRaceHighScore, action.Amount);
    }
}
