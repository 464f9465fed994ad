using System.Globalization;
using static System.FormattableString;

/// <summary>
/// Lives in a game and writes down each of its frames: what is heard, all together (mix.wav) and group by group; what the player's car
/// does (frames.csv); and what happens (moments.csv).
/// </summary>
sealed class Recording : Component
{
    public const int SampleRate = 44_100, FramesASecond = 60;

    readonly string _folder;
    readonly List<(Mixer Mixer, WaveFile File)> _tracks = [];
    readonly float[] _frame = new float[2 * SampleRate / FramesASecond];
    readonly StreamWriter _frames, _moments;
    int _count;

    Recording(string folder)
    {
        _folder = Directory.CreateDirectory(folder).FullName;
        _frames = NewTable("frames", "seconds,throttle,kmh,gear,engine_rpm,heard_rpm,value,limits,load,pack,pitch,playing");
        _moments = NewTable("moments", "seconds,kind,what");
    }

    public double Seconds => (double)_count / FramesASecond;

    /// <summary>Listens to a game until it ends.</summary>
    public static Recording Of(GameHost game, string folder)
    {
        var recording = new Recording(folder);
        var engines = game.Get<SoundMix>().Engines;
        var (own, rival) = (engines[VehicleEngineSound.PrefabType.Player], engines[VehicleEngineSound.PrefabType.Opponent]);
        Audio.Output = recording.NewTrack("mix");
        recording.Separate("engine", source => source.Group == own && !IsValve(source));
        recording.Separate("rival", source => source.Group == rival);
        recording.Separate("ambience", source => IsOf(source, "ambience"));
        recording.Separate("interface", source => IsOf(source, "interface"));
        recording.Separate("car", source =>
            IsValve(source) || (source.Group != own && source.Group != rival && (IsOf(source, "car") || IsOf(source, "surfaces"))));
        SoundManager.PlayUISound += type => recording.Write("sound", $"{type}");
        return game.Get<SoundMix>().SceneObject.Add(recording);
    }

    /// <summary>Marks the beginning of a part of the scene, which is then measured by itself.</summary>
    public void Note(string part)
    {
        Console.WriteLine(Invariant($"  {Seconds,6:F2} {part}"));
        Write("part", part);
    }

    /// <summary>The mixers have what sounded in the last frame.</summary>
    protected override void LateFrame()
    {
        foreach (var (mixer, file) in _tracks)
        {
            mixer.Render(_frame);
            file.Write(_frame);
        }
        if (DVK_GameInputProvider.CurrentCarController is { } car && car.GetInChildren<VehicleEngineSound>(includeInactive: true) is { } engine)
            _frames.WriteLine(Describe(car, engine));
        _count++;
    }

    /// <summary>The clatter of an old engine is no part of its loops, which are held against its revolutions.</summary>
    static bool IsValve(AudioSource source) => source.Clip!.Name.StartsWith("car/valve_", StringComparison.Ordinal);

    static bool IsOf(AudioSource source, string folder) => source.Clip!.Name.StartsWith(folder + "/", StringComparison.Ordinal);

    string Describe(DVK_CarControllerV4 car, VehicleEngineSound engine)
    {
        var pack = VehicleEngineSound.PackOf(Container.Current.Resolve<GenericParameter<VehicleSoundEngineType>>("EngineType").Value);
        var isPlaying = engine.GetAllInChildren<AudioSource>().Exists(source => source.IsPlaying && source.Clip!.Name.Contains(pack));
        return Invariant($"{Seconds:F3},{(engine.gasPedalPressing ? 1 : 0)},{car.speed:F1},{car.currentGear + 1},{car.engineRPM:F0},")
            + Invariant($"{engine.engineCurrentRPM * engine.PitchBend:F0},{engine.clipsValue},{(engine.useRPMLimit && engine.clipsValue > 1 ? 1 : 0)},")
            + Invariant($"{engine.engineLoad},{pack},{engine.pitchMultiplier},{(isPlaying ? 1 : 0)}");
    }

    void Separate(string name, Func<AudioSource, bool> hears) => Audio.Tracks.Add((NewTrack(name), hears));

    Mixer NewTrack(string name)
    {
        var mixer = new Mixer(SampleRate);
        _tracks.Add((mixer, GameLoop.Current.Own(new WaveFile(Path.Combine(_folder, name + ".wav"), SampleRate))));
        return mixer;
    }

    StreamWriter NewTable(string name, string columns)
    {
        var table = GameLoop.Current.Own(new StreamWriter(Path.Combine(_folder, name + ".csv")));
        table.WriteLine(columns);
        return table;
    }

    void Write(string kind, string what) => _moments.WriteLine(Invariant($"{Seconds:F3},{kind},{what}"));
}
