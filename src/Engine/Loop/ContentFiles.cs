namespace Hairpin.Engine;

/// <summary>
/// A file of the game's own is missing or damaged. The sentence is for the log; the player reads the term, with the file's name, in his language.
/// </summary>
public sealed class ContentFileException(string term, string file, string sentence, Exception? cause = null) : ReadableException(sentence, cause)
{
    public string Term => term;
    public string File => file;

    /// <summary>The one that lies behind another failure.</summary>
    public static ContentFileException? Behind(Exception? error) => error as ContentFileException ?? (error is null ? null : Behind(error.InnerException));
}

/// <summary>Finds the files in <c>content/</c>: beside a published game, further up in a checkout.</summary>
public static class ContentFiles
{
    static readonly Lazy<string> Found = new(Search);
    static readonly Lazy<string[]> Gone = new(() => [.. Shipped().Where(name => !Exists(name))]);

    public static string Folder => Found.Value;

    /// <summary>The full path of a file such as "models/cars/pebble.glb", which must be there.</summary>
    public static string PathOf(string name) => Exists(name)
        ? Path.Combine(Folder, name)
        : throw new ContentFileException("Boot/FileMissing", $"content/{name}", AboutMissing(name));

    /// <summary>Reads a file. Broken bytes surface as any kind of exception; it becomes a sentence that names the file.</summary>
    public static T Read<T>(string name, Func<byte[], T?> read) where T : class
    {
        var path = PathOf(name);
        try
        {
            return read(File.ReadAllBytes(path)) ?? throw new InvalidDataException("There is nothing in it.");
        }
        catch (Exception error) when (error is not ReadableException)
        {
            throw new ContentFileException("Boot/FileDamaged", $"content/{name}",
                $"The file content/{name} is damaged. Mend it, or install the game again. ({error.Message})", error);
        }
    }

    /// <summary>
    /// Names in the log what the game was built with and doesn't find. Without a picture or a sheet of texts it would go on in silence.
    /// </summary>
    public static void ReportMissing()
    {
        foreach (var name in Gone.Value) Log.Error(AboutMissing(name));
    }

    public static bool Exists(string name) => File.Exists(Path.Combine(Folder, name));

    /// <summary>The full paths of a folder's files, in the same order on every system.</summary>
    public static IEnumerable<string> In(string folder, string pattern) =>
        Directory.EnumerateFiles(Path.Combine(Folder, folder), pattern).Order(StringComparer.Ordinal);

    static string AboutMissing(string name) => $"The file content/{name} is missing. Check its name, or install the game again.";

    static string[] Shipped()
    {
        using var list = new StreamReader(typeof(ContentFiles).Assembly.GetManifestResourceStream("content.txt")!);
        return list.ReadToEnd().Replace('\\', '/').Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries);
    }

    static string Search()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(Path.Combine(content, "sheets"))) return content;
        }
        throw new ReadableException($"The folder \"content\" is missing beside {AppContext.BaseDirectory}. Install the game again.");
    }
}
