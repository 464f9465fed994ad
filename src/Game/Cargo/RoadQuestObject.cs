namespace Hairpin.Game;

/// <summary>
/// A cargo that waits beside the road. It stops the car and asks, is carried to its drop, and stops the car again to be paid.
/// </summary>
[Order(10)]
public sealed class RoadQuestObject : Component
{
    /// <summary>From here on nothing else may open.</summary>
    const float TriggerZoneApproachBuffer = 30;

    /// <summary>A place that is further away than this from where the sheet puts the cargo belongs to another.</summary>
    const float EventPointMatchTolerance = 40;

    /// <summary>From the car's middle to its nose.</summary>
    const float Reach = 3;

    /// <summary>A car that is further past the pick-up wasn't driven there, but put down.</summary>
    const float OfferLength = 7;

    const double StopSeconds = 1.5;
    const double ReopenDelay = 0.3;

    [Inject] IHillDistanceParameters _hillDistance = null!;
    [Inject] RoadQuestMode _mode = null!;
    [Inject] RoadQuestHelper _road = null!;
    [Inject("ReleaseInputRequest")] GenericParameter<bool> _releaseInputRequest = null!;

    RoadQuestPoint? _startPoint;
    RoadQuestPoint? _endPoint;
    Stage _stage;
    bool _isStopping;
    bool _isNear;

    enum Stage { Waiting, Reached, Carried, Delivered, Over }

    /// <summary>The car has come to the pick-up.</summary>
    public Action? OnQuestReached { get; set; }

    /// <summary>World x of the pick-up.</summary>
    public required double StartDistance { get; set; }

    /// <summary>World x of the drop.</summary>
    public required double EndDistance { get; set; }

    public required RoadQuestType EventType { get; init; }
    public required IReadOnlyList<Reward> Rewards { get; init; }
    public required RoadQuestData QuestData { get; init; }

    bool IsOffered => _stage == Stage.Reached;
    ScreenType OfferPopup => _mode.HasTradeoffs ? ScreenType.RoadQuestOfferPopup_B : ScreenType.RoadQuestOfferPopup;

    /// <summary>A cargo on the roof stays, and so does one that was declined until the car has passed its drop.</summary>
    public bool CanDespawn(float maxDistance) =>
        _stage != Stage.Carried && !_isStopping && (_stage == Stage.Waiting || maxDistance >= EndDistance);

    /// <summary>The answer to the offer.</summary>
    public void OfferAccepted(bool accepted)
    {
        if (!IsOffered) return;
        _road.CloseOffer();
        if (accepted)
        {
            _mode.Cargo.Accept(this);
            Carry();
        }
        else
        {
            _stage = Stage.Over;
            _road.Leave(new(EventType, isPickup: true, StartDistance));
            if (_startPoint.Lives()) _startPoint.Decline(EventType, isPickup: true);
        }
    }

    /// <summary>Puts the cargo of the saved game back on the roof.</summary>
    public void Restore(RoadQuestDataB? burden)
    {
        _mode.Cargo.Restore(this, _road.WasLastOfferVip, burden);
        Carry();
    }

    /// <summary>The cargo is left at the roadside, for nothing.</summary>
    public void GiveUp()
    {
        if (_stage != Stage.Carried) return;
        _stage = Stage.Over;
        if (_startPoint.Lives()) _startPoint.Hide(EventType, isPickup: true);
        if (_endPoint.Lives()) _endPoint.Hide(EventType, isPickup: false);
        _mode.Cargo.Clear();
    }

    /// <summary>The reward has been claimed: the cargo lies at its place.</summary>
    public void EventCompleted(bool isX2)
    {
        if (_stage != Stage.Delivered) return;
        _stage = Stage.Over;
        if (_endPoint.Lives()) _endPoint.After(EventType, isPickup: false);
    }

    /// <summary>Looks for the places beside the road whose pieces stand. That of the drop comes up only when the cargo is on its way.</summary>
    public void RefreshEventPoints()
    {
        if (EventManager.WeekendEventLoaded) return;
        if (!_startPoint.Lives() && FindPoint(StartDistance, isPickup: true) is { } start)
        {
            _startPoint = start;
            StartDistance = start.GetTriggerPoint(EventType, isPickup: true);
            if (_stage == Stage.Carried) start.After(EventType, isPickup: true);
            else start.Show(EventType, isPickup: true);
        }
        if (_stage == Stage.Carried && !_endPoint.Lives() && FindPoint(EndDistance, isPickup: false) is { } end)
        {
            _endPoint = end;
            EndDistance = end.GetTriggerPoint(EventType, isPickup: false);
            end.Show(EventType, isPickup: false);
        }
    }

