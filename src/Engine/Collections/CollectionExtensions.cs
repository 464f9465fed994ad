namespace Hairpin.Engine;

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
