namespace Hairpin.Game;

// What can be chosen about an engine's sound.
public sealed partial class VehicleEngineSound
{
    /// <summary>Whose car it is on. Each kind has a group of its own in the <see cref="SoundMix"/>.</summary>
    public enum PrefabType { Player, Opponent, Custom }

    /// <summary>How many bands of revolutions play.</summary>
    public enum SoundLevels { Three, Seven, One }

    /// <summary>Whether coasting has loops of its own, or is made from those for pulling.</summary>
    public enum OffLoadType { Prerecorded, Simulated }

    /// <summary>Whether an engine roars and crackles on top of its loops.</summary>
    public enum AggressivnessEnum { Off, On }

    /// <summary>Whether the load follows the pedal, or stays as it is set.</summary>
    public enum GasPedalValue { Simulated, NotSimulated }

    /// <summary>Whether a pulling engine shakes now and then, or all the time.</summary>
    public enum EngineShake { Off, Random, AlwaysOn }

    /// <summary>What becomes of an engine that is too far away to be heard.</summary>
    public enum DistanceOptimisation { Off, Fade, Pause, Destroy }

    public PrefabType prefabType { get; set; }
    public SoundLevels soundLevels { get; set; }
    public OffLoadType offLoadType { get; set; }
    public GasPedalValue gasPedalValueSetting { get; set; }
    public DistanceOptimisation optimiseAudioSources { get; set; }
    public float maxDistance { get; set; } = HeardWithin;

    /// <summary>How much an engine that passes changes its note. The player's doesn't: the camera travels with it.</summary>
    public float dopplerLevel { get; set; } = 1;

    /// <summary>0 to 1. The engine fades to it, and falls silent at once.</summary>
    public float masterVolume { get; set; } = 1;

    /// <summary>Of all layers: the engine's own pitch, and what a <see cref="GearNote"/> makes of it.</summary>
    public float pitchMultiplier => _pitch * PitchBend;

    public float PitchBend { get; set; } = 1;

    /// <summary>Whether the idle is bent by it too.</summary>
    public bool idlePitchMultiplier { get; set; } = true;

    /// <summary>How fast the load follows the pedal, a second.</summary>
    public float gasPedalSimSpeed { get; set; } = 5.5f;

    /// <summary>How loud a pulling and a coasting engine are, by the share of their limit at which they turn.</summary>
    public Curve onLoadVolumeByRPM { get; set; } = Curve.Linear(0, 0.6f, 0.6f, 1);

    public Curve offLoadVolumeByRPM { get; set; } = Curve.Linear(0, 0.4f, 0.6f, 1);

    /// <summary>The revolutions at which the limiter begins to stutter, if there is one.</summary>
    public float maxRPMLimit { get; set; } = 7000;

    public bool useRPMLimit { get; set; } = true;

    /// <summary>What the loops, and roar and crackle, are divided by while the limiter stutters.</summary>
    public float revLimiterTweaker { get; set; } = 3;

    public float revLimiterAggressTweaker { get; set; } = 2;

    public AggressivnessEnum enableAggressivness { get; set; }

    /// <summary>How loud its roar and crackle are beside the loops, 0 to 1.</summary>
    public float aggressivnessMaster { get; init; } = 1;

    public bool enableReverseBeep { get; init; }
    public float reverseBeepMaster { get; set; } = 1;

    // Other recordings are heard once their numbers change, too: then the loop begins anew.
    public AudioClip reversingBeepClip { get; set; } = AudioClip.Named("surfaces/reverse_beep");
    public AudioClip windNoiseClip { get; set; } = AudioClip.Named("surfaces/wind");
    public int reverseBeepClipID { get; set; } = 1;
    public int reverseClipID { get; set; } = 1;
    public int windClipID { get; set; } = 1;

    /// <summary>Whether the player's engine sounds different from all sides and speeds. One recorded inside a car doesn't.</summary>
    public bool dynamicAudioMixer { get; set; } = true;

    public bool isInterior { get; init; }

    /// <summary>The player's engine gains so much in the middle towards its top, and keeps so much of its heights from ahead.</summary>
    public float eqMedBoost { get; set; } = 1;

    public float highFreqMin { get; set; } = 0.9f;

    /// <summary>Lets everything near the car echo.</summary>
    public ReverbPreset reverbZoneSetting
    {
        get;
        set
        {
            field = value;
            if (IsRunning) SetReverbZone();
        }
    }

    public bool windNoiseEnabled { get; set; } = true;
    public float windMasterVolume { get; set; } = 1;

    /// <summary>In km/h, where the wind is loudest.</summary>
    public float carMaxSpeed { get; set; } = 250;

    /// <summary>The clatter of an old engine's valves, in turn.</summary>
    public IReadOnlyList<AudioClip> valveClips { get; init; } = [];

    public float allValvesVolume { get; set; } = 0.25f;

    /// <summary>By revolutions. Above the last ones the shots would come faster than the frames, and buzz.</summary>
    public Curve valvesRPMVolume { get; set; } = Curve.Linear(1500, 1, 3000, 0);

    public float valvesPitch { get; set; } = 1;

    /// <summary>With this and the revolutions, the shots follow each other faster.</summary>
    public float valveSpeed { get; set; } = 0.0015f;

    public EngineShake engineShakeSetting { get; set; }
    public float shakeVolumeChange { get; set; } = 0.35f;

    /// <summary>In radians a second.</summary>
    public float shakeRate { get; set; } = 50;

    /// <summary>Seconds of shaking, and how likely the next ones are.</summary>
    public float shakeLength { get; set; } = 1;

    public float randomChance { get; set; } = 0.5f;
    public float shakeCarMinSpeed { get; set; }
    public float shakeCarMinRPM { get; set; }
}
