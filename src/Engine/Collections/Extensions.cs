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

/// <summary>Small verbs that sequences lack.</summary>
public static class CollectionExtensions
{
    public static IEnumerable<T> ForEach<T>(this IEnumerable<T> sequence, Action<T> action)
    {
        foreach (var element in sequence) action(element);
        return sequence;
    }

    /// <summary>One of the elements, by the game's dice. There must be one.</summary>
    public static T GetRandom<T>(this IReadOnlyList<T> list) => list[Chance.Range(0, list.Count)];
}

/// <summary>A small verb that lists lack.</summary>
public static class ListExtensions
{
    public static void AddIfNew<T>(this ICollection<T> list, T item)
    {
        if (!list.Contains(item)) list.Add(item);
    }
}
