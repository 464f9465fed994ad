namespace Hairpin.Game;

/// <summary>The list of the weekend's challenges.</summary>
public sealed class WeekendContent : Component
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;

    List<WeekendItem>? _eventItems;

    /// <summary>The player has only looked at another popup, such as the ranks, and finds the list as he left it.</summary>
    bool _comesBack;

    public required SceneObject ContentRoot { get; init; }

    public void LoadItems() => _eventItems ??= ContentRoot.GetAllInChildren<WeekendItem>(includeInactive: true);

    public void EventPopupReady()
    {
        if (_currentEventProvider.GetCurrentEventInstance() is not { Category: EventCategory.Weekend } run) return;
        LoadItems();
        var record = WeekendEventSerializedData.Load(run);
        record.WeekendEventPool?.BackfillMissingIndices();
        var challenges = record.WeekendEventPool?.SelectedRecords ?? [];
        foreach (var (index, item) in _eventItems!.Index())
        {
            item.SceneObject.Active = index < challenges.Count;
            if (index < challenges.Count) item.Initialize(challenges[index], record.IsPassActive);
        }
    }

    public void OnProgressUpdated(ProgressType type) => EventPopupReady();

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.EventPopupInitialized, Open);
        wires.On(ref EventManager.EventPopupCanvasActivated, () => _comesBack = true);
        wires.On(ref QuestEventManager.EventProgressUpdated, OnProgressUpdated);
        wires.On(ref WeekendEventSerializedData.Changed, EventPopupReady);
    }

    /// <summary>Above what can be done now lies what was done, or lost, on the hills before.</summary>
    void Open()
    {
        EventPopupReady();
        var next = _comesBack ? null : _eventItems?.Find(item => item.SceneObject.Active && item.Row.State == ControlState.Normal);
        _comesBack = false;
        next?.GetInParents<ScrollRect>()!.CenterOn(next.RectTransform);
    }
}

/// <summary>How many of the challenges are done.</summary>
public sealed class WeekendChallengeProgressIndicator : Component
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;

    public required Text ProgressText { get; init; }

    public void EventPopupReady()
    {
        if (_currentEventProvider.GetCurrentEventInstance() is not { Category: EventCategory.Weekend } run) return;
        var record = WeekendEventSerializedData.Load(run);
        ProgressText.Value = $"{record.CompletedChallengeCount()} / {record.GetTotalChallengeCount()}";
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.EventPopupInitialized, EventPopupReady);
}

/// <summary>On the weekend's mountain the popup's foot leads home.</summary>
public sealed class WeekendCompleteFooter : Component
{
    public required SceneObject ExitButton { get; init; }

    public void Initialize() => ExitButton.Active = EventManager.WeekendEventLoaded;

    protected override void Listen(Wires wires) => wires.On(ref EventManager.EventPopupInitialized, Initialize);

    protected override void Enabled() => Initialize();
}

/// <summary>A line in the colours of the event.</summary>
public sealed class WeekendFooterLineUI : Component
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;

    public required Image FooterLineImage { get; init; }

    public void Initialize()
    {
        var type = _currentEventProvider.GetCurrentEventType();
        if (UISpriteMappingSO.Instance.GetFooterLineSprite(type) is { } line) FooterLineImage.Sprite = line;
    }

    protected override void Listen(Wires wires) => wires.On(ref EventManager.EventPopupInitialized, Initialize);
}

/// <summary>Who has done how many of the challenges, and how fast.</summary>
public sealed class WeekendLeaderboard : Component, IInitializable
{
    [Inject] ICurrentEventProvider _currentEventProvider = null!;

    public required WeekendLeaderboardView LeaderboardView { get; init; }
    public required Text DescriptionText { get; init; }
    public required Button Close { get; init; }

    public void Initialize()
    {
        if (_currentEventProvider.GetCurrentEventInstance() is not { Category: EventCategory.Weekend } run) return;
        var record = WeekendEventSerializedData.Load(run);
        LeaderboardView.Initialize(record.CompletedChallengeCount(), record.WeekendEventPool?.SelectedRecords.Count ?? 0);
        DescriptionText.Term = "EventPopUps/" + (run.EventType == EventTypes.TokyoStreets ? "DescJapan" : "DescAmerican");
    }

    public void CloseButton() => EventPopup.ComeBack();

    protected override void Listen(Wires wires)
    {
        wires.On(ref Close.Clicked, CloseButton);
        wires.On(ref EventManager.EventInitialized, CloseButton);
    }
}
