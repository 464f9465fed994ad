using Hairpin.Game.ChestSystem;

namespace Hairpin.Game;

/// <summary>Met while no clip plays.</summary>
public sealed class AdNotPlayingPrecondition : IPrecondition
{
    public bool IsMet() => !EventManager.IsAdPlaying;
}

/// <summary>Met while the driving screen is shown.</summary>
public sealed class IdleScreenPrecondition : IPrecondition
{
    public bool IsMet() => EventManager.RecentMainScreen == ScreenType.Idle && !EventManager.IsGarageOpened;
}

/// <summary>
/// Offers a chest again and again: some time after the last offer, as soon as the car stands still. And opens the chests that wait. Both
/// have to take their turn among all that opens by itself.
/// </summary>
public sealed class ChestRewardIdleTimer : DebugAutoRegister
{
    const string chestKey = "FreeChest";
    const float DefaultCooldown = 90;
    const float CalmSeconds = 3;

    /// <summary>After any other window the player has the road to himself for so long.</summary>
    const float SecondsBetweenWindows = 20;

    /// <summary>Longer than a car needs to get its breath back: who rests so long isn't about to drive on, or to buy.</summary>
    const float PauseSeconds = 4;

    /// <summary>For whoever never pauses, any rest will do after this time.</summary>
    const float PatienceSeconds = 120;

    /// <summary>Nobody is met by an offer as he starts the game.</summary>
    const double LeastSeconds = 60;

    const float StandingSpeed = 0.1f;

    [Inject] IGameSettingsProvider _gameSettingsProvider = null!;
    [Inject] IFeatureDataProvider _featureDataProvider = null!;
    [Inject] ChestIntIntervalAb _interval = null!;
    [Inject] ChestManager _chestManager = null!;
    [Inject("Speed")] GenericParameter<float> _playerCurrentSpeed = null!;

    IStopwatch? _cooldown;
    float _calmSeconds, _waitedSeconds;

    /// <summary>No offer is open.</summary>
    bool _running = true;

    /// <summary>The player has closed the popup of the waiting chests without opening them. They wait for the next one.</summary>
    bool _arePutAway;

    public float CooldownSeconds => _interval switch
    {
        { ChestIntIntervalA: true } or { ChestIntIntervalB: true } => 60,
        { ChestIntIntervalC: true } or { ChestIntIntervalD: true } => 90,
        _ => VelloranAPI.GetRemoteSeconds("chestOfferPopupTime", DefaultCooldown),
    };

    public bool IsOfferDue => _running && !IdleSessionPopupOrchestrator.HasJustCome && !IsDriving && _cooldown?.IsExpired() == true
        && _calmSeconds >= SecondsBetweenWindows && _playerCurrentSpeed.Value < StandingSpeed
        && (Pointer.RestSeconds >= PauseSeconds || _waitedSeconds >= PatienceSeconds);

    public bool AreChestsDue => !_arePutAway && !IsDriving && _chestManager.GetChestCount() > 0;

    /// <summary>Holding counts as driving, also when the car has no stamina left and stands.</summary>
    static bool IsDriving => Pointer.IsDown;

    bool IsOpen => _featureDataProvider.IsFeatureUnlocked(FeatureType.Garage)
        && (_gameSettingsProvider.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType.FirstTuning));

    public void OpenChestOfferPanel()
    {
        _running = false;
        EventManager.ChangeScreen?.Invoke(EventManager.WeekendEventAmericaLoaded ? ScreenType.MoneyOfferPopup : ScreenType.ChestOfferPopup);
    }

    public void OpenWaitingChests() => _chestManager.OpenChests(returnTo: ScreenType.Idle, CustomizationChestOpenType.Default);

    [DebugAction]
    public void TestPopUp() => OpenChestOfferPanel();

    protected override void Listen(Wires wires)
    {
        base.Listen(wires);
        wires.On(ref EventManager.OnChestRewardGranted, GrantReward);
        wires.On(ref EventManager.IsFirstChestOpened, IsFirstChestOpened);
        wires.On(ref EventManager.ChestPreOpenPanelClosed, PutAway);
        wires.On(ref EventManager.OnChestAdded, BringBack);
    }

    protected override void Frame()
    {
        _calmSeconds = IdleSessionPopupOrchestrator.IsFree ? _calmSeconds + Time.Delta : 0;
        _waitedSeconds = _cooldown?.IsExpired() == true ? _waitedSeconds + Time.Delta : 0;

        // Something has taken the place of the offer, and nobody has answered it.
        if (_calmSeconds >= CalmSeconds) _running = true;
        if (_cooldown is null && IsOpen && !EventManager.BlockChestReward && Stopwatch.IsInitialized) StartCooldown();
    }

    static bool IsFirstChestOpened() => EventManager.FirstChestOpened;

    /// <summary>What the last visit has waited counts, or whoever plays for a few minutes at a time would never be offered a chest.</summary>
    void StartCooldown()
    {
        var left = Stopwatch.TryGet(chestKey, out var last) ? Math.Max(last.RemainingTime().TotalSeconds, LeastSeconds) : CooldownSeconds;
        _cooldown = Stopwatch.Create(
            chestKey, TimeSpan.FromSeconds(Math.Min(left, CooldownSeconds)), new(new AdNotPlayingPrecondition(), new IdleScreenPrecondition()));
    }

    /// <summary>A chest was opened, or an offer declined. If it was the one that was offered, the next is some time away.</summary>
    void GrantReward()
    {
        if (!_running)
        {
            _cooldown = null;
            Stopwatch.TryDelete(chestKey);
        }
        _running = true;
    }

    void PutAway() => _arePutAway = true;

    void BringBack(ChestType type) => _arePutAway = false;
}
