using System.Text.RegularExpressions;

namespace Hairpin.Game;

/// <summary>
/// The content packs on this device, and the service that has more. A pack's file carries its checksum in its name, so an older one stays
/// good until the next has arrived whole. Its reading runs beside the frames.
/// </summary>
sealed partial class PackShelf(string folder, string service)
{
    const double LongestAnswerSeconds = 10;
    const long LargestPack = 16 << 20;

    static readonly Dictionary<string, ContentPack> Nothing = [];

    /// <summary>By the packs' keys; null until the service was asked.</summary>
    public Dictionary<string, ContentPack>? Catalogue { get; set; }

    /// <summary>Without an address nothing is asked, and there is nothing to have.</summary>
    public async Task<Dictionary<string, ContentPack>> Ask(CancellationToken token)
    {
        if (service.Length == 0) return Nothing;
        var answer = await WebService.Send(WebService.AddressOf(service, "packs/catalogue"), null, LongestAnswerSeconds, token);
        var packs = WebService.Read<Dictionary<string, ContentPack>>(ref answer) ?? throw new ReadableException(answer.Error!);
        foreach (var (key, pack) in packs)
        {
            if (!PackKey.IsMatch(key) || pack is not { Size: > 0 and <= LargestPack, Sha256: not null } || !Checksum.IsMatch(pack.Sha256))
                throw new ReadableException($"The catalogue's entry for the pack {key} makes no sense.");
        }
        return packs;
    }

    public bool HasAny => Files("*").Any();

    public async Task<ContentPack> Find(string packKey, CancellationToken token)
    {
        if (packKey.Length == 0) throw new ReadableException("Pack path cannot be null or empty");
        Catalogue ??= await Ask(token);
        return Catalogue.GetValueOrDefault(packKey) ?? throw new ReadableException($"There is no content pack {packKey}.");
    }

    public bool Has(string packKey, ContentPack pack) => File.Exists(PathOf(packKey, pack));

    public PackDownload Download(string packKey, ContentPack pack) =>
        new(WebService.AddressOf(service, $"packs/{packKey}"), PathOf(packKey, pack), packKey, pack);

    /// <summary>The scenes of one pack as it lies here.</summary>
    public Dictionary<string, PackScene> Open(string packKey)
    {
        var file = Files(packKey).FirstOrDefault() ?? throw new ReadableException($"The content pack {packKey} isn't on this device.");
        return PackFile.Read(file.FullName, packKey, new(file.Length, file.Name.Split('@')[1]));
    }

    /// <summary>The addresses of all scenes that lie here. A pack that can't be read has none, and is named in the second list.</summary>
    public (List<SceneEntry> Scenes, List<string> Faults) ListScenes()
    {
        List<SceneEntry> scenes = [];
        List<string> faults = [];
        foreach (var packKey in Files("*").Select(file => file.Name.Split('@')[0]).Distinct())
        {
            try
            {
                scenes.AddRange(Open(packKey).Keys.Select(scene => new SceneEntry(scene, $"{packKey}/{scene}")));
            }
            catch (Exception error) when (error is ReadableException or IOException or UnauthorizedAccessException)
            {
                faults.Add(error.Message);
            }
        }
        return (scenes, faults);
    }

    /// <summary>Letters, digits, points, hyphens and underscores; nothing that could lead to another folder.</summary>
    [GeneratedRegex("^[A-Za-z0-9_-][A-Za-z0-9._-]{0,63}\\z")]
    private static partial Regex PackKey { get; }

    [GeneratedRegex("^[0-9a-f]{64}\\z")]
    private static partial Regex Checksum { get; }

    string PathOf(string packKey, ContentPack pack) => Path.Combine(folder, $"{packKey}@{pack.Sha256}");

    /// <summary>The newest first. A folder that can't be opened counts as empty.</summary>
    IEnumerable<FileInfo> Files(string packKey) => Directory.Exists(folder)
        ? new DirectoryInfo(folder).EnumerateFiles($"{packKey}@*", new EnumerationOptions()).Where(file => Checksum.IsMatch(file.Name.Split('@')[^1]))
            .OrderByDescending(file => file.LastWriteTimeUtc)
        : [];
}
