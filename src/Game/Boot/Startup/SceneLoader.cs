namespace Hairpin.Game;

/// <summary>
/// Serves the hub's requests for scenes. A garage scene stays loaded, switched off, while the player is back on the road.
/// </summary>
public sealed class SceneLoader : Component
{
    /// <summary>A garage that takes longer to hand over to the road has forgotten to.</summary>
    const float LongestReturnSeconds = 15;

    [Inject] SceneMap _scenes = null!;
    [Inject] ScreenLoader _screens = null!;
    [Inject] ProjectBuilder _assets = null!;
    [Inject("SceneType")] GenericParameter<SceneType> _sceneType = null!;

    readonly Dictionary<SceneType, Scene> _loadedScenes = [];
    readonly Queue<SceneType> _wanted = [];

    ModeSwitcher? _modeSwitcher;
    Builder? _builder;

    public Scene Load(SceneType type) => _loadedScenes.GetValueOrDefault(type) ?? (_loadedScenes[type] = _scenes.Load(type));

    /// <summary>Asks for the idle mode, which finishes the loading bar.</summary>
    public async Task PrepareMainScene()
    {
        _screens.Prepare(ScreenType.Transition);
        await LoadingProgressRunner.Step(0.42f, Lifetime);
        if (_modeSwitcher is not null) await _modeSwitcher.SwitchModeAsync(GameMode.Idle, transition: false, forceRebuild: false);
        else if (_builder?.BuildForIdle() != true)
            throw new ReadableException("SceneLoader: Neither ModeSwitcher nor Builder is available. Cannot build idle scene.");
    }

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.RegisterModeSwitcher, RegisterModeSwitcher);
        wires.On(ref EventManager.RegisterBuilder, RegisterBuilder);
        wires.On(ref EventManager.ChangeScene, ChangeScene);
        wires.On(ref EventManager.ChangeSceneAdditive, ChangeSceneAdditive);
        wires.On(ref EventManager.LoadSceneAdditive, LoadSceneAdditive);
        wires.On(ref EventManager.UnloadScene, UnloadScene);
        wires.On(ref EventManager.UnloadScenes, UnloadScenes);
        wires.On(ref EventManager.GetLoadedScenes, GetLoadedScenes);
        wires.On(ref EventManager.OnGarageClosed, GarageSessionBridge.EndGarageSession);
    }

    protected override void Started() => _loadedScenes[SceneType.Init] = Scene.Active;

    static bool IsGarage(SceneType type) => type is SceneType.Garage or SceneType.EventGarage;

    void RegisterModeSwitcher(ModeSwitcher modeSwitcher)
    {
        _modeSwitcher = modeSwitcher;
        Log.Info("SceneLoader: ModeSwitcher registered");
    }

    void RegisterBuilder(Builder builder)
    {
        _builder = builder;
        Log.Info("SceneLoader: Builder registered");
    }

    List<SceneType> GetLoadedScenes() => [.. _loadedScenes.Keys];

    void ChangeScene(SceneType type)
    {
        if (type == _sceneType.Value)
        {
            Log.Info($"Scene '{type}' is already active. No need to load.");
            return;
        }
        Scene.Active = Load(type);
        UnloadScenes([.. _loadedScenes.Keys.Where(other => other != type)]);
        _sceneType.Value = type;
        Log.Info($"Scene '{type}' successfully loaded.");
    }

    void LoadSceneAdditive(SceneType type, bool isSceneActive)
    {
        if (_loadedScenes.ContainsKey(type)) return;
        if (isSceneActive)
        {
            ChangeSceneAdditive(type);
            return;
        }
        var active = Scene.Active;
        Load(type);
        Scene.Active = active;
    }

    /// <summary>Requests are served one after the other, the first in the call that makes it.</summary>
    void ChangeSceneAdditive(SceneType type)
    {
        _wanted.Enqueue(type);
        if (_wanted.Count == 1) ServeAll().Forget();
    }

    async Task ServeAll()
    {
        while (_wanted.TryPeek(out var type))
        {
            try
            {
                await ChangeSceneAdditiveAsync(type);
            }
            finally
            {
                _wanted.Dequeue();
            }
        }
    }

    async Task ChangeSceneAdditiveAsync(SceneType type)
    {
        if (IsGarage(type) && _loadedScenes.GetValueOrDefault(type) == Scene.Active) return;
        EventManager.AdditiveSceneLoaded = false;
        try
        {
            if (IsGarage(type)) await OpenGarage(type);
            else if (type == SceneType.Main) await ReturnToMain();
            else Activate(type);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"Opening the scene {type}", error);
            await LeaveBrokenScene();
            FailureNotice.Show(error);
        }
    }

    async Task OpenGarage(SceneType type)
    {
        GarageSessionBridge.BeginGarageSession();
        if (!_loadedScenes.ContainsKey(type))
        {
            LoadingProgressRunner.BeginTransition();
            EventManager.ChangeScreen?.Invoke(ScreenType.Transition);

            // The player sees an answer to his tap before the first of them takes its time.
            await Wait.Frame(Lifetime);
            LoadingProgressRunner.Report(0.8f);
            ShaderCompiler.CompileGarageShaders?.Invoke();
            await Wait.Until(() => !EventManager.Transitioning || EventManager.GarageToIdleTransitionActive, Lifetime);

            // Building it and waking it up together would make one long frame.
            Load(type);
            await LoadingProgressRunner.Step(1, Lifetime);
        }
        SetRootsActive(Load(type), true);
        Activate(type);
        EventManager.OnGarageOpened?.Invoke();
        EventManager.Place.Arrive();
        EventManager.ChangeScreen?.Invoke(ScreenType.Garage);
        _assets.ReleaseUnusedAssets();
    }

    async Task ReturnToMain()
    {
        GarageSessionBridge.EndGarageSession();
        foreach (var (_, garage) in _loadedScenes.Where(loaded => IsGarage(loaded.Key))) SetRootsActive(garage, false);
        await Wait.Frame(Lifetime);
        Activate(SceneType.Main);
        _assets.ReleaseUnusedAssets();
        if (EventManager.GarageToIdleTransitionActive) EndTransition().Forget();
    }

    /// <summary>The mode's builder ends the transition when the new car stands on the road. If it never does, the player still gets on.</summary>
    async Task EndTransition()
    {
        if (await Wait.Until(() => !EventManager.GarageToIdleTransitionActive, LongestReturnSeconds, Lifetime)) return;
        Log.Warning("Nobody has taken the car over from the garage.");
        EventManager.Place.Arrive();
        EventManager.Transitioning = false;
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
    }

    /// <summary>What the button has done that asked for the scene is taken back too.</summary>
    async Task LeaveBrokenScene()
    {
        EventManager.Place.Garage = GarageVisit.None;
        EventManager.OnGarageClosed?.Invoke();
        await ReturnToMain();
        EventManager.ResumeGame?.Invoke();
        EventManager.ChangeScreen?.Invoke(ScreenType.Idle);
    }

    static void SetRootsActive(Scene scene, bool isActive)
    {
        foreach (var root in scene.Roots.ToList()) root.Active = isActive;
    }

    void Activate(SceneType type)
    {
        Scene.Active = Load(type);
        EventManager.AdditiveSceneLoaded = true;
        EventManager.AdditiveSceneChanged?.Invoke(type);
    }

    void UnloadScenes(SceneType[] types) => types.ForEach(UnloadScene);

    void UnloadScene(SceneType type)
    {
        if (!_loadedScenes.Remove(type, out var scene)) return;
        scene.Unload();
        EventManager.UnloadSceneCompleted?.Invoke(type);
    }
}
