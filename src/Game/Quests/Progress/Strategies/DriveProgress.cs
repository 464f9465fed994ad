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

[Counts(MilestoneComplete, "flag_end", Askers.Everybody, ForEachCar = true, AddsUp = true, DoneAt = QuestPlace.Hill)]
public sealed class MilestoneProgressSystem() : RoadProgressSystem<int>(ProgressActionType.Milestone, MilestoneComplete)
{
    public override void Listen(Wires wires) => wires.On(ref EventManager.OnMilestoneReached, () => Count(1));

    protected override void Count(int action) => CountForAll(action);
}

/// <summary>No cargo lies on a weekend's mountain.</summary>
[Counts(
    RoadsideComplete, "logs", Askers.Quests | Askers.SevenDays | Askers.Challenge, ForEachCar = true, AddsUp = true, DoneAt = QuestPlace.Hill)]
public sealed class RoadsideProgressSystem() : RoadProgressSystem<int>(ProgressActionType.Roadside, RoadsideComplete)
{
    public override void Listen(Wires wires) => wires.On(ref EventManager.OnMountainEventCompleted, _ => Count(1));

    protected override void Count(int action) => CountForAll(action);
}

/// <summary>The <see cref="QuestProgressEventRouter"/> measures the way.</summary>
[Counts(AwdDrive, "drive_4", Askers.Everybody, ForEachCar = true, AddsUp = true, DoneAt = QuestPlace.DriveMode)]
public sealed class AwdDriveProgressSystem() : RoadProgressSystem<AwdDriveProgressPayload>(ProgressActionType.AwdDrive, AwdDrive)
{
    protected override void Count(AwdDriveProgressPayload action)
    {
        if (action.Amount > 0) CountForAll(action.Amount);
    }
}

/// <summary>The best speed of a day: a slower run takes nothing back.</summary>
[Counts(ReachSpeed, "power", Askers.SevenDays)]
public sealed class SpeedProgressSystem() : ProgressStrategy<SpeedProgressPayload>(ProgressActionType.Speed)
{
    public override void Listen(Wires wires) => wires.On(ref EventManager.MaxSpeedChanged, (day, speed) => Count(new(day, speed)));

    protected override void Count(SpeedProgressPayload action)
    {
        if (action.Amount > QuestEventManager.GetProgress?.Invoke(ProgressUseType.SevenDayChallenge, ReachSpeed, action.Day))
            Set(ProgressUseType.SevenDayChallenge, ReachSpeed, action.Amount, action.Day);
    }
}

[Counts(OvertakeDTier, "race")]
[Counts(OvertakeCTier, "race")]
[Counts(OvertakeBTier, "race")]
public sealed class OvertakeProgressSystem() : ProgressStrategy<OvertakeProgressPayload>(ProgressActionType.Overtake)
{
    [Inject] ICarModificationProvider _cars = null!;

    public override void Listen(Wires wires) => wires.On(ref EventManager.IdleOvertakeOccurred, () => Count(new(1)));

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

[Counts(MoneyRaceHighScore, "trophy")]
public sealed class HighScoreProgressSystem() : ProgressStrategy<HighScoreProgressPayload>(ProgressActionType.HighScore)
{
    public override void Listen(Wires wires) =>
        wires.On(ref EventManager.MoneyRaceHighscoreBeaten, score => Count(new(ProgressHighScoreType.MoneyRace, score)));

    protected override void Count(HighScoreProgressPayload action)
    {
        if (action.HighScoreType == ProgressHighScoreType.MoneyRace) SetEachDay(MoneyRaceHighScore, action.Amount);
    }
}
