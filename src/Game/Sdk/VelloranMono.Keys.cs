using System.Text;

namespace Hairpin.Game;

// What belongs to the installation and not to the saved game: a small file for each key, in the data folder.
public sealed partial class VelloranMono
{
    /// <summary>"1" for the real services, "0" for their sandboxes.</summary>
    public const string EnvironmentKey = "VelloranEnvironment";

    const string FirstBootKey = "Velloran_FirstBoot";

    /// <summary>Whatever a key holds, its file lies in the data folder, and its name is one that every system allows.</summary>
    public static string GetKeyPath(string key) => Path.Combine(Application.DataFolder, $"VelloranLocal-{Uri.EscapeDataString(key)}.json");

    public static bool HasKey(string key) => File.Exists(GetKeyPath(key));

    /// <summary>A file that can't be read counts as absent: no key is worth a game that doesn't start.</summary>
    public static string GetString(string key, string defaultValue)
    {
        try
        {
            return HasKey(key) ? File.ReadAllText(GetKeyPath(key)) : defaultValue;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The key {key} can't be read: {error.Message}");
            return defaultValue;
        }
    }

    /// <summary>However the game ends, the file holds the whole old value or the whole new one.</summary>
    public static void SetString(string key, string value)
    {
        var path = GetKeyPath(key);
        using (var draft = File.Create(path + ".new"))
        {
            draft.Write(Encoding.UTF8.GetBytes(value));
            draft.Flush(flushToDisk: true);
        }
        File.Move(path + ".new", path, overwrite: true);
    }

    public static void DeleteKey(string key) => File.Delete(GetKeyPath(key));

    internal static bool GetIsFirstSession() => bool.TryParse(GetString(FirstBootKey, bool.TrueString), out var isFirst) && isFirst;

    internal static void SetIsFirstSession(bool value) => SetString(FirstBootKey, value.ToString());

    static void EndFirstSession()
    {
        if (GetIsFirstSession()) SetIsFirstSession(false);
    }
}
