/*
 * Tells the game what each scene type consists of and supplies some of the objects that live in
 * them. The scene map holds functions, so binding it builds nothing until a scene is asked for.
 * Objects marked as residents of a home are gathered from there and joined by the loader or
 * controller that the scene needs. The idle mode is registered here too, as a template with the
 * road's residents below it.
 */
namespace Hairpin.Content;

/// <summary>The three scenes that the game starts through, those beside the main one, and the mode that the game ends up in.</summary>
static class BootScenes
{
    [Bindings]
    static void Bind(Container container) => container.Bind(new SceneMap
    {
        [SceneType.PreInit] = () => [.. Kept(Home.Start), new SceneObject("PreInit").With(new PreInitSceneLoader())],
        [SceneType.Init] = () => [.. Kept(Home.Managers), new SceneObject("Init").With(new InitSceneLoader(), new Builder())],
        [SceneType.Main] = () => [.. Residents.Of(Home.Main), Modes()],
        [SceneType.Garage] = () => Beside(SceneType.Garage, Home.Garage),
        [SceneType.EventGarage] = () => Beside(SceneType.EventGarage, Home.EventGarage),
        [SceneType.RaceMechanics] = () => Beside(SceneType.RaceMechanics, Home.RaceMechanics),
    });

    [Resident(Home.Start)]
    static SceneObject PauseTracker() => AppPauseTracker.Bootstrap().With(new PreventScreenLock());

    [Resident(Home.Managers)]
    static SceneObject InitManager() => new SceneObject("InitManager").With(new Managers(), new SceneLoader());

    [Resident(Home.Main)]
    static SceneObject Shaders() => new SceneObject("Shaders").With(new ShaderCompiler
    {
        GarageSceneShaders = [ShaderVariant.LightmapByDay, ShaderVariant.LightmapByNight],
        GarageSceneShadersL = [ShaderVariant.LightmapByDay],
    });

    [Mode(GameMode.Idle, Home.Road)]
    static Component Idle() => new IdleBuilder();

    /// <summary>
    /// Adds an InitManager to each resident of the two starting scenes. The loader objects beside
    /// them don't get one.
    /// </summary>
    static IEnumerable<SceneObject> Kept(Home home) => Residents.Of(home).Select(resident => resident.With(new InitManager()));

    static SceneObject Modes()
    {
        // The switcher is handed the same manager that sits beside it on the object, so both work
        // with one instance.
        var manager = new BuilderManager();
        return new SceneObject("Modes").With(
            manager, new ModeSwitcher { Manager = manager }, new SceneController { SceneType = SceneType.Main });
    }

    static List<SceneObject> Beside(SceneType type, Home home)
    {
        var residents = Residents.Of(home);
        // Has to be checked before the controller's object is added, since after that the list is
        // never empty. A home without residents thus fails with a message instead of opening a
        // bare scene.
        if (residents.Count == 0) throw new ReadableException($"There is no scene {type}.");
        residents.Add(new SceneObject("Scene").With(new SceneController { SceneType = type }));
        return residents;
    }
}
