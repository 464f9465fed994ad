namespace Hairpin.Engine;

/// <summary>For references that may outlive their component.</summary>
public static class Extensions
{
    /// <summary>The component itself, or none once it is destroyed.</summary>
    public static T? OrNull<T>(this T? component) where T : Component => component.Lives() ? component : null;

    /// <summary>Drops the entries whose component is none or destroyed.</summary>
    public static void RemoveMissingReferences<TKey, TValue>(this Dictionary<TKey, TValue> map)
        where TKey : notnull where TValue : Component?
    {
        foreach (var (key, component) in map)
        {
            if (!component.Lives()) map.Remove(key);
        }
    }
}
