using System.Collections.Concurrent;
using System.Reflection;

namespace Hairpin.Engine;

/// <summary>Asks the container for a field or a constructor's argument: by its type, and by a name where several share the type.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Parameter)]
public sealed class InjectAttribute(string? id = null) : Attribute
{
    public string? Id { get; } = id;

    /// <summary>Stays null when nothing is bound.</summary>
    public bool Optional { get; init; }
}

/// <summary>A service that is started once, when everything is bound and injected.</summary>
public interface IStartable
{
    void Start();
}

/// <summary>A service that is called in every frame, after the components.</summary>
public interface ITickable
{
    void Tick();
}

/// <summary>Whether all who ask share one instance. Only a shared one is started, ticked and disposed by the container.</summary>
public enum Scope { Transient, Single }

/// <summary>
/// The game's services, as a rule one instance of each. Everything is bound first and fields are injected afterwards, by
/// <see cref="Complete"/>, so services may need each other in circles. Components are injected when they wake.
/// </summary>
public sealed class Container : IDisposable
{
    static readonly ConcurrentDictionary<Type, (FieldInfo Field, InjectAttribute Wish)[]> Wishes = new();

    readonly Dictionary<(Type Contract, string? Id), Func<object>> _bindings = [];
    readonly Queue<Func<object>> _incomplete = new();
    readonly HashSet<object> _completed = new(ReferenceEqualityComparer.Instance);
    readonly List<ITickable> _tickables = [];
    readonly Stack<IDisposable> _disposables = new();

    [field: ThreadStatic]
    public static Container Current => field ??= new();

    /// <summary>Binds an instance to one contract. A later binding replaces an earlier one.</summary>
    public T Bind<T>(T instance, string? id = null) where T : class
    {
        Bind(typeof(T), instance, id);
        return instance;
    }

    public void Bind(Type contract, object instance, string? id = null) => Register([contract], id, () => instance);

    /// <summary>Binds an instance to its class and to all its interfaces.</summary>
    public T BindAll<T>(T instance) where T : class
    {
        Register(ContractsOf(instance.GetType()), null, () => instance);
        return instance;
    }

    /// <summary>Binds a class to itself and to all its interfaces. The container constructs it, with injected arguments.</summary>
    public void BindAll<T>() where T : class => BindToMultipleInterfaces<T>(Scope.Single, ContractsOf(typeof(T)));

    /// <summary>Binds a class to these contracts only, with a new instance for each request.</summary>
    public void BindToMultipleInterfaces<T>(params Type[] contracts) where T : class =>
        BindToMultipleInterfaces<T>(Scope.Transient, contracts);

    public void BindToMultipleInterfaces<T>(Scope scope, params Type[] contracts) where T : class
    {
        if (scope == Scope.Transient)
        {
            foreach (var contract in contracts) _bindings[(contract, null)] = Create<T>;
            return;
        }
        var instance = new Lazy<object>(() => Construct(typeof(T)), LazyThreadSafetyMode.None);
        Register(contracts, null, () => instance.Value);
    }

    /// <summary>Whoever asks for an <see cref="IReadOnlyList{T}"/> gets a new instance of each of these classes, in this order.</summary>
    public void BindMultipleToInterface<T>(params Type[] classes) where T : class =>
        _bindings[(typeof(IReadOnlyList<T>), null)] = () => Array.ConvertAll(classes, type => Inject((T)Construct(type)));

    /// <summary>Constructs and injects what was bound since the last call, then starts it, in the order of binding.</summary>
    public void Complete()
    {
        List<object> services = [];
        while (_incomplete.TryDequeue(out var provide))
        {
            var service = provide();
            if (service is not Component && _completed.Add(service)) services.Add(service);
        }
        foreach (var service in services) Inject(service);
        _tickables.AddRange(services.OfType<ITickable>());
        foreach (var disposable in services.OfType<IDisposable>()) _disposables.Push(disposable);
        foreach (var startable in services.OfType<IStartable>()) startable.Start();
    }

    public T Resolve<T>(string? id = null) where T : class => (T)Resolve(typeof(T), new(id), asker: null)!;

    public T? TryResolve<T>(string? id = null) where T : class => (T?)Resolve(typeof(T), new(id) { Optional = true }, asker: null);

    /// <summary>A new, injected object that isn't bound.</summary>
    public T Create<T>() where T : class => Inject((T)Construct(typeof(T)));

    public T Inject<T>(T target) where T : class
    {
        var type = target.GetType();
        foreach (var (field, wish) in Wishes.GetOrAdd(type, FindWishes))
        {
            if (Resolve(field.FieldType, wish, type) is { } value) field.SetValue(target, value);
        }
        return target;
    }

    public void Dispose()
    {
        while (_disposables.TryPop(out var service)) service.Dispose();
    }

    internal void Tick()
    {
        for (var i = 0; i < _tickables.Count; i++)
        {
            try
            {
                _tickables[i].Tick();
            }
            catch (Exception error)
            {
                Log.Error(_tickables[i].GetType().Name, error);
            }
        }
    }

    void Register(IEnumerable<Type> contracts, string? id, Func<object> provide)
    {
        foreach (var contract in contracts) _bindings[(contract, id)] = provide;
        _incomplete.Enqueue(provide);
    }

    object? Resolve(Type contract, InjectAttribute wish, Type? asker)
    {
        if (_bindings.TryGetValue((contract, wish.Id), out var provide)) return provide();
        if (wish.Optional) return null;
        var wanted = wish.Id is null ? contract.ToString() : $"{contract} named \"{wish.Id}\"";
        throw new ReadableException($"{asker?.Name ?? "Somebody"} asks for {wanted}, which is not bound. Bind it, or check type and name.");
    }

    object Construct(Type type)
    {
        var constructor = type.GetConstructors().Single();
        var arguments = constructor.GetParameters()
            .Select(parameter => Resolve(parameter.ParameterType, parameter.GetCustomAttribute<InjectAttribute>() ?? new(), type));
        return constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, [.. arguments], null);
    }

    static Type[] ContractsOf(Type type) => [type, .. type.GetInterfaces()];

    static (FieldInfo, InjectAttribute)[] FindWishes(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var own = from field in type.GetFields(Own)
                  let wish = field.GetCustomAttribute<InjectAttribute>()
                  where wish is not null
                  select (field, wish);
        return [.. type.BaseType is { } parent ? FindWishes(parent) : [], .. own];
    }
}
