namespace Hairpin.Game;

/// <summary>The numbers from 0 to 100 that give a tier; both bounds belong to it.</summary>
public readonly record struct TierRandomizationData<TTier>(TTier TierType, float MinRange, float MaxRange) where TTier : struct, Enum
{
    public float GetPercentage() => MaxRange - MinRange;

    public bool IsInRange(float value) => MinRange <= value && value <= MaxRange;
}

/// <summary>The chances of a chest: a range for each tier that it may give. Where two ranges meet, the first one counts.</summary>
/// <typeparam name="TTier">The tiers of car parts, or of the driver's items.</typeparam>
public sealed class ChestRandomizationDataSO<TTier> where TTier : struct, Enum
{
    const float LeastPercentage = 0.01f;

    readonly List<TierRandomizationData<TTier>> _ranges = [];

    /// <summary>Puts the rates of a sheet's row end to end; a tier that never comes has no range.</summary>
    public ChestRandomizationDataSO(params ReadOnlySpan<(TTier Tier, float Rate)> rates)
    {
        float from = 0;
        foreach (var (tier, rate) in rates)
        {
            if (rate > 0) _ranges.Add(new(tier, from, from += rate));
        }
    }

    /// <summary>In how many of a hundred draws that tier comes.</summary>
    public float GetPercentage(TTier tier) => _ranges.Find(range => Equals(range.TierType, tier)).GetPercentage();

    public bool HasPercentage(TTier tier) => GetPercentage(tier) >= LeastPercentage;

    /// <summary>Draws a number. Outside all ranges it is the lowest tier.</summary>
    public TTier Draw(TTier otherwise)
    {
        float drawn = Chance.Range(0, 101);
        foreach (var range in _ranges)
        {
            if (range.IsInRange(drawn)) return range.TierType;
        }
        return otherwise;
    }
}