    /// <summary>The player is asked whether he gives it up: it isn't delivered behind his back.</summary>
    static bool IsInQuestion =>
        EventManager.IsScreenActive(ScreenType.RoadQuestContinuePopup_B) || EventManager.IsScreenActive(ScreenType.RoadQuestAreYouSurePopup_B);

    protected override void Listen(Wires wires)
    {
        wires.On(ref RoadQuestPoint.OnEventPointCreated, RefreshEventPoints);
        wires.On(ref EventManager.OnMountainEventAccepted, OfferAccepted);
        wires.On(ref EventManager.OnMountainEventCompleted, EventCompleted);
    }

    protected override void Enabled()
    {
        RefreshEventPoints();
        if (IsOffered) Ask().Forget();
    }

    protected override void Frame()
    {
        if (EventManager.WeekendEventLoaded || EventManager.MountainSwitchActive) return;
        var max = _hillDistance.Max.Value;
        _road.CurrentMaxDistance = max;
        if (_stage == Stage.Waiting && IsAtPickup(max)) Arrive();
        else if (_stage == Stage.Carried && EndDistance < max + Reach && !IsInQuestion) Deliver().Forget();
        ReportProximity(max);
    }

    protected override void Disabled()
    {
        _isStopping = false;
        Report(isNear: false);

        // Without this object the popup's button would do nothing. The offer is made again when the road is back.
        if (IsOffered) EventManager.HidePopupScreen?.Invoke(OfferPopup);
    }

    /// <summary>An offer that a restart has interrupted is made again, however far the car had rolled.</summary>
    bool IsAtPickup(float max) => StartDistance < max + Reach && (StartDistance + OfferLength > max || _road.IsOpenOffer(StartDistance) == true);

    /// <summary>A car that carries a cargo already is offered no other.</summary>
    void Arrive()
    {
        if (_mode.Cargo.IsActive)
        {
            _stage = Stage.Over;
            return;
        }
        _stage = Stage.Reached;
        OnQuestReached?.Invoke();
        _road.Offer(this);
        EventManager.OnMountainEventOffered?.Invoke();
        Ask().Forget();
    }

    void Carry()
    {
        _stage = Stage.Carried;
        if (_startPoint.Lives()) _startPoint.After(EventType, isPickup: true);
        RefreshEventPoints();
    }

    Task Ask() => StopFor(() => IsOffered, OfferPopup);

    async Task Deliver()
    {
        _stage = Stage.Delivered;
        _road.Leave(new(EventType, isPickup: false, EndDistance));
        RoadQuestReward.Deliver(_mode.Cargo);
        await StopFor(() => RoadQuestReward.IsPending, ScreenType.RoadQuestCompletePopup);
    }

    /// <summary>
    /// Holds the car and keeps a popup open until it is answered: others may have the screen first, and any main screen that is asked for
    /// closes it. A lesson gets the finger back meanwhile.
    /// </summary>
    async Task StopFor(Func<bool> isOpen, ScreenType popup)
    {
        _isStopping = true;
        _releaseInputRequest.Value = true;
        var openFrom = Time.Now + StopSeconds;
        while (isOpen())
        {
            if (EventManager.IsTutorialRunning || EventManager.IsCustomTutorialActive) InputBlock.Release(this);
            else InputBlock.Hold(this);
            if (Time.Now >= openFrom && DVK_GameInputProvider.CarOnRoad is not null && !EventSystem.IsTouched
                && IdleSessionPopupOrchestrator.IsFreeFor(InterruptionTurn.CargoReward))
            {
                EventManager.ChangeScreen?.Invoke(popup);
                if (!EventManager.IsScreenActive(popup)) break;
            }
            await Wait.Seconds(ReopenDelay, WhileEnabled);
        }
        _isStopping = false;
        InputBlock.Release(this);
        if (IsOffered) OfferAccepted(false);
    }

    RoadQuestPoint? FindPoint(double distance, bool isPickup)
    {
        double GapTo(RoadQuestPoint point) => Math.Abs(point.GetTriggerPoint(EventType, isPickup) - distance);

        return _road.MountainEventPoints.Where(point => !point.IsWeekendQuest && GapTo(point) < EventPointMatchTolerance).MinBy(GapTo);
    }

    void ReportProximity(float max) => Report(
        _isStopping
        || (StartDistance - TriggerZoneApproachBuffer < max && max < StartDistance + OfferLength)
        || (_stage == Stage.Carried && EndDistance - TriggerZoneApproachBuffer < max));

    void Report(bool isNear)
    {
        if (isNear == _isNear) return;
        _isNear = isNear;
        _road.SetObjectNearTriggerZone(isNear);
    }
}
