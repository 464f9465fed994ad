/*
 * Runs the sound system in a bare game and looks at the audio sources under the
 * AudioSourceController, at the mix and at the rumble requests. Tests start sounds through
 * SoundManager or the ambience through EventManager, let game time pass with Run, and then read
 * Playing for the clips and volumes at that moment. Fades and crossfades are linear in the
 * expected values, so a volume can be worked out from the seconds that have passed.
 */
namespace Hairpin.Game.Tests;

public sealed class SoundManagerTests : IDisposable
{
    readonly GameHost _game = GameHost.Bare();

    public SoundManagerTests()
    {
        // The game already exists here, because field initializers run before the constructor's
        // body.
        Audio.Output = new(44_100);
        _game.Run(0.1);
    }

    AudioSourceController Controller => _game.Get<AudioSourceController>();

    /// <summary>
    /// Built anew at each read, so it shows the present moment; a list kept from before a Run would
    /// be out of date.
    /// </summary>
    List<AudioSource> Playing => Controller.GetAllInChildren<AudioSource>().FindAll(source => source.IsPlaying);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_sound_that_a_sheet_or_an_engine_names_can_be_read()
    {
        var places = Enum.GetValues<RollScreenEnvironmentType>();
        var ambience = _game.Get<AmbientCrossfadePlayer>();
        foreach (var night in (bool[])[false, true])
        {
            foreach (var clip in places.SelectMany(place => ambience.ClipsOf(place, night))) AudioClip.Named(clip).Preload();
            foreach (var clip in Environments.WeekendLands.SelectMany(place => ambience.WeekendClipsOf(place, night))) AudioClip.Named(clip).Preload();
        }
        _game.Run(0.1);

        // A clip that cannot be read has to show up in the log. The next check proves that clips
        // were really loaded, since an empty log alone would also fit a preload that did nothing.
        Assert.Empty(_game.Log.Warnings.Concat(_game.Log.Errors));
        Assert.Contains(AudioClip.Named("ambience/city_night"), AudioClip.Loaded);
        Assert.All(Enum.GetValues<VehicleSoundEngineType>(), type =>
            Assert.Equal(18, ContentFiles.In($"sounds/engines/{VehicleEngineSound.PackOf(type)}", "*.ogg").Count()));
    }

    [Fact]
    public void A_full_pool_gives_up_its_oldest_shot_and_keeps_its_loop()
    {
        // The loop takes one channel and the shots ask for ChannelCount more, one too many. The
        // first shot must therefore go, although the loop is older.
        _game.Finish(SoundManager.FadeInSound(SoundType.WaterBlock, 0));
        SoundType[] shots = [.. Enum.GetValues<SoundType>().Take(AudioSourceController.ChannelCount)];
        Array.ForEach(shots, SoundManager.PlaySound);

        // The right side comes in the order of the enum's values, so this also needs WaterBlock to
        // stand behind the shots taken.
        Assert.Equal(shots[1..].Append(SoundType.WaterBlock), Enum.GetValues<SoundType>().Where(Controller.IsPlaying));
    }

    [Fact]
    public void Copies_in_one_moment_play_once_and_later_ones_take_the_clips_in_turn()
    {
        SoundManager.PlaySound(SoundType.Tick);
        SoundManager.PlaySound(SoundType.Tick);
        // Long enough for the third Tick to count as a new sound; it takes the second clip while
        // the first is still playing.
        _game.Run(0.05);
        SoundManager.PlaySound(SoundType.Tick);

        Assert.Equal(["interface/Coin_1", "interface/Coin_2"], Playing.Select(source => source.Clip!.Name));
    }

    [Fact]
    public void An_upgrade_bought_in_a_row_ends_the_sound_of_the_one_before()
    {
        for (var i = 0; i < 4; i++)
        {
            SoundManager.PlaySound(SoundType.Upgrade);
            _game.Run(0.2);
        }
        Assert.Single(Playing);
    }

