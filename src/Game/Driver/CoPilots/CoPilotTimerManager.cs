using System.Globalization;

namespace Hairpin.Game;

/// <summary>
/// Decides when somebody may be invited, how long he stays, and when he would stay longer for a clip. The ends of these times are dates,
/// saved with each change, so they also pass while the game is closed.
/// </summary>
public sealed class CoPilotTimerManager : Component
{
    const string ActiveEndTimeKey = "ActiveEndTimeKey", CooldownEndTimeKey = "CooldownEndTimeKey";
    const string ReadyToInviteKey = "IsReadyToInviteKey", LastLogoutTimestampKey = "LastLogoutTimestampKey";
    const string ExtraTimeKey = "ExtraCoPilotTimeAvailable", ExtendedKey = "ExtraCoPilotTimeTaken", DateFormat = "yyyy-MM-dd,HH:mm:ss";

    /// <summary>Seconds after which others come, while nobody is invited; and of an absence after which they do.</summary>
    const float ReadyTimeout = 300, LongestAbsence = 600;

    /// <summary>So often the game notes that it is still played.</summary>
    const float NoteSeconds = 30;

    [Inject] AdManager _ads = null!;

    DateTime? _activeEndTime, _cooldownEndTime;
    TimeSpan? _remainingActiveTimeAtAdStart;
    bool _isReadyToInvite;
    bool _activeTimeExtendedOnce;
    bool _isStarted;
    bool _isAdOnScreen;
    float _offerSeconds, _readySeconds, _sinceTick, _sinceNote;

    public double ActiveDurationMinutes { get; init; } = 3;
    public double CooldownDurationMinutes { get; init; } = 30;
    public float ExtraCoPilotTimeAvailableDurationSeconds { get; init; } = 30;
    public double ExtraCoPilotDurationMinutes { get; init; } = 4;

    static DateTime Now => QuillonMono.Instance.GetTime();

    /// <summary>He would stay longer for a clip. Saved, so that an offer which the end of the game has cut short isn't forgotten.</summary>
    public bool IsExtraTimeAvailable
    {
        get;
        private set
        {
            field = value;
            Preferences.SetInt(ExtraTimeKey, value ? 1 : 0);
        }
    }

    /// <summary>Of the offer, of his stay, or of the wait for others.</summary>
    public TimeSpan? TimeLeft =>
        IsExtraTimeAvailable ? TimeSpan.FromSeconds(MathF.Ceiling(_offerSeconds)) : GetRemainingActiveTime() ?? GetRemainingCooldownTime();

    protected override void Listen(Wires wires)
    {
        wires.On(ref InventoryEventManager.IsCoPilotReadyToInvite, IsReadyToInvite);
        wires.On(ref InventoryEventManager.OnCoPilotInvited, StartActiveTimer);
        wires.On(ref InventoryEventManager.ExtendActiveTime, RestartActiveTimerFromCooldown);
        wires.On(ref Localization.LanguageChanged, Tick);
    }

    protected override void Enabled()
    {
        _ads.OnBeforeRewardedDisplayed += OnBeforeAdDisplayed;
        _ads.OnBeforeInterstitialDisplayed += OnBeforeAdDisplayed;
        _ads.OnRewardedHidden += OnAdHidden;
        _ads.OnInterstitialHidden += OnAdHidden;
    }

    protected override void Disabled()
    {
        _ads.OnBeforeRewardedDisplayed -= OnBeforeAdDisplayed;
        _ads.OnBeforeInterstitialDisplayed -= OnBeforeAdDisplayed;
        _ads.OnRewardedHidden -= OnAdHidden;
        _ads.OnInterstitialHidden -= OnAdHidden;
        if (_isStarted) SaveState();
    }

    // After the first frame: by then the inventory has loaded who could be invited.
    protected override void Frame()
    {
        if (!_isStarted)
        {
            LoadState();
            CheckStateOnStart();
            _isStarted = true;
            return;
        }
        if ((_sinceNote += Time.Delta) >= NoteSeconds) SaveState();
        if (_isAdOnScreen) return;

        if (IsExtraTimeAvailable) CountOffer();
        if (_isReadyToInvite) CountReadiness();
        if ((_sinceTick += Time.Delta) < 1) return;

        _sinceTick = 0;
        Tick();
    }

    bool IsReadyToInvite() => _isReadyToInvite;

