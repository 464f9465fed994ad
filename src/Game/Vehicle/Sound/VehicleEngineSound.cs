namespace Hairpin.Game;

/// <summary>
/// Makes an engine heard. It doesn't read the car: a <see cref="SoundDataListener"/> writes its inputs. The voice of the player's car is
/// what the parameters "EngineType" and "EnginePitch" say; others are told by <see cref="SetEngineType"/> and <see cref="SetEnginePitch"/>.
/// </summary>
public sealed class VehicleEngineSound : CarSound
{
    /// <summary>The revolutions at which the limiter begins to stutter.</summary>
    public const float MaxRPMLimit = 7000;

    /// <summary>The child that holds all sources of the engine, and nothing else.</summary>
    public const string AudioSources = "Audio Sources";

    /// <summary>The master volume at which an engine is as loud as the mix wants it; more is no louder.</summary>
    const float UsualMaster = 0.1f;

    /// <summary>How fast the load follows the pedal, a second.</summary>
    const float GasPedalSimSpeed = 5.5f;

    /// <summary>A starting engine is heard from the first on, and fully from the second.</summary>
    const float CatchesAtRpm = 450, RunsAtRpm = 750;

    const float LoudestWindKmh = 140;

    /// <summary>The layers drift apart by a hair in every round, so after this long they are started anew when the engine idles.</summary>
    const double SecondsInStep = 300;

    [Inject] SoundMix _mix = null!;
    [Inject("EngineType")] GenericParameter<VehicleSoundEngineType> _engineType = null!;
    [Inject("EnginePitch")] GenericParameter<float> _enginePitch = null!;

    EngineLayers? _layers;
    (string Pack, SoundLevels, OffLoadType, PrefabType) _loaded;
    string _pack = PackOf(default);
    Takes? _valves;
    AudioSource _wind = null!;
    AudioSource? _reversingBeep;
    double? _startedAt;
    double _nextValveShot;
    float _masterVolume;
    float _presence;

    /// <summary>Whose car it is on. Each kind has a group of its own in the <see cref="SoundMix"/>.</summary>
    public enum PrefabType { Player, Opponent, Custom }

    /// <summary>How many bands of revolutions play.</summary>
    public enum SoundLevels { Three, Seven, One }

    /// <summary>Whether coasting has loops of its own, or is made from those for pulling.</summary>
    public enum OffLoadType { Prerecorded, Simulated }

    /// <summary>Whether the load follows the pedal, or stays as it is set.</summary>
    public enum GasPedalValue { Simulated, NotSimulated }

    /// <summary>Whether a pulling engine shakes now and then, or all the time.</summary>
    public enum EngineShake { Off, Random, AlwaysOn }

    /// <summary>What becomes of an engine that is too far away to be heard.</summary>
    public enum DistanceOptimisation { Off, Fade, Pause, Destroy }

    public PrefabType prefabType { get; set; }
    public SoundLevels soundLevels { get; set; } = SoundLevels.Seven;
    public OffLoadType offLoadType { get; set; }
    public GasPedalValue gasPedalValueSetting { get; set; }
    public DistanceOptimisation optimiseAudioSources { get; set; }
    public float maxDistance { get; set; } = HeardWithin;

    /// <summary>0 to 1. The engine fades to it, and falls silent at once.</summary>
    public float masterVolume { get; set; } = UsualMaster;

    public float pitchMultiplier { get; private set; } = 1;
    public bool useRPMLimit { get; set; } = true;

    /// <summary>How much roar and crackle lies on top of the engine, 0 to 1.</summary>
    public float aggressivnessMaster { get; init; }

    public bool enableReverseBeep { get; init; }

    /// <summary>Whether the player's engine sounds different from all sides and speeds. One recorded inside a car doesn't.</summary>
    public bool dynamicAudioMixer { get; set; } = true;

    public bool isInterior { get; init; }

    /// <summary>Of the player's engine, the middle gains this much towards the top, and the heights keep this much seen from ahead.</summary>
    public float eqMedBoost { get; set; } = 1;

    public float highFreqMin { get; set; } = 0.9f;

    /// <summary>Lets everything near the car echo.</summary>
    public ReverbPreset reverbZoneSetting
    {
        get;
        set
        {
            field = value;
            if (IsRunning)
                SetReverbZone();
        }
    }

    /// <summary>The clatter of an old engine's valves, in turn.</summary>
    public IReadOnlyList<AudioClip> valveClips { get; init; } = [];

    public float allValvesVolume { get; set; } = 0.25f;

