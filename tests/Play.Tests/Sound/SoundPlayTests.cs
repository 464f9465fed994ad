using static Hairpin.Play.Tests.OnTheRoad;

namespace Hairpin.Play.Tests;

public class SoundPlayTests
{
    const int Rate = 44_100, FrameSamples = 2 * Rate / 60;

    [Fact]
    public void A_game_that_nobody_hears_reads_no_clip_and_goes_the_same_way_as_one_that_is_heard()
    {
        static (Vector3 Place, float NextThrow, bool HasClips) Drive(bool isHeard)
        {
            using var game = Start();
            Audio.Output = isHeard ? new(Rate) : null;
            game.Finger.Down();
            game.Run(10);
            return (CarPosition, Chance.Value, AudioClip.Loaded.Any());
        }

        var heard = Drive(isHeard: true);
        Assert.True(heard.HasClips);
        Assert.Equal(heard with { HasClips = false }, Drive(isHeard: false));
    }

    [Fact]
    public void The_sliders_of_the_settings_halve_and_silence_everything_at_once()
    {
        // The same seconds of the same game, with both sliders pulled to a share while the car skids off.
        static float[] HeardAt(float share)
        {
            using var game = Listen();
            game.Finger.Tap("Settings");
            Hear(game, 0.5);
            var settings = game.Get<SettingsScreenController>();
            foreach (var slider in (Slider[])[settings.SoundSlider, settings.MusicSlider])
            {
                var track = slider.RectTransform.CanvasRect;
                game.Finger.Tap(track.Center.X + (share - 0.5f) * track.Size.X * 0.99f, track.Center.Y);
            }
            Assert.Equal(share * 100, game.Parameter<float>("SoundFX").Value, 1.0);
            Assert.Equal(share * 100, game.Parameter<float>("Music").Value, 1.0);

            Hear(game, 0.15);
            var atOnce = Hear(game, 0.5);
            game.Finger.Tap("Close");
            Hear(game, 0.3);
            game.Finger.Down();
            return [.. atOnce, .. Hear(game, 6)];
        }

        var (full, half) = (HeardAt(1), HeardAt(0.5f));
        Assert.All(full.Chunk(Rate).Zip(half.Chunk(Rate)), part => Assert.Equal(0.5, Level(part.Second) / Level(part.First), 0.02));
        Assert.Equal(0, Level(HeardAt(0)));
    }

    [Fact]
    public void A_clip_silences_the_road_until_it_is_over()
    {
        using var game = Listen();
        SoundManager.PlayUISound = null;
        Assert.True(game.RunUntil(VelloranAPI.IsRewardedReady));
        game.Get<AdManager>().ShowReward(() => { });
        Hear(game, 1);
        Assert.Equal(0, Level(Hear(game, 1)));

        Assert.True(game.RunUntil(() => !EventManager.IsAdPlaying));
        Assert.InRange(Level(Hear(game, 1)), 0.01, 0.2);
    }

    [Fact]
    public void The_pulling_car_makes_room_for_a_reward_and_comes_back()
    {
        using var game = Listen();
        game.Finger.Down();
        game.Run(2);
        var cars = game.Get<SoundMix>().Car;
        var usual = cars.Volume;
        SoundManager.PlaySound(SoundType.Milestone);
        game.Run(0.3);
        Assert.Equal(usual / 2, cars.Volume, 0.01);
        game.Run(3);
        Assert.Equal(usual, cars.Volume);
    }

