namespace Hairpin.Game;

/// <summary>A vehicle service of which there is one. Whoever asks first finds it in the scenes, or makes it in the active one.</summary>
public abstract class DVK_Singleton<T> : DVK_Core where T : Component, new()
{
    public static T Instance
    {
        get
        {
            if (Singletons.All.TryGetValue(typeof(T), out var known) && known.Lives()) return (T)known;

            var instance = Scene.Find<T>() ?? Scene.Active.Add(new SceneObject(typeof(T).Name)).Add(new T());
            Singletons.All[typeof(T)] = instance;
            return instance;
        }
    }

    public static void ClearInstance() => Singletons.All.Remove(typeof(T));
}

/// <summary>Holds the singletons. A new game clears this, which it couldn't do with the statics of a generic type.</summary>
static class Singletons
{
    [field: ThreadStatic]
    public static Dictionary<Type, Component> All => field ??= [];
}
