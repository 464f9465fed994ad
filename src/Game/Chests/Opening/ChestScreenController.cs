/*
 * Runs the chest flow from the start of the screen until it gives way to another. Initialize
 * claims the shared owner field and starts OpenChests, a loop that takes chests from the queue
 * through ChestQueueOpening and has Show play the animation panel, then the reward panel, for each
 * result. Between steps the loop waits on flags, which the handlers wired in Listen set, so a
 * claim or an animation event moves it on. Held-back bolts pass through one queue, filled before a
 * result is shown and emptied by one at each claim.
 */
namespace Hairpin.Game.ChestSystem;

/// <summary>
/// Opens the chests that wait, one after another or all at once, and leads back to where the player was. What they hold is his in the
/// frame in which a chest leaves the queue; the rest of this shows it.
/// </summary>
public sealed class ChestScreenController : Component, IInitializable
{
    /// <summary>Chests are opened on one screen at a time.</summary>
    [ThreadStatic] static ChestScreenController? _activeFlowOwner;

    [Inject] ChestManager _chestManager = null!;
    [Inject] ChestQueueOpening _opening = null!;
    [Inject] FlyingAmounts _flying = null!;
    [Inject("ChestReturnScreen")] GenericParameter<ScreenType> _chestReturnScreen = null!;
    [Inject("CustomizationChestOpenType")] GenericParameter<CustomizationChestOpenType> _openType = null!;

    /// <summary>Bolts that no counter shows yet, since their card wasn't collected.</summary>
    readonly Queue<FlyingAmount> _bolts = [];

    int _openCycleCounter;
    bool _awaitsCompletion, _isDoublingRead, _hasSecondChestLanded;

    public required ChestRewardPanelController rewardPanel { get; init; }
    public required ChestAnimationPanelController animationPanel { get; init; }
    public required ChestScreenTotalWrenchIndicator totalWrench { get; init; }
    public required CurrencyFlyActionHandler currencyFlyActionHandler { get; init; }

    /// <summary>Tells that there is more in the chest.</summary>
    public required SceneObject doubleChestTriggeredObject { get; init; }

    /// <summary>Stands between the two halves.</summary>
    public required SceneObject doubleChestStateObject { get; init; }

