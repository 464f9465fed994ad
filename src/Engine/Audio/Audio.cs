using System.Runtime.InteropServices;

namespace Hairpin.Engine;

/// <summary>
/// Tells the <see cref="Output"/> at the end of each frame what sounds now. Without an output nothing plays and no clip is read; the
/// game must go the same way with and without one, so sounds never throw the game's dice.
/// </summary>
public static class Audio
{
    [ThreadStatic] static long _lastId;

    /// <summary>Set by whoever listens: the sound card, or a test.</summary>
    [field: ThreadStatic] public static Mixer? Output { get; set; }

    public static bool IsHeard => Output is not null;

    [field: ThreadStatic] internal static List<AudioSource> Playing => field ??= [];
    [field: ThreadStatic] static List<Tone> Tones => field ??= [];

    internal static long NextId() => ++_lastId;

    internal static void EndFrame()
    {
        if (Output is not { } mixer) return;

        var ear = Camera.Current;
        Tones.Clear();
        for (int i = Playing.Count - 1; i >= 0; i--)
        {
            if (Playing[i].Advance(ear) is { } tone) Tones.Add(tone);
        }
        mixer.Submit(CollectionsMarshal.AsSpan(Tones), ear is null ? ReverbPreset.Off : ReverbZone.At(ear.Transform.Position));
    }
}