    /// <summary>None while nobody rides along.</summary>
    TimeSpan? GetRemainingActiveTime() => _activeEndTime - Now;

    TimeSpan? GetRemainingCooldownTime() => _cooldownEndTime - Now;

    void Tick()
    {
        if (_activeEndTime is null && _cooldownEndTime is null) return;
        Shorten();
        if (Now >= _activeEndTime) EndActiveTime();
        if (Now >= _cooldownEndTime)
        {
            InventoryLogger.Log($"Cooldown timer expired.");
            InventoryEventManager.CoPilotOnCooldownEnded?.Invoke();
            SetReadyToInvite();
            return;
        }
        InventoryEventManager.OnCoPilotTimeChanged?.Invoke(GetRemainingActiveTime(), GetRemainingCooldownTime());
    }

    // He drives along.

    void StartActiveTimer()
    {
        if (!_isReadyToInvite) return;
        _isReadyToInvite = false;
        (_activeEndTime, _cooldownEndTime) = (Now.AddMinutes(ActiveDurationMinutes), null);
        InventoryLogger.Log($"Active timer started. Ends at: {_activeEndTime}");
        SaveState();
        InventoryEventManager.OnCoPilotTimeChanged?.Invoke(GetRemainingActiveTime(), null);
    }

    /// <summary>His rest begins when his time was over. If the machine has slept since, he has gone, and can't be asked to stay.</summary>
    void EndActiveTime()
    {
        var end = _activeEndTime!.Value;
        var hasGone = _activeTimeExtendedOnce || (Now - end).TotalSeconds > ExtraCoPilotTimeAvailableDurationSeconds;
        (_activeEndTime, _cooldownEndTime) = (null, end.AddMinutes(CooldownDurationMinutes));
        InventoryLogger.Log($"Active timer expired. Cooldown started. Ends at: {_cooldownEndTime}");
        if (hasGone)
        {
            InventoryEventManager.RefreshCoPilots?.Invoke();
            InventoryEventManager.CoPilotOnActiveTimeEndedAfterExtraTime?.Invoke();
        }
        else
        {
            StartExtraTimeAvailableTime();
        }
        SaveState();
        InventoryEventManager.OnAttributesUpdated?.Invoke();
    }

    /// <summary>For a short while he can be asked to stay.</summary>
    void StartExtraTimeAvailableTime()
    {
        InventoryLogger.Log($"Grace Cooldown started.");
        _offerSeconds = ExtraCoPilotTimeAvailableDurationSeconds;
        SetExtraTimeAvailable(true);
    }

    void CountOffer()
    {
        var before = _offerSeconds;
        _offerSeconds -= Time.Delta;
        if (_offerSeconds <= 0)
        {
            InventoryLogger.Log($"Grace Cooldown expired.");
            InventoryEventManager.RefreshCoPilots?.Invoke();
            SetExtraTimeAvailable(false);
        }
        else if (MathF.Ceiling(before) != MathF.Ceiling(_offerSeconds) || before == ExtraCoPilotTimeAvailableDurationSeconds)
        {
            InventoryEventManager.OnAvailableExtraTimeCooldownTimeChanged?.Invoke(TimeSpan.FromSeconds(MathF.Ceiling(_offerSeconds)));
        }
    }

    void SetExtraTimeAvailable(bool isAvailable)
    {
        IsExtraTimeAvailable = isAvailable;
        InventoryEventManager.OnExtraTimeAvailableStateChanged?.Invoke(isAvailable);
    }

    void RestartActiveTimerFromCooldown()
    {
        if (!IsExtraTimeAvailable || _cooldownEndTime is null)
        {
            InventoryLogger.LogError($"Cannot restart active timer. Either extra time is unavailable or cooldown is not active.");
            return;
        }
        InventoryLogger.Log($"Restarting active timer from cooldown.");
        (_activeEndTime, _cooldownEndTime) = (Now.AddMinutes(ExtraCoPilotDurationMinutes), null);
        _activeTimeExtendedOnce = true;
        SetExtraTimeAvailable(false);
        SaveState();
        InventoryEventManager.OnCoPilotInvited?.Invoke();
        InventoryEventManager.OnAttributesUpdated?.Invoke();
    }

