namespace Hairpin.Engine;

/// <summary>Root objects that come and go together. Several scenes can be loaded; new objects go to the active one.</summary>
public sealed class Scene
{
    [ThreadStatic] static Scene? _active;

    Scene(string name)
    {
        Name = name;
        LoadedList.Add(this);
    }

    /// <summary>The scene of everything that lives as long as the game.</summary>
    [field: ThreadStatic]
    public static Scene Persistent => field ??= new("Persistent");

    public static Scene Active
    {
        get => _active is { IsLoaded: true } ? _active : Persistent;
        set => _active = value;
    }

    public static IReadOnlyList<Scene> Loaded => LoadedList;

    public string Name { get; }
    public bool IsLoaded => LoadedList.Contains(this);
    public IReadOnlyList<SceneObject> Roots => RootList;

    internal List<SceneObject> RootList { get; } = [];

    [field: ThreadStatic]
    static List<Scene> LoadedList => field ??= [];

    /// <summary>Opens a scene beside the loaded ones, makes it the active one and wakes its objects together.</summary>
    public static Scene Load(string name, params IEnumerable<SceneObject> roots)
    {
        var scene = Active = new(name);
        scene.AddAll(roots);
        return scene;
    }

    /// <summary>The first component of a type in the loaded scenes. It walks everything: not for every frame.</summary>
    public static T? Find<T>(bool includeInactive = false) where T : class =>
        AllRoots(includeInactive).Select(root => root.GetInChildren<T>(includeInactive)).FirstOrDefault(match => match is not null);

    public static List<T> FindAll<T>(bool includeInactive = false) where T : class =>
        [.. AllRoots(includeInactive).SelectMany(root => root.GetAllInChildren<T>(includeInactive))];

    /// <summary>Makes an object a root of this scene, wherever it was, and returns it.</summary>
    public SceneObject Add(SceneObject root)
    {
        root.Move(null, this, keepWorldPose: true);
        return root;
    }

    public void AddAll(IEnumerable<SceneObject> roots)
    {
        SceneObject[] all = [.. roots];
        foreach (var root in all) root.Move(null, this, keepWorldPose: true, wake: false);
        SceneObject.RefreshActivity(all);
    }

    public void Unload()
    {
        while (RootList.Count > 0) RootList[^1].Destroy();
        LoadedList.Remove(this);
    }

    static IEnumerable<SceneObject> AllRoots(bool includeInactive) =>
        LoadedList.SelectMany(scene => scene.RootList).Where(root => root.Active || includeInactive);
}
