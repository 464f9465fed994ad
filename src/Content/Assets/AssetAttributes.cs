namespace Hairpin.Content;

/// <summary>
/// Marks a static method without arguments that makes one asset; one that returns a <see cref="SceneObject"/> is a template.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public class AssetAttribute(string container, string key) : Attribute
{
    public string Container { get; } = container;
    public string Key { get; } = key;

    /// <summary>From −5 to 5: when behind the loading bar the asset is loaded, to stay. A template also gets an instance.</summary>
    public int ExecutionOrder { get; init; } = int.MaxValue;

    internal virtual ObjectReference EntryOf(Func<object> make)
    {
        var entry = make.Method.ReturnType == typeof(SceneObject)
            ? ObjectReference.Template(Container, Key, () => (SceneObject)make())
            : new(Container, Key, make);
        return ExecutionOrder == int.MaxValue ? entry : new ObjectReferenceByOrder(entry, ExecutionOrder);
    }
}

/// <summary>Marks the template of an object pool, which keeps up to <paramref name="maxCapacity"/> resting instances.</summary>
public sealed class PoolAttribute(string key, int maxCapacity = 100) : AssetAttribute(Assets.Pools, key)
{
    internal override ObjectReference EntryOf(Func<object> make) =>
        new ObjectPoolReference(Key, () => (SceneObject)make()) { MaxCapacity = maxCapacity };
}

/// <summary>Marks a <c>static IEnumerable&lt;ObjectReference&gt; ()</c> that lists a family of assets: all cars, all road pieces.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AssetsAttribute : Attribute;
