using System.IO.Compression;
using System.Security.Cryptography;
using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>What the catalogue says of a content pack.</summary>
public sealed record ContentPack(long Size, string Sha256);

/// <summary>
/// Reads content packs: archives that hold nothing but descriptions of scenes, made of what the game has already. It trusts none of them.
/// </summary>
static class PackFile
{
    const string SceneFolder = "scenes/", SceneEnding = ".json";
    const int MostScenes = 100, MostBytesInFile = 1 << 16;

    /// <summary>The descriptions of a pack's scenes, by their keys. Whatever is wrong with the pack is thrown as a sentence.</summary>
    public static Dictionary<string, PackScene> Read(string path, string packKey, ContentPack expected)
    {
        var bytes = File.ReadAllBytes(path);
        if (bytes.LongLength < expected.Size)
            throw new ReadableException($"The content pack {packKey} is cut off: it has {bytes.LongLength} of {expected.Size} bytes.");
        if (Convert.ToHexStringLower(SHA256.HashData(bytes)) != expected.Sha256)
            throw new ReadableException($"The content pack {packKey} isn't the one that the catalogue names: its content was altered.");
        try
        {
            using var archive = new ZipArchive(new MemoryStream(bytes));
            if (archive.Entries.Count > MostScenes) throw new InvalidDataException("It holds too many files.");
            return archive.Entries.ToDictionary(entry => KeyOf(entry, packKey), ReadScene, StringComparer.OrdinalIgnoreCase);
        }
        catch (Exception error) when (error is InvalidDataException or JsonException or ArgumentException)
        {
            throw new ReadableException($"The content pack {packKey} can't be read: {error.Message}", error);
        }
    }

    static string KeyOf(ZipArchiveEntry entry, string packKey)
    {
        var name = entry.FullName;
        if (Path.IsPathRooted(name) || name.Contains(':') || name.Split('/', '\\').Contains(".."))
            throw new ReadableException($"The content pack {packKey} names a path outside its folder: {name}");
        if (!name.StartsWith(SceneFolder) || !name.EndsWith(SceneEnding) || name.Length <= SceneFolder.Length + SceneEnding.Length)
            throw new ReadableException($"The content pack {packKey} holds {name}, which is no scene.");
        return name[SceneFolder.Length..^SceneEnding.Length];
    }

    /// <summary>An archive can claim any length, so no more is unpacked than a scene can need.</summary>
    static PackScene ReadScene(ZipArchiveEntry entry)
    {
        using var content = entry.Open();
        var bytes = new byte[MostBytesInFile + 1];
        var length = content.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false);
        if (length > MostBytesInFile) throw new InvalidDataException($"{entry.FullName} is too long.");
        return JsonConvert.DeserializeObject<PackScene>(System.Text.Encoding.UTF8.GetString(bytes, 0, length))
            ?? throw new JsonException($"{entry.FullName} is empty.");
    }
}
