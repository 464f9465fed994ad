namespace Hairpin.Game;

/// <summary>Moves its object out of the scene that brought it, so that it lives as long as the game.</summary>
[Order(-1000)]
public sealed class InitManager : Component
{
    protected override void Created() => Scene.Persistent.Add(SceneObject);
}
