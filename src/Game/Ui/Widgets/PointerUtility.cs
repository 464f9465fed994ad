namespace Hairpin.Game;

/// <summary>Tells what the pointer touches.</summary>
public static class PointerUtility
{
    /// <summary>The topmost piece of interface under a finger that is down.</summary>
    public static SceneObject? GetUIObjectUnderPointer() =>
        Pointer.IsDown || Pointer.Released ? EventSystem.Raycast(Pointer.Position) : null;
}
