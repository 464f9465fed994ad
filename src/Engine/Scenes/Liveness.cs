using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Engine;

/// <summary>The one test for "exists and isn't destroyed".</summary>
public static class Liveness
{
    public static bool Lives([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };
    public static bool Lives([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { IsDestroyed: false };
    public static bool Lives([NotNullWhen(true)] this Transform? transform) => transform is { SceneObject.IsDestroyed: false };
}
