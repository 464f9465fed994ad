namespace Hairpin.Game;

/// <summary>A country that has a flag in the game, by its two letters and its English name.</summary>
public sealed record CountryInfo(string Code, string CountryName)
{
    public Sprite CountryVisual => Sprite.Named($"flag_{Code.ToLowerInvariant()}");
}

/// <summary>
/// Countries of which one is drawn when a number from 0 to 99 is at least <paramref name="Min"/> and below <paramref name="Max"/>.
/// </summary>
public sealed record CountryProbabilityGroup(float Min, float Max, IReadOnlyList<string> CountryNames)
{
    public bool IsInRange(int value) => Min <= value && value < Max;

    public string GetRandomCountry()
    {
        if (CountryNames.Count > 0) return CountryNames.GetRandom();
        Log.Error("CountryProbabilityGroup.countryInfos is null or empty. Returning empty string.");
        return "";
    }
}

/// <summary>The flags beside the names of a leaderboard. Whatever isn't found is answered with the first country.</summary>
public sealed class CountryFlagSO(IReadOnlyList<CountryInfo> countryInfos, IReadOnlyList<CountryProbabilityGroup> groups)
{
    public static CountryFlagSO Instance => Container.Current.Resolve<CountryFlagSO>();

    public IReadOnlyList<CountryInfo> CountryInfos => countryInfos;

    public int GetCountryIndex(string countryName) => Math.Max(0, IndexOf(countryName));

    public int GetRandomCountryIndex()
    {
        if (groups.Count == 0)
        {
            Log.Error("countryProbabilityGroups list is NULL or EMPTY. Returning index 0 as fallback.");
            return 0;
        }
        var draw = Chance.Range(0, 100);
        return groups.FirstOrDefault(group => group.IsInRange(draw)) is { } drawn ? GetCountryIndex(drawn.GetRandomCountry()) : 0;
    }

    public Sprite? GetCountryVisual(string countryName)
    {
        if (countryInfos.Count > 0 && IndexOf(countryName) < 0)
            Log.Error($"Country '{countryName}' NOT FOUND in CountryFlagSO. Using first element as fallback.");
        return GetCountryVisual(GetCountryIndex(countryName));
    }

    public Sprite? GetCountryVisual(int countryIndex)
    {
        if (countryInfos.Count == 0)
        {
            Log.Error("countryInfos list is NULL or EMPTY. Returning null as fallback.");
            return null;
        }
        if (countryInfos.ElementAtOrDefault(countryIndex) is { } country) return country.CountryVisual;
        Log.Error($"Country index '{countryIndex}' is out of bounds. Using index 0 as fallback.");
        return countryInfos[0].CountryVisual;
    }

    int IndexOf(string countryName) => countryInfos.Select(country => country.CountryName).ToList().IndexOf(countryName);
}
