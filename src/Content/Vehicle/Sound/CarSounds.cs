namespace Hairpin.Content;

/// <summary>Gives a car its voice, as the sheet CarSounds says.</summary>
static class CarSounds
{
    /// <summary>Not far above what the last car reaches, so that a better car is also heard to be faster.</summary>
    const float LoudestWindKmh = 80;

    static readonly string[] Valves = ["car/valve_1", "car/valve_2", "car/valve_3"];

    static IReadOnlyList<Row> Rows => Sheet.Read<Row>("CarSounds");

    public static void Fit(SceneObject car, CarType type)
    {
        var row = RowOf(type);
        var engine = new VehicleEngineSound
        {
            soundLevels = VehicleEngineSound.SoundLevels.Seven,
            enableAggressivness = row.Aggressiveness > 0 ? VehicleEngineSound.AggressivnessEnum.On : VehicleEngineSound.AggressivnessEnum.Off,
            aggressivnessMaster = row.Aggressiveness,

            // Spinning wheels hold an engine at its top for seconds, and the stutter would tire.
            useRPMLimit = false,
            carMaxSpeed = LoudestWindKmh,
            windMasterVolume = 0.55f,
            enableReverseBeep = row.ReverseBeep,
            reverseBeepMaster = 0.4f,
            valveClips = row.Valves ? Array.ConvertAll(Valves, AudioClip.Named) : [],
        };
        var revolutions = new SoundDataListener { vehicleEngineSound = engine };
        car.With(
            new EngineSoundManager
            {
                defaultEngineSound = car.Add(VoiceOf(type)),
                f1EngineSound = car.Add(Voice("Formula voice", VehicleSoundEngineType.V8_Formula, pitch: 1, isHeard: false)),
            },
            revolutions,
            new GearNote { Revolutions = revolutions },
            engine,
            new TyreSounds(),
            new WheelSoundController());
    }

    /// <summary>While it is active on the player's car, or on one without an engine, the player's engine sounds like that of this type.</summary>
    public static SceneObject VoiceOf(CarType type) => Voice("Own voice", RowOf(type).EngineType, RowOf(type).Pitch, isHeard: true);

    static Row RowOf(CarType type) => Rows.Single(each => each.CarType == type);

    static SceneObject Voice(string name, VehicleSoundEngineType engineType, float pitch, bool isHeard) =>
        new SceneObject(name) { Active = isHeard }.With(new VehicleEngineSoundSetter { engineType = engineType, pitch = pitch });

    /// <summary>A bad cell stops the start, and not the switch to that car hours later.</summary>
    [Bindings]
    static void Check(Container container)
    {
        Sheet.RequireOneRowEach("CarSounds", Rows, row => row.CarType, CarModel.Types);
        if (Rows.FirstOrDefault(row => row.Pitch is < 0.1f or > 2) is { } wrong)
            throw Sheet.Fault(wrong, nameof(Row.Pitch), $"{wrong.Pitch} is not between 0.1 and 2");
    }

    sealed class Row
    {
        public CarType CarType { get; init; }
        public VehicleSoundEngineType EngineType { get; init; }
        public float Pitch { get; init; } = 1;
        public float Aggressiveness { get; init; }
        public bool ReverseBeep { get; init; }

        /// <summary>Whether they clatter.</summary>
        public bool Valves { get; init; }
    }
}
