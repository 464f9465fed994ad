namespace Hairpin.Game;

/// <summary>Switches some objects of its scene off while another scene is the active one.</summary>
public sealed class SceneController : Component
{
    public required SceneType SceneType { get; init; }
    public List<SceneObject> DynamicSceneObjects { get; } = [];

    protected override void Listen(Wires wires) => wires.On(ref EventManager.AdditiveSceneChanged, OnSceneChanged);

    void OnSceneChanged(SceneType active)
    {
        foreach (var dynamicObject in DynamicSceneObjects) dynamicObject.Active = active == SceneType;
    }
}
