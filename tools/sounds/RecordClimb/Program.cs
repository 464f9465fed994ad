// Plays a minute of the real game in virtual time and writes what it sounds like into a folder, for ears and for check_climb.py:
// mix.wav is everything, engine.wav the same minute with the engine alone, frames.csv what the engine was told.
using System.Runtime.InteropServices;
using static System.FormattableString;

const int SampleRate = 44_100, FramesASecond = 60, Seconds = 60;

if (args is not [var folder, var levelText] || !int.TryParse(levelText, out int level))
{
    Console.Error.WriteLine("RecordClimb takes a folder and a level from 1 to 24.");
    return 1;
}
Directory.CreateDirectory(folder);
Record("mix.wav", engineAlone: false);
Record("engine.wav", engineAlone: true);
return 0;

void Record(string file, bool engineAlone)
{
    using var game = GameHost.Start(rebind: ChooseLevel);
    var engine = game.Get<VehicleEngineSound>();
    var mixer = Audio.Output = new Mixer(SampleRate);
    var samples = new float[2 * SampleRate * Seconds];
    List<string> frames = ["pack,playing,value,pitch,load"];
    for (int frame = 0, length = 2 * SampleRate / FramesASecond; frame < Seconds * FramesASecond; frame++)
    {
        if (frame > 5 * FramesASecond) Play(game);
        game.Frame();
        if (engineAlone) SilenceTheRest();
        mixer.Render(samples.AsSpan(frame * length, length));
        frames.Add(Describe(game, engine));
    }
    WriteWave(Path.Combine(folder, file), samples);
    File.WriteAllLines(Path.Combine(folder, "frames.csv"), frames);
}

static void SilenceTheRest()
{
    foreach (var source in Scene.FindAll<AudioSource>())
    {
        if (source.Name != VehicleEngineSound.AudioSources) source.IsEnabled = false;
    }
}

void ChooseLevel(Container container)
{
    foreach (var name in (string[])["CurrentLevelID", "ReachedMaxLevelID", "LastSelectedActiveCarID", "carUnlockCount"])
        container.Resolve<GenericParameter<int>>(name).Value = level;
    container.Resolve<GenericParameter<int>>("CurrentMountain").Value = (level - 1) / LevelDatabaseSO.CarsPerMountain;
    SaveSystem.SaveCommonParameterAssets();
}

// Holds until the car is out of breath, buys power if he can, and goes on when it has rested and idles.
static void Play(GameHost game)
{
    float tiredness = game.Get<GenericParameter<float>>("StaminaValue").Value;
    if (Pointer.IsDown && tiredness >= 1)
    {
        game.Finger.Up();
        game.Get<UpgradeShop>()[CarUpgradeCondition_A.POWER].TryBuy();
    }
    else if (!Pointer.IsDown && tiredness == 0 && game.Get<VehicleEngineSound>().engineCurrentRPM < 1000)
    {
        game.Finger.Down();
    }
}

static string Describe(GameHost game, VehicleEngineSound engine)
{
    string pack = VehicleEngineSound.PackOf(game.Get<GenericParameter<VehicleSoundEngineType>>("EngineType").Value);
    bool isPlaying = engine.GetAllInChildren<AudioSource>().Exists(source => source.IsPlaying && source.Clip!.Name.Contains(pack));
    float pitch = game.Get<GenericParameter<float>>("EnginePitch").Value;
    return Invariant($"{pack},{(isPlaying ? 1 : 0)},{engine.clipsValue},{pitch},{engine.engineLoad}");
}

static void WriteWave(string path, float[] stereo)
{
    const short FloatFormat = 3, Channels = 2, BytesAFrame = 8, BitsASample = 32;
    var data = MemoryMarshal.AsBytes(stereo.AsSpan());
    using var writer = new BinaryWriter(File.Create(path));
    writer.Write("RIFF"u8);
    writer.Write(36 + data.Length);
    writer.Write("WAVEfmt "u8);
    writer.Write(16);
    writer.Write(FloatFormat);
    writer.Write(Channels);
    writer.Write(SampleRate);
    writer.Write(SampleRate * BytesAFrame);
    writer.Write(BytesAFrame);
    writer.Write(BitsASample);
    writer.Write("data"u8);
    writer.Write(data.Length);
    writer.Write(data);
}
