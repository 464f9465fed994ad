namespace Hairpin.Game;

/// <summary>
/// Makes an engine heard. It doesn't read the car: a <see cref="SoundDataListener"/> writes its inputs. The voice of the player's car is
/// what the parameters "EngineType" and "EnginePitch" say; others are told by <see cref="SetEngineType"/> and <see cref="SetEnginePitch"/>.
/// </summary>
public sealed partial class VehicleEngineSound : CarSound
{
    /// <summary>The child that holds all sources of the engine, and nothing else.</summary>
    public const string AudioSources = "Audio Sources";

    /// <summary>The master volume at which an engine is as loud as the mix wants it; more is no louder.</summary>
    const float UsualMaster = 0.1f;

    /// <summary>The camera doesn't travel with them, so they may fade as they draw away.</summary>
    const float OthersFullVolumeWithin = 12;

    /// <summary>A starting engine is heard from the first on, and fully from the second.</summary>
    const float CatchesAtRpm = 450, RunsAtRpm = 750;

    /// <summary>The layers drift apart by a hair in every round, so after this long they are started anew when the engine idles.</summary>
    const double SecondsInStep = 300;

    [Inject] SoundMix _mix = null!;
    [Inject("EngineType")] GenericParameter<VehicleSoundEngineType> _engineType = null!;
    [Inject("EnginePitch")] GenericParameter<float> _enginePitch = null!;

    EngineLayers? _layers;
    (string Pack, SoundLevels, OffLoadType, AggressivnessEnum, PrefabType) _loaded;
    string _pack = PackOf(default);
    Takes? _valves;
    AudioSource? _wind, _reversingBeep;
    int _windClipID = 1, _reverseClipID = 1, _reverseBeepClipID = 1;
    SceneObject? _sources;
    double? _startedAt;
    double _nextValveShot;
    float _masterVolume;
    float _pitch = 1;
    float _presence;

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

    /// <summary>The revolutions as a share of their limit: what every recording is blended by.</summary>
    public float clipsValue => engineCurrentRPM / maxRPMLimit;

    /// <summary>How loud the engine is in all, 0 to 1.</summary>
    public float Loudness => MathF.Min(masterVolume * _masterVolume / (UsualMaster * UsualMaster), 1);

    SceneObject Sources => _sources.Lives() ? _sources : _sources = SceneObject.Add(new SceneObject(AudioSources));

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

    public void SetEnginePitch(float pitch) => _pitch = pitch;

    /// <summary>Silences the engine until the next frame in which it is allowed to be heard.</summary>
    public void MuteAllEngineAudioSources()
    {
        _startedAt = null;
        foreach (var source in _sources?.GetAllInChildren<AudioSource>(includeInactive: true) ?? [])
        {
            source.Stop();
            source.Volume = 0;
        }
    }

    public void SetReverbZone()
    {
        var zone = _sources?.Get<ReverbZone>();
        if (reverbZoneSetting == ReverbPreset.Off) zone?.Remove();
        else (zone ?? Sources.Add(new ReverbZone { MinDistance = FullVolumeWithin, MaxDistance = HeardWithin })).Preset = reverbZoneSetting;
    }

    /// <summary>Gives back all that the engine plays. It is made again when it is next heard.</summary>
    public void DestroyAll()
    {
        _sources?.Destroy();
        _layers = null;
    }

    /// <summary>One frame of the fade to <see cref="masterVolume"/>.</summary>
    public void SmoothMasterVolume() => _masterVolume = _masterVolume < masterVolume ? _masterVolume + 0.3f : masterVolume;

