namespace Hairpin.Engine;

/// <summary>
/// Services for the objects below it. What it lacks is looked for in the next locator up, then in that of the scene, then in the global
/// one. The game's own services are in the <see cref="Container"/>; this is for what belongs to a place.
/// </summary>
public sealed class ServiceLocator : Component
{
    const string GlobalName = "GlobalServiceLocator";

    [ThreadStatic] static ServiceLocator? _global;

    readonly ServiceManager _services = new();

    /// <summary>The last resort of every lookup, made when it is first asked for.</summary>
    public static ServiceLocator Global
    {
        get
        {
            if (_global.OrNull() is null)
            {
                var bootstrapper = Scene.FindAll<ServiceLocatorGlobalBootstrapper>().Find(each => !each.HasBootstrapped)
                    ?? Scene.Active.Add(new SceneObject(GlobalName)).Add(new ServiceLocatorGlobalBootstrapper());
                bootstrapper.BootstrapOnDemand();
            }
            return _global!;
        }
    }

    [field: ThreadStatic]
    static Dictionary<Scene, ServiceLocator> SceneContainers => field ??= [];

    public event Action<Type>? OnServiceAdded
    {
        add => _services.OnServiceAdded += value;
        remove => _services.OnServiceAdded -= value;
    }

    public event Action<Type>? OnServiceRemoved
    {
        add => _services.OnServiceRemoved += value;
        remove => _services.OnServiceRemoved -= value;
    }

    public event Action<Type>? OnServiceOverridden
    {
        add => _services.OnServiceOverridden += value;
        remove => _services.OnServiceOverridden -= value;
    }

    /// <summary>The nearest locator on a component's object or above it, or else that of its scene.</summary>
    public static ServiceLocator For(Component component) =>
        component.GetInParents<ServiceLocator>().OrNull() ?? ForSceneOf(component);

    /// <summary>The locator of a component's scene, or else the global one.</summary>
    public static ServiceLocator ForSceneOf(Component component)
    {
        if (component.SceneObject.Scene is not { } scene) return Global;
        if (SceneContainers.GetValueOrDefault(scene).OrNull() is { } known && known != component) return known;

        foreach (var root in scene.Roots)
        {
            // The scene's container may not have woken yet, and so may not have registered itself.
            if (root.Get<ServiceLocatorSceneBootstrapper>()?.Container is { } waiting && waiting != component) return waiting;
        }
        return Global;
    }

    /// <summary>A service; unlike that of any other component, this isn't about the neighbours on the object.</summary>
    /// <exception cref="ArgumentException">Neither this locator nor one above it has the service.</exception>
    public new T Get<T>() where T : class
    {
        for (var locator = this; locator is not null; locator = locator.Next())
        {
            if (locator._services.TryGet(out T? service)) return service;
        }
        throw new ArgumentException($"Service of type {typeof(T).FullName} not found.");
    }

    public ServiceLocator Get<T>(out T service) where T : class
    {
        service = Get<T>();
        return this;
    }

    public ServiceLocator Set<T>(T service) where T : class => Set(typeof(T), service);

    public ServiceLocator Set(Type type, object? service)
    {
        _services.Set(type, service);
        return this;
    }

    public ServiceLocator Override<T>(T service) where T : class => Override(typeof(T), service);

    public ServiceLocator Override(Type type, object? service)
    {
        _services.Override(type, service);
        return this;
    }

    /// <returns>Whether it is the global locator now.</returns>
    internal bool ConfigureAsGlobal()
    {
        if (_global.OrNull() is { } current)
        {
            Log.Error(current == this ? "ConfigureAsGlobal: Already configured as global." : "Another ServiceLocator is already configured as global.");
            return false;
        }
        _global = this;
        return true;
    }

    internal void ConfigureForScene()
    {
        if (SceneContainers.GetValueOrDefault(SceneObject.Scene!).Lives()) Log.Error("ConfigureForScene: Already configured for scene.");
        else SceneContainers[SceneObject.Scene!] = this;
    }

    protected override void Destroyed()
    {
        if (_global == this) _global = null;
        foreach (var (scene, locator) in SceneContainers)
        {
            if (locator == this) SceneContainers.Remove(scene);
        }
        _services.Clear();
    }

    ServiceLocator? Next()
    {
        if (this == _global) return null;
        return SceneObject.Parent?.GetInParents<ServiceLocator>().OrNull() ?? ForSceneOf(this);
    }
}
