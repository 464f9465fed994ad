using System.Diagnostics.CodeAnalysis;

namespace Hairpin.Engine;

/// <summary>The services of one <see cref="ServiceLocator"/>, by the type that they are asked for.</summary>
public sealed class ServiceManager
{
    readonly Dictionary<Type, object> _services = [];

    public event Action<Type>? OnServiceAdded;
    public event Action<Type>? OnServiceOverridden;

    /// <summary>A service has gone, together with its locator. There is no other way to remove one.</summary>
    public event Action<Type>? OnServiceRemoved;

    public bool TryGet<T>([NotNullWhen(true)] out T? service) where T : class =>
        (service = _services.GetValueOrDefault(typeof(T)) as T) is not null;

    public ServiceManager Set<T>(T service) where T : class => Set(typeof(T), service);

    /// <summary>Of two services for one type the first stays.</summary>
    public ServiceManager Set(Type type, object? service)
    {
        RequireInstance(type, service);
        if (_services.TryAdd(type, service)) OnServiceAdded?.Invoke(type);
        else Log.Error($"ServiceManager.Set: Service of type {type} already exists.");
        return this;
    }

    /// <summary>Puts a service in the place of the one that is there.</summary>
    public ServiceManager Override(Type type, object? service)
    {
        RequireInstance(type, service);
        if (!_services.ContainsKey(type))
            throw new ArgumentException($"ServiceManager.Override Service of type {type} does not exist. Try Set instead.", nameof(service));

        _services[type] = service;
        OnServiceOverridden?.Invoke(type);
        return this;
    }

    internal void Clear()
    {
        foreach (var type in _services.Keys.ToList())
        {
            _services.Remove(type);
            OnServiceRemoved?.Invoke(type);
        }
    }

    static void RequireInstance(Type type, [NotNull] object? service)
    {
        if (service is null || !type.IsInstanceOfType(service))
            throw new ArgumentException("Type of service does not match type of service interface", nameof(service));
    }
}
