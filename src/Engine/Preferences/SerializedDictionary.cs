using System.Runtime.Serialization;
using Newtonsoft.Json;

namespace Hairpin.Engine;

/// <summary>One entry of a <see cref="SerializedDictionary{TKey,TValue}"/> as it is stored.</summary>
public record struct SerializedKeyValuePair<TKey, TValue>(TKey Key, TValue Value);

/// <summary>
/// A map that is stored as a list of its entries, so that its keys may be anything: JSON by itself names an entry only by a text. In
/// memory the map holds the entries and the list is empty.
/// </summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class SerializedDictionary<TKey, TValue> : Dictionary<TKey, TValue> where TKey : notnull
{
    [JsonProperty("Entries")] readonly List<SerializedKeyValuePair<TKey, TValue>> _serializedList = [];

    public SerializedDictionary()
    {
    }

    public SerializedDictionary(IDictionary<TKey, TValue> entries) : base(entries)
    {
    }

    /// <summary>The writer calls this just before it stores the map.</summary>
    [OnSerializing]
    public void OnBeforeSerialize(StreamingContext context = default)
    {
        _serializedList.Clear();
        foreach (var (key, value) in this) _serializedList.Add(new(key, value));
    }

    [OnSerialized]
    void Forget(StreamingContext context) => _serializedList.Clear();

    /// <summary>The reader calls this when the list is filled. A key that is there twice is refused.</summary>
    [OnDeserialized]
    public void OnAfterDeserialize(StreamingContext context = default)
    {
        Clear();
        foreach (var (key, value) in _serializedList)
        {
            if (key is not null) Add(key, value);
        }
        _serializedList.Clear();
    }
}
