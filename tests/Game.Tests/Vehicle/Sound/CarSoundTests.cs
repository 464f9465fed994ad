using static Hairpin.Game.VehicleEngineSound.AggressivnessEnum;

namespace Hairpin.Game.Tests;

public class CarSoundTests
{
    [Fact]
    public void A_skid_is_heard_while_it_smokes_and_each_of_two_surfaces_in_its_own_way()
    {
        using var rig = Listen(TestLane.TwoSurfaces);
        rig.Car.SetSpeedLimit(36);
        var tyres = rig.Car.Get<TyreSounds>()!;
        var wheels = rig.Car.GetAllInChildren<WheelSkidEffects>();
        var (lastSmoke, smokingFrames, quietFrames) = (double.NegativeInfinity, 0, 0);
        for (rig.Driver.Holds = true; Time.Now < 14; rig.Game.Frame())
        {
            if (wheels.Exists(wheel => wheel.IsSmoking))
            {
                (lastSmoke, smokingFrames) = (Time.Now, smokingFrames + 1);
                Assert.True(tyres.ScrabbleVolume > 0);
                Assert.True(tyres.SquealVolume > 0 || !rig.FrontLeft.Get<WheelSkidEffects>()!.IsSmoking);
            }
            else if (Time.Now > lastSmoke + 0.11)
            {
                quietFrames++;
                Assert.Equal((0, 0), (tyres.SquealVolume, tyres.ScrabbleVolume));
            }
        }

        Assert.True(smokingFrames > 30 && quietFrames > 30, $"{smokingFrames} frames smoked, {quietFrames} were quiet.");
    }

    [Fact]
    public void A_ford_is_heard_under_throttle_and_not_after_the_car_is_gone()
    {
        using var rig = Listen();
        var throttle = rig.Game.Get<GenericParameter<bool>>("CarThrottleInput");
        var ford = new SceneObject("Ford") { Position = new(15, 0, 0) };
        Scene.Active.Add(ford.With(new Trigger { Size = new(10, 0.1f, 10) }, new RoadSpecialWater()));
        bool IsHeardAfter(Action change)
        {
            change();
            rig.Game.Run(0.5);
            return rig.Game.Get<AudioSourceController>().IsPlaying(SoundType.WaterBlock);
        }

        Assert.False(IsHeardAfter(() => rig.Lane.Place(rig.Car.Rigid, 15)));
        Assert.True(IsHeardAfter(() => throttle.Value = true));
        Assert.True(IsHeardAfter(() => rig.Lane.Place(rig.Car.Rigid, 20)));
        Assert.False(IsHeardAfter(() => rig.Lane.Place(rig.Car.Rigid, 30)));
        Assert.True(IsHeardAfter(() => rig.Lane.Place(rig.Car.Rigid, 15)));
        Assert.False(IsHeardAfter(rig.Car.SceneObject.Destroy));
    }

    [Fact]
    public void Bumps_and_gear_changes_are_heard()
    {
        using var rig = Listen(TestLane.Bumps);
        rig.Driver.Power = 10;
        rig.Car.SetSpeedLimit(70);
        HashSet<string> heard = [];
        for (rig.Driver.Holds = true; Time.Now < 10; rig.Game.Frame())
            heard.UnionWith(rig.Car.GetAllInChildren<AudioSource>().Where(source => source.IsPlaying).Select(source => source.Clip!.Name));

        string[] kinds = ["car/bump", "car/gear_change", "surfaces/wind", "surfaces/dirt"];
        Assert.All(kinds, kind => Assert.Contains(heard, name => name.StartsWith(kind)));
    }

    [Fact]
    public void The_note_climbs_through_a_gear_steps_down_with_the_next_and_settles_at_top_speed()
    {
        using var rig = Listen();
        rig.Driver.Power = 10;
        rig.Car.SetSpeedLimit(40);
        rig.Driver.Holds = true;
        rig.Game.Get<GenericParameter<bool>>("CarThrottleInput").Value = true;
        var engine = rig.Car.Get<VehicleEngineSound>()!;
        var limiter = rig.Car.GetAllInChildren<AudioSource>().Find(source => source.Clip!.Name.EndsWith("maxRPM"))!;
        float RunWhile(Func<bool> condition)
        {
            for (var end = Time.Now + 10; condition() && Time.Now < end; rig.Game.Frame())
                Assert.True(limiter.Volume == 0, $"The limiter stutters at {rig.Car.speed} km/h.");
            return engine.engineCurrentRPM * engine.PitchBend;
        }

        var slow = RunWhile(() => rig.Car.speed < 10);
        var top = RunWhile(() => rig.Car.currentGear == 0);
        var changed = Time.Now;
        var second = RunWhile(() => Time.Now < changed + 0.3);
        var settled = RunWhile(() => Time.Now < changed + 4);
        Assert.True(slow < 0.85f * top, $"It climbs from {slow} to {top}.");
        Assert.True(second < 0.8f * top, $"It steps from {top} down to {second}.");
        Assert.True(settled < 0.95f * second, $"It holds {second} for good.");
    }

