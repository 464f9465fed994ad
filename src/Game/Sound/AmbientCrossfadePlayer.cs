namespace Hairpin.Game;

/// <summary>The sound of the place: one loop of the selected environment and time of day, which now and then fades into another.</summary>
public sealed class AmbientCrossfadePlayer : Component
{
    const float CrossfadeSeconds = 3;

    /// <summary>A door shuts faster than a land passes.</summary>
    const float DoorSeconds = 0.6f;

    const float Width = 0.6f;
    const float MinPlayTime = 15, MaxPlayTime = 30;

    /// <summary>Its own, because throwing the game's dice would make a game with sound differ from a silent one.</summary>
    readonly Random _dice = new(GameLoop.Current.Settings.Seed);

    [Inject("Music")] GenericParameter<float> _music = null!;
    [Inject] SoundMix _mix = null!;
    [Inject] EnvironmentSettingsSO _environments = null!;

    AudioSource _rising = null!, _falling = null!;
    IReadOnlyList<string> _place = [];
    string? _lastPlayed;
    float _crossfade = 1, _crossfadeSeconds;
    bool _isIndoors;
    double _nextChange;

    /// <summary>The names of the clips, by environment and by whether it is night. One that is there twice comes more often.</summary>
    public required Func<RollScreenEnvironmentType, bool, IReadOnlyList<string>> ClipsOf { get; init; }

    /// <summary>Likewise for the lands of the weekend events.</summary>
    public required Func<EnvironmentType, bool, IReadOnlyList<string>> WeekendClipsOf { get; init; }

    /// <summary>Of the garage, where no land is heard.</summary>
    public required IReadOnlyList<string> GarageClips { get; init; }

    /// <summary>The level that the player has chosen, 0 to 1.</summary>
    public float CurrentVolume => _music.Value / 100;

    protected override void Created() => (_rising, _falling) = (NewChannel(), NewChannel());

    protected override void Frame()
    {
        if (!Audio.IsHeard) return;

        var passesDoor = EventManager.IsGarageOpened != _isIndoors;
        if (_crossfade < 1 && !passesDoor)
        {
            _crossfade = MathF.Min(1, _crossfade + Time.Delta / _crossfadeSeconds);
        }
        else if (EventManager.AllowEngineSfx)
        {
            _isIndoors = EventManager.IsGarageOpened;
            var place = Surroundings();
            if (place != _place || Time.Now >= _nextChange) BeginCrossfade(place, passesDoor ? DoorSeconds : CrossfadeSeconds);
        }
        Blend();
    }

    /// <summary>Ends a crossfade at once, and lets the new loop play for its whole time.</summary>
    public void ForceTransition()
    {
        _crossfade = 1;
        _nextChange = Time.Now + PlayTime();
        Blend();
    }

    AudioSource NewChannel() =>
        SceneObject.Add(new AudioSource { Group = _mix.Ambience, Loop = true, StartsAnywhere = true, Width = Width });

    IReadOnlyList<string> Surroundings()
    {
        if (_isIndoors) return GarageClips;
        var (weekend, isNight) = (_environments.GetCurrentEnvironmentType(), EventManager.IsRollScreenNight);
        return weekend == EnvironmentType.Default ? ClipsOf(EventManager.SelectedRollScreenEnvironment, isNight) : WeekendClipsOf(weekend, isNight);
    }

    float PlayTime() => Maths.Lerp(MinPlayTime, MaxPlayTime, _dice.NextSingle());

    void BeginCrossfade(IReadOnlyList<string> place, float seconds)
    {
        _place = place;
        _lastPlayed = NextClip();
        (_crossfade, _crossfadeSeconds) = (0, seconds);
        (_rising, _falling) = (_falling, _rising);
        _nextChange = Time.Now + seconds + PlayTime();
        _rising.Play(AudioClip.Named(_lastPlayed), volume: 0);
    }

    /// <summary>Any but the last one, if there is another.</summary>
    string NextClip()
    {
        var others = _place.Where(clip => clip != _lastPlayed).ToList();
        return others.Count == 0 ? _place[0] : others[_dice.Next(others.Count)];
    }

    void Blend()
    {
        var share = Maths.SmoothStep(_crossfade);
        _rising.Volume = share * CurrentVolume;
        _falling.Volume = (1 - share) * CurrentVolume;
        if (_crossfade == 1) _falling.Stop();
    }
}
