using System.Globalization;
using NVorbis;

namespace Hairpin.Engine;

/// <summary>A mono sound in <c>content/sounds</c>. Its file is read beside the frames, and only once somebody may hear it.</summary>
public sealed class AudioClip
{
    const int GlideSamples = 512;

    bool _wasRequested;

    AudioClip(string name) => Name = name;

    /// <summary>The clips of this game that are in memory.</summary>
    public static IEnumerable<AudioClip> Loaded => Known.Values.Where(clip => clip.Wave is not null);

    public string Name { get; }

    /// <summary>The reading is over. A clip that could not be read is named in the log and stays silent.</summary>
    public bool IsReady { get; private set; }

    /// <summary>How long it takes at its own pitch; 0 until it has been read.</summary>
    public float Seconds => Wave?.Seconds ?? 0;

    internal Wave? Wave { get; private set; }

    [field: ThreadStatic]
    static Dictionary<string, AudioClip> Known => field ??= [];

    /// <summary>A clip such as "car/splash". This reads nothing.</summary>
    public static AudioClip Named(string name) => Known.TryGetValue(name, out var clip) ? clip : Known[name] = new(name);

    /// <summary>Begins to read it, so that it starts without delay. Playing it does the same.</summary>
    public void Preload()
    {
        if (_wasRequested || !Audio.IsHeard) return;
        _wasRequested = true;
        Load().Forget();
    }

    internal static AudioClip Of(Wave wave) => new("computed") { Wave = wave, IsReady = true, _wasRequested = true };

    internal static Wave Read(string name) => ContentFiles.Read($"sounds/{name}.ogg", Decode);

    internal static Wave Decode(byte[] file)
    {
        // The decoder would play a file whose end is missing as far as it goes.
        if (!HasItsLastPage(file)) throw new InvalidDataException("Its end is missing.");
        using var reader = new VorbisReader(new MemoryStream(file));
        if (reader.Channels != 1 || reader.TotalSamples == 0) throw new InvalidDataException("It must hold one channel of sound.");

        var samples = new float[reader.TotalSamples];
        reader.ReadSamples(samples);
        if (int.TryParse(reader.Tags.GetTagSingle("LOOP_MARGIN"), CultureInfo.InvariantCulture, out var margin))
            samples = CloseLoop(samples, margin);
        return new(Array.ConvertAll(samples, sample => (short)MathF.Round(sample * short.MaxValue)), reader.SampleRate);
    }

    /// <summary>The last page is marked as such, and tells the lengths of its pieces.</summary>
    static bool HasItsLastPage(ReadOnlySpan<byte> file)
    {
        const int HeaderLength = 27;
        var page = file[Math.Max(0, file.LastIndexOf("OggS"u8))..];
        if (page.Length < HeaderLength || (page[5] & 4) == 0) return false;
        int pieces = page[HeaderLength - 1], length = HeaderLength + pieces;
        for (var i = 0; i < pieces && length <= page.Length; i++) length += page[HeaderLength + i];
        return length <= page.Length;
    }

    /// <summary>
    /// Vorbis blurs both ends of a file, which would click in every round. So a loop is stored with a piece of its other end on each
    /// side; here they are cut off, and the end glides into what was stored before the beginning.
    /// </summary>
    static float[] CloseLoop(float[] stored, int margin)
    {
        var loop = stored[margin..^margin];
        var end = loop.AsSpan(^GlideSamples);
        for (var i = 0; i < GlideSamples; i++) end[i] = float.Lerp(end[i], stored[margin - GlideSamples + i], i / (GlideSamples - 1f));
        return loop;
    }

    async Task Load()
    {
        try
        {
            Wave = await Wait.Background(() => Read(Name));
        }
        catch (Exception error)
        {
            Log.Warning($"The sound \"{Name}\" stays silent. {error.Message}");
        }
        IsReady = true;
    }
}

/// <summary>The samples of a clip. They never change, so the sound card's thread may read them.</summary>
sealed record Wave(short[] Samples, int SampleRate)
{
    public float Seconds => (float)Samples.Length / SampleRate;
}
