namespace Hairpin.Game;

/// <summary>The three reward slots that many sheets end with.</summary>
public abstract class RewardRow
{
    public RewardType RewardType1 { get; init; } = RewardType.None;
    public double RewardAmount1 { get; init; }
    public double RewardAmount1_KeyTuningB { get; init; }
    public RewardType RewardType2 { get; init; } = RewardType.None;
    public double RewardAmount2 { get; init; }
    public RewardType RewardType3 { get; init; } = RewardType.None;
    public double RewardAmount3 { get; init; }

    /// <summary>All three slots, the empty ones too.</summary>
    public List<Reward> ToRewards() =>
        [new(RewardType1, RewardAmount1, RewardAmount1_KeyTuningB), new(RewardType2, RewardAmount2), new(RewardType3, RewardAmount3)];

    /// <summary>The same for what pays alike in all variants of key tuning.</summary>
    public List<Reward> ToBaseRewards() => ToRewards().ConvertAll(reward => reward with { rewardAmountKeyTuningB = 0 });
}

/// <summary>One road piece of a hill; the rows of a hill stand in driving order.</summary>
public sealed class HillRoadSet
{
    public int Mountain { get; init; }

    /// <summary>The hill within its mountain, from 1, which is the intro.</summary>
    public int Segment { get; init; }

    /// <summary>The key of the piece, and after a blank the feature whose sign it shows, if any.</summary>
    public string RoadSet { get; init; } = "";

    public RoadRole Role { get; init; }
    public RoadSetType Path { get; init; } = RoadSetType.Dirt;
    public RoadSetType Vegetation { get; init; } = RoadSetType.Grass;

    /// <summary>The event that a weekend road serves.</summary>
    public EventTypes EventTypes { get; init; }

    /// <summary>The kind of race that a race road is made for.</summary>
    public RaceMode RaceMode { get; init; }
}

/// <summary>What a piece is there for in its hill.</summary>
public enum RoadRole { Calm, View, Challenge, Wall, Reward }

/// <summary>One node of a hill's difficulty curve.</summary>
public sealed class DifficultyNodeRow
{
    /// <summary>The hill, counted through all mountains from 1, intros included.</summary>
    public int Mountain { get; init; }

    /// <summary>Metres from the start of the hill.</summary>
    public float WorldX { get; init; }

    /// <summary>Horsepower, on top of the hill's base difficulty.</summary>
    public float Difficulty { get; init; }
}

/// <summary>One milestone. The first row of a hill also gives the hill its base difficulty.</summary>
public sealed class MountainMilestones
{
    /// <summary>The hill, counted through all mountains from 1, intros included.</summary>
    public int Mountain { get; init; }

    public double Distance { get; init; }
    public double Income { get; init; }
    public double Income_KeyTuningB { get; init; }
    public int BaseDifficulty { get; init; }
    public EventTypes EventTypes { get; init; }
}

/// <summary>A pick-up; it stands on the first reward point at or after its distance.</summary>
public sealed class RoadRewards : RewardRow
{
    public int Mountain { get; init; }
    public int Segment { get; init; }
    public double Distance { get; init; }
}

/// <summary>What the end of a hill pays; row n serves hill n of every mountain.</summary>
public sealed class HillCompleteReward : RewardRow;

/// <summary>What the summit of a mountain pays.</summary>
public sealed class MountainCompleteReward : RewardRow;