    void SetReadyToInvite()
    {
        InventoryLogger.Log($"Ready to Invite state triggered.");
        (_activeEndTime, _cooldownEndTime) = (null, null);
        (_isReadyToInvite, _activeTimeExtendedOnce, _readySeconds) = (true, false, 0);
        SaveState();
        InventoryEventManager.OnCoPilotReadyToInvite?.Invoke();
    }

    /// <summary>While nobody is invited, other candidates come now and then, but not while the player looks at these.</summary>
    void CountReadiness()
    {
        if (InventoryEventManager.IsCoPilotInvitePanelOpen?.Invoke() == true || (_readySeconds += Time.Delta) < ReadyTimeout) return;
        InventoryLogger.Log($"ReadyToInvite timeout reached. Refreshing CoPilots.");
        _readySeconds = 0;
        InventoryEventManager.RefreshCoPilots?.Invoke();
    }

    // A clip stops his time, and that of the offer.

    void OnBeforeAdDisplayed()
    {
        _isAdOnScreen = true;
        _remainingActiveTimeAtAdStart = GetRemainingActiveTime();
        InventoryLogger.Log($"Ad displayed. Remaining active time saved: {_remainingActiveTimeAtAdStart}");
    }

    void OnAdHidden()
    {
        _isAdOnScreen = false;
        if (_remainingActiveTimeAtAdStart is { } remaining)
        {
            _activeEndTime = Now + remaining;
            InventoryLogger.Log($"Active time updated. New ActiveEndTime: {_activeEndTime}");
            SaveState();
        }
        _remainingActiveTimeAtAdStart = null;
        InventoryEventManager.OnAttributesUpdated?.Invoke();
    }

    // From one start of the game to the next.

    void LoadState()
    {
        (_activeEndTime, _cooldownEndTime) = (Load(ActiveEndTimeKey), Load(CooldownEndTimeKey));
        Shorten();
        if (Now >= _activeEndTime) _cooldownEndTime ??= _activeEndTime?.AddMinutes(CooldownDurationMinutes);
        _isReadyToInvite = Preferences.GetInt(ReadyToInviteKey, 1) == 1;
        _activeTimeExtendedOnce = Preferences.GetInt(ExtendedKey) == 1;
    }

    /// <summary>A clock that was set back must not lengthen anything.</summary>
    void Shorten()
    {
        _activeEndTime = Earlier(_activeEndTime, Math.Max(ActiveDurationMinutes, ExtraCoPilotDurationMinutes));
        _cooldownEndTime = Earlier(_cooldownEndTime, CooldownDurationMinutes);

        static DateTime? Earlier(DateTime? end, double minutes) => end > Now.AddMinutes(minutes) ? Now.AddMinutes(minutes) : end;
    }

    void CheckStateOnStart()
    {
        InventoryLogger.Log($"CheckStateOnStart called. Now: {Now}, ActiveEndTime: {_activeEndTime}, CooldownEndTime: {_cooldownEndTime}");
        var hasGone = Preferences.GetInt(ExtraTimeKey) == 1 || Now >= _activeEndTime;
        IsExtraTimeAvailable = false;
        if (Now >= _activeEndTime) _activeEndTime = null;
        if (Now >= _cooldownEndTime) _cooldownEndTime = null;
        var isBusy = _activeEndTime is not null || _cooldownEndTime is not null;
        if (hasGone || (!isBusy && (Now - Load(LastLogoutTimestampKey))?.TotalSeconds >= LongestAbsence))
            InventoryEventManager.RefreshCoPilots?.Invoke();

        if (isBusy) SaveState();
        else SetReadyToInvite();
        InventoryEventManager.OnAttributesUpdated?.Invoke();
    }

    void SaveState()
    {
        _sinceNote = 0;
        Save(ActiveEndTimeKey, _activeEndTime);
        Save(CooldownEndTimeKey, _cooldownEndTime);
        Save(LastLogoutTimestampKey, Now);
        Preferences.SetInt(ReadyToInviteKey, _isReadyToInvite ? 1 : 0);
        Preferences.SetInt(ExtendedKey, _activeTimeExtendedOnce ? 1 : 0);
    }

    static void Save(string key, DateTime? date)
    {
        if (date is { } value) Preferences.SetString(key, value.ToString(DateFormat, CultureInfo.InvariantCulture));
        else Preferences.DeleteKey(key);
    }

    static DateTime? Load(string key) =>
        DateTime.TryParseExact(
            Preferences.GetString(key), DateFormat, CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var date)
            ? date : null;
}
