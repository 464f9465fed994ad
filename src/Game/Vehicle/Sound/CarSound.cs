namespace Hairpin.Game;

/// <summary>The base of the parts that make a car heard. They rest while nobody listens, and until the game has started.</summary>
public abstract class CarSound : DVK_Core
{
    const string SourcesName = "All Audio Sources";

    /// <summary>Beyond the driving camera, so that the player's car doesn't grow quieter as the camera draws back with speed.</summary>
    const float FullVolumeWithin = 35;

    [Inject] SoundMix _mix = null!;

    bool _hasSources;

    /// <summary>Called once, before the first <see cref="Follow"/>.</summary>
    protected abstract void CreateSources();

    /// <summary>Sets the sources by what the car did in this frame.</summary>
    protected abstract void Follow();

    protected sealed override void LateFrame()
    {
        if (!Audio.IsHeard || !EventManager.AllowEngineSfx)
            return;

        if (!_hasSources)
        {
            _hasSources = true;
            CreateSources();
        }
        Follow();
    }

    /// <summary>A source on the car that isn't playing yet.</summary>
    protected AudioSource NewAudioSource(AudioClip? clip = null, bool loop = false)
    {
        clip?.Preload();
        return (SceneObject.Find(SourcesName) ?? SceneObject.Add(new SceneObject(SourcesName)))
            .Add(new AudioSource { Clip = clip, Loop = loop, Group = _mix.Car, MinDistance = FullVolumeWithin });
    }

    protected AudioSource NewLoop(string clip) => NewAudioSource(AudioClip.Named(clip), loop: true);

    protected AudioSource NewShot(string clip) => NewAudioSource(AudioClip.Named(clip));
}
