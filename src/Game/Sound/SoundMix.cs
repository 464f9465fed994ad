namespace Hairpin.Game;

/// <summary>
/// The game's mixing desk. The slider of the effects acts here and nowhere else, so it acts once on everything; and here the world steps
/// back behind popups and pages and falls silent behind a clip, the cars step back for a reward, and the whole game behind another window.
/// </summary>
public sealed class SoundMix : Component
{
    /// <summary>Brings ten minutes of play to some −18 LUFS, where other programs are.</summary>
    const float Loudness = 1.2f;

    /// <summary>These two are heard all the time, and must leave room for what the player does.</summary>
    const float CarLevel = 0.6f, AmbienceLevel = 0.5f;

    /// <summary>A rival is heard beside the player's own engine, not over it.</summary>
    const float RivalLevel = 0.5f;

    const float BehindAScreen = 0.4f, BehindAnotherWindow = 0.15f;
    const float DuckSeconds = 0.25f;

    /// <summary>What a reward leaves of the cars, beside which it would go under, and for how long: its end may ring out.</summary>
    const float BesideAReward = 0.5f, RewardSeconds = 0.8f;

    /// <summary>From full to nothing and back.</summary>
    const float MakeRoomSeconds = 0.1f, ReturnSeconds = 1;

    [Inject("SoundFX")] GenericParameter<float> _soundFx = null!;

    bool _isMuted;
    float _worldShare;
    float _carShare;
    float _windowShare = 1;
    float _rewardShare = 1;
    double _rewardEnds;

    public SoundMix()
    {
        Car = new(Effects);
        Engines = Enum.GetValues<VehicleEngineSound.PrefabType>().ToDictionary(whose => whose, _ => new MixerGroup(Car));
        Engines[VehicleEngineSound.PrefabType.Opponent].Volume = RivalLevel;
    }

    public MixerGroup Effects { get; } = new();
    public MixerGroup Car { get; }

    /// <summary>The engines of the player's car, of its rivals and of others, each to be turned down alone.</summary>
    public IReadOnlyDictionary<VehicleEngineSound.PrefabType, MixerGroup> Engines { get; }

    public MixerGroup Ambience { get; } = new();

    static bool IsRoadInView =>
        EventManager.RecentPopupScreen == ScreenType.None && EventManager.RecentMainScreen is not (ScreenType.ProgressMap
            or ScreenType.CardUpgradeScreen or ScreenType.DriverScreen or ScreenType.SevenDayChallenge or ScreenType.Shop);

    protected override void Listen(Wires wires) => wires.On(ref EventManager.MuteStatusChanged, SetMuteStatus);

    protected override void Enabled() => SetMuteStatus(SoundManager.MuteStatus);

    /// <summary>What plays goes on unheard, so that loops are still there afterwards.</summary>
    public void SetMuteStatus(bool isMuted) => _isMuted = isMuted;

    /// <summary>Lets something be heard over a pulling engine.</summary>
    public void MakeRoom() => _rewardEnds = Time.Unscaled + RewardSeconds;

    protected override void LateFrame()
    {
        var isRewarded = Time.Unscaled < _rewardEnds;
        _rewardShare = Maths.MoveTowards(
            _rewardShare, isRewarded ? BesideAReward : 1, Time.UnscaledDelta / (isRewarded ? MakeRoomSeconds : ReturnSeconds));
        _carShare = Maths.MoveTowards(_carShare, WantedCarShare(), Time.UnscaledDelta / DuckSeconds);
        _worldShare = Maths.MoveTowards(_worldShare, EventManager.IsAdPlaying ? 0 : 1, Time.UnscaledDelta / DuckSeconds);
        _windowShare = Maths.MoveTowards(_windowShare, Application.HasFocus ? 1 : BehindAnotherWindow, Time.UnscaledDelta / DuckSeconds);
        UpdateVolumes();
    }

    public void UpdateVolumes()
    {
        var master = Application.IsPaused || _isMuted ? 0 : Loudness * _windowShare;
        Effects.Volume = master * _soundFx.Value / 100;
        Ambience.Volume = master * AmbienceLevel * _worldShare;
        Car.Volume = CarLevel * _worldShare * _carShare * _rewardShare;
    }

    static float WantedCarShare()
    {
        if (!EventManager.AllowEngineSfx || EventManager.IsGarageOpened) return 0;
        return IsRoadInView ? 1 : BehindAScreen;
    }
}
