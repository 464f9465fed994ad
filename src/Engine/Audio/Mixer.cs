namespace Hairpin.Engine;

/// <summary>
/// One playing sound as the game wants it now. Its id lasts from one start to the stop; its gains are left and right, its bands those of
/// <see cref="MixerGroup.Equaliser"/>.
/// </summary>
readonly record struct Tone(
    long Id, Wave Wave, bool Loop, Vector2 Gains, float Pitch, float LowPass, float HighPass, float HighPassResonance, Vector3 Bands)
{
    /// <summary>The share of the wave at which it begins.</summary>
    public float Start { get; init; }
}

/// <summary>
/// Mixes what the game plays into one stereo stream. It knows no device: the sound card's thread and a test call the same
/// <see cref="Render"/>. All that the game and that thread share is the list of the last frame's tones, copied under a lock.
/// </summary>
public sealed class Mixer(int sampleRate)
{
    /// <summary>More sounds than this at once are not heard: the newest win.</summary>
    public const int MostTones = 96;

    const int ChunkFrames = 256;

    /// <summary>Samples above the knee are bent to stay under the ceiling, so that a crash on top of a full mix can't crackle.</summary>
    const float Knee = 0.6f, Ceiling = 0.85f;

    readonly Lock _handover = new();
    readonly Tone[] _submitted = new Tone[MostTones];
    readonly Tone[] _taken = new Tone[MostTones];

    // Twice as many, because a stopped sound takes a moment to fade.
    readonly Voice[] _voices = [.. Enumerable.Range(0, 2 * MostTones).Select(_ => new Voice(sampleRate))];
    readonly Reverb _reverb = new(sampleRate);
    int _submittedCount;
    ReverbPreset _submittedReverb;

    public int SampleRate => sampleRate;

    /// <summary>Fills a buffer with the next samples, left and right in turn. Any one thread may call it; it allocates nothing.</summary>
    public void Render(Span<float> stereo)
    {
        FollowTheGame();
        stereo.Clear();
        for (var start = 0; start < stereo.Length; start += 2 * ChunkFrames)
        {
            var chunk = stereo.Slice(start, Math.Min(2 * ChunkFrames, stereo.Length - start));
            foreach (var voice in _voices)
            {
                if (!voice.IsFree) voice.AddTo(chunk);
            }
        }
        _reverb.AddTo(stereo);
        foreach (ref var sample in stereo) sample = Limit(sample);
    }

    internal void Submit(ReadOnlySpan<Tone> tones, ReverbPreset reverb)
    {
        lock (_handover)
        {
            _submittedCount = Math.Min(tones.Length, MostTones);
            tones[.._submittedCount].CopyTo(_submitted);
            _submittedReverb = reverb;
        }
    }

    static float Limit(float sample)
    {
        const float Room = Ceiling - Knee;
        var size = MathF.Abs(sample);
        return size <= Knee ? sample : MathF.CopySign(Knee + Room * MathF.Tanh((size - Knee) / Room), sample);
    }

    void FollowTheGame()
    {
        int count;
        lock (_handover)
        {
            count = _submittedCount;
            Array.Copy(_submitted, _taken, count);
            _reverb.Preset = _submittedReverb;
        }

        foreach (var voice in _voices) voice.IsWanted = false;
        foreach (var tone in _taken.AsSpan(0, count)) VoiceFor(tone.Id)?.Follow(tone);
    }

    Voice? VoiceFor(long id)
    {
        Voice? free = null;
        foreach (var voice in _voices)
        {
            if (voice.IsFree) free ??= voice;
            else if (voice.Id == id) return voice;
        }
        return free;
    }
}
