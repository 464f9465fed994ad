namespace Hairpin.Game;

/// <summary>Plays what the <see cref="SoundManager"/> is asked for, on a fixed pool of channels.</summary>
public sealed class AudioSourceController : Component
{
    public const int ChannelCount = 16;

    [Inject] ISoundSettingsProvider _settings = null!;
    [Inject] SoundMix _mix = null!;

    /// <summary>The one that was started longest ago comes first.</summary>
    readonly List<Channel> _channels = [];

    readonly Dictionary<SoundType, Sound> _sounds = [];

    public bool IsPlaying(SoundType type) => ChannelOf(type) is not null;

    protected override void Enabled()
    {
        SoundManager.PlayUISound += PlayUISound;
        SoundManager.StopUISound += StopUISound;
        SoundManager.LoadUISound += LoadSound;
        SoundManager.FadeInUISound += FadeInSound;
        SoundManager.FadeOutUISound += FadeOutSound;
    }

    protected override void Disabled()
    {
        SoundManager.PlayUISound -= PlayUISound;
        SoundManager.StopUISound -= StopUISound;
        SoundManager.LoadUISound -= LoadSound;
        SoundManager.FadeInUISound -= FadeInSound;
        SoundManager.FadeOutUISound -= FadeOutSound;
    }

    protected override void Started()
    {
        foreach (var type in _settings.GetAllSoundSettings().Keys) LoadSound(type);
    }

    void LoadSound(SoundType type) => Find(type);

    void PlayUISound(SoundType type)
    {
        if (Find(type) is not { } sound || Time.Unscaled < sound.NextAllowed) return;
        sound.NextAllowed = Time.Unscaled + sound.Settings.ShortestRepeat;
        if (sound.Settings.Delay > 0) StartLater(sound).Forget();
        else Start(sound, sound.Settings.Volume);
    }

    void StopUISound(SoundType type) => ChannelOf(type)?.Source.Stop();

    async Task FadeInSound(SoundType type, float duration, CancellationToken token)
    {
        if (Find(type) is not { } sound) return;
        await Fade(ChannelOf(type) ?? Start(sound, volume: 0), sound.Settings.Volume, duration, token);
    }

    async Task FadeOutSound(SoundType type, float duration, CancellationToken token)
    {
        if (ChannelOf(type) is not { } channel) return;
        await Fade(channel, 0, duration, token);
        channel.Source.Stop();
    }

    /// <summary>Ends as cancelled when another fade or another sound takes the channel.</summary>
    async Task Fade(Channel channel, float target, float duration, CancellationToken token)
    {
        int claim = ++channel.Claims;
        float start = channel.Source.Volume;
        for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
        {
            channel.Source.Volume = Maths.Lerp(start, target, elapsed / duration);
            await Wait.Frame(token);
            if (channel.Claims != claim) throw new OperationCanceledException();
        }
        channel.Source.Volume = target;
    }

    async Task StartLater(Sound sound)
    {
        await Wait.Seconds(sound.Settings.Delay, Lifetime);
        Start(sound, sound.Settings.Volume);
    }

    Channel Start(Sound sound, float volume)
    {
        var channel = TakeChannel();
        channel.Claims++;
        channel.Type = sound.Settings.SoundType;
        channel.Source.Loop = sound.Settings.Loop;

        // The loops are the ground under the wheels, and fall silent with the car.
        channel.Source.Group = sound.Settings.Loop ? _mix.Car : _mix.Effects;
        channel.Source.Play(sound.NextClip(), volume);
        return channel;
    }

    /// <summary>An idle one, or else the one whose sound is oldest. A loop goes last: nobody would start it again.</summary>
    Channel TakeChannel()
    {
        var channel = _channels.Find(each => !each.Source.IsPlaying)
            ?? (_channels.Count < ChannelCount ? new(SceneObject.Add(new AudioSource())) : _channels.Find(each => !each.Source.Loop))
            ?? _channels[0];
        _channels.Remove(channel);
        _channels.Add(channel);
        return channel;
    }

    Channel? ChannelOf(SoundType type)
    {
        foreach (var channel in _channels)
        {
            if (channel.Type == type && channel.Source.IsPlaying) return channel;
        }
        return null;
    }

    /// <summary>Loads a sound when it is first asked for. There is none while nobody listens.</summary>
    Sound? Find(SoundType type)
    {
        if (!Audio.IsHeard || type == SoundType.None) return null;
        if (_sounds.TryGetValue(type, out var sound)) return sound;

        var settings = _settings.GetSoundSettings(type);
        AudioClip[] clips = [.. settings.Keys.Select(key => ProjectBuilder.LoadGameAsset<AudioClip>(SoundSettingsSO.Clips, key))];
        foreach (var clip in clips) clip.Preload();
        return _sounds[type] = new(settings, clips);
    }

    sealed class Sound(SoundSettings settings, AudioClip[] clips)
    {
        int _turn;

        public SoundSettings Settings => settings;
        public double NextAllowed { get; set; }

        public AudioClip NextClip() => clips[_turn++ % clips.Length];
    }

    sealed class Channel(AudioSource source)
    {
        public AudioSource Source => source;
        public SoundType Type { get; set; }

        /// <summary>Counts the sounds and fades that it was given, so that a fade can tell that it is no longer the last.</summary>
        public int Claims { get; set; }
    }
}
