using System.Runtime.InteropServices;

namespace Hairpin.Engine;

/// <summary>
/// Tells the <see cref="Output"/> at the end of each frame what sounds now. Without an output nothing plays and no clip is read; the
/// game must go the same way with and without one, so sounds never throw the game's dice.
/// </summary>
public static class Audio
{
    /// <summary>How far the second copy of a wide loop is ahead. Not half a round, so that the two never follow each other evenly.</summary>
    const float OtherCopy = 0.4f;

    [ThreadStatic] static long _lastId;

    /// <summary>Set by whoever listens: the sound card, or a test.</summary>
    [field: ThreadStatic] public static Mixer? Output { get; set; }

    public static bool IsHeard => Output is not null;

    /// <summary>The tracks of a recording: mixers that hear, beside the output, only some of the sources.</summary>
    [field: ThreadStatic] public static List<(Mixer Mixer, Func<AudioSource, bool> Hears)> Tracks => field ??= [];

    [field: ThreadStatic] internal static List<AudioSource> Playing => field ??= [];

    /// <summary>What sounds in this frame, and who makes it.</summary>
    [field: ThreadStatic] static List<Tone> Tones => field ??= [];
    [field: ThreadStatic] static List<AudioSource> Sounding => field ??= [];

    internal static long NextId() => ++_lastId;

    internal static void EndFrame()
    {
        if (Output is not { } mixer) return;

        var ear = Camera.Current;
        var echo = ear is null ? ReverbPreset.Off : ReverbZone.At(ear.Transform.Position);
        Tones.Clear();
        Sounding.Clear();
        for (var i = Playing.Count - 1; i >= 0; i--)
        {
            var source = Playing[i];
            if (source.Advance(ear) is not { } tone) continue;
            if (source.Width == 0)
            {
                Add(source, tone);
                continue;
            }
            Add(source, tone with { Gains = tone.Gains * new Vector2(1, 1 - source.Width) });
            var start = (tone.Start + OtherCopy) % 1;
            Add(source, tone with { Id = -tone.Id, Start = start, Gains = tone.Gains * new Vector2(1 - source.Width, 1) });
        }
        mixer.Submit(CollectionsMarshal.AsSpan(Tones), echo);
        foreach (var (track, hears) in Tracks) track.Submit([.. Tones.Where((_, i) => hears(Sounding[i]))], echo);
    }

    static void Add(AudioSource source, Tone tone)
    {
        Tones.Add(tone);
        Sounding.Add(source);
    }
}