    /// <summary>Lets an old engine clatter, each time that its next valve is due.</summary>
    public void Valves(float volume)
    {
        volume *= valvesRPMVolume.Evaluate(engineCurrentRPM);
        if (valveClips.Count == 0 || volume <= 0 || Time.Now < _nextValveShot) return;

        // What a frame comes too late goes off the next pause, so that a quick machine clatters no more than a slow one.
        var pause = 0.1 / (engineCurrentRPM * valveSpeed) + 0.001;
        _nextValveShot = Math.Max(_nextValveShot, Time.Now - pause) + pause;
        _valves!.Play(allValvesVolume * volume, valvesPitch);
    }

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
        // It may have been away when the garage closed. Should it still be open, the mix keeps all cars silent.
        if (masterVolume == 0) OnGarageClosed();
        _masterVolume = 0;
        OnPlayersEngineType(_engineType.Value);
        OnPlayersEnginePitch(_enginePitch.Value);
    }

    protected override void Disabled() => DestroyAll();

    protected override void Rest()
    {
        if (_masterVolume > 0) MuteAllEngineAudioSources();
        _masterVolume = 0;
        if (prefabType == PrefabType.Player) _mix.Engines[prefabType].Equaliser = Vector3.One;
    }

    protected override void Follow()
    {
        if (!ComesWithinEarshot()) return;

        KeepInStep();
        BeginAnew(_wind, windNoiseClip, windClipID, ref _windClipID);
        BeginAnew(_reversingBeep, reversingBeepClip, reverseBeepClipID, ref _reverseBeepClipID);
        BeginAnew(CarController.reversingSound, Settings.reversingClip, reverseClipID, ref _reverseClipID);
        if (gasPedalValueSetting == GasPedalValue.Simulated)
            engineLoad = Maths.Lerp(engineLoad, gasPedalPressing ? 1 : 0, gasPedalSimSpeed * Time.Delta);
        var volume = Loudness * _presence * Maths.InverseLerp(CatchesAtRpm, RunsAtRpm, engineCurrentRPM);
        _layers!.Blend(clipsValue, engineLoad * Shaking(), volume);
        Valves(volume);
        var wind = MathF.Pow(Maths.InverseLerp(5, carMaxSpeed, carCurrentSpeed), 1.5f);
        _wind!.Sustain(windNoiseEnabled ? windMasterVolume * wind : 0, 0.8f + carCurrentSpeed / 250);
        _reversingBeep?.Sustain(isReversing && gasPedalPressing ? reverseBeepMaster : 0);
        if (prefabType == PrefabType.Player)
            _mix.Engines[prefabType].Equaliser = dynamicAudioMixer && !isInterior ? Equaliser() : Vector3.One;
        SmoothMasterVolume();
    }

    void OnPlayersEngineType(VehicleSoundEngineType engineType)
    {
        if (prefabType == PrefabType.Player) SetEngineType(engineType);
    }

    void OnPlayersEnginePitch(float pitch)
    {
        if (prefabType == PrefabType.Player) SetEnginePitch(pitch);
    }

    bool ComesWithinEarshot()
    {
        var isNear = optimiseAudioSources == DistanceOptimisation.Off || isAudible;
        var left = optimiseAudioSources == DistanceOptimisation.Fade ? Maths.MoveTowards(_presence, 0, Time.Delta) : 0;
        _presence = isNear ? 1 : left;
        if (_presence > 0) return true;

        if (_startedAt is not null) MuteAllEngineAudioSources();
        if (optimiseAudioSources == DistanceOptimisation.Destroy) DestroyAll();
        return false;
    }

    /// <summary>Keeps the right loops playing, and in step.</summary>
    void KeepInStep()
    {
        var wanted = (_pack, soundLevels, offLoadType, enableAggressivness, prefabType);
        if (_layers is null || _loaded != wanted)
        {
            DestroyAll();
            _layers = CreateAll();
            (_loaded, _startedAt) = (wanted, null);
        }

        var isDue = _startedAt is null
            || (Time.Now > _startedAt + SecondsInStep && EngineLayers.IsIdle(clipsValue));
        if (isDue && _layers.IsReady)
        {
            _layers.Start();
            _startedAt = Time.Now;
        }
    }

    /// <summary>Does so if the number has changed. Whoever sets the loop's level in every frame starts it again.</summary>
    static void BeginAnew(AudioSource? loop, AudioClip? clip, int clipID, ref int playedID)
    {
        if (clipID == playedID) return;
        playedID = clipID;
        loop?.Stop();
        loop?.Clip = clip;
    }

    EngineLayers CreateAll()
    {
        SetReverbZone();
        _wind = NewEngineSource(windNoiseClip);
        _reversingBeep = enableReverseBeep ? NewEngineSource(reversingBeepClip) : null;
        _valves = new(valveClips.Select(clip => NewEngineSource(clip, loop: false)));
        return new(this, _pack, clip => NewEngineSource(clip));
    }

    /// <summary>The share of its load that a shaking engine has now. Sounds don't use <see cref="Chance"/>.</summary>
    float Shaking()
    {
        var shakes = engineShakeSetting != EngineShake.Off && gasPedalPressing
            && carCurrentSpeed >= shakeCarMinSpeed && engineCurrentRPM >= shakeCarMinRPM;
        var spell = (int)(Time.Now / shakeLength);
        if (!shakes || (engineShakeSetting == EngineShake.Random && spell * 7 % 10 >= randomChance * 10)) return 1;
        return 1 - shakeVolumeChange * (0.5f + 0.5f * MathF.Sin((float)(Time.Now * shakeRate)));
    }

    Vector3 Equaliser()
    {
        var toEar = ((Camera.Current?.Transform.Position ?? Transform.Position) - Transform.Position).Normalized();
        var high = Maths.Lerp(highFreqMin, 1, (1 - Vector3.Dot(Transform.Forward, toEar)) / 2);
        if (offLoadType == OffLoadType.Simulated) high *= _layers!.OffLoadSimulation(clipsValue, engineLoad);
        return new(1, Maths.Lerp(1, eqMedBoost, clipsValue), high);
    }

    AudioSource NewEngineSource(AudioClip clip, bool loop = true)
    {
        clip.Preload();
        return Sources.Add(new AudioSource
        {
            Clip = clip,
            Loop = loop,
            Group = _mix.Engines[prefabType],
            MinDistance = prefabType == PrefabType.Player ? FullVolumeWithin : OthersFullVolumeWithin,
            DopplerLevel = prefabType == PrefabType.Player ? 0 : dopplerLevel,
        });
    }
}