    [Fact]
    public void Behind_another_window_everything_is_quiet_and_comes_back_with_it()
    {
        var mix = _game.Get<SoundMix>();
        _game.Get<GenericParameter<float>>("SoundFX").Value = 100;
        // Gives the volumes time to settle, because the last check wants exactly these values
        // back.
        _game.Run(1);
        var inFront = (mix.Effects.Volume, mix.Ambience.Volume);
        Application.HasFocus = false;
        _game.Run(1);
        Assert.True(mix.Effects.Volume < 0.3f * inFront.Item1 && mix.Ambience.Volume < 0.3f * inFront.Item2);
        Application.HasFocus = true;
        _game.Run(1);
        Assert.Equal(inFront, (mix.Effects.Volume, mix.Ambience.Volume));
    }

    [Fact]
    public void A_new_fade_takes_over_from_where_the_last_one_was()
    {
        _game.Finish(SoundManager.FadeInSound(SoundType.MudBlock, 0.2f));
        var fadeOut = SoundManager.FadeOutSound(SoundType.MudBlock, 1);
        // Half of a one-second fade brings the volume from 1 to 0.5. The new fade climbs from
        // there, so after half of its own second it stands at 0.5 + 0.25 = 0.75; starting from
        // silence it would be at 0.5.
        _game.Run(0.5);
        var fadeIn = SoundManager.FadeInSound(SoundType.MudBlock, 1);
        _game.Run(0.5);
        Assert.Equal(0.75, Assert.Single(Playing).Volume, 0.02);

        _game.Finish(fadeIn);
        Assert.True(fadeOut.IsCanceled);
        Assert.Equal(1, Assert.Single(Playing).Volume);
        _game.Finish(SoundManager.FadeOutSound(SoundType.MudBlock, 0));
        Assert.Empty(Playing);
    }

    [Fact]
    public void The_ambience_changes_its_loop_now_and_then_and_follows_place_and_night()
    {
        (EventManager.GameStarted, EventManager.IsStartupLoading) = (true, false);
        EventManager.LoadParameterAssets?.Invoke();
        EventManager.SelectedRollScreenEnvironment = RollScreenEnvironmentType.Forest;
        List<string> heard = [];
        for (var change = 0; change < 14; change++)
        {
            // Outlasts the second half of the crossfade from the round before, so a single loop is
            // left.
            _game.Run(4);
            heard.Add(Assert.Single(Playing).Clip!.Name);
            Assert.True(_game.RunUntil(() => Playing.Count == 2));
            // Both loops at 0.5 after 1.5 seconds make a crossfade of 3 seconds.
            _game.Run(1.5);
            Assert.All(Playing, source => Assert.Equal(0.5, source.Volume, 0.02));
            Assert.Equal(2, Playing.DistinctBy(source => source.Clip).Count());
        }
        Assert.Equal(["ambience/brook", "ambience/forest", "ambience/pasture"], heard.Distinct().Order());
        // Three loops in a fixed order would give just three different pairs of neighbours; the 14
        // loops heard give 13 pairs to look through.
        Assert.True(heard.Zip(heard.Skip(1)).Distinct().Count() > 3, "They come in a fixed order.");

        (EventManager.SelectedRollScreenEnvironment, EventManager.IsRollScreenNight) = (RollScreenEnvironmentType.Desert, true);
        // The last round stopped in the middle of a crossfade, and both of its loops must have
        // made way for the desert by now.
        _game.Run(5);
        Assert.StartsWith("ambience/desert", Assert.Single(Playing).Clip!.Name);
    }

    [Fact]
    public void Pulses_rumble_by_their_strength_while_vibration_is_on()
    {
        List<float> strengths = [];
        Rumble.Requested += (strength, _) => strengths.Add(strength);
        foreach (var isOn in (bool[])[true, false])
        {
            _game.Get<GenericParameter<bool>>("Vibration").Value = isOn;
            Array.ForEach(Enum.GetValues<HapticType>(), EventManager.HapticPulse!);
        }

        // The pattern matches a list of exactly three, so the round with vibration off must have
        // added nothing.
        Assert.True(strengths is [> 0 and var light, var medium, var heavy] && light < medium && medium < heavy);
    }
}
