namespace Hairpin.Game;

/// <summary>
/// Decides the race: the first car across wins. Both roll out, stop, and the result comes up.
/// </summary>
public sealed class RaceFinishLine : Component
{
    [Inject("CarThrottleInput")] GenericParameter<bool> _carThrottleInput = null!;
    [Inject("ReleaseInputRequest")] GenericParameter<bool> _releaseInputRequest = null!;
    [Inject("RaceActive")] GenericParameter<bool> _raceActive = null!;
    [Inject] RaceResult _result = null!;
    [Inject] UnpaidWin _win = null!;

    /// <summary>Whether the camera stays at the line. Else it goes on with whoever has won.</summary>
    public bool StopCameraFollowOnFinish { get; init; } = true;

    /// <summary>Seconds in which the cars roll out.</summary>
    public float InputBlockDelaySeconds { get; init; } = 3;

    public float KinematicDelayAfterInputBlockSeconds { get; init; } = 0.5f;
    public float ResultScreenDelaySeconds { get; init; } = 1.5f;

    /// <summary>World x, like the distances of the road.</summary>
    public float FinishDistanceMeters => RaceTelemetryDistance.MiddleOf(this).X;

    /// <summary>The middle of what the cars touch, seen from the side. Every line has one.</summary>
    public bool TryGetFinishWorldPosition(out Vector2 position)
    {
        position = RaceTelemetryDistance.MiddleOf(this);
        return true;
    }

    public void OnVehicleTriggerEnter(Collider collider)
    {
        if (_result.Winner is not null || !EventManager.RaceModeLoaded || !_raceActive.Value || collider.IsTrigger) return;
        if (collider.GetInParents<DVK_CarControllerV4>() is not { } car || FinisherOf(car) is not { } finisher) return;
        _result.Winner = finisher;
        if (finisher == FinisherKind.Player) _win.Remember();
        if (StopCameraFollowOnFinish) EventManager.RaceFinishStopCameraFollow?.Invoke();
        else DVK_SceneManager.Instance.ActivePlayerCamera?.StayWithWinner(car);
        ResolveRaceAsync(finisher, WhileEnabled).Forget();
    }

    protected override void Enabled() => RaceTelemetryDistance.FinishLine = this;

    protected override void Disabled()
    {
        if (RaceTelemetryDistance.FinishLine == this) RaceTelemetryDistance.FinishLine = null;
    }

    static FinisherKind? FinisherOf(DVK_CarControllerV4 car) =>
        car.IsRival ? FinisherKind.Opponent
        : car == DVK_GameInputProvider.CurrentCarController ? FinisherKind.Player
        : null;

    static void Halt(DVK_CarControllerV4? car) => car?.Rigid.Velocity = car.Rigid.AngularVelocity = Vector3.Zero;

    async Task ResolveRaceAsync(FinisherKind winner, CancellationToken token)
    {
        await Delay(InputBlockDelaySeconds);
        BlockInput();
        EventManager.RaceEnd?.Invoke();

        await Delay(KinematicDelayAfterInputBlockSeconds);
        Halt(DVK_GameInputProvider.CurrentCarController);
        DVK_GameInputProvider.CurrentCarController?.Rigid.IsKinematic = true;
        EventManager.RaceFinishFreezeVehicles?.Invoke();

        await Delay(ResultScreenDelaySeconds);
        EventManager.ChangeScreen?.Invoke(winner == FinisherKind.Player ? ScreenType.RaceWinScreen : ScreenType.RaceFailScreen);

        async Task Delay(float seconds)
        {
            if (seconds > 0) await Wait.Seconds(seconds, token);
        }
    }

    /// <summary>Until the race's road is taken away.</summary>
    void BlockInput()
    {
        InputBlock.Hold(this);
        _carThrottleInput.Value = false;
        _releaseInputRequest.Value = true;
        DVK_GameInputProvider.CurrentCarController?.SetCanControl(false);
        Halt(DVK_GameInputProvider.CurrentCarController);
    }
}
