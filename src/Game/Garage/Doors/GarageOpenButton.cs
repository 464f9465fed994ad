/*
 * Runs a click as a small asynchronous visit. For the way in, IsReadyToOpen waits for the
 * tutorial, the mountain switch and the tuning camera, and Pass then toggles the garage and clears
 * the badge; the way out skips the waiting. The token source in _src is shared by all of this: it
 * blocks a second click, and the screen and panel listeners or the button's destruction cancel it
 * to end a pending visit.
 */
namespace Hairpin.Game;

/// <summary>
/// Leads into the garage, once no lesson runs and the tuning camera is home; or, without <see cref="OpenGarage"/>, out of it. Its badge
/// tells of new parts for the current car.
/// </summary>
public sealed class GarageOpenButton : Component
{
    [Inject("CurrentLevelID")] GenericParameter<int> _currentLevelID = null!;
    [Inject("LastDrivenCarID")] GenericParameter<int> _lastDrivenLevelID = null!;
    [Inject] GameLoopSettingsSO _gameLoopSettings = null!;
    [Inject] ILevelDatabaseProvider _levelDatabaseProvider = null!;

    /// <summary>
    /// Set only while a click is being handled, so a value here means that a visit is under way.
    /// </summary>
    CancellationTokenSource? _src;
    Tween? _scaleTween;

    public required QVButton Button { get; init; }
    public bool OpenGarage { get; init; } = true;
    public SceneObject? NotificationObject { get; init; }

    string BadgeKey => GarageDots.KeyOfDoor(_currentLevelID.Value);

    /// <summary>While it waits, another screen or panel calls the visit off: the player has turned to something else.</summary>
    static bool CanBeCalledOff => !EventManager.IsTuningCameraResetted && !EventManager.ApplyingTuning;

    /// <summary>
    /// Only a stored 1 shows the badge. The key belongs to the current car, so this has to run
    /// again when that changes.
    /// </summary>
    public void SetNotification() => NotificationObject?.Active = Preferences.GetInt(BadgeKey) == 1;

    public void ToggleGarage(bool isOpening)
    {
        if (isOpening)
        {
            EventManager.PauseGame?.Invoke();
            EventManager.Place.Garage = GarageVisit.Inside;
            EventManager.GarageScreenOpenedForUnlock = false;
            EventManager.ChangeSceneAdditive?.Invoke(SceneType.Garage);
        }
        else if (EventManager.IsGarageOpened)
        {
            GarageExit.ChooseDrivenCar(_levelDatabaseProvider);
            GarageExit.Close();
            EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
        }
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.GarageButtonNotificationChanged, SetNotification);
        wires.On(ref EventManager.OnScreenChanged, ScreenChanged);
        wires.On(ref EventManager.OnPanelChanged, PanelChanged);
        wires.On(ref EventManager.OnClaimAnimationCompleted, OnClaimAnimationCompleted);
    }

    protected override void Created() => Button.Clicked += () => ButtonClickAction().Forget();

    protected override void Enabled() => SetNotification();

    /// <summary>
    /// A punch that is cut off halfway would leave the button at an odd size, so the scale goes
    /// back to one.
    /// </summary>
    protected override void Disabled()
    {
        _scaleTween?.Kill();
        Transform.LocalScale = Vector3.One;
    }

    protected override void Destroyed() => _src?.Cancel();

    async Task ButtonClickAction()
    {
        if (_src is not null || EventManager.IsCustomTutorialActive) return;
        if (EventManager.FormulaActive)
        {
            EventManager.ShowLockedButtonInfo?.Invoke("Hud/RaceCarActive");
            return;
        }

        // The finally block empties _src before the using disposes the source, so no listener can
        // cancel a disposed one, and the next click is let in however this one ended.
        using var visit = _src = new();
        try
        {
            if (!OpenGarage || await IsReadyToOpen(visit.Token)) Pass();
        }
        finally
        {
            _src = null;
        }
    }

    async Task<bool> IsReadyToOpen(CancellationToken token)
    {
        // Stored before any waiting, so it stays even if the visit is then called off.
        _lastDrivenLevelID.Value = _currentLevelID.Value;

        // A car that is being put back on the road would be taken out of the garage again.
        await Wait.Until(() => !EventManager.IsTutorialRunning && !EventManager.MountainSwitchActive, token);
        if (EventManager.ApplyingTuning) return false;
        if (!EventManager.IsTuningCameraResetted)
        {
            // PanelChanged hears this too. It lets Upgrade through, as otherwise the visit would
            // cancel itself here.
            EventManager.OnPanelChanged?.Invoke(PanelType.Upgrade);
            EventManager.TuningCameraCutNeeded?.Invoke();
            await Wait.Until(() => EventManager.IsTuningCameraResetted, token);
        }

        // A popup that has opened on the road meanwhile comes first.
        return EventManager.RecentMainScreen == ScreenType.Idle && EventManager.RecentPopupScreen == ScreenType.None;
    }

    void Pass()
    {
        if (!_gameLoopSettings.GarageOpenedBefore) _gameLoopSettings.GarageOpenedBefore = true;
        if (OpenGarage) EventManager.OnGarageButtonClicked?.Invoke();
        ToggleGarage(OpenGarage);
        if (Preferences.GetInt(BadgeKey) != 0) Preferences.SetInt(BadgeKey, 0);
        SetNotification();
    }

    /// <summary>
    /// Cancels only while the tuning camera is away and no tuning is being applied. During the wait
    /// for a tutorial with the camera home, a change of screen leaves the visit alive.
    /// </summary>
    void ScreenChanged(ScreenType screen)
    {
        if (CanBeCalledOff) _src?.Cancel();
    }

    void PanelChanged(PanelType panel)
    {
        if (panel != PanelType.Upgrade && CanBeCalledOff) _src?.Cancel();
    }

    void OnClaimAnimationCompleted(ChestContentType content)
    {
        // A punch that is still running isn't restarted, so several claims in a row don't add up
        // their scales.
        if (content != ChestContentType.Customization || _scaleTween is { IsActive: true }) return;
        Transform.LocalScale = Vector3.One;
        _scaleTween = Transform.PunchScale(0.1f, 0.2f).SetEase(Ease.InOutElastic);
        SetNotification();
    }
}
