namespace Hairpin.Game;

/// <summary>
/// The race that the player has won, from the finish line until the win screen pays it. It is saved, so a restart in between costs him
/// nothing.
/// </summary>
public sealed class UnpaidWin(DueRace due, IRaceFunnelProvider races)
{
    const string Key = "RaceWinUnpaid";

    public static bool Exists => Preferences.HasKey(Key);

    /// <summary>It was won before the last summit, and earlier versions took it along.</summary>
    public bool IsOfEarlierRoad => SaveSystem.Load<WonRace>(Key)?.Level > due.Level;

    /// <summary>False if its race has left the sheet since: then there is nothing to show.</summary>
    public bool HasPrizes => SaveSystem.Load<WonRace>(Key) is not { } won || races.GetRaceFunnel(won.Level, won.RaceId) is not null;

    /// <summary>What <see cref="PayAllButMoney"/> would pay now.</summary>
    public IReadOnlyList<Reward> AllButMoney => SaveSystem.Load<WonRace>(Key) is { } won
        ? [.. PrizesBesideMoney(races.GetRaceFunnel(won.Level, won.RaceId)).Select(prize => new Reward(prize.RewardType, prize.RewardAmount))]
        : [];

    public void Remember() => SaveSystem.Save(Key, new WonRace(due.Level, due.Id));

    /// <summary>Marks it as won, and hands over its row for the prizes. Null if the level has no such race.</summary>
    public RaceFunnelData? Settle()
    {
        var (level, raceId) = SaveSystem.Load<WonRace>(Key) ?? new(due.Level, due.Id);
        SaveSystem.Delete(Key);
        var race = races.GetRaceFunnel(level, raceId);
        race?.MarkAsCompleted(level);
        return race;
    }

    /// <summary>For a win that isn't shown any more. The money of a mountain that is left behind stays there, like all other.</summary>
    public void PayAllButMoney()
    {
        foreach (var prize in PrizesBesideMoney(Settle())) prize.Grant(ChestDropType.race);
    }

    static List<RaceRewardPack> PrizesBesideMoney(RaceFunnelData? race) =>
        race?.GetRaceRewardPacks().FindAll(prize => prize.RewardType != RewardType.Money) ?? [];

    [SavedRecord]
    sealed record WonRace(int Level, int RaceId);
}