    [Fact]
    public void An_engine_at_top_speed_holds_no_note_for_three_seconds()
    {
        using var rig = Listen(TestLane.Flat with { Length = 400 });
        rig.Driver.Power = 10;
        rig.Car.SetSpeedLimit(40);
        rig.Driver.Holds = true;
        rig.Game.Get<GenericParameter<bool>>("CarThrottleInput").Value = true;
        rig.Game.Run(8);
        var engine = rig.Car.Get<VehicleEngineSound>()!;
        List<float> notes = [];
        for (var end = Time.Now + 18; Time.Now < end; rig.Game.Frame()) notes.Add(engine.engineCurrentRPM * engine.PitchBend);

        for (var at = 0; at + 180 <= notes.Count; at += 15)
        {
            var span = notes.GetRange(at, 180);
            Assert.True(span.Max() > span.Min() * 1.06f, $"It holds {notes[at]}.");
        }
    }

    [Theory]
    [InlineData(true, 500, 2400)]
    [InlineData(true, 4400, 5200)]
    [InlineData(true, 9000, 8000)]
    [InlineData(false, 4400, 950)]
    public void Under_throttle_the_sound_never_idles_and_without_it_always(bool throttle, float rpm, float heard)
    {
        using var rig = Listen();
        rig.Game.Get<GenericParameter<bool>>("CarThrottleInput").Value = throttle;
        rig.Game.Get<GenericParameter<float>>("Rpm").Value = rpm;
        Assert.Equal(heard, rig.Car.Get<SoundDataListener>()!.ResolveTargetEngineRpm(), tolerance: 0.1f);
    }

    [Theory]
    [InlineData(5000, 0)]
    [InlineData(6500, 0.5f)]
    [InlineData(12_000, 1)]
    public void A_bump_is_as_loud_as_it_is_hard(float force, float volume)
    {
        using var rig = Listen();
        rig.Car.PlayBump(force);
        var bump = Assert.Single(
            rig.Car.GetAllInChildren<AudioSource>(), source => source is { Name: "Bump Sound AudioSource", IsPlaying: true });
        Assert.Equal(volume, bump.Volume);
    }

    [Theory]
    [InlineData(0.25f, HapticType.Light)]
    [InlineData(2, HapticType.Heavy)]
    public void The_higher_a_car_falls_from_the_harder_it_is_felt(float metres, HapticType hardest)
    {
        using var rig = Listen();
        List<HapticType> felt = [];
        EventManager.HapticPulse += felt.Add;
        rig.Car.Rigid.Teleport(rig.Car.Rigid.Position + Vector3.UnitY * metres, rig.Car.Rigid.Rotation);
        rig.Game.Run(1.5);
        Assert.Equal(hardest, felt.Max());
    }

    /// <summary>The player's car stands on the camera's left, and a rival's on its right.</summary>
    [Fact]
    public void Each_of_two_engines_is_heard_from_its_side_until_its_group_is_muted_or_its_master_volume_down()
    {
        using var rig = Listen(TestLane.Flat with { HalfWidth = 12 });
        rig.Game.Get<AmbientCrossfadePlayer>().IsEnabled = false;
        Scene.Active.Add(new SceneObject("Ear") { Position = new(-5, 2, -4), Angles = new(0, 90, 0) }.With(new Camera()));
        var rival = TestDriver.In(CarTemplates.Rival(CarType.PS_009), rig.Lane, z: -8);
        rig.Car.NGear = rival.CarController.NGear = true;
        (float Left, float Right) Heard(bool own, bool others)
        {
            rig.Game.Get<GenericParameter<bool>>("CarThrottleInput").Value = own;
            (rig.Driver.Holds, rival.Holds) = (own, others);
            rig.Game.Run(2);
            var (samples, left, right) = (new float[2 * 44_100 / 60], 0f, 0f);
            for (var frame = 0; frame < 30; frame++)
            {
                rig.Game.Frame(1 / 60.0);
                Audio.Output!.Render(samples);
                for (var i = 0; i < samples.Length; i += 2)
                    (left, right) = (left + samples[i] * samples[i], right + samples[i + 1] * samples[i + 1]);
            }
            return (left, right);
        }

        Assert.True(rig.Game.RunUntil(() => AudioClip.Loaded.Count(clip => clip.Name.StartsWith("engines/")) > 30, limitSeconds: 600));
        var (left, right) = Heard(own: true, others: false);
        Assert.True(left > right * 1.5f, $"The player's engine: {left} on its side, {right} on the other.");
        (left, right) = Heard(own: false, others: true);
        Assert.True(right > left * 1.5f, $"The rival's engine: {right} on its side, {left} on the other.");

        var rivals = rig.Game.Get<SoundMix>().Engines[VehicleEngineSound.PrefabType.Opponent];
        rivals.Volume = 0;
        Assert.True(Heard(own: false, others: true).Right < right / 10);

        rivals.Volume = 1;
        rival.CarController.Get<VehicleEngineSound>()!.masterVolume = 0;
        Assert.True(Heard(own: false, others: true).Right < right / 10);
    }

