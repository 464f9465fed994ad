using System.Collections.Concurrent;
using SkiaSharp;

namespace Hairpin.Engine;

/// <summary>The pictures of <c>content/icons</c>, read once for the whole process.</summary>
static class PictureFiles
{
    static readonly Lazy<Dictionary<string, string>> Paths = new(Find);
    static readonly ConcurrentDictionary<string, SKImage> Images = new();

    public static bool Exists(string name) => Paths.Value.ContainsKey(name);

    public static SKImage? Get(string name) =>
        Exists(name) ? Images.GetOrAdd(name, static key => SKImage.FromEncodedData(File.ReadAllBytes(Paths.Value[key]))) : null;

    /// <summary>Reads every file, so that no frame has to. They stay compressed until they are painted.</summary>
    public static void ReadAll()
    {
        foreach (string name in Paths.Value.Keys)
            Get(name);
    }

    static Dictionary<string, string> Find()
    {
        string folder = Path.Combine(ContentFiles.Folder, "icons");
        return Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Where(path => Path.GetExtension(path) is ".png" or ".webp" or ".jpg")
            .ToDictionary(path => Path.ChangeExtension(Path.GetRelativePath(folder, path), null).Replace('\\', '/'));
    }
}
