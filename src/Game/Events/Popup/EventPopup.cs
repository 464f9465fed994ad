namespace Hairpin.Game;

/// <summary>
/// The one popup of all events: a head, a list and a foot, which belong to the event and to its state. They are kept while it is closed. It
/// follows the calendar also while it is open.
/// </summary>
public sealed class EventPopup : Component, IInitializable
{
    [Inject] ICurrentEventProvider _eventProvider = null!;

    Part _header = null!, _content = null!, _footer = null!;
    EventTypes _lastEventType;

    public required SceneObject HeaderPanel { get; init; }
    public required SceneObject ContentPanel { get; init; }
    public required SceneObject FooterPanel { get; init; }

    /// <summary>Around the three panels.</summary>
    public required CanvasGroup EventCanvasGroup { get; init; }

    public required UIScreen UIScreen { get; init; }
    public required CanvasGroup UIScreenCanvasGroup { get; init; }
    public required Button CloseButton { get; init; }

    /// <summary>Gives the frame the name and the colours of an event.</summary>
    public required Action<EventTypes> Dress { get; init; }

    /// <summary>Leads back from a popup that is about one event alone: when it is closed, and when that event ends.</summary>
    public static void ComeBack()
    {
        EventManager.EventPopupCanvasActivated?.Invoke();
        EventManager.ChangeScreen?.Invoke(ScreenType.EventPopup);
    }

    public void Initialize()
    {
        if (!_eventProvider.Initialized)
        {
            Log.Error("Event Popup not initialized");
            return;
        }
        var type = _eventProvider.GetCurrentEventType();
        if (type != _lastEventType)
        {
            _lastEventType = type;
            foreach (var part in (Part[])[_header, _content, _footer]) part.Forget();
        }
        EventCanvasGroup.Alpha = 0;
        CloseButton.SceneObject.Active = !EventManager.ForceWeekendEventPopupExitOnly && !_eventProvider.IsResultWaiting;
        Build().Forget();
    }

    public void Close()
    {
        if (EventManager.ForceWeekendEventPopupExitOnly) return;
        SetCanvasGroup(UIScreenCanvasGroup);
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
    }

    public void SetCanvasGroup(CanvasGroup? group) => UIScreen.SetCanvasGroup(group);

    protected override void Created()
    {
        _header = new(HeaderPanel, _eventProvider.GetHeaderAssetByState);
        _content = new(ContentPanel, _eventProvider.GetContentAssetByState);
        _footer = new(FooterPanel, _eventProvider.GetFooterAssetByState);
        CloseButton.Clicked += Close;
    }

    protected override void Listen(Wires wires)
    {
        // It comes back from behind another popup, and needn't grow in again.
        wires.On(ref EventManager.EventPopupCanvasActivated, () => SetCanvasGroup(null));
        wires.On(ref EventManager.EventInitialized, Initialize);
        wires.On(ref EventManager.UtcMidnightReached, CloseWithoutEvent);
    }

    void CloseWithoutEvent()
    {
        if (!_eventProvider.Initialized) Close();
    }

    async Task Build()
    {
        Part[] parts = [_header, _content, _footer];
        var isReady = parts.All(part => part.IsReady);
        EventCanvasGroup.Alpha = isReady ? 1 : 0;
        Dress(_lastEventType);
        foreach (var part in parts) part.Build(isShown: isReady);
        foreach (var part in parts) part.Show();
        await Wait.Frame(WhileEnabled);

        CanvasUtilities.LayoutArranger(HeaderPanel, ContentPanel, FooterPanel, FooterPanel.Parent);
        EventCanvasGroup.Alpha = 1;
        EventManager.EventPopupInitialized?.Invoke();
    }

    /// <summary>What is in one of the panels, and the key under which it was found.</summary>
    sealed class Part(SceneObject panel, Func<string?> keyByState)
    {
        string? _loaded;
        SceneObject? _instance;

        public bool IsReady => !string.IsNullOrEmpty(_loaded) && keyByState() == _loaded;

        public void Forget() => _loaded = null;

        /// <summary>A state without a part of its own keeps what is there. A key that can't be found isn't tried again.</summary>
        public void Build(bool isShown)
        {
            if (keyByState() is { Length: > 0 } key && key != _loaded)
            {
                _instance?.Destroy();
                _instance = EventBuilder.BuildEventAsset(key);
                if (_instance is not null) panel.Add(_instance);
                _loaded = key;
            }
            if (!isShown) _instance?.Active = false;
        }

        public void Show() => _instance?.Active = true;
    }
}
