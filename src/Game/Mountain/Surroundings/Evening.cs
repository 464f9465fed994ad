namespace Hairpin.Game;

/// <summary>What the setting sun does to any environment's day. A mountain takes a day to climb, so its hills differ.</summary>
public sealed record Evening
{
    /// <summary>Factors on the day's lights.</summary>
    public required Vector3 SunTint { get; init; }

    /// <inheritdoc cref="SunTint"/>
    public required Vector3 SkyTint { get; init; }

    public required Vector3 Fog { get; init; }

    /// <summary>Of the sky and the clouds, by slot.</summary>
    public required IReadOnlyDictionary<string, Color> Colours { get; init; }

    /// <summary>How late it is for each car of a mountain: noon, afternoon, sunset. The last one drives at night.</summary>
    public static float LatenessOf(LevelData level) => ((level.LevelID - 1) % LevelDatabaseSO.CarsPerMountain) switch
    {
        0 => 0,
        1 => 0.6f,
        _ => 1,
    };

    /// <param name="lateness">0 leaves the day as it is, 1 is the sunset.</param>
    public Atmosphere LayOver(Atmosphere day, float lateness)
    {
        if (day.IsNight || lateness <= 0) return day;

        // The light turns golden long before the sky blushes.
        var blush = MathF.Pow(lateness, 5);
        var palette = day.Palette!.Copy();
        foreach (var (slot, color) in Colours) palette[slot] = Color.Lerp(palette[slot], color, blush);
        return day with
        {
            Palette = palette,
            Sun = day.Sun * Vector3.Lerp(Vector3.One, SunTint, lateness),
            SkyLight = day.SkyLight * Vector3.Lerp(Vector3.One, SkyTint, lateness),
            Fog = Vector3.Lerp(day.Fog, Fog, blush),
        };
    }
}
