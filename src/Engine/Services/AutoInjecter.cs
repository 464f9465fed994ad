using System.Reflection;

namespace Hairpin.Engine;

/// <summary>Data whose fields marked <see cref="ContainerAttribute"/> are services.</summary>
public abstract class ServiceContainer;

/// <summary>Marks a field of a <see cref="ServiceContainer"/> that is registered under its declared type.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ContainerAttribute : Attribute;

/// <summary>Marks a class of which the global locator has one object, made without arguments.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class SingleInjectionAttribute : Attribute;

/// <summary>Fills the global locator with what the containers hold, and with the marked classes.</summary>
[Order(-50)]
public sealed class AutoInjecter : Component
{
    public IReadOnlyList<ServiceContainer> containers { get; init; } = [];

    protected override void Created()
    {
        if (Get<ServiceLocatorGlobalBootstrapper>() is not { dontDestroyOnLoad: false }) Scene.Persistent.Add(SceneObject);
        var locator = ServiceLocator.Global;
        foreach (var container in containers)
        {
            foreach (var field in container.GetType().GetFields().Where(field => field.IsDefined(typeof(ContainerAttribute))))
                locator.Set(field.FieldType, field.GetValue(container));
        }
        foreach (var type in GameLoop.Current.Settings.Assemblies.SelectMany(assembly => assembly.GetTypes()))
        {
            if (type.IsDefined(typeof(SingleInjectionAttribute))) locator.Set(type, Activator.CreateInstance(type));
        }
    }
}
