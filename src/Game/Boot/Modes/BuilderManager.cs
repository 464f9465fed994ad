namespace Hairpin.Game;

/// <summary>
/// Holds the one live mode: tears the old one down, makes the new one from its template and has it prepared and built. A mode's template
/// stands in <see cref="Templates"/> under the mode's name.
/// </summary>
public sealed class BuilderManager : Component
{
    public const string Templates = "Generic-Builder";

    LiveMode? _live;

    /// <summary>The mode that is built, if any.</summary>
    public GameMode? ActiveMode { get; private set; }

    /// <summary>The key of a mode's template; none if nobody has built such a mode.</summary>
    public static string? GetAssetKey(GameMode mode) => ProjectBuilder.HasGameAsset(Templates, mode.ToString()) ? mode.ToString() : null;

    /// <summary>Destroys the vehicle cameras that a mode has left outside its own objects, and forgets the player's car.</summary>
    public static void CleanupDetachedDvkCamerasNotUnderBuilder(SceneObject root)
    {
        DVK_SceneManager.Instance.DeRegisterPlayer();
        var own = root.GetAllInChildren<DVK_Camera>(includeInactive: true);
        foreach (var camera in Scene.FindAll<DVK_Camera>(includeInactive: true).Except(own)) camera.SceneObject.Destroy();
        DVK_SceneManager.Instance.ActivePlayerCamera = null;
    }

    protected override void Created() => EventManager.RegisterBuilderManager?.Invoke(this);

    /// <summary>Ends when the builder has been told to build. If it throws, no mode is left.</summary>
    public async Task SwitchModeAsync(GameMode targetMode, bool transition, bool forceRebuild, CancellationToken token)
    {
        Log.Info($"BuilderManager: SwitchModeAsync called for mode: {targetMode}, transition: {transition}, forceRebuild: {forceRebuild}");
        Log.Info($"BuilderManager: Current active mode: {ActiveMode}");
        if (ActiveMode == targetMode && !forceRebuild)
        {
            Log.Info($"BuilderManager: Already in mode {targetMode}, skipping switch");
            return;
        }

        // Behind the transition screen the old car is still there, but it drives, earns and counts no more.
        EventManager.GameStarted = false;
        if (transition) await CoverTheView(token);
        await UnloadActiveAsync(token);
        LoadingProgressRunner.Report(0.35f);
        var live = _live = await Instantiate(targetMode, token);
        try
        {
            await LoadingProgressRunner.Step(0.55f, token);
            ThrowIfBroken(live.Root);
            await live.Builder.PrepareAsync(live.Lifecycle.Token);
            LoadingProgressRunner.Report(0.65f);
            ActiveMode = targetMode;
            live.Builder.Build();
        }
        catch (Exception error)
        {
            if (error is OperationCanceledException) Log.Warning("BuilderManager: SwitchModeAsync canceled during prepare/build.");
            await UnloadActiveAsync(token);
            throw;
        }
    }

    public async Task UnloadActiveAsync(CancellationToken token)
    {
        if (_live is not { } live) return;
        (_live, ActiveMode) = (null, null);
        try
        {
            await live.Builder.TearDownAsync(token);
        }
        catch (OperationCanceledException)
        {
            // The game is ending; the mode's objects go all the same.
        }
        catch (Exception error)
        {
            Log.Warning($"BuilderManager: Teardown threw: {error}");
        }
        live.Lifecycle.Cancel();
        CleanupInstantiatedBuilder(live.Root, live.AssetKey);
    }

    /// <summary>Destroys a mode's objects, with its cameras and tyre marks outside of them.</summary>
    static void CleanupInstantiatedBuilder(SceneObject root, string assetKey)
    {
        CleanupDetachedDvkCamerasNotUnderBuilder(root);
        DVK_SkidmarksManager.Instance.CleanSkidmarks();
        ProjectBuilder.DestroyGameAsset(root, Templates, assetKey);
    }

    static async Task CoverTheView(CancellationToken token)
    {
        LoadingProgressRunner.BeginTransition();
        EventManager.ChangeScreen?.Invoke(ScreenType.Transition);
        EventManager.ResetGame?.Invoke();
        LoadingProgressRunner.Report(0.05f);
        await Wait.Until(() => !EventManager.Transitioning, token);
        LoadingProgressRunner.Report(0.15f);
    }

    /// <summary>The loop only logs a component that fails as it wakes; a mode with such a gap in it must not be played.</summary>
    static void ThrowIfBroken(SceneObject root)
    {
        if (root.GetAllInChildren<Component>().Find(component => component.Failure is not null)?.Failure is { } failure)
            throw new ReadableException(failure.Message, failure);
    }

    async Task<LiveMode> Instantiate(GameMode mode, CancellationToken token)
    {
        var key = GetAssetKey(mode) ?? throw new ReadableException($"BuilderManager: No asset key found for mode {mode}.");
        LoadingProgressRunner.Report(0.40f);
        var root = await ProjectBuilder.GetGameAssetAsync(Templates, key, SceneObject, token)
            ?? throw new ReadableException($"BuilderManager: Failed to load asset {key}");
        if (root.Get<IGameModeBuilder>() is { } builder) return new(root, key, builder, new());
        CleanupInstantiatedBuilder(root, key);
        throw new ReadableException($"BuilderManager: IGameModeBuilder not found on {key}");
    }

    sealed record LiveMode(SceneObject Root, string AssetKey, IGameModeBuilder Builder, CancellationTokenSource Lifecycle);
}
