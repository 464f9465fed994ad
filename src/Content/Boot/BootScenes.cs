namespace Hairpin.Content;

/// <summary>The three scenes that the game starts through, and the idle mode that it ends up in.</summary>
static class BootScenes
{
    [Bindings]
    static void Bind(Container container) => container.Bind(new SceneMap
    {
        [SceneType.PreInit] = () => [.. Kept(Home.Start), new SceneObject("PreInit").With(new PreInitSceneLoader())],
        [SceneType.Init] = () => Kept(Home.Managers),
        [SceneType.Main] = () => [.. Residents.Of(Home.Main), .. Modes()],
    });

    [Resident(Home.Start)]
    static SceneObject PauseTracker() => new SceneObject("[AppPauseTracker]").With(new AppPauseTracker());

    [Resident(Home.Managers)]
    static SceneObject InitManager() => new SceneObject("InitManager").With(new Managers(), new SceneLoader());

    [Asset(BuilderManager.Templates, nameof(GameMode.Idle))]
    static SceneObject Idle() => new("Idle")
    {
        Components = { new IdleBuilder() },
        Children = { Residents.Of(Home.Road) },
    };

    static IEnumerable<SceneObject> Kept(Home home) => Residents.Of(home).Select(resident => resident.With(new KeepAcrossScenes()));

    static SceneObject[] Modes()
    {
        var manager = new BuilderManager();
        var world = new SceneObject("World").With(manager);
        var modes = new SceneObject("Modes").With(
            new ModeSwitcher { Manager = manager },
            new SceneController { SceneType = SceneType.Main, DynamicSceneObjects = { world } });
        return [modes, world];
    }
}
