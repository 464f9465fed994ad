using System.Runtime.InteropServices;

namespace Hairpin.Engine.Tests;

public sealed class AudioTests : IDisposable
{
    const int Rate = 48_000;

    readonly TestLoop _loop = new();
    readonly Mixer _mixer = new(Rate);

    public AudioTests() => Audio.Output = _mixer;

    public void Dispose() => _loop.Dispose();

    [Theory]
    [InlineData(1, 0, 0, 0, 441, 1, 1)]
    [InlineData(2, -1, 0, 0, 882, 1, 0)]
    [InlineData(0.5, 0.5, 0, 0, 220.5, 0.5, 1)]
    [InlineData(1, 0, 441, 0, 441, 0.707, 0.707)]
    [InlineData(1, 0, 110, 0, 441, 0.062, 0.062)]
    [InlineData(1, 0, 0, 1764, 441, 0.062, 0.062)]
    public void A_tone_follows_pitch_pan_and_filters(
        float pitch, float pan, float lowPass, float highPass, float hertz, float left, float right)
    {
        Add(new() { Clip = Tone(), Loop = true, Pitch = pitch, Pan = pan, LowPass = lowPass, HighPass = highPass }).Play();
        Hear(0.3);

        var heard = Hear(1);
        Assert.Equal(hertz, heard.Zip(heard[1..]).Count(pair => pair.First.X < 0 && pair.Second.X >= 0), 1.5);
        Assert.Equal(left, Level(heard).X, 0.01);
        Assert.Equal(right, Level(heard).Y, 0.01);
    }

    [Fact]
    public void Groups_multiply_and_a_placed_sound_comes_from_its_side_and_fades_with_distance()
    {
        _loop.Add(new SceneObject("Eye").With(new Camera()));
        var group = new MixerGroup(new MixerGroup { Volume = 0.5f }) { Volume = 0.8f };
        var source = Add(new() { Clip = Tone(), Loop = true, Group = group, MinDistance = 5 });
        source.Transform.Position = new(6, 0, 8);
        source.Play();
        Hear(0.3);

        var level = Level(Hear(0.5));
        Assert.Equal(0.08, level.X, 0.002);
        Assert.Equal(0.2, level.Y, 0.002);
    }

    [Fact]
    public void Jumps_of_volume_and_pitch_a_start_and_a_stop_make_no_click_and_end_in_true_silence()
    {
        var source = Add(new() { Clip = Tone(), Loop = true });
        List<Vector2> heard = [];
        for (var frame = 0; frame < 120; frame++)
        {
            source.Sustain(frame % 7 == 6 ? 0 : frame % 3 / 2f, pitch: 0.5f + frame % 2 / 2f);
            heard.AddRange(Hear(1 / 60.0));
        }
        source.SceneObject.Destroy();
        heard.AddRange(Hear(0.3));

        var sharpestBend = Enumerable.Range(2, heard.Count - 2).Max(i => MathF.Abs(heard[i].X - 2 * heard[i - 1].X + heard[i - 2].X));
        Assert.InRange(sharpestBend, 0.0003f, 0.003f);
        Assert.Equal(Vector2.Zero, Level(Hear(0.1)));
    }

    [Fact]
    public void Each_ear_hears_another_moment_of_a_wide_loop()
    {
        var firstFifth = AudioClip.Of(new Wave([.. Enumerable.Range(0, Rate).Select(i => (short)(i < Rate / 5 ? 20_000 * MathF.Sin(i * 0.06f) : 0))], Rate));
        Add(new() { Clip = firstFifth, Loop = true, Width = 1 }).Play();
        var (heard, after) = (Level(Hear(0.4)), Level(Hear(0.6)));

        Assert.True(heard.X > 0.1f && after.Y > 0.1f);
        Assert.Equal((0, 0), (heard.Y, after.X));
    }

    [Fact]
    public void A_loop_that_starts_anywhere_begins_differently_each_time()
    {
        var rising = AudioClip.Of(new Wave([.. Enumerable.Range(0, 10 * Rate).Select(i => (short)(i / 20f * MathF.Sin(i * 0.06f)))], Rate));
        var source = Add(new() { Clip = rising, Loop = true, StartsAnywhere = true });
        var levels = Enumerable.Range(0, 5).Select(_ =>
        {
            source.Play();
            Hear(0.2);
            return Level(Hear(0.1)).X;
        }).Order().ToArray();

        Assert.All(levels.Zip(levels[1..]), pair => Assert.True(pair.Second > pair.First + 0.02f));
    }

    [Fact]
    public void A_loop_that_was_silent_is_still_in_step_with_its_twin()
    {
        var (loud, silent) = (Add(new() { Clip = Tone(), Loop = true }), Add(new() { Clip = Tone(), Loop = true, Volume = 0 }));
        loud.Play();
        silent.Play();
        for (var frame = 0; frame < 300; frame++)
        {
            loud.Pitch = silent.Pitch = 1 + MathF.Sin(frame * 0.1f) / 2;
            Hear(1 / 60.0);
        }
        silent.Volume = 1;
        Hear(0.2);

        Assert.Equal(2, Level(Hear(0.5)).X, 0.01);
    }

