namespace Hairpin.Engine;

/// <summary>A small verb that lists lack.</summary>
public static class ListExtensions
{
    public static void AddIfNew<T>(this ICollection<T> list, T item)
    {
        if (!list.Contains(item)) list.Add(item);
    }
}
