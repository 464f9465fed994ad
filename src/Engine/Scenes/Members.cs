using System.Collections;

namespace Hairpin.Engine;

/// <summary>The children or the components of an object. Adding to it is what an object initialiser does.</summary>
public sealed class Members<T> : IReadOnlyList<T> where T : class
{
    readonly Action<T> _adopt;

    internal Members(Action<T> adopt) => _adopt = adopt;

    public int Count => Items.Count;
    public T this[int index] => Items[index];

    internal List<T> Items { get; } = [];

    /// <summary>Adds one member; null adds nothing, for what a tree only sometimes has.</summary>
    public void Add(T? member)
    {
        if (member is not null) _adopt(member);
    }

    public void Add(IEnumerable<T> members)
    {
        foreach (var member in members) _adopt(member);
    }

    public List<T>.Enumerator GetEnumerator() => Items.GetEnumerator();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal void Remove(T member) => Items.Remove(member);
}