    /// <summary>Shots a second, for each 10 revolutions a minute.</summary>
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

    public float engineCurrentRPM { get; set; }
    public bool gasPedalPressing { get; set; }
    public bool isReversing { get; set; }

    /// <summary>In km/h, for the wind.</summary>
    public float carCurrentSpeed { get; set; }

    /// <summary>0 coasting, 1 pulling.</summary>
    public float engineLoad { get; set; }

    /// <summary>Whether the camera is near enough to hear the engine.</summary>
    public bool isAudible =>
        Camera.Current is not { } ear || Vector3.Distance(ear.Transform.Position, Transform.Position) < maxDistance;

    /// <summary>How loud the engine is in all, 0 to 1.</summary>
    public float Loudness => MathF.Min(masterVolume * _masterVolume / (UsualMaster * UsualMaster), 1);

    SceneObject Sources => field ??= SceneObject.Add(new SceneObject(AudioSources));

    /// <summary>The folder of an engine's loops. Several engines share one.</summary>
    public static string PackOf(VehicleSoundEngineType type) => type.ToString().Split('_') switch
    {
        ["Bike", "125ccm"] or ["i4", "Serbian"] => "heap_twin",
        ["Bike" or "i4", ..] => "small_four",
        ["Boxer", ..] => "boxer_four",
        ["Diesel", ..] => "diesel_four",
        ["Bus" or "Truck", ..] => "truck_diesel",
        ["V10" or "V12", ..] or ["V8", "Formula" or "Italian", ..] => "formula_ten",
        ["V8", ..] => "burble_eight",
        _ => "sport_six",
    };

    public void SetEngineType(VehicleSoundEngineType engineType) => _pack = PackOf(engineType);

    public void SetEnginePitch(float pitch) => pitchMultiplier = pitch;

    /// <summary>Silences the engine until the next frame in which it is allowed to be heard.</summary>
    public void MuteAllEngineAudioSources()
    {
        _startedAt = null;
        foreach (var source in Sources.GetAllInChildren<AudioSource>(includeInactive: true))
        {
            source.Stop();
            source.Volume = 0;
        }
    }

    public void SetReverbZone()
    {
        var zone = Sources.Get<ReverbZone>();
        if (reverbZoneSetting == ReverbPreset.Off)
            zone?.Remove();
        else
            (zone ?? Sources.Add(new ReverbZone { MinDistance = FullVolumeWithin, MaxDistance = 2 * FullVolumeWithin })).Preset = reverbZoneSetting;
    }

    /// <summary>Gives back the engine's loops. They are made again when they are next heard.</summary>
    public void DestroyAll()
    {
        _layers?.Remove();
        _layers = null;
    }

    /// <summary>One frame of the fade to <see cref="masterVolume"/>.</summary>
    public void SmoothMasterVolume() => _masterVolume = _masterVolume < masterVolume ? _masterVolume + 0.3f : masterVolume;

    public void OnGarageOpened() => masterVolume = 0;

    public void OnGarageClosed() => masterVolume = UsualMaster;

    protected override void Listen(Wires wires)
    {
        wires.On(ref _engineType.OnValueChanged, OnPlayersEngineType);
        wires.On(ref _enginePitch.OnValueChanged, OnPlayersEnginePitch);
        wires.On(ref EventManager.OnGarageOpened, OnGarageOpened);
        wires.On(ref EventManager.OnGarageClosed, OnGarageClosed);
    }

    protected override void Enabled()
    {
        _masterVolume = 0;
        SetReverbZone();
        OnPlayersEngineType(_engineType.Value);
        OnPlayersEnginePitch(_enginePitch.Value);
    }

    protected override void Disabled() => DestroyAll();

    protected override void CreateSources()
    {
        _wind = NewEngineSource(AudioClip.Named("surfaces/wind"));
        _reversingBeep = enableReverseBeep ? NewEngineSource(AudioClip.Named("surfaces/reverse_beep")) : null;
        _valves = new(valveClips.Select(clip => NewEngineSource(clip, loop: false)));
    }

    protected override void Rest()
    {
        if (_masterVolume > 0)
            MuteAllEngineAudioSources();
        _masterVolume = 0;
    }