    [Fact]
    public void Each_moment_of_a_first_hill_has_its_one_sound_and_the_next_car_its_own_voice()
    {
        using var game = Listen();
        game.Parameter<bool>("FreezeStamina").Value = false;
        List<SoundType> sounds = [];
        SoundManager.PlayUISound += sounds.Add;
        SoundType[] After(Action action, double seconds = 0.5)
        {
            sounds.Clear();
            action();
            game.Run(seconds);
            return [.. sounds.Where(sound => sound != SoundType.Tick)];
        }

        void TapPower()
        {
            var card = Scene.FindAll<UpgradeButton>().Single(button => button.Condition == CarUpgradeCondition_A.POWER).Card;
            game.Finger.Tap(card.Name);
        }

        Assert.Equal([SoundType.Locked], After(TapPower));
        Assert.Single(After(() => game.Finger.Down(), 6), SoundType.StaminaOut);
        game.Finger.Up();
        EventManager.AddSoftCurrency!(1000);
        game.Frame();
        Assert.Equal([SoundType.Upgrade], After(TapPower));
        Assert.Equal([SoundType.Button, SoundType.PopupOpen], After(() => game.Finger.Tap("Settings")));
        Assert.Equal([SoundType.BackButton], After(() => game.Finger.Tap("Close")));
        Assert.Equal(["heap_twin"], EnginesHeard());

        game.Parameter<bool>("FreezeStamina").Value = true;
        ForcePower(10);
        After(EventManager.CompleteCurrentHill!);
        game.Finger.Down();
        var arrival = After(() => game.RunUntil(() => EventManager.RecentPopupScreen == ScreenType.CarSwitchPopup));
        Assert.Equal([SoundType.Success, SoundType.Achieved], arrival.Where(sound => sound != SoundType.Milestone));
        game.Finger.Up();
        game.Frame();
        var roll = After(() =>
        {
            game.Finger.Tap("Claim");
            game.SpinUntil(() => !RollScreenCarRevealAction.IsRollFlowActive);
        }, 3);
        Assert.Equal(
            [SoundType.Button, SoundType.Button, SoundType.NewCar, SoundType.Button, SoundType.Achieved, SoundType.SwitchCar], roll);
        Assert.InRange(sounds.Count(sound => sound == SoundType.Tick), 25, 60);
        Assert.Equal(["small_four"], EnginesHeard());
        Assert.Empty(game.Log.Warnings.Concat(game.Log.Errors));
    }

    [Fact]
    public void The_engine_is_silent_in_the_garage_and_afterwards_as_loud_as_before_even_if_it_was_away()
    {
        using var game = Listen();
        var engine = game.Get<VehicleEngineSound>();
        Assert.Equal(1, engine.Loudness);
        EventManager.OnGarageOpened!();
        Hear(game, 0.1);
        Assert.Equal(0, engine.Loudness);

        engine.IsEnabled = false;
        EventManager.OnGarageClosed!();
        engine.IsEnabled = true;
        Hear(game, 0.5);
        Assert.Equal(1, engine.Loudness);
    }

    [Theory, InlineData(""), InlineData("Next"), InlineData("Next Previous")]
    public void After_a_visit_to_the_garage_the_car_is_heard_as_before(string buttons)
    {
        using var game = Listen(3);
        game.Finger.Tap("GarageTab");
        game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Garage);
        Hear(game, 1);
        foreach (var button in buttons.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            game.Finger.Tap(button);
            Hear(game, 1);
        }
        game.Finger.Tap("DriveOff");
        game.RunUntil(() => EventManager.RecentMainScreen == ScreenType.Idle);
        Hear(game, 2);
        var engine = OnTheRoad.Car.GetInChildren<VehicleEngineSound>()!;
        Assert.Equal(1, engine.Loudness);
    }

    [Fact]
    public void A_steady_frame_and_its_mix_make_no_garbage()
    {
        using var game = Listen();
        game.Finger.Down();
        Hear(game, 2);
        var buffer = new float[FrameSamples];
        var garbage = new long[120];
        foreach (ref var bytes in garbage.AsSpan())
        {
            bytes = -GC.GetAllocatedBytesForCurrentThread();
            game.Frame();
            Audio.Output!.Render(buffer);
            bytes += GC.GetAllocatedBytesForCurrentThread();
        }

        Assert.Equal(0, garbage.Order().ElementAt(garbage.Length / 2));
    }

    static GameHost Listen(int level = 1)
    {
        var game = Start(level);
        Audio.Output = new(Rate);
        Hear(game, 3);
        return game;
    }

    static float[] Hear(GameHost game, double seconds)
    {
        var samples = new float[(int)(seconds * 60) * FrameSamples];
        for (var at = 0; at < samples.Length; at += FrameSamples)
        {
            game.Frame();
            Audio.Output!.Render(samples.AsSpan(at, FrameSamples));
        }
        return samples;
    }

    static double Level(float[] samples) => Math.Sqrt(samples.Average(sample => sample * sample));

    static IEnumerable<string> EnginesHeard() => Scene.FindAll<AudioSource>()
        .Where(source => source.IsPlaying && source.Clip!.Name.StartsWith("engines/"))
        .Select(source => source.Clip!.Name.Split('/')[1])
        .Distinct();
}
