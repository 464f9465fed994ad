using System.Text;

namespace Hairpin.Game;

/// <summary>A value in a file of its own in the data folder.</summary>
static class KeyFile
{
    /// <summary>Whatever the key holds, the file lies in the data folder, and its name is one that every system allows.</summary>
    public static string PathOf(string family, string key) =>
        Path.Combine(Application.DataFolder, $"{family}-{Uri.EscapeDataString(key)}.json");

    /// <summary>A file that can't be read counts as absent: no key is worth a game that doesn't start.</summary>
    public static string? Read(string path)
    {
        try
        {
            return File.Exists(path) ? File.ReadAllText(path) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>However the game ends, the file holds the whole old value or the whole new one.</summary>
    public static void Write(string path, string value)
    {
        using (var draft = File.Create(path + ".new"))
        {
            draft.Write(Encoding.UTF8.GetBytes(value));
            draft.Flush(flushToDisk: true);
        }
        File.Move(path + ".new", path, overwrite: true);
    }
}
