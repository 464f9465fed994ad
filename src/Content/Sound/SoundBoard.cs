namespace Hairpin.Content;

/// <summary>A button for every sound: tap one, or hold it if it loops. Engines rev up while they are held.</summary>
sealed class SoundBoard : Component
{
    const int Columns = 5;
    const float RowHeight = 66, HeadingHeight = 44;
    const float IdleRpm = 950, TopRpm = 7200, RpmASecond = 3000;

    [Inject] ISoundSettingsProvider _settings = null!;
    [Inject] SoundMix _mix = null!;
    [Inject("EngineType")] GenericParameter<VehicleSoundEngineType> _engineType = null!;
    [Inject("EnginePitch")] GenericParameter<float> _enginePitch = null!;

    readonly List<Piece> _pieces = [];
    readonly List<(KitButton Button, AudioSource Source)> _loops = [];
    readonly List<(KitButton Button, VehicleSoundEngineType Type)> _engines = [];
    VehicleEngineSound _engine = null!;
    float _y = 84;

    [Stage("SoundBoard")]
    static async Task Open(Stage stage)
    {
        EventManager.LoadParameterAssets?.Invoke();
        (EventManager.GameStarted, EventManager.IsStartupLoading) = (true, false);
        Scene.Find<AmbientCrossfadePlayer>()!.IsEnabled = false;
        var board = stage.Show(new("Sound board")).Add(new SoundBoard());
        var heading = Kit.Label(Theme.Page.Strip(16, 60), "SOUND BOARD", Theme.Number.Sized(48), Align.Left);
        stage.Show(Kit.Layer("Page", Sorting.Screen, [Kit.MenuBackground(Theme.PopupBlue), heading, .. board._pieces]));

        await stage.Step("as it starts");
        SoundManager.PlaySound(SoundType.Milestone);
        await stage.Step("a milestone", 0.2);
        stage.Check(Scene.Find<AudioSourceController>()!.IsPlaying(SoundType.Milestone) == Audio.IsHeard, "it plays if somebody listens");
    }

    protected override void Created()
    {
        var shots = _settings.GetAllSoundSettings().Values.Where(sound => !sound.Loop).Select(sound => sound.SoundType);
        Section("Interface", shots, type => $"{type}", (button, type) => button.SoundType = type);
        Section("Car", Clips("car"), Path.GetFileName, AddShot);
        Section("Surfaces: hold", Clips("surfaces"), Path.GetFileName, AddLoop);
        Section("Places: hold", Clips("ambience"), Path.GetFileName, AddLoop);

        var engines = Enum.GetValues<VehicleSoundEngineType>().DistinctBy(VehicleEngineSound.PackOf);
        Section("Engines: hold", engines, VehicleEngineSound.PackOf, (button, type) => _engines.Add((button, type)));
        _engine = SceneObject.Add(new VehicleEngineSound
        {
            soundLevels = VehicleEngineSound.SoundLevels.Seven,
            enableAggressivness = VehicleEngineSound.AggressivnessEnum.On,
            aggressivnessMaster = 0.4f,
        });
        _enginePitch.Value = 1;
    }

    protected override void Frame()
    {
        foreach (var (button, source) in _loops) source.Sustain(button.IsPressed ? 1 : 0);

        var held = _engines.Find(each => each.Button.IsPressed);
        _engine.gasPedalPressing = held.Button is not null;
        if (_engine.gasPedalPressing) _engineType.Value = held.Type;

        // Released, it falls to idle, lingers there and dies.
        var rpm = _engine.engineCurrentRPM;
        _engine.engineCurrentRPM = _engine.gasPedalPressing ? Maths.MoveTowards(rpm, TopRpm, RpmASecond * Time.Delta)
            : Maths.MoveTowards(rpm, 0, (rpm > IdleRpm ? RpmASecond : RpmASecond / 20) * Time.Delta);
    }

    static IEnumerable<string> Clips(string folder) =>
        ContentFiles.In($"sounds/{folder}", "*.ogg").Select(path => $"{folder}/{Path.GetFileNameWithoutExtension(path)}");

    void AddShot(KitButton button, string clip) => button.Clicked += NewSource(clip, loop: false).Play;

    void AddLoop(KitButton button, string clip) => _loops.Add((button, NewSource(clip, loop: true)));

    AudioSource NewSource(string clip, bool loop) =>
        SceneObject.Add(new AudioSource { Clip = AudioClip.Named(clip), Loop = loop, Group = _mix.Effects });

    void Section<T>(string title, IEnumerable<T> sounds, Func<T, string?> nameOf, Action<KitButton, T> wire)
    {
        _pieces.Add(Kit.Label(Theme.Page.Strip(_y, HeadingHeight), title, Theme.Small, Align.Left));
        _y += HeadingHeight;
        foreach (var row in sounds.Chunk(Columns))
        {
            foreach (var (column, sound) in row.Index())
            {
                var button = Kit.Button(Theme.Page.Strip(_y, RowHeight - 6).Column(column, Columns, 8), nameOf(sound)!, Theme.Blue);
                (button.SoundType, button.Label.Style) = (SoundType.None, Theme.Tiny);
                wire(button, sound);
                _pieces.Add(button);
            }
            _y += RowHeight;
        }
    }
}
