namespace Hairpin.Game;

/// <summary>
/// The chests of one family that wait, as the saved game holds them: a text with an entry for each, and one with a flag for each, which is
/// 1 if the chest begins with something good. Nothing is kept in memory. An entry that makes no sense loses only itself.
/// </summary>
/// <param name="parse">Makes a chest of its entry and its flag; null if the entry makes no sense.</param>
sealed class SavedChests<T>(string entriesKey, string flagsKey, Func<string, bool, T?> parse, Func<T, (string Entry, bool Flag)> format)
    where T : struct
{
    public bool IsEmpty => Preferences.GetString(entriesKey) == "";

    public List<T> Read()
    {
        var entries = Preferences.GetString(entriesKey).Split(',', StringSplitOptions.RemoveEmptyEntries);
        var flags = Preferences.GetString(flagsKey).Split(',', StringSplitOptions.RemoveEmptyEntries);
        List<T> chests = [];
        foreach (var (index, entry) in entries.Index())
        {
            if (parse(entry, flags.ElementAtOrDefault(index) == "1") is { } chest) chests.Add(chest);
        }
        if (chests.Count == entries.Length) return chests;

        Preferences.SetAside(entriesKey, "It should be a list of chests.");
        Write(chests);
        return chests;
    }

    public void Write(IEnumerable<T> chests)
    {
        var texts = chests.Select(format).ToList();
        Preferences.SetString(entriesKey, string.Join(',', texts.Select(text => text.Entry)));
        Preferences.SetString(flagsKey, string.Join(',', texts.Select(text => text.Flag ? "1" : "0")));
    }
}
