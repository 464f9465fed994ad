namespace Hairpin.Game;

/// <summary>
/// Pays the challenges that are done, one after the other, whenever the player has the drive to himself: shows the challenge, sends its
/// rewards to their counters and ticks them off. What is still to be paid is read from the saved record, so nothing is lost or comes twice.
/// </summary>
public sealed class EventProgressNotifier : Component
{
    const float FadeSeconds = 0.5f;
    const double BeforePass = 0.15, BeforeClosing = 0.5;
    const int MostIcons = 12;

    [Inject] ICurrentEventProvider _currentEventProvider = null!;
    [Inject] WeekendPayer _payer = null!;

    /// <summary>Null until the record is read again.</summary>
    List<WeekendEventData>? _availableRewards;

    public required WeekendItem WeekendItem { get; init; }
    public required CurrencyFlyActionHandler CurrencyFlyActionHandler { get; init; }
    public required CurrencyFlyActionHandler PassCurrencyFlyActionHandler { get; init; }
    public required CanvasGroup NotifierCanvasGroup { get; init; }

    public bool IsDue => (_availableRewards ??= LoadQueueFromStorage()).Count > 0;

    /// <summary>From the panel's first sight to its last.</summary>
    public bool IsShowing { get; private set; }

    public void ShowNext()
    {
        if (IsDue && !IsShowing) EnqueueRewardAsync(_availableRewards![0]).Forget();
    }

    protected override void Created() => Hide();

    protected override void Listen(Wires wires)
    {
        wires.On(ref WeekendEventSerializedData.Changed, Forget);
        wires.On(ref EventManager.EventInitialized, Forget);
    }

    protected override void Enabled() => Forget();

    protected override void Disabled() => Hide();

    void Forget() => _availableRewards = null;

    List<WeekendEventData> LoadQueueFromStorage()
    {
        if (!_currentEventProvider.Initialized) return [];
        if (_currentEventProvider.GetCurrentEventInstance() is not { Category: EventCategory.Weekend } run) return [];
        var record = WeekendEventSerializedData.Load(run);
        record.WeekendEventPool?.BackfillMissingIndices();
        return record.GetAvailableRewards();
    }

    void Hide()
    {
        IsShowing = false;
        Tween.KillAll(NotifierCanvasGroup);
        NotifierCanvasGroup.Alpha = 0;
        WeekendItem.SceneObject.Active = false;
    }

    async Task EnqueueRewardAsync(WeekendEventData challenge)
    {
        var run = _currentEventProvider.GetCurrentEventInstance()!;
        IsShowing = WeekendItem.SceneObject.Active = true;
        WeekendItem.Initialize(challenge, WeekendEventSerializedData.Load(run).IsPassActive);
        WeekendItem.InitialRewardState(challenge);
        WeekendItem.CompleteState(challenge);
        await ShowNotifierAsync(run, challenge);
    }

    async Task ShowNotifierAsync(ActiveEventInstance run, WeekendEventData challenge)
    {
        await Fade(to: 1);
        var (free, pass) = _payer.Pay(run, challenge.Id);
        if (free > 0) await GiveFreeReward(challenge, free);
        if (pass > 0)
        {
            await Wait.Seconds(BeforePass, WhileEnabled);
            await GivePassReward(challenge, pass);
        }
        await CloseNotifierAsync();
    }

    /// <summary>It has been paid; now it flies and is ticked off.</summary>
    Task GiveFreeReward(WeekendEventData challenge, double amount)
    {
        CurrencyFlyActionHandler.Fly(challenge.RewardType, amount, MostIcons);
        return WeekendItem.FreeRewardAsync();
    }

    /// <inheritdoc cref="GiveFreeReward"/>
    Task GivePassReward(WeekendEventData challenge, double amount)
    {
        PassCurrencyFlyActionHandler.Fly(challenge.RewardType, amount, MostIcons);
        return WeekendItem.PassRewardAsync();
    }

    async Task CloseNotifierAsync()
    {
        await Wait.Seconds(BeforeClosing, WhileEnabled);
        await Fade(to: 0);
        Hide();
    }

    async Task Fade(float to) => await NotifierCanvasGroup.DOFade(to, FadeSeconds).SetEase(Ease.OutCubic).Ended(WhileEnabled);
}
