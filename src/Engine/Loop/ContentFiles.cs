namespace Hairpin.Engine;

/// <summary>Finds the files in <c>content/</c>: beside a published game, further up in a checkout.</summary>
public static class ContentFiles
{
    static readonly Lazy<string> Found = new(Search);

    public static string Folder => Found.Value;

    /// <summary>The full path of a file such as "models/cars/pebble.glb", which must be there.</summary>
    public static string PathOf(string name) => Exists(name)
        ? Path.Combine(Folder, name)
        : throw new ReadableException($"The file content/{name} is missing. Check its name, or install the game again.");

    public static bool Exists(string name) => File.Exists(Path.Combine(Folder, name));

    /// <summary>The full paths of a folder's files, in the same order on every system.</summary>
    public static IEnumerable<string> In(string folder, string pattern) =>
        Directory.EnumerateFiles(Path.Combine(Folder, folder), pattern).Order(StringComparer.Ordinal);

    static string Search()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (File.Exists(Path.Combine(content, "CREDITS.md"))) return content;
        }
        throw new ReadableException($"The folder \"content\" is missing beside {AppContext.BaseDirectory}. Install the game again.");
    }
}
