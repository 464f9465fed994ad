/*
 * Copies a sheet row into an entry that doesn't change, and back into a RaceFunnelData when one is
 * asked for. A new column has to be added to both FromRaw and ToRuntimeData, or its value is lost
 * on the way.
 */
namespace Hairpin.Game;

/// <summary>
/// A race as <see cref="RaceFunnelSO"/> holds it. Whoever runs it gets a <see cref="RaceFunnelData"/>, which knows whether it is won.
/// </summary>
public sealed record RaceFunnelSOEntry
{
    /// <summary>Counts where no <see cref="CarId"/> is given.</summary>
    public int LevelId { get; init; }

    /// <summary>
    /// Decides the level if it is 1 or more, else LevelId does: 0 with LevelId 4 gives level 4, but
    /// 2 with LevelId 4 gives level 2.
    /// </summary>
    public int CarId { get; init; }
    public int RaceFunnelId { get; init; }
    public RewardType RewardType { get; init; } = RewardType.None;
    public double RewardAmount { get; init; }
    public double RewardAmountKeyTuningB { get; init; }
    public RewardType RewardType2 { get; init; } = RewardType.None;
    public double RewardAmount2 { get; init; }
    public int RaceDifficulty { get; init; }
    public int OpponentPower { get; init; }
    public int OpponentStamina { get; init; }
    public RivalType RivalType { get; init; }
    public int MountainId { get; init; }

    /// <summary>
    /// The row's CarId fills both numbers, so for an entry made here ResolveLevelId returns it
    /// whatever its value.
    /// </summary>
    public static RaceFunnelSOEntry FromRaw(RaceFunnelData raw) => new()
    {
        LevelId = raw.CarId,
        CarId = raw.CarId,
        RaceFunnelId = raw.RaceFunnelId,
        RewardType = raw.RewardType1,
        RewardAmount = raw.RewardAmount1,
        RewardAmountKeyTuningB = raw.RewardAmount1_KeyTuningB,
        RewardType2 = raw.RewardType2,
        RewardAmount2 = raw.RewardAmount2,
        RaceDifficulty = raw.RaceDifficulty,
        OpponentPower = raw.OpponentPower,
        OpponentStamina = raw.OpponentStamina,
        RivalType = raw.RivalType,
        MountainId = raw.MountainId,
    };

    /// <summary>The level that the race belongs to.</summary>
    public int ResolveLevelId() => CarId >= 1 ? CarId : LevelId;

    /// <summary>
    /// Makes a new object at each call, whose CarId is the resolved level, the same number that the
    /// entry is grouped under.
    /// </summary>
    public RaceFunnelData ToRuntimeData() => new()
    {
        CarId = ResolveLevelId(),
        RaceFunnelId = RaceFunnelId,
        RewardType1 = RewardType,
        RewardAmount1 = RewardAmount,
        RewardAmount1_KeyTuningB = RewardAmountKeyTuningB,
        RewardType2 = RewardType2,
        RewardAmount2 = RewardAmount2,
        RaceDifficulty = RaceDifficulty,
        OpponentPower = OpponentPower,
        OpponentStamina = OpponentStamina,
        RivalType = RivalType,
        MountainId = MountainId,
    };
}
