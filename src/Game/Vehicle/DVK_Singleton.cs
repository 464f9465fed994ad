namespace Hairpin.Game;

/// <summary>A vehicle service of which there is one. Whoever asks first finds it in the scenes, or makes it in the active one.</summary>
public abstract class DVK_Singleton<T> : DVK_Core where T : Component, new()
{
    public static T Instance
    {
        get
        {
            if (!Singletons.All.TryGetValue(typeof(T), out var instance) || !instance.Lives())
                Singletons.All[typeof(T)] = instance = Scene.Find<T>() ?? Scene.Active.Add(new SceneObject(typeof(T).Name)).Add(new T());
            return (T)instance;
        }
    }

    public static void ClearInstance() => Singletons.All.Remove(typeof(T));
}

/// <summary>Statics of a generic type would outlive their game.</summary>
static class Singletons
{
    [field: ThreadStatic]
    public static Dictionary<Type, Component> All => field ??= [];
}
