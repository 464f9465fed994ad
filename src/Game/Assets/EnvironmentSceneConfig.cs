namespace Hairpin.Game;

/// <summary>Where a scene lies that is loaded by its key: the content pack, a slash, the scene within it.</summary>
public readonly record struct SceneEntry(string SceneKey, string Address);

/// <summary>The scenes that content packs bring. Capitals in a key make no difference, and of two alike the first holds.</summary>
public sealed class EnvironmentSceneConfig
{
    public List<SceneEntry> Scenes { get; } = [];

    public string? GetAddress(string sceneKey)
    {
        var entry = Scenes.Find(scene => string.Equals(scene.SceneKey, sceneKey, StringComparison.OrdinalIgnoreCase));
        return string.IsNullOrEmpty(entry.Address) ? null : entry.Address;
    }

    public bool HasAddress(string sceneKey) => GetAddress(sceneKey) is not null;
}