    /// <summary>Besides the wind, an engine has an idle and a limiter; each further band has one loop or two, and so has a wild engine.</summary>
    [Theory]
    [InlineData(VehicleEngineSound.SoundLevels.One, VehicleEngineSound.OffLoadType.Prerecorded, Off, 3)]
    [InlineData(VehicleEngineSound.SoundLevels.Three, VehicleEngineSound.OffLoadType.Prerecorded, Off, 9)]
    [InlineData(VehicleEngineSound.SoundLevels.Seven, VehicleEngineSound.OffLoadType.Prerecorded, On, 19)]
    [InlineData(VehicleEngineSound.SoundLevels.Seven, VehicleEngineSound.OffLoadType.Simulated, Off, 10)]
    public void An_engine_plays_in_as_many_bands_as_it_is_told_and_is_given_back_out_of_earshot(
        VehicleEngineSound.SoundLevels levels, VehicleEngineSound.OffLoadType offLoad, VehicleEngineSound.AggressivnessEnum wild, int loops)
    {
        using var rig = Listen();
        var engine = rig.Car.Get<VehicleEngineSound>()!;
        int Loops() => rig.Car.GetAllInChildren<AudioSource>()
            .Count(source => source.Loop && source.Name == VehicleEngineSound.AudioSources);
        (engine.soundLevels, engine.offLoadType, engine.enableAggressivness) = (levels, offLoad, wild);
        rig.Game.Run(0.1);
        Assert.Equal(loops, Loops());

        var ear = Scene.Active.Add(new SceneObject("Ear") { Position = new(0, 0, 400) }.With(new Camera()));
        engine.optimiseAudioSources = VehicleEngineSound.DistanceOptimisation.Destroy;
        rig.Game.Run(0.1);
        Assert.Equal(0, Loops());
        ear.Transform.Position = default;
        rig.Game.Run(0.1);
        Assert.Equal(loops, Loops());
    }

    [Fact]
    public void Another_recording_of_the_wind_is_heard_once_its_number_has_changed()
    {
        using var rig = Listen();
        var engine = rig.Car.Get<VehicleEngineSound>()!;
        rig.Driver.Holds = true;
        rig.Game.Run(3);
        bool IsHeard(string clip) => rig.Car.GetAllInChildren<AudioSource>()
            .Exists(source => source.Name == VehicleEngineSound.AudioSources && source.IsPlaying && source.Clip!.Name == clip);
        engine.windNoiseClip = AudioClip.Named("surfaces/dirt");
        rig.Game.Frame();
        Assert.Equal((true, false), (IsHeard("surfaces/wind"), IsHeard("surfaces/dirt")));

        engine.windClipID++;
        rig.Game.Frame();
        Assert.Equal((false, true), (IsHeard("surfaces/wind"), IsHeard("surfaces/dirt")));
    }

    [Fact]
    public void A_car_makes_the_layers_it_is_set_up_for_and_all_it_plays_can_be_muted()
    {
        using var rig = new CarOnLane();
        rig.Car.audioType = DVK_CarControllerV4.AudioType.TwoSource;
        rig.Car.engineClipHigh = AudioClip.Named("surfaces/reverse_whine");
        (EventManager.GameStarted, EventManager.IsStartupLoading, Audio.Output) = (true, false, new(44_100));
        rig.Game.Run(0.1);
        var sources = rig.Car.SceneObject.Find(DVK_Core.AllAudioSources)!.Children;
        var layers = sources.Where(source => source.Name.StartsWith("Engine Sound")).ToList();

        Assert.Equal(5, layers.Count);
        Assert.Equal(2, layers.Count(layer => layer.Require<AudioSource>().LowPass == 3000));
        Assert.Null(rig.Car.blowSound);
        Assert.Equal((true, 0), (rig.Car.engineSoundHigh!.IsPlaying, rig.Car.engineSoundHigh.Volume));

        rig.Lane.Place(rig.Car.Rigid, x: 200);
        (rig.Car.direction, rig.Driver.Steer) = (-1, 0);
        rig.Game.Run(3);
        Assert.True(rig.Car.reversingSound!.IsPlaying);
        rig.Car.MuteDvkDrivingSounds();
        Assert.Equal((false, 0), (rig.Car.reversingSound.IsPlaying, rig.Car.reversingSound.Volume));
    }

    [Fact]
    public void A_source_that_goes_by_itself_leaves_time_to_play_it()
    {
        using var rig = Listen();
        var relay = DVK_Core.NewAudioSource(rig.Car.SceneObject, "Once", 1, 10, volume: 1, AudioClip.Named("car/indicator"),
            loop: false, playNow: false, destroyAfterFinished: true);
        Assert.True(rig.Game.RunUntil(() => relay.Clip!.IsReady, limitSeconds: 600));
        relay.Play();
        Assert.True(relay.IsPlaying);

        Assert.True(rig.Game.RunUntil(() => !relay.Lives(), limitSeconds: 2));
    }

    static CarOnLane Listen(TestLane? lane = null)
    {
        var rig = new CarOnLane(lane);
        (EventManager.GameStarted, EventManager.IsStartupLoading, Audio.Output) = (true, false, new(44_100));
        rig.Game.Run(0.5);
        return rig;
    }
}
