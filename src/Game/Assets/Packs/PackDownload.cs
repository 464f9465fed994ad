namespace Hairpin.Game;

/// <summary>
/// Brings one content pack to its place on the disk, on a thread of its own. Until it is whole and checked, nothing is replaced.
/// </summary>
sealed class PackDownload(string url, string file, string packKey, ContentPack pack)
{
    static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(20);
    static readonly Lazy<HttpClient> Client = new(() => new() { Timeout = Timeout.InfiniteTimeSpan });

    long _received;

    /// <summary>How much has arrived, from 0 to 1.</summary>
    public float Share => (float)Interlocked.Read(ref _received) / pack.Size;

    public async Task Run(CancellationToken token)
    {
        var part = $"{file}.part";
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        try
        {
            await Fetch(part, token);
            PackFile.Read(part, packKey, pack);
            File.Move(part, file, overwrite: true);
            foreach (var older in Directory.EnumerateFiles(Path.GetDirectoryName(file)!, $"{packKey}@*").Where(other => other != file))
                File.Delete(older);
        }
        finally
        {
            File.Delete(part);
        }
    }

    async Task Fetch(string part, CancellationToken token)
    {
        using var silence = CancellationTokenSource.CreateLinkedTokenSource(token);
        silence.CancelAfter(LongestSilence);
        try
        {
            using var response = await Client.Value.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, silence.Token);
            response.EnsureSuccessStatusCode();
            await using var source = await response.Content.ReadAsStreamAsync(silence.Token);
            await using var target = File.Create(part);
            var buffer = new byte[1 << 16];
            while (await source.ReadAsync(buffer, silence.Token) is > 0 and var count)
            {
                silence.CancelAfter(LongestSilence);
                await target.WriteAsync(buffer.AsMemory(0, count), silence.Token);

                // A pack that is longer than the catalogue says is broken off.
                if (Interlocked.Add(ref _received, count) > pack.Size) break;
            }
        }
        catch (OperationCanceledException error) when (!token.IsCancellationRequested)
        {
            throw new ReadableException("The service doesn't answer any more.", error);
        }
    }
}