    [Fact]
    public void A_shot_is_heard_whole_and_once_even_if_its_frame_was_long_and_ends_without_a_sound_card_too()
    {
        var source = Add(new() { Clip = Tone(seconds: 0.2f) });
        source.Play();
        _loop.Frame();
        _loop.Loop.Frame(0.5);
        Assert.Equal(MathF.Sqrt(0.2f), Level(Hear(1)).X, 0.01);

        source.Play();
        _loop.Run(0.3);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_sound_grows_no_quieter_beyond_its_greatest_distance_and_higher_as_it_comes_closer()
    {
        _loop.Add(new("Ear")).Add(new Camera());
        var source = Add(new() { Clip = Tone(), Loop = true, MinDistance = 5, MaxDistance = 20, DopplerLevel = 1 });
        source.Play();
        float LevelAt(float z)
        {
            source.Transform.Position = new(0, 0, z);
            Hear(0.3);
            return Level(Hear(0.5)).X;
        }

        Assert.Equal(0.5f, LevelAt(10), 0.01f);
        Assert.Equal(0.25f, LevelAt(400), 0.01f);

        // At 34.3 m/s the tone of 441 Hz is a tenth higher.
        source.Transform.Position = new(0, 0, 100);
        Hear(0.5);
        var waves = 0;
        for (var frame = 0; frame < 120; frame++)
        {
            source.Transform.Position -= Vector3.UnitZ * 34.3f / 60;
            var heard = Hear(1 / 60.0);
            for (var i = 1; i < heard.Length && frame >= 60; i++) waves += heard[i - 1].X < 0 && heard[i].X >= 0 ? 1 : 0;
        }
        Assert.InRange(waves, 475, 490);
    }

    [Theory]
    [InlineData(1, 1, 1, 1)]
    [InlineData(0, 1, 1, 0.71f)]
    [InlineData(1, 1, 0, 1.18f)]
    [InlineData(0, 0, 0, 0)]
    public void A_groups_equaliser_takes_away_what_it_is_told(float low, float middle, float high, float left)
    {
        var outer = new MixerGroup { Equaliser = new(low, middle, high) };
        Add(new() { Clip = Tone(), Loop = true, Group = new(outer) }).Play();
        Hear(0.3);
        Assert.Equal(left, Level(Hear(0.5)).X, 0.02f);
    }

    [Fact]
    public void In_a_tunnel_a_short_sound_echoes_and_outside_it_doesnt()
    {
        var ear = _loop.Add(new("Ear")).Add(new Camera());
        _loop.Add(new("Tunnel")).Add(new ReverbZone { Preset = ReverbPreset.Tunnel });
        var source = Add(new() { Clip = Tone(seconds: 0.2f) });
        float AfterTheEnd()
        {
            Hear(1);
            source.Play();
            Hear(0.5);
            return Level(Hear(0.2)).X;
        }

        Assert.InRange(AfterTheEnd(), 0.02f, 0.4f);
        ear.Transform.Position = new(100, 0, 0);
        Hear(5);
        Assert.Equal(0, AfterTheEnd(), 0.001f);
    }

    [Fact]
    public void Thirty_sounds_that_come_and_go_while_another_thread_renders_stay_under_the_ceiling()
    {
        var sources = Enumerable.Range(0, 30).Select(i => Add(new() { Clip = Tone(), Loop = i % 2 == 0, Pitch = 1 + i / 50f })).ToArray();
        float peak = 0;
        var card = new Thread(() =>
        {
            var buffer = new float[882];
            for (var i = 0; i < 200; i++)
            {
                _mixer.Render(buffer);
                peak = MathF.Max(peak, buffer.Max(MathF.Abs));
            }
        });
        Array.ForEach(sources, source => source.Play());
        _loop.Frame();
        card.Start();
        for (var frame = 0; card.IsAlive; frame++)
        {
            sources[frame % sources.Length].Play();
            _loop.Frame();
        }

        Assert.InRange(peak, 0.8f, 0.89f);
    }

    [Fact]
    public void A_loop_from_a_file_has_no_joint_and_a_missing_file_is_named_once()
    {
        var samples = AudioClip.Read("surfaces/reverse_whine").Samples;
        float Bend(int at) => MathF.Abs(samples[(at + 1) % samples.Length] - 2 * samples[at % samples.Length] + samples[at - 1]);
        Assert.Equal(1.5 * 44_100, samples.Length);
        Assert.InRange(MathF.Max(Bend(samples.Length - 1), Bend(samples.Length)), 0, Enumerable.Range(1000, 1000).Max(Bend));

        var source = Add(new() { Clip = AudioClip.Named("car/kazoo"), Loop = true });
        for (var frame = 0; frame < 10; frame++)
        {
            source.Sustain(1);
            Assert.Equal(Vector2.Zero, Level(Hear(1 / 60.0)));
        }
        Assert.Contains("car/kazoo", Assert.Single(Log.Journal!.Warnings));
    }

    static AudioClip Tone(float seconds = 1) => AudioClip.Of(
        new([.. Enumerable.Range(0, (int)(seconds * 44_100)).Select(i => (short)(8192 * Math.Sin(i * Math.Tau / 100)))], 44_100));

    /// <summary>Of each side; 1 is the tone at full volume.</summary>
    static Vector2 Level(Vector2[] heard) =>
        Vector2.SquareRoot(heard.Aggregate(Vector2.Zero, (sum, frame) => sum + frame * frame) * 32 / heard.Length);

    AudioSource Add(AudioSource source) => _loop.Add(new("Source")).Add(source);

    Vector2[] Hear(double seconds)
    {
        var heard = new Vector2[(int)Math.Round(seconds * 60) * Rate / 60];
        for (var at = 0; at < heard.Length; at += Rate / 60)
        {
            _loop.Frame();
            _mixer.Render(MemoryMarshal.Cast<Vector2, float>(heard.AsSpan(at, Rate / 60)));
        }
        return heard;
    }

    [Fact]
    public void A_sound_that_was_cut_off_anywhere_is_refused()
    {
        var file = ContentFiles.Read("sounds/interface/Button.ogg", bytes => bytes);

        for (var length = 0; length < file.Length; length += 97)
            Assert.Throws<InvalidDataException>(() => AudioClip.Decode(file[..length]));
        Assert.Throws<InvalidDataException>(() => AudioClip.Decode(file[..^1]));
    }
}
