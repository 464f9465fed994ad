namespace Hairpin.Game;

// The car's own sounds: starter, gears, knocks, reverse. VehicleEngineSound plays the engine, TyreSounds the tyres.
public sealed partial class DVK_CarControllerV4
{
    /// <summary>In N·s.</summary>
    const float LoudestCrash = 10_000;

    /// <summary>How far in N a bump's load must rise beyond the lightest to be heard in full, and for the heaviest take.</summary>
    const float LoudestBump = 3_000, HeaviestBump = 9_000;

    /// <summary>Wheels that meet one edge together make one sound.</summary>
    const double ShortestBumpGap = 0.12;

    bool _hasAudios;
    double _nextBump;
    AudioSource? _starter;
    Takes? _gearChanges, _crashes, _bumps;

    /// <summary>How many layers the plain engine sound has.</summary>
    public enum AudioType { OneSource, TwoSource, ThreeSource, Off }

    public AudioType audioType { get; set; }

    /// <summary>Makes the layers for a released throttle out of the others, muffled.</summary>
    public bool autoCreateEngineOffSounds { get; set; }

    // A plain engine sound for cars without a voice of their own. Whoever uses it gives the clips and moves volume and pitch.
    public AudioClip? engineClipHigh { get; set; }
    public AudioClip? engineClipMed { get; set; }
    public AudioClip? engineClipLow { get; set; }
    public AudioClip? engineClipIdle { get; set; }
    public AudioClip? engineClipHighOff { get; set; }
    public AudioClip? engineClipMedOff { get; set; }
    public AudioClip? engineClipLowOff { get; set; }
    public AudioSource? engineSoundHigh { get; private set; }
    public AudioSource? engineSoundMed { get; private set; }
    public AudioSource? engineSoundLow { get; private set; }
    public AudioSource? engineSoundIdle { get; private set; }
    public AudioSource? engineSoundHighOff { get; private set; }
    public AudioSource? engineSoundMedOff { get; private set; }
    public AudioSource? engineSoundLowOff { get; private set; }
    public float minEngineSoundPitch { get; set; }
    public float maxEngineSoundPitch { get; set; }
    public float minEngineSoundVolume { get; set; }
    public float maxEngineSoundVolume { get; set; }
    public float idleEngineSoundVolume { get; set; }

    // Where on the car they are
    public Vector3 engineSoundPosition { get; set; }
    public Vector3 gearSoundPosition { get; set; }
    public Vector3 turboSoundPosition { get; set; }
    public Vector3 exhaustSoundPosition { get; set; }
    public Vector3 windSoundPosition { get; set; }

    public AudioSource? reversingSound { get; private set; }
    public AudioSource? windSound { get; private set; }
    public AudioSource? brakeSound { get; private set; }
    public AudioSource? NOSSound { get; private set; }
    public AudioSource? turboSound { get; private set; }
    public AudioSource? blowSound { get; private set; }

    /// <summary>What <see cref="blowSound"/> may play, for whoever lets a turbo blow off.</summary>
    public IReadOnlyList<AudioClip> BlowClip => Settings.blowoutClip;

    /// <summary>The last that was heard.</summary>
    public AudioSource? gearShiftingSound { get; private set; }

    public AudioSource? crashSound { get; private set; }

    /// <summary>Makes the car's sources. It happens by itself when the car may first be heard.</summary>
    public void CreateAudios()
    {
        _hasAudios = true;
        CreateEngineLayers();
        reversingSound = Loop(
            "Reverse Sound AudioSource", gearSoundPosition, CarSound.FullVolumeWithin, 50, Settings.reversingClip, plays: false);
        windSound = Loop("Wind Sound AudioSource", windSoundPosition, 1, 10, Settings.windClip);
        brakeSound = Loop("Brake Sound AudioSource", Vector3.Zero, 1, 10, Settings.brakeClip);
        if (useNOS) NOSSound = Loop("NOS Sound AudioSource", exhaustSoundPosition, 5, 10, Settings.NOSClip, plays: false, volume: 0.5f);
        if (useNOS || useTurbo)
        {
            blowSound = NewAudioSource(Settings.audioMixer, SceneObject, exhaustSoundPosition, "NOS Blow", minDistance: 1, maxDistance: 10,
                volume: 0.5f, clip: null, loop: false, playNow: false, destroyAfterFinished: false);
        }
        if (useTurbo)
        {
            turboSound = Loop("Turbo Sound AudioSource", turboSoundPosition, 0.1f, 0.5f, Settings.turboClip);
            NewHighPassFilter(turboSound, 10_000, resonance: 10);
        }

        _starter = Shot("Engine Start AudioSource", engineSoundPosition, Settings.engineStartClip);
        _gearChanges = new(Settings.gearShiftingClips.Select(clip => Shot("Gear Shifting AudioSource", gearSoundPosition, clip)));
        _crashes = new(Settings.crashClips.Select(clip => Shot("Crash Sound AudioSource", Vector3.Zero, clip)));
        _bumps = new(Settings.bumpClip.Select(clip => Shot("Bump Sound AudioSource", Vector3.Zero, clip)));
    }

