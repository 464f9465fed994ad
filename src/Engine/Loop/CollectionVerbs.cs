namespace Hairpin.Engine;

/// <summary>Small verbs that collections lack. A random element is <see cref="Chance.Pick"/>.</summary>
public static class CollectionVerbs
{
    public static IEnumerable<T> ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence) action(element);
        return sequence;
    }

    public static void AddIfNew<T>(this ICollection<T> list, T item)
    {
        if (!list.Contains(item)) list.Add(item);
    }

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
