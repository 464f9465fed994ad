namespace Hairpin.Game;

/// <summary>The car that is dressed for a race.</summary>
public sealed record RaceOpponentLook(int LevelId, int RaceId, CarType CarType);

/// <summary>One thing that a rival wears.</summary>
public readonly record struct RaceOpponentCustomizationEntry(CustomizationType CustomizationType, int ItemId);

/// <summary>Remembers the last rival's looks until the game ends, so that a race that is tried again has the same one.</summary>
public static class RaceOpponentCustomizationSession
{
    [ThreadStatic] static RaceOpponentLook? _look;
    [ThreadStatic] static List<RaceOpponentCustomizationEntry>? _entries;

    public static bool ShouldPersistAcrossRetries(IGameSettingsProvider gameSettings) => gameSettings.RaceVariantB;

    public static bool TryGetCached(RaceOpponentLook look, out IReadOnlyList<RaceOpponentCustomizationEntry> entries)
    {
        entries = look == _look ? _entries ?? [] : [];
        return entries.Count > 0;
    }

    public static void Save(RaceOpponentLook look, IEnumerable<CustomizationItemBase> items)
    {
        _look = look;
        _entries = [.. items.Select(item => new RaceOpponentCustomizationEntry(item.CustomizationType, item.ID))];
    }

    public static void Clear() => (_look, _entries) = (null, null);
}