    public void Initialize()
    {
        // A second call must not reset the counter or start another loop over the same queue.
        // OpenChests sets the owner before its first wait, so the claim already stands when this
        // method returns.
        if (_activeFlowOwner is not null)
        {
            Log.Info("[ChestScreenController] Initialize ignored because "
                + (_activeFlowOwner == this ? "chest flow is already running." : "another controller instance owns chest flow."));
            return;
        }
        doubleChestTriggeredObject.Active = doubleChestStateObject.Active = false;
        totalWrench.OnChestScreenOpened();
        OpenChests(WhileEnabled).Forget();
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref rewardPanel.OnClaim, HandleClaim);
        wires.On(ref rewardPanel.OnCardShown, CountBolts);
        wires.On(ref EventManager.DoubleChestTriggerAnimationCompleted, DoubleChestAnimationCompleted);
        wires.On(ref EventManager.DoubleStateChangedAnimationCompleted, DoubleStateChangedAnimationCompleted);
    }

    protected override void Enabled() => EventManager.ChestOpenedPopUpStatus = true;

    protected override void Disabled()
    {
        EventManager.ChestOpenedPopUpStatus = false;
        // Only the owner lets go, so an instance that was turned away can't release the flow of
        // the one that runs.
        if (_activeFlowOwner == this) _activeFlowOwner = null;
        while (_bolts.TryDequeue(out var bolts)) bolts.Dispose();
    }

    /// <summary>Chests that come in meanwhile have their turn later.</summary>
    async Task OpenChests(CancellationToken token)
    {
        _activeFlowOwner = this;
        try
        {
            // Read once, at the start. With three waiting and one opened at a time, the cycles
            // leave 2, 1 and 0, and just the last tells the panel that no chest follows.
            for (var left = _chestManager.GetChestCount(); left > 0;)
            {
                Log.Info($"[ChestScreenController] CycleStart id={++_openCycleCounter}, "
                    + $"chest={_chestManager.GetNextChests()[0]}, queued={left}, openType={_openType.Value}");
                var opened = _openType.Value == CustomizationChestOpenType.AllAtOnce ? _opening.OpenAll() : _opening.OpenNext();
                // The first entry counts every chest taken from the queue. A second one repeats
                // some of them for the doubling, so subtracting it too would end the loop early.
                left -= opened[0].Count;
                // One amount for each entry, in the order shown and even when it is zero:
                // HandleClaim takes one off at each claim, and a gap would pair later claims with
                // the wrong bolts.
                foreach (var chests in opened) _bolts.Enqueue(_flying.TakeOff(RewardType.UpgradeCurrency, chests.Bolts));
                await Show(opened, isNextChestAvailable: left > 0, token);
                Log.Info($"[ChestScreenController] CycleEnd id={_openCycleCounter}, remaining={left}");
            }
        }
        finally
        {
            // If something else has closed the screen, that also decides what opens next.
            if (!token.IsCancellationRequested) Finish();
        }
    }

    async Task Show(List<OpenedChests> opened, bool isNextChestAvailable, CancellationToken token)
    {
        foreach (var (index, chests) in opened.Index())
        {
            var isFirstHalf = index < opened.Count - 1;
            rewardPanel.Initialize(chests.Type, chests.Count, isNextChestAvailable || isFirstHalf);
            await animationPanel.PlayAsync(chests.Type, token);
            // Set before the cards are shown, since that call isn't awaited: set later, it could
            // wipe out a claim that has already come, and the wait would go on.
            _awaitsCompletion = true;
            rewardPanel.ShowRewardsAsync(chests.Cards, ChestContentType.Customization, token).Forget();
            await Wait.Until(() => !_awaitsCompletion, token);
            if (isFirstHalf) await AnnounceSecondHalf(token);
        }
    }

    async Task AnnounceSecondHalf(CancellationToken token)
    {
        // Cleared before the first object appears, so that signals left from an earlier doubling
        // don't end these waits at once.
        _isDoublingRead = _hasSecondChestLanded = false;
        doubleChestTriggeredObject.Active = true;
        await Wait.Until(() => _isDoublingRead, token);
        doubleChestTriggeredObject.Active = false;
        doubleChestStateObject.Active = true;
        await Wait.Until(() => _hasSecondChestLanded, token);
        doubleChestStateObject.Active = false;
    }

    void CountBolts(CustomizationCardData card) => totalWrench.AddWrench(card.amount);

    void HandleClaim()
    {
        var amount = _bolts.TryDequeue(out var bolts) ? bolts.Remaining : 0;
        // Has to be read before ReleaseCards, as the flight starts from this card.
        if (rewardPanel.BoltCard is { } card) currencyFlyActionHandler.SetSource(card);
        currencyFlyActionHandler.SetScreenType(_chestReturnScreen.Value);

        // The bolts leave the card and set off for their counter in the same frame, so that the counter doesn't jump.
        if (amount > 0) currencyFlyActionHandler.OnCurrencyFlyRequested?.Invoke(amount, false);
        bolts?.Dispose();
        rewardPanel.ReleaseCards();
        rewardPanel.Hide(instant: true);
        // Comes last, so that the cards are released and the panel is hidden before the loop goes
        // on to the next chest or leaves the screen.
        TryCompleteOpeningCycle("claim");
    }

    void TryCompleteOpeningCycle(string source)
    {
        Log.Info(_awaitsCompletion
            ? $"[ChestScreenController] Completion accepted from '{source}'."
            : $"[ChestScreenController] Ignored completion signal '{source}' because no chest cycle is awaiting completion.");
        _awaitsCompletion = false;
    }

    void DoubleChestAnimationCompleted() => _isDoublingRead = true;

    void DoubleStateChangedAnimationCompleted() => _hasSecondChestLanded = true;

    void Finish()
    {
        // Released before the events go out, so that a listener which opens the chests again isn't
        // turned away by Initialize.
        _activeFlowOwner = null;
        EventManager.OnChestRewardGranted?.Invoke();
        if (EventManager.RecentMainScreen != ScreenType.RaceWinScreen)
        {
            EventManager.ChangeScreen?.Invoke(_chestReturnScreen.Value);
            return;
        }
        EventManager.ChestQueueFinished?.Invoke();
        EventManager.HideScreen?.Invoke(SceneObject.Require<UIScreen>(), true);
    }
}
