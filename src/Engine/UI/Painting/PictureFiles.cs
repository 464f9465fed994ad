using System.Collections.Concurrent;
using SkiaSharp;

namespace Hairpin.Engine;

/// <summary>The pictures of <c>content/icons</c>, read once for the whole process.</summary>
static class PictureFiles
{
    public static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    static readonly Lazy<Dictionary<string, string>> Paths = new(Find);
    static readonly ConcurrentDictionary<string, SKImage?> Images = new();

    public static bool Exists(string name) => Paths.Value.ContainsKey(name);

    /// <summary>Null if there is no such picture, or if it is damaged, which the log says once.</summary>
    public static SKImage? Get(string name) => Exists(name) ? Images.GetOrAdd(name, ReadOrReport) : null;

    /// <summary>Reads every file, so that no frame has to. They stay compressed until they are painted.</summary>
    public static void ReadAll()
    {
        foreach (var name in Paths.Value.Keys)
        {
            try
            {
                Images.GetOrAdd(name, Read);
            }
            catch (ReadableException)
            {
                // The first frame that needs it says so: this thread has no log.
            }
        }
    }

    /// <summary>
    /// Draws a picture where nobody sees it. The library keeps its pixels for a while, and so the next to draw it is quick. What is wrong
    /// with the file is left for the frame that needs it to tell.
    /// </summary>
    public static void Unpack(string name)
    {
        using var bitmap = new SKBitmap(1, 1);
        using var canvas = new SKCanvas(bitmap);
        canvas.DrawImage(Images.GetOrAdd(name, Read), bitmap.Info.Rect, Smooth);
    }

    static SKImage Read(string name) => ContentFiles.Read(Paths.Value[name], static file => SKImage.FromEncodedData(PictureFormat.RequireWhole(file)));

    static SKImage? ReadOrReport(string name)
    {
        try
        {
            return Read(name);
        }
        catch (ReadableException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }

    static Dictionary<string, string> Find()
    {
        var folder = Path.Combine(ContentFiles.Folder, "icons");
        return Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Where(path => Path.GetExtension(path) is ".png" or ".webp" or ".jpg")
            .Select(path => Path.GetRelativePath(folder, path).Replace('\\', '/'))
            .ToDictionary(name => Path.ChangeExtension(name, null), name => $"icons/{name}");
    }
}
