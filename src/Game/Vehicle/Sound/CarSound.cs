namespace Hairpin.Game;

/// <summary>The base of the parts that make a car heard. They rest while nobody listens, and until the game has started.</summary>
public abstract class CarSound : DVK_Core
{
    /// <summary>Beyond the driving camera, so that the player's car doesn't grow quieter as the camera draws back with speed.</summary>
    public const float FullVolumeWithin = 35;

    public const float HeardWithin = 250;

    bool _hasSources;

    /// <summary>Called once, before the first <see cref="Follow"/>.</summary>
    protected virtual void CreateSources() { }

    /// <summary>Sets the sources by what the car did in this frame.</summary>
    protected abstract void Follow();

    /// <summary>Takes the place of <see cref="Follow"/> while engine sounds aren't allowed.</summary>
    protected virtual void Rest() { }

    protected sealed override void LateFrame()
    {
        if (!Audio.IsHeard) return;

        if (!EventManager.AllowEngineSfx)
        {
            Rest();
            return;
        }

        if (!_hasSources)
        {
            _hasSources = true;
            CreateSources();
        }
        Follow();
    }

    protected AudioSource NewLoop(AudioClip? clip)
    {
        var source = NewSource(clip, loop: true);
        source.StartsAnywhere = true;
        return source;
    }

    protected AudioSource NewShot(AudioClip? clip) => NewSource(clip, loop: false);

    /// <summary>A source on the car that isn't playing yet.</summary>
    AudioSource NewSource(AudioClip? clip, bool loop) => NewAudioSource(
        Settings.audioMixer, SceneObject, clip?.Name ?? "No clip", FullVolumeWithin, HeardWithin, volume: loop ? 0 : 1, clip,
        loop, playNow: false, destroyAfterFinished: false);
}
