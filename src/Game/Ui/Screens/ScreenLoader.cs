namespace Hairpin.Game;

/// <summary>
/// Shows and hides every screen and popup, inside the call that asks for it, and is the one writer of what the hub says is on top.
/// A hidden screen is kept for the next request.
/// </summary>
[Order(-100)]
public sealed class ScreenLoader : Component
{
    [Inject] IScreenDataProvider _screenData = null!;
    [Inject("ScreenType")] GenericParameter<ScreenType> _screenType = null!;

    readonly List<Entry> _loadedScreens = [];
    readonly List<Entry> _activeScreens = [];

    /// <summary>The screens that are shown, the one on top last.</summary>
    public IEnumerable<ScreenType> ActiveScreens => _activeScreens.Select(entry => entry.Type);

    /// <summary>While a hill's or a mountain's reward waits to be claimed, nothing else may open.</summary>
    static bool IsLocked => EventManager.RecentPopupScreen is ScreenType.CarSwitchPopup or ScreenType.MountainCompletePopup;

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.ChangeScreen, ChangeScreen);
        wires.On(ref EventManager.HideScreen, HideScreen);
        wires.On(ref EventManager.HidePopupScreen, HidePopupScreen);
        wires.On(ref EventManager.IsScreenActive, IsScreenActive);
        wires.On(ref EventManager.OnPanelChanged, OnPanelChanged);
        wires.On(ref EventManager.CleanLoadedScreens, CleanLoadedScreens);
        wires.On(ref EventManager.ExitRace, CleanLoadedScreens);
        wires.On(ref EventManager.BuildWeekendEvent, CleanLoadedScreens);
        wires.On(ref EventManager.ExitWeekendEvent, CleanLoadedScreens);
    }

    /// <summary>Builds a screen without showing it, so that its first request costs no frame.</summary>
    /// <exception cref="ReadableException">It can't be built.</exception>
    public void Prepare(ScreenType type)
    {
        if (Load(type) is null) throw new ReadableException($"The screen {type} can't be built; log.txt tells why.");
    }

    public ScreenType GetLastActiveMainScreenType() => LastActive(isPopup: false);

    public ScreenType GetLastActivePopupScreenType() => LastActive(isPopup: true);

    static void OnPanelChanged(PanelType type)
    {
        // The game changes it by itself, too: a press on what lay there isn't meant for the price that has come.
        if (type != EventManager.CurrentPanelType) EventSystem.ShowsAnew();
        EventManager.CurrentPanelType = type;
    }

    bool IsScreenActive(ScreenType type)
    {
        foreach (var entry in _activeScreens)
        {
            if (entry.Type == type && entry.Screen.Lives()) return true;
        }
        return false;
    }

    void ChangeScreen(ScreenType type)
    {
        if (IsLocked && type is not (ScreenType.Idle or ScreenType.TutorialScreen or ScreenType.CarSwitchPopup)) return;

        if (type == ScreenType.None)
        {
            HideAll(_ => true);
            RecordWhatIsOnTop();
            return;
        }

        // Loaded before anything is hidden: a screen that can't be built leaves the old one usable.
        if (Load(type) is not { } entry) return;
        _screenType.Value = type;

        HideAll(entry.Replaces);
        _activeScreens.Add(entry);
        if (!entry.Settings.IsPopup) EventManager.LastMainScreen = EventManager.RecentMainScreen;
        RecordWhatIsOnTop();
        entry.Screen.Show();
        EventManager.OnScreenChanged?.Invoke(type);
    }

    void HideScreen(UIScreen screen, bool destroy)
    {
        if (_loadedScreens.Find(entry => entry.Screen == screen) is { } entry) Hide(entry, destroy);
        else if (screen.Lives()) screen.Hide(destroy);
        RecordWhatIsOnTop();
    }

    void HidePopupScreen(ScreenType type)
    {
        HideAll(entry => entry.Settings.IsPopup && entry.Type == type);
        RecordWhatIsOnTop();
    }

    void CleanLoadedScreens()
    {
        foreach (var entry in _loadedScreens.FindAll(entry => entry.Type != ScreenType.Transition)) Hide(entry, destroy: true);
        RecordWhatIsOnTop();
    }

    Entry? Load(ScreenType type)
    {
        foreach (var dead in _loadedScreens.FindAll(entry => !entry.Screen.Lives())) Forget(dead);
        if (!_screenData.GetScreens().TryGetValue(type, out var settings))
        {
            Log.Error($"ScreenType {type} için ScreenSettings bulunamadı!");
            return null;
        }
        if (!settings.DestroyOnDisable && _loadedScreens.Find(entry => entry.Type == type) is { } kept) return kept;
        if (Build(settings.Key) is not { } screen) return null;
        _loadedScreens.Add(new(type, settings, screen));
        return _loadedScreens[^1];
    }

    static UIScreen? Build(string key)
    {
        Template template;
        try
        {
            template = ProjectBuilder.LoadUIAssetPrefabSync(ProjectBuilder.UiAssets, key);
        }
        catch (Exception error) when (error is ReadableException or AddressableLoadException)
        {
            Log.Error($"Missing: {key}. {error.Message}");
            return null;
        }
        try
        {
            var screen = template.Build().Require<UIScreen>();
            screen.SceneObject.Active = false;
            Scene.Persistent.Add(screen.SceneObject);
            return screen;
        }
        catch (Exception error)
        {
            ProjectBuilder.ReleaseUIAsset(ProjectBuilder.UiAssets, key);
            Log.Error($"Missing: {key}. Its template", error);
            return null;
        }
    }

    void HideAll(Predicate<Entry> which)
    {
        foreach (var entry in _activeScreens.FindAll(which).AsEnumerable().Reverse()) Hide(entry, entry.Settings.DestroyOnDisable);
    }

    void Hide(Entry entry, bool destroy)
    {
        _activeScreens.Remove(entry);
        if (entry.Screen.Lives()) entry.Screen.Hide(destroy);
        if (destroy) Forget(entry);
    }

    void Forget(Entry entry)
    {
        _activeScreens.Remove(entry);
        if (_loadedScreens.Remove(entry)) ProjectBuilder.ReleaseUIAsset(ProjectBuilder.UiAssets, entry.Settings.Key);
    }

    void RecordWhatIsOnTop()
    {
        EventManager.RecentMainScreen = GetLastActiveMainScreenType();
        EventManager.RecentPopupScreen = GetLastActivePopupScreenType();
    }

    ScreenType LastActive(bool isPopup) => _activeScreens.FindLast(entry => entry.Settings.IsPopup == isPopup)?.Type ?? ScreenType.None;

    sealed record Entry(ScreenType Type, ScreenSettings Settings, UIScreen Screen)
    {
        /// <summary>A main screen replaces everything. A screen that is shown already replaces itself, and so comes back on top.</summary>
        public bool Replaces(Entry shown) => shown == this || !Settings.IsPopup || (Settings.OverridePopups && shown.Settings.IsPopup);
    }
}