    protected override void Follow()
    {
        if (!ComesWithinEarshot())
            return;

        StartLayers();
        if (gasPedalValueSetting == GasPedalValue.Simulated)
            engineLoad = Maths.Lerp(engineLoad, gasPedalPressing ? 1 : 0, GasPedalSimSpeed * Time.Delta);
        float value = engineCurrentRPM / MaxRPMLimit;
        float volume = Loudness * _presence * Maths.InverseLerp(CatchesAtRpm, RunsAtRpm, engineCurrentRPM);
        _layers!.Blend(value, engineLoad * Shaking(), volume, pitchMultiplier, aggressivnessMaster, useRPMLimit);
        ShootValves(volume);
        _wind.Sustain(0.55f * MathF.Pow(Maths.InverseLerp(5, LoudestWindKmh, carCurrentSpeed), 1.5f), 0.8f + carCurrentSpeed / 250);
        _reversingBeep?.Sustain(isReversing && gasPedalPressing ? 0.4f : 0);
        if (prefabType == PrefabType.Player)
            _mix.Engines[prefabType].Equaliser = dynamicAudioMixer && !isInterior ? Equaliser(value) : Vector3.One;
        SmoothMasterVolume();
    }

    void OnPlayersEngineType(VehicleSoundEngineType engineType)
    {
        if (prefabType == PrefabType.Player)
            SetEngineType(engineType);
    }

    void OnPlayersEnginePitch(float pitch)
    {
        if (prefabType == PrefabType.Player)
            SetEnginePitch(pitch);
    }

    bool ComesWithinEarshot()
    {
        bool isNear = optimiseAudioSources == DistanceOptimisation.Off || isAudible;
        float left = optimiseAudioSources == DistanceOptimisation.Fade ? Maths.MoveTowards(_presence, 0, Time.Delta) : 0;
        _presence = isNear ? 1 : left;
        if (_presence > 0)
            return true;

        if (_startedAt is not null)
            MuteAllEngineAudioSources();
        if (optimiseAudioSources == DistanceOptimisation.Destroy)
            DestroyAll();
        return false;
    }

    /// <summary>Keeps the right loops at hand, and in step.</summary>
    void StartLayers()
    {
        var wanted = (_pack, soundLevels, offLoadType, prefabType);
        if (_layers is null || _loaded != wanted)
        {
            DestroyAll();
            _layers = new(wanted.Item1, EngineLayer.Of(soundLevels), offLoadType == OffLoadType.Prerecorded, clip => NewEngineSource(clip));
            (_loaded, _startedAt) = (wanted, null);
        }

        bool isDue = _startedAt is null
            || (Time.Now > _startedAt + SecondsInStep && EngineLayers.IsIdle(engineCurrentRPM / MaxRPMLimit));
        if (isDue && _layers.IsReady)
        {
            _layers.Start();
            _startedAt = Time.Now;
        }
    }

    /// <summary>The share of its load that a shaking engine has now. Sounds don't use <see cref="Chance"/>.</summary>
    float Shaking()
    {
        bool shakes = engineShakeSetting != EngineShake.Off && gasPedalPressing
            && carCurrentSpeed >= shakeCarMinSpeed && engineCurrentRPM >= shakeCarMinRPM;
        int spell = (int)(Time.Now / shakeLength);
        if (!shakes || (engineShakeSetting == EngineShake.Random && spell * 7 % 10 >= randomChance * 10))
            return 1;
        return 1 - shakeVolumeChange * (0.5f + 0.5f * MathF.Sin((float)(Time.Now * shakeRate)));
    }

    void ShootValves(float volume)
    {
        if (valveClips.Count == 0 || volume <= 0 || Time.Now < _nextValveShot)
            return;

        _nextValveShot = Time.Now + 0.1 / (engineCurrentRPM * valveSpeed) + 0.001;
        _valves!.Play(allValvesVolume * volume);
    }

    Vector3 Equaliser(float value)
    {
        float behind = Camera.Current is { } ear ? -Vector3.Dot(Transform.Forward, (ear.Transform.Position - Transform.Position).Normalized()) : 1;
        float high = Maths.Lerp(highFreqMin, 1, (behind + 1) / 2);
        if (offLoadType == OffLoadType.Simulated)
            high *= EngineLayers.OffLoadSimulation(value, engineLoad);
        return new(1, Maths.Lerp(1, eqMedBoost, value), high);
    }

    AudioSource NewEngineSource(AudioClip clip, bool loop = true)
    {
        clip.Preload();
        return Sources.Add(new AudioSource
        {
            Clip = clip,
            Loop = loop,
            Group = _mix.Engines[prefabType],
            MinDistance = FullVolumeWithin,

            // The camera travels with the player's car; all that would be heard is its swaying.
            DopplerLevel = prefabType == PrefabType.Player ? 0 : 1,
        });
    }
}
