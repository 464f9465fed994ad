namespace Hairpin.Game;

/// <summary>What each scene holds: a function that builds its sleeping root objects.</summary>
public sealed class SceneMap : Dictionary<SceneType, Func<IEnumerable<SceneObject>>>
{
    /// <summary>Builds a scene, wakes it beside the loaded ones and makes it the active one.</summary>
    public Scene Load(SceneType type)
    {
        if (!TryGetValue(type, out var build)) throw new ReadableException($"There is no scene {type}.");

        PerformanceTimer.StartSceneTiming(type.ToString());
        var scene = Scene.Load(type.ToString(), [.. build()]);
        PerformanceTimer.OnSceneLoaded(type.ToString());
        return scene;
    }
}
