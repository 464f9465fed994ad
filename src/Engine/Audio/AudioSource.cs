namespace Hairpin.Engine;

/// <summary>
/// Plays one clip at a time, by the real clock. Everything but the clip may be written in every frame; the mixer follows without
/// clicks. Loops that are started in one frame stay in step, also while they are silent.
/// </summary>
public sealed class AudioSource : Component
{
    const float SpeedOfSound = 343;

    /// <summary>How fast the pitch follows the approach, a second. The distance itself shakes a little from frame to frame.</summary>
    const float DopplerRate = 8;

    /// <summary>So much further on, of a whole round, no beginning comes near an earlier one for a long time.</summary>
    const float GoldenSection = 0.618f;

    AudioClip? _playing;
    long _id;
    int _framesHeard;
    float _playedSeconds;
    float _start;
    float? _lastDistance;
    float _approach;

    /// <summary>What the next <see cref="Play()"/> starts.</summary>
    public AudioClip? Clip { get; set; }

    public MixerGroup? Group { get; set; }
    public bool Loop { get; set; }

    /// <summary>
    /// For a loop that is started again and again: it begins at another place each time, or the ear would soon know its first seconds.
    /// </summary>
    public bool StartsAnywhere { get; set; }

    /// <summary>A factor of the amplitude.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>A factor of the speed: 2 is an octave up.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>From −1, left, to 1.</summary>
    public float Pan { get; set; }

    /// <summary>
    /// For a loop that comes from all around, 0 to 1: each ear hears more of one of two copies, of which one is far ahead of the other.
    /// </summary>
    public float Width { get; set; }

    /// <summary>In Hz; 0 is no filter.</summary>
    public float LowPass { get; set; }

    /// <summary>In Hz; 0 is no filter.</summary>
    public float HighPass { get; set; }

    /// <summary>How far the sound stands out just at <see cref="HighPass"/>; 0.7 is flat.</summary>
    public float HighPassResonance { get; set; } = 0.7071f;

    /// <summary>
    /// With a value the sound comes from its object, as the camera hears it: at full volume within so many metres, at half from twice
    /// as far.
    /// </summary>
    public float? MinDistance { get; set; }

    /// <summary>From here on it grows no quieter.</summary>
    public float MaxDistance { get; set; } = float.PositiveInfinity;

    /// <summary>
    /// How much higher it sounds as it comes closer, and lower as it leaves: 1 is as in the air. It needs a <see cref="MinDistance"/>.
    /// </summary>
    public float DopplerLevel { get; set; }

    /// <summary>Also while its clip is still being read; never while nobody listens.</summary>
    public bool IsPlaying => _playing is not null;

    /// <summary>Starts the clip from its beginning, unless it <see cref="StartsAnywhere"/>.</summary>
    public void Play()
    {
        Stop();
        if (Clip is null || !IsRunning || !Audio.IsHeard) return;
        Clip.Preload();
        (_playing, _id, _playedSeconds, _framesHeard, _lastDistance, _approach) = (Clip, Audio.NextId(), 0, 0, null, 0);
        if (Loop && StartsAnywhere) _start = (_start + GoldenSection) % 1;
        Audio.Playing.Add(this);
    }

    public void Play(AudioClip clip, float volume = 1, float pitch = 1)
    {
        (Clip, Volume, Pitch) = (clip, volume, pitch);
        Play();
    }

    /// <summary>For a loop that is told its level in every frame: it plays while it has a volume, and rests otherwise.</summary>
    public void Sustain(float volume, float pitch = 1)
    {
        (Volume, Pitch) = (volume, pitch);
        if (volume <= 0) Stop();
        else if (_playing != Clip) Play();
    }

    public void Stop()
    {
        if (IsPlaying) Audio.Playing.Remove(this);
        _playing = null;
    }

    protected override void Disabled() => Stop();

    /// <summary>
    /// How it sounds in this frame, if it does. A clip ends by the game's clock and not by the mixer's, which stands still when the
    /// sound card is gone.
    /// </summary>
    internal Tone? Advance(Camera? ear)
    {
        if (!_playing!.IsReady) return null;

        // The frame that starts a sound may be a long one, and nothing of the sound is heard until it ends.
        if (++_framesHeard > 2) _playedSeconds += Time.UnscaledDelta * Pitch;
        if (_playing.Wave is not { } wave || (!Loop && _playedSeconds > wave.Seconds))
        {
            Stop();
            return null;
        }

        var (gain, pan, pitch) = (Volume * (Group?.Gain ?? 1), Pan, Pitch);
        if (MinDistance is { } reach && ear is not null)
        {
            var way = Transform.Position - ear.Transform.Position;
            var distance = way.Length();
            gain *= reach / Math.Clamp(distance, reach, MathF.Max(reach, MaxDistance));
            pitch *= Doppler(distance);
            pan += Vector3.Dot(way.Normalized(), ear.Transform.Right) * (ear.IsMirrored ? -1 : 1);
        }
        var gains = gain * Vector2.Clamp(new(1 - pan, 1 + pan), Vector2.Zero, Vector2.One);
        return new Tone(_id, wave, Loop, gains, pitch, LowPass, HighPass, HighPassResonance, Group?.Bands ?? Vector3.One)
        {
            Start = Loop ? _start : 0,
        };
    }

    float Doppler(float distance)
    {
        var approach = Time.Delta > 0 ? ((_lastDistance ?? distance) - distance) / Time.Delta : 0;
        _lastDistance = distance;

        // Nothing on the road is this fast: the camera has cut to another place.
        if (MathF.Abs(approach) < 100) _approach = Maths.Lerp(_approach, approach, Time.Delta * DopplerRate);
        return 1 + DopplerLevel * _approach / SpeedOfSound;
    }
}
