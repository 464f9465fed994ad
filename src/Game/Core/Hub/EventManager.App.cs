using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Game;

// Start-up, scenes, modes, screens and the state of the application.
public static partial class EventManager
{
    /// <summary>A mode is built and the player has the car.</summary>
    [ThreadStatic] public static bool GameStarted;

    /// <summary>The row of the car that is being driven.</summary>
    [ThreadStatic] public static LevelData? CurrentLevelData;

    /// <summary>The drive should open with a welcome.</summary>
    [ThreadStatic, Transient] public static bool ShowIdleWelcome;

    /// <summary>The player moved on to the next car.</summary>
    [ThreadStatic] public static Action? LevelIncreased;

    /// <summary>A mode is being torn down.</summary>
    [ThreadStatic] public static Action? ResetGame;

    /// <summary>A mode is built; raised just before <see cref="StartGame"/>.</summary>
    [ThreadStatic] public static Action? PreStartGame;

    /// <summary>A mode is built and its saved values are loaded.</summary>
    [ThreadStatic] public static Action? StartGame;

    /// <summary>Something has taken the player away from the road.</summary>
    [ThreadStatic] public static Action? PauseGame;

    /// <summary>The player is back on the road.</summary>
    [ThreadStatic] public static Action? ResumeGame;

    /// <summary>The drive starts over.</summary>
    [ThreadStatic] public static Action? RestartGame;

    /// <summary>The mode's builder is clearing what it built.</summary>
    [ThreadStatic] public static Action? CleanupBuilders;

    /// <summary>The builder manager introduces itself to the scene loader.</summary>
    [ThreadStatic] public static Action<BuilderManager>? RegisterBuilderManager;

    /// <summary>The mode switcher introduces itself to the scene loader.</summary>
    [ThreadStatic] public static Action<ModeSwitcher>? RegisterModeSwitcher;

    /// <summary>Whoever stands in for a missing mode switcher introduces itself to the scene loader.</summary>
    [ThreadStatic] public static Action<Builder>? RegisterBuilder;

    /// <summary>Asks for the drive to be built again.</summary>
    [ThreadStatic] public static Action? FetchAndBuild;

    /// <summary>Asks for the drive to be built again after an arcade mode.</summary>
    [ThreadStatic] public static Action? FetchAndBuildFromArcade;

    /// <summary>A press anywhere on the screen.</summary>
    [ThreadStatic] public static Action? PointerDown;

    /// <summary>A release anywhere on the screen.</summary>
    [ThreadStatic] public static Action? PointerUp;

    /// <summary>A click anywhere on the screen.</summary>
    [ThreadStatic] public static Action? PointerClick;

    /// <summary>A scroll anywhere on the screen.</summary>
    [ThreadStatic] public static Action? PointerScroll;

    /// <summary>Money is not saved while the main and weekend purses are being swapped.</summary>
    [ThreadStatic] public static bool SuppressFunnelEconomyDiskSave;

    /// <summary>Reloads every saved parameter at once. What was not saved before is rolled back.</summary>
    [ThreadStatic] public static Action? LoadParameterAssets;

    /// <summary>Asks for a scene in place of all loaded ones.</summary>
    [ThreadStatic] public static Action<SceneType>? ChangeScene;

    /// <summary>Asks for a scene beside the loaded ones and makes it the active one.</summary>
    [ThreadStatic] public static Action<SceneType>? ChangeSceneAdditive;

    /// <summary>That scene has become the active one.</summary>
    [ThreadStatic] public static Action<SceneType>? AdditiveSceneChanged;

    /// <summary>Asks for a scene to be unloaded.</summary>
    [ThreadStatic] public static Action<SceneType>? UnloadScene;

    /// <summary>Asks for several scenes to be unloaded.</summary>
    [ThreadStatic] public static Action<SceneType[]>? UnloadScenes;

    /// <summary>That scene is gone.</summary>
    [ThreadStatic] public static Action<SceneType>? UnloadSceneCompleted;

    /// <summary>Asks for a scene beside the loaded ones.</summary>
    [ThreadStatic] public static Action<SceneType, bool>? LoadSceneAdditive;