    /// <summary>Stops all that the car plays by itself, until it next has a reason to.</summary>
    public void MuteDvkDrivingSounds()
    {
        AudioSource?[] sources =
        [
            engineSoundHigh, engineSoundMed, engineSoundLow, engineSoundIdle, engineSoundHighOff, engineSoundMedOff, engineSoundLowOff,
            reversingSound, windSound, brakeSound, NOSSound, turboSound, blowSound, gearShiftingSound,
        ];
        foreach (var source in sources)
        {
            source?.Stop();
            source?.Volume = 0;
        }
    }

    internal void PlayBump(float force)
    {
        if (Time.Now < _nextBump) return;

        _nextBump = Time.Now + ShortestBumpGap;
        var beyond = force - DVK_WheelCollider.LightBump;
        _bumps?.Knock(Maths.Clamp01(beyond / HeaviestBump), Maths.Clamp01(beyond / LoudestBump));
    }

    void CreateEngineLayers()
    {
        bool isOff = audioType == AudioType.Off, hasMed = audioType == AudioType.ThreeSource;
        var hasLow = hasMed || audioType == AudioType.TwoSource;
        engineSoundHigh = isOff ? null : Layer("High", engineClipHigh, 50);
        engineSoundMed = hasMed ? Layer("Medium", engineClipMed, 50) : null;
        engineSoundLow = hasLow ? Layer("Low", engineClipLow, 25) : null;
        engineSoundHighOff = isOff ? null : OffLayer("High", engineClipHigh, engineClipHighOff, 50);
        engineSoundMedOff = hasMed ? OffLayer("Medium", engineClipMed, engineClipMedOff, 50) : null;
        engineSoundLowOff = hasLow ? OffLayer("Low", engineClipLow, engineClipLowOff, 25) : null;
        engineSoundIdle = Layer("Idle", engineClipIdle, 25);
    }

    AudioSource Layer(string name, AudioClip? clip, float maxDistance) =>
        Loop($"Engine Sound {name} AudioSource", engineSoundPosition, 5, maxDistance, clip);

    AudioSource OffLayer(string name, AudioClip? on, AudioClip? off, float maxDistance)
    {
        var layer = Layer($"{name} Off", autoCreateEngineOffSounds ? on : off, maxDistance);
        if (autoCreateEngineOffSounds) NewLowPassFilter(layer, 3000);
        return layer;
    }

    /// <summary>Silent, until somebody gives it a volume or, if it doesn't play from the start, plays it.</summary>
    AudioSource Loop(
        string name, Vector3 position, float minDistance, float maxDistance, AudioClip? clip, bool plays = true, float volume = 0) =>
        NewAudioSource(Settings.audioMixer, SceneObject, position, name, minDistance, maxDistance, volume, clip,
            loop: true, playNow: plays, destroyAfterFinished: false);

    AudioSource Shot(string name, Vector3 position, AudioClip? clip) => NewAudioSource(
        Settings.audioMixer, SceneObject, position, name, CarSound.FullVolumeWithin, CarSound.HeardWithin, volume: 1, clip,
        loop: false, playNow: false, destroyAfterFinished: false);

    void FollowSounds()
    {
        if (_isDummyCar || !Audio.IsHeard || !EventManager.AllowEngineSfx) return;

        if (!_hasAudios)
        {
            CreateAudios();

            // Cars come with their engine running, but its sound rises from nothing, as if it caught now.
            if (engineRunning) _starter!.Play();
        }

        // The gears whine as fast as they turn.
        var backwards = -Vector3.Dot(Rigid.Velocity, Transform.Forward) * Maths.KmhPerMps;
        var whine = IsInReverse ? Maths.InverseLerp(0, gears[0].maxSpeed, backwards) : 0;
        reversingSound!.Sustain(whine, whine);
    }

    void PlayCrash(Collision collision)
    {
        var force = Maths.Clamp01(collision.Impulse.Length() / LoudestCrash);
        if (useCollisionAudio && EventManager.AllowEngineSfx)
            crashSound = _crashes?.Knock(force, force * Settings.maxCrashSoundVolume) ?? crashSound;
    }

    void PlayGearChange()
    {
        if (EventManager.AllowEngineSfx) gearShiftingSound = _gearChanges?.Play(Settings.maxGearShiftingSoundVolume) ?? gearShiftingSound;
    }
}
