namespace Hairpin.Game;

/// <summary>Shows the icon of the event on the driving screen: that of its kind, in its state.</summary>
public sealed class IdleEventIconLoader : Component
{
    [Inject] ICurrentEventProvider _eventProvider = null!;
    [Inject] IGameSettingsProvider _gameSettingsProvider = null!;

    SceneObject? _currentIcon;
    string? _loadedIconKey;

    public required SceneObject IconSlot { get; init; }

    public bool IsEventsFeatureUnlocked =>
        _gameSettingsProvider.IsTutorialSkipped() || EventManager.IsTutorialCompleted(TutorialType.EventsButton)
        || EventsButtonTutorial.IsMetaEventFeatureUnlocked();

    /// <summary>A state without an icon of its own keeps the one that is there.</summary>
    public void ReloadIcon()
    {
        if (!_eventProvider.Initialized || !(EventManager.WeekendEventLoaded || IsEventsFeatureUnlocked)) Show(null);
        else if (_eventProvider.GetIdleIconAssetByState() is { Length: > 0 } key) Show(key);
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.EventInitialized, ReloadIcon);
        wires.On(ref EventManager.FeatureUnlocked, OnFeatureUnlocked);

        // A day without an event has nothing to announce but its midnight.
        wires.On(ref EventManager.UtcMidnightReached, ReloadIcon);
    }

    protected override void Enabled() => ReloadIcon();

    void Show(string? key)
    {
        if (key == _loadedIconKey) return;
        _currentIcon?.Destroy();
        _currentIcon = key is null ? null : EventBuilder.BuildEventAsset(key);
        if (_currentIcon is not null) IconSlot.Add(_currentIcon);
        _loadedIconKey = key;
    }

    void OnFeatureUnlocked(FeatureType feature)
    {
        if (feature == FeatureType.Events) ReloadIcon();
    }
}
