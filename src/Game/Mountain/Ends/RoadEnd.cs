namespace Hairpin.Game;

/// <summary>
/// A line at which a car's journey ends: the car is stopped, the arrival celebrated and a popup opened. Nothing of this is saved. The
/// furthest distance lies past the line until the popup is claimed, so after a restart the car simply arrives again.
/// </summary>
public abstract class RoadEnd : Component
{
    const float ReopenDelay = 0.3f;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject("ReleaseInputRequest")] GenericParameter<bool> _releaseInputRequest = null!;

    /// <summary>The car has crossed the line. For what celebrates it.</summary>
    public event Action? Reached;

    /// <summary>Seconds from the line to the popup.</summary>
    public float PopupDelay { get; init; } = 1.5f;

    /// <summary>From the car to the eye, and to what it looks at, when the camera has swung round for the arrival.</summary>
    public required (Vector3 Eye, Vector3 Target) View { get; init; }

    /// <summary>The player's car has crossed its line, and waits for the next one to take over.</summary>
    public static bool IsReached => InputBlock.IsHeldBy<RoadEnd>();

    /// <summary>From the arrival to the claim.</summary>
    public bool IsWaitingForClaim { get; private set; }

    protected virtual (Vector3 Eye, Vector3 Target) ArrivalView => View;

    /// <summary>The furthest distance from which the car has arrived.</summary>
    protected abstract float ArrivalX { get; }

    /// <summary>Where the car comes to rest.</summary>
    protected abstract float StopX { get; }

    /// <summary>Whether the journey of the current car still has to end here.</summary>
    protected abstract bool IsDue { get; }

    public abstract ScreenType Popup { get; }

    protected virtual bool CanShowPopup =>
        EventManager.RecentMainScreen == ScreenType.Idle
        && EventManager.RecentPopupScreen != ScreenType.TutorialScreen
        && !RollScreenCameraController.IsAway
        && !Foreground.IsHeld
        && !EventSystem.IsTouched;

    bool HasArrived =>
        _hillDistance.Max.Value >= ArrivalX && !EventManager.MountainSwitchActive && IsDue && DVK_GameInputProvider.CarOnRoad is not null;

    protected override void Frame()
    {
        if (!IsWaitingForClaim && HasArrived) Arrive().Forget();
    }

    protected override void Disabled()
    {
        if (!IsWaitingForClaim) return;
        StopWaiting();
        EventManager.BlockChestReward = false;

        // Once this end has gone, the popup's button would do nothing.
        EventManager.HidePopupScreen?.Invoke(Popup);
    }

    /// <summary>Gives the finger back. Chests stay blocked until whoever answers the claim has told the game about it.</summary>
    protected void StopWaiting()
    {
        IsWaitingForClaim = false;
        InputBlock.Release(this);
    }

    async Task Arrive()
    {
        IsWaitingForClaim = true;
        InputBlock.Hold(this);
        _releaseInputRequest.Value = true;
        EventManager.BlockChestReward = true;
        Scene.Find<DVK_GameInputProvider>()?.RollOutTo(StopX);
        DVK_SceneManager.Instance.ActivePlayerCamera?.SwingTo(ArrivalView.Eye, ArrivalView.Target, PopupDelay / 2);
        SoundManager.PlaySound(SoundType.Success);
        EventManager.HapticPulse?.Invoke(HapticType.Medium);
        Reached?.Invoke();

        await Wait.Seconds(PopupDelay, WhileEnabled);
        await KeepPopupOpen();
    }

    /// <summary>
    /// Any main screen that is asked for closes the popup, and after a restart the driving screen opens later than the game starts. The
    /// finger is blocked until the claim, so the popup must come back.
    /// </summary>
    async Task KeepPopupOpen()
    {
        while (IsWaitingForClaim)
        {
            if (CanShowPopup && !EventManager.IsScreenActive(Popup)) EventManager.ChangeScreen?.Invoke(Popup);
            await Wait.Seconds(ReopenDelay, WhileEnabled);
        }
    }
}
