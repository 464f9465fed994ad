namespace Hairpin.Game;

/// <summary>
/// Switches the dynamic objects of its scene off while another scene is the active one. The garage's are switched with the whole scene,
/// by the <see cref="SceneLoader"/>.
/// </summary>
public sealed class SceneController : Component
{
    readonly List<SceneObject> _dynamicSceneObjects = [];

    /// <summary>A dynamic object looks for the controller of its scene.</summary>
    [field: ThreadStatic] public static event Action<SceneType, SceneObject>? OnAddSceneObject;

    public required SceneType SceneType { get; init; }

    public static void AddSceneObject(SceneType sceneType, SceneObject dynamicObject) => OnAddSceneObject?.Invoke(sceneType, dynamicObject);

    protected override void Listen(Wires wires)
    {
        wires.On(ref EventManager.ChangeScene, OnSceneChanged);
        wires.On(ref EventManager.AdditiveSceneChanged, OnSceneChanged);
        wires.On(ref OnAddSceneObject, OnObjectAdded);
    }

    void OnSceneChanged(SceneType active)
    {
        ForgetDestroyed();
        foreach (var dynamicObject in _dynamicSceneObjects) Switch(dynamicObject, isOn: active == SceneType);
    }

    void OnObjectAdded(SceneType sceneType, SceneObject dynamicObject)
    {
        if (sceneType != SceneType || _dynamicSceneObjects.Contains(dynamicObject)) return;
        ForgetDestroyed();
        _dynamicSceneObjects.Add(dynamicObject);
        Switch(dynamicObject, isOn: Scene.Active == SceneObject.Scene);
    }

    void ForgetDestroyed() => _dynamicSceneObjects.RemoveAll(dynamicObject => !dynamicObject.Lives());

    void Switch(SceneObject dynamicObject, bool isOn)
    {
        if (SceneType != SceneType.Garage) dynamicObject.Active = isOn;
    }
}
