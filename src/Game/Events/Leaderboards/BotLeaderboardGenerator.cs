namespace Hairpin.Game;

/// <summary>Makes the rivals of a new leaderboard.</summary>
public interface ILeaderboardGenerator
{
    List<LeaderboardEntry> GenerateLeaderboard(ActiveEventInstance run, int botCount, float powerFactor);
}

/// <summary>
/// Rivals with a name, a country and a strength of their own. A few strong ones play from the start, others join later, some leave early,
/// and a handful never play at all.
/// </summary>
public sealed class BotLeaderboardGenerator : ILeaderboardGenerator
{
    const string CommonCountry = "US";
    const int DrawsPerName = 10;
    const float LeavingChance = 0.3f, LateDropChance = 0.7f;

    [Inject] BotNamesContainer _botNamesContainer = null!;

    public List<LeaderboardEntry> GenerateLeaderboard(ActiveEventInstance run, int botCount, float powerFactor)
    {
        if (botCount <= 0) return [];

        var earlyCount = Chance.Range(2, 6);
        var absent = Absentees(Math.Min(Chance.Range(2, 5), botCount), earlyCount, botCount);
        // No two of the same name, if there are enough.
        List<string> names = [.. _botNamesContainer.GetNameList(botCount * DrawsPerName).Distinct()];
        return
        [
            .. Enumerable.Range(0, botCount).Select(index =>
                NewBot(run, index, names[index % names.Count], index < earlyCount, absent.Contains(index), powerFactor)),
        ];
    }

    static HashSet<int> Absentees(int count, int earlyCount, int botCount)
    {
        HashSet<int> absent = [];
        while (absent.Count < count)
        {
            absent.Add(Chance.Value < LateDropChance
                ? Math.Min(Chance.Range(earlyCount, botCount), botCount - 1)
                : Chance.Range(0, Math.Min(earlyCount, botCount)));
        }
        return absent;
    }

    LeaderboardEntry NewBot(ActiveEventInstance run, int index, string name, bool isEarly, bool isAbsent, float powerFactor)
    {
        var country = CountryFlagSO.Instance.GetRandomCountryIndex();
        if (index % 3 == 0 && CountryCodeMapper.TryGetCountryName(CommonCountry, out var common))
            country = CountryFlagSO.Instance.GetCountryIndex(common);

        var join = isEarly ? 0 : Chance.Range(0.1f, 0.5f);
        var leave = isAbsent ? Chance.Range(0, 0.9f * join) : Chance.Value < LeavingChance ? Chance.Range(join + 0.3f, 0.9f) : -1;
        var strength = isEarly ? Chance.Range(0.6f, 1) : Chance.Range(0.2f, 0.75f);
        var start = run.PlayerStartedDateUtc ?? run.StartDateUtc;
        return new()
        {
            playerId = $"bot_{index}",
            playerName = name,
            isBot = true,
            powerFactor = strength * powerFactor,
            countryIndex = country,
            joinProgress = join,
            leaveProgress = leave,
            StartDateUtc = start + (run.EndDateUtc - start) * join,
        };
    }
}

/// <summary>Names of one kind.</summary>
public sealed record BotNames(IReadOnlyList<string> names)
{
    public bool HasName(string name) => names.Contains(name);
}

/// <summary>What rivals are called. Each kind of name comes equally often.</summary>
public sealed record BotNamesContainer(IReadOnlyList<BotNames> botNames)
{
    const int LongestName = 12;

    public string GetNameBase() => botNames.GetRandom().names.GetRandom();

    public string GetGeneratedName()
    {
        var name = GetNameBase();
        return name.Length > LongestName ? name[..LongestName] : name;
    }

    /// <summary>One may be there twice.</summary>
    public List<string> GetNameList(int count) => [.. Enumerable.Range(0, count).Select(_ => GetNameBase())];
}
