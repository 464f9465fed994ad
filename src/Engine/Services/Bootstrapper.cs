namespace Hairpin.Engine;

/// <summary>Gives the locator on its object a wider reach, once: when it wakes, or earlier when somebody needs it.</summary>
public abstract class Bootstrapper : Component
{
    ServiceLocator? _container;

    /// <summary>The locator on its object, which gets one if it has none.</summary>
    public ServiceLocator Container => _container = _container.OrNull() ?? Get<ServiceLocator>() ?? SceneObject.Add(new ServiceLocator());

    internal bool HasBootstrapped { get; private set; }

    public void BootstrapOnDemand()
    {
        if (HasBootstrapped) return;
        HasBootstrapped = true;
        Bootstrap();
    }

    protected abstract void Bootstrap();

    protected override void Created() => BootstrapOnDemand();
}

/// <summary>Makes its locator the global one, and fills it.</summary>
public sealed class ServiceLocatorGlobalBootstrapper : Bootstrapper
{
    public bool dontDestroyOnLoad { get; init; } = true;

    protected override void Bootstrap()
    {
        if (!Container.ConfigureAsGlobal()) return;
        if (dontDestroyOnLoad) Scene.Persistent.Add(SceneObject);
        if (Get<AutoInjecter>() is null) SceneObject.Add(new AutoInjecter());
    }
}

/// <summary>Makes its locator that of the scene. It must be on a root object.</summary>
public sealed class ServiceLocatorSceneBootstrapper : Bootstrapper
{
    protected override void Bootstrap() => Container.ConfigureForScene();
}