    /// <summary>The scene asked for last has finished loading.</summary>
    [ThreadStatic, Transient] public static bool AdditiveSceneLoaded;

    /// <summary>The scenes that are loaded now.</summary>
    [ThreadStatic, AllowNull] public static Func<List<SceneType>> GetLoadedScenes;

    /// <summary>Where the loading bar is heading, 0 to 1.</summary>
    [ThreadStatic] public static float StartupProgress;

    /// <summary>True from launch until the loading bar is done.</summary>
    [ThreadStatic] public static bool IsStartupLoading;

    /// <summary>Asks for a screen or a popup.</summary>
    [ThreadStatic] public static Action<ScreenType>? ChangeScreen;

    /// <summary>Asks for that screen to be hidden.</summary>
    [ThreadStatic] public static Action<UIScreen, bool>? HideScreen;

    /// <summary>Asks for a popup to be hidden.</summary>
    [ThreadStatic] public static Action<ScreenType>? HidePopupScreen;

    /// <summary>Asks for all loaded screens to be closed.</summary>
    [ThreadStatic] public static Action? CleanLoadedScreens;

    /// <summary>That screen or popup is now shown.</summary>
    [ThreadStatic] public static Action<ScreenType>? OnScreenChanged;

    /// <summary>Asks for the loading screen.</summary>
    [ThreadStatic] public static Action? OpenLoadingScreen;

    /// <summary>Closes the loading screen in favour of another.</summary>
    [ThreadStatic] public static Action<ScreenType>? CloseLoadingScreen;

    /// <summary>The main screen that is shown, whatever popups lie over it.</summary>
    [ThreadStatic] public static ScreenType RecentMainScreen;

    /// <summary>The main screen before <see cref="RecentMainScreen"/>.</summary>
    [ThreadStatic] public static ScreenType LastMainScreen;

    /// <summary>The popup on top, or None.</summary>
    [ThreadStatic] public static ScreenType RecentPopupScreen;

    /// <summary>Whether that screen or popup is shown.</summary>
    [ThreadStatic, AllowNull] public static Func<ScreenType, bool> IsScreenActive;

    /// <summary>The transition screen covers the view.</summary>
    [ThreadStatic, Transient] public static bool Transitioning;

    /// <summary>The bottom panel has switched.</summary>
    [ThreadStatic] public static Action<PanelType>? OnPanelChanged;

    /// <summary>The bottom panel that is shown.</summary>
    [ThreadStatic] public static PanelType CurrentPanelType;

    /// <summary>The developer console is about to open: who has something to add to it does so now.</summary>
    [ThreadStatic] public static Action? OpenDebugConsole;

    /// <summary>All sound was muted (true) or unmuted.</summary>
    [ThreadStatic] public static Action<bool>? MuteStatusChanged;

    /// <summary>The ear of the scene.</summary>
    [ThreadStatic, AllowNull] public static Func<Component> GetAudioListener;

    /// <summary>Asks for a connection check right now.</summary>
    [ThreadStatic] public static Action? TryConnection;

    /// <summary>Asks for a vibration.</summary>
    [ThreadStatic] public static Action<HapticType>? HapticPulse;

    /// <summary>Developer: toggles the logging of vibrations.</summary>
    [ThreadStatic] public static Action? ChangeHapticLogState;

    /// <summary>Developer: unlocks every car.</summary>
    [ThreadStatic] public static Action? UnlockAllCars;

    /// <summary>Developer: shows or hides the energy test area.</summary>
    [ThreadStatic] public static Action<bool>? ToggleEnergySystemTestArea;

    /// <summary>Developer: shows or hides the drive's figures.</summary>
    [ThreadStatic] public static Action<bool>? ToggleTestInfoPanel;

    /// <summary>The game is in the background.</summary>
    [ThreadStatic] public static bool IsAppPaused;

    /// <summary>The game went to the background (true) or came back.</summary>
    [ThreadStatic] public static Action<bool>? AppPauseStateChanged;

    /// <summary>A clip was watched to its end.</summary>
    [ThreadStatic] public static Action? RewardedWatched;

    /// <summary>A clip fills the screen.</summary>
    [ThreadStatic] public static bool IsAdPlaying;
}
