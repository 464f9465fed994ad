namespace Hairpin.Game;

/// <summary>Plays what the <see cref="SoundManager"/> is asked for, on a fixed pool of channels.</summary>
public sealed class AudioSourceController : Component
{
    public const int ChannelCount = 16;

    [Inject] ISoundSettingsProvider _settings = null!;
    [Inject] SoundMix _mix = null!;

    readonly List<AudioSourceData> _sources = [];

    /// <summary>The channels in the order in which they were started, oldest first.</summary>
    readonly List<int> _playedSounds = [];

    readonly Dictionary<SoundType, Sound> _sounds = [];

    public bool IsPlaying(SoundType type) => ChannelOf(type) is not null;

    protected override void Created()
    {
        for (var i = 0; i < ChannelCount; i++) _sources.Add(new(SceneObject.Add(new AudioSource { StartsAnywhere = true })));
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref SoundManager.PlayUISound, PlayUISound);
        wires.On(ref SoundManager.StopUISound, StopUISound);
        wires.On(ref SoundManager.LoadUISound, LoadSound);
        wires.On(ref SoundManager.FadeInUISound, FadeInSound);
        wires.On(ref SoundManager.FadeOutUISound, FadeOutSound);
    }

    protected override void Started() => PreloadSounds();

    public void PreloadSounds()
    {
        foreach (var type in _settings.GetAllSoundSettings().Keys) LoadSound(type);
    }

    public void LoadSound(SoundType type) => Find(type);

    public void PlayUISound(SoundType soundType) => PlaySound(soundType).Forget();

    /// <summary>It never fails: a sound that can't be played is named in the log.</summary>
    public async Task PlaySound(SoundType type)
    {
        try
        {
            if (Find(type) is not { } sound || Time.Unscaled < sound.NextAllowed) return;

            sound.NextAllowed = Time.Unscaled + sound.Settings.ShortestRepeat;
            if (sound.Settings.Delay > 0) await Wait.Seconds(sound.Settings.Delay, Lifetime);
            Start(sound, sound.Settings.Volume);
        }
        catch (OperationCanceledException)
        {
            // The game has ended meanwhile.
        }
        catch (Exception error)
        {
            Log.Warning($"[AudioSourceController] PlaySound failed for '{type}': {error.Message}");
        }
    }

    public void StopUISound(SoundType soundType) => ChannelOf(soundType)?.Source.Stop();

    /// <summary>Starts a sound, or goes on from where it is. Ends as cancelled when another fade or another sound takes the channel.</summary>
    public async Task FadeInSound(SoundType type, float duration, CancellationToken externalToken)
    {
        if (Find(type) is not { } sound) return;
        await Fade(ChannelOf(type) ?? Start(sound, volume: 0), sound.Settings.Volume, duration, externalToken);
    }

    /// <inheritdoc cref="FadeInSound"/>
    public async Task FadeOutSound(SoundType type, float duration, CancellationToken externalToken)
    {
        if (ChannelOf(type) is not { } channel) return;
        await Fade(channel, 0, duration, externalToken);
        channel.Source.Stop();
    }

    /// <summary>The sound stays as loud as it is now.</summary>
    public void CancelExistingFade(SoundType soundType) => ChannelOf(soundType)?.SetFade(null);

    /// <summary>The first channel that is free; -1 if none is.</summary>
    public int GetEmptySourceIndex() => _sources.FindIndex(static channel => !channel.IsPlaying);

    public bool AllSourcesAvailable() => !_sources.Exists(static channel => channel.IsPlaying);

    /// <summary>Forgets who was first, once all are silent.</summary>
    public void ClearPlayedSounds()
    {
        if (AllSourcesAvailable()) _playedSounds.Clear();
    }

    async Task Fade(AudioSourceData channel, float target, float duration, CancellationToken externalToken)
    {
        using var fade = CancellationTokenSource.CreateLinkedTokenSource(externalToken, Lifetime);
        channel.SetFade(fade);
        try
        {
            var start = channel.Volume;
            for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
            {
                channel.UpdateVolume(Maths.Lerp(start, target, elapsed / duration));
                await Wait.Frame(fade.Token);
            }
            channel.UpdateVolume(target);
        }
        finally
        {
            channel.FinishFade(fade);
        }
    }

    AudioSourceData Start(Sound sound, float volume)
    {
        if (sound.Settings.Restarts) StopUISound(sound.Settings.SoundType);
        var channel = TakeChannel();
        channel.SetFade(null);
        channel.SoundType = sound.Settings.SoundType;
        channel.Source.Loop = sound.Settings.Loop;

        // The loops are the ground under the wheels, and fall silent with the car.
        channel.Source.Group = sound.Settings.Loop ? _mix.Car : _mix.Effects;
        channel.UpdateVolume(volume);
        channel.Source.Play(sound.NextClip(), volume);
        if (sound.Settings.MakesRoom) _mix.MakeRoom();
        return channel;
    }

    /// <summary>A free one, or else the one whose sound is oldest. A loop goes last: nobody would start it again.</summary>
    AudioSourceData TakeChannel()
    {
        ClearPlayedSounds();
        var index = GetEmptySourceIndex();
        if (index < 0) index = _playedSounds[Math.Max(0, _playedSounds.FindIndex(each => !_sources[each].Source.Loop))];
        _playedSounds.Remove(index);
        _playedSounds.Add(index);
        return _sources[index];
    }

    AudioSourceData? ChannelOf(SoundType type)
    {
        foreach (var channel in _sources)
        {
            if (channel.SoundType == type && channel.IsPlaying) return channel;
        }
        return null;
    }

    /// <summary>Loads a sound when it is first asked for. There is none while nobody listens.</summary>
    Sound? Find(SoundType type)
    {
        if (!Audio.IsHeard || type == SoundType.None) return null;
        if (_sounds.TryGetValue(type, out var sound)) return sound;

        var settings = _settings.GetSoundSettings(type);
        AudioClip[] clips = [.. settings.Keys.Select(TryLoadSoundClip).OfType<AudioClip>()];
        if (clips.Length == 0) return null;
        return _sounds[type] = new(settings, clips);
    }

    /// <summary>None if there is no such clip, which is then named in the log. Its file is read beside the frames.</summary>
    static AudioClip? TryLoadSoundClip(string soundKey)
    {
        try
        {
            var clip = ProjectBuilder.LoadGameAsset<AudioClip>(SoundSettingsSO.Clips, soundKey);
            clip.Preload();
            return clip;
        }
        catch (Exception error)
        {
            Log.Warning($"[AudioSourceController] Failed to load sound key '{soundKey}': {error.Message}");
            return null;
        }
    }

    sealed class Sound(SoundSettings settings, AudioClip[] clips)
    {
        int _turn;

        public SoundSettings Settings => settings;
        public double NextAllowed { get; set; }

        public AudioClip NextClip() => clips[_turn++ % clips.Length];
    }
}
