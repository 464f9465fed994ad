namespace Hairpin.Game;

// Makes sources of sound on cars and their parts.
public abstract partial class DVK_Core
{
    /// <summary>The child below which an object's sources lie.</summary>
    public const string AllAudioSources = "All Audio Sources";

    /// <summary>Makes a source in the middle of an object. With both distances at 0 it is as loud everywhere.</summary>
    public static AudioSource NewAudioSource(
        MixerGroup? mixer, SceneObject go, string audioName, float minDistance, float maxDistance, float volume, AudioClip? clip,
        bool loop, bool playNow, bool destroyAfterFinished) =>
        NewAudioSource(mixer, go, Vector3.Zero, audioName, minDistance, maxDistance, volume, clip, loop, playNow, destroyAfterFinished);

    public static AudioSource NewAudioSource(
        SceneObject go, string audioName, float minDistance, float maxDistance, float volume, AudioClip? clip,
        bool loop, bool playNow, bool destroyAfterFinished) =>
        NewAudioSource(null, go, Vector3.Zero, audioName, minDistance, maxDistance, volume, clip, loop, playNow, destroyAfterFinished);

    public static AudioSource NewAudioSource(
        SceneObject go, Vector3 localPosition, string audioName, float minDistance, float maxDistance, float volume, AudioClip? clip,
        bool loop, bool playNow, bool destroyAfterFinished) =>
        NewAudioSource(null, go, localPosition, audioName, minDistance, maxDistance, volume, clip, loop, playNow, destroyAfterFinished);

    public static AudioSource NewAudioSource(
        MixerGroup? mixer, SceneObject go, Vector3 localPosition, string audioName, float minDistance, float maxDistance, float volume,
        AudioClip? clip, bool loop, bool playNow, bool destroyAfterFinished)
    {
        clip?.Preload();
        var isEverywhere = minDistance == 0 && maxDistance == 0;
        var source = new AudioSource
        {
            Group = mixer,
            MinDistance = isEverywhere ? null : minDistance,
            MaxDistance = maxDistance,
            DopplerLevel = 0.5f,
            Volume = volume,
            Clip = clip,
            Loop = loop,
        };
        var all = go.Find(AllAudioSources) ?? go.Add(new SceneObject(AllAudioSources));
        all.Add(new SceneObject(audioName) { Position = localPosition, Components = { source } });
        if (playNow) source.Play();
        if (destroyAfterFinished) DestroyWhenFinished(source).Forget();
        return source;
    }

    /// <param name="source">Without one nothing happens.</param>
    /// <param name="cutoffFrequency">In Hz.</param>
    /// <param name="resonance">How far the sound stands out just at the cutoff; 0.7 is flat.</param>
    public static void NewHighPassFilter(AudioSource? source, float cutoffFrequency, float resonance)
    {
        source?.HighPass = cutoffFrequency;
        source?.HighPassResonance = resonance;
    }

    public static void NewLowPassFilter(AudioSource? source, float cutoffFrequency) => source?.LowPass = cutoffFrequency;

    /// <summary>Whoever asked for the source may start it himself, within the time that its clip takes.</summary>
    static async Task DestroyWhenFinished(AudioSource source)
    {
        if (source.Clip is { } clip)
        {
            await Wait.Until(() => clip.IsReady || !Audio.IsHeard, source.Lifetime);
            await Wait.Unscaled(clip.Seconds, source.Lifetime);
            await Wait.Until(() => !source.IsPlaying, source.Lifetime);
        }
        source.SceneObject.Destroy();
    }
}
