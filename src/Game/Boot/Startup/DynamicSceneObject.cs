namespace Hairpin.Game;

/// <summary>Has its object switched off while another scene than its own is the active one.</summary>
public sealed class DynamicSceneObject(SceneType sceneType) : Component
{
    protected override void Started() => SceneController.AddSceneObject(sceneType, SceneObject);
}
