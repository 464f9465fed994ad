namespace Hairpin.Game;

/// <summary>One channel of the <see cref="AudioSourceController"/>, and what it was last given.</summary>
public sealed class AudioSourceData(AudioSource source, SoundType soundType = SoundType.None, float volume = 1)
{
    CancellationTokenSource? _fade;

    public AudioSource Source => source;
    public SoundType SoundType { get; internal set; } = soundType;
    public float Volume { get; private set; } = volume;
    public bool IsPlaying => source.IsPlaying;

    public void UpdateVolume(float volume) => source.Volume = Volume = volume;

    /// <summary>Only the last fade counts. Another sound on the channel passes none, and ends it too.</summary>
    internal void SetFade(CancellationTokenSource? fade)
    {
        _fade?.Cancel();
        _fade = fade;
    }

    internal void FinishFade(CancellationTokenSource fade)
    {
        if (_fade == fade) _fade = null;
    }
}
