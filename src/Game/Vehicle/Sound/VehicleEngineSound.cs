namespace Hairpin.Game;

/// <summary>
/// Makes an engine heard, in the voice that the parameters "EngineType" and "EnginePitch" choose. It doesn't read the car: a
/// <see cref="SoundDataListener"/> writes its inputs.
/// </summary>
public sealed class VehicleEngineSound : CarSound
{
    /// <summary>The revolutions at which the limiter begins to stutter.</summary>
    public const float MaxRPMLimit = 7000;

    /// <summary>How fast the load follows the pedal, a second.</summary>
    const float GasPedalSimSpeed = 5.5f;

    /// <summary>A starting engine is heard from the first on, and fully from the second.</summary>
    const float CatchesAtRpm = 450, RunsAtRpm = 750;

    const float LoudestWindKmh = 140;

    /// <summary>The layers drift apart by a hair in every round, so after this long they are started anew when the engine idles.</summary>
    const double SecondsInStep = 300;

    [Inject("EngineType")] GenericParameter<VehicleSoundEngineType> _engineType = null!;
    [Inject("EnginePitch")] GenericParameter<float> _enginePitch = null!;

    EngineLayers? _layers;
    VehicleSoundEngineType _loadedType;
    AudioSource _wind = null!;
    AudioSource? _reversingBeep;
    double? _startedAt;

    /// <summary>How much roar and crackle lies on top of the engine, 0 to 1.</summary>
    public float aggressivnessMaster { get; init; }

    public bool enableReverseBeep { get; init; }

    public float engineCurrentRPM { get; set; }
    public bool gasPedalPressing { get; set; }
    public bool isReversing { get; set; }

    /// <summary>In km/h, for the wind.</summary>
    public float carCurrentSpeed { get; set; }

    /// <summary>0 coasting, 1 pulling.</summary>
    public float engineLoad { get; private set; }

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

    protected override void Enabled() => _startedAt = null;

    protected override void CreateSources()
    {
        _wind = NewLoop("surfaces/wind");
        _reversingBeep = enableReverseBeep ? NewLoop("surfaces/reverse_beep") : null;
    }

    protected override void Follow()
    {
        if (_layers is null || _loadedType != _engineType.Value)
            _layers = LoadPack(_engineType.Value);

        float value = engineCurrentRPM / MaxRPMLimit;
        bool isDue = _startedAt is null || (Time.Now > _startedAt + SecondsInStep && EngineLayers.IsIdle(value));
        if (isDue && _layers.IsReady)
        {
            _layers.Start();
            _startedAt = Time.Now;
        }

        engineLoad = Maths.Lerp(engineLoad, gasPedalPressing ? 1 : 0, GasPedalSimSpeed * Time.Delta);
        float volume = Maths.InverseLerp(CatchesAtRpm, RunsAtRpm, engineCurrentRPM);
        _layers.Blend(value, engineLoad, volume, _enginePitch.Value, aggressivnessMaster);
        _wind.Sustain(0.55f * MathF.Pow(Maths.InverseLerp(5, LoudestWindKmh, carCurrentSpeed), 1.5f), 0.8f + carCurrentSpeed / 250);
        _reversingBeep?.Sustain(isReversing && gasPedalPressing ? 0.4f : 0);
    }

    EngineLayers LoadPack(VehicleSoundEngineType type)
    {
        _layers?.Remove();
        _loadedType = type;
        _startedAt = null;
        return new(PackOf(type), clip => NewAudioSource(clip, loop: true));
    }
}
