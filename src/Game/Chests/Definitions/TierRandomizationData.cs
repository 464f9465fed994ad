namespace Hairpin.Game;

/// <summary>The numbers from 0 to 100 that give a tier; both bounds belong to it.</summary>
/// <typeparam name="TTier">The tiers of car parts, or of the driver's items.</typeparam>
public readonly record struct TierRandomizationData<TTier>(TTier TierType, float MinRange, float MaxRange) where TTier : struct, Enum
{
    public float GetPercentage() => MaxRange - MinRange;

    public bool IsInRange(float value) => MinRange <= value && value <= MaxRange;
}

/// <summary>What the lists of such ranges have in common.</summary>
public static class TierRandomization
{
    /// <summary>Puts the rates of a sheet's row end to end; a tier that never comes has no range.</summary>
    public static List<TierRandomizationData<TTier>> Ranges<TTier>(params ReadOnlySpan<(TTier Tier, float Rate)> rates) where TTier : struct, Enum
    {
        List<TierRandomizationData<TTier>> ranges = [];
        float from = 0;
        foreach (var (tier, rate) in rates)
        {
            if (rate > 0) ranges.Add(new(tier, from, from += rate));
        }
        return ranges;
    }

    /// <summary>Draws a number. Where two ranges meet, the first one counts; outside all of them it is the lowest tier.</summary>
    public static TTier Draw<TTier>(this IReadOnlyList<TierRandomizationData<TTier>> ranges, TTier otherwise) where TTier : struct, Enum
    {
        float drawn = Chance.Range(0, 101);
        foreach (var range in ranges)
        {
            if (range.IsInRange(drawn)) return range.TierType;
        }
        return otherwise;
    }
}
