namespace Hairpin.Game;

/// <summary>An identifier as a key: what counts is its text, by which the outside knows it.</summary>
public readonly record struct Identity<T>(T val) where T : notnull
{
    public static implicit operator Identity<T>(T val) => new(val);

    public bool Equals(Identity<T> other) => ToString() == other.ToString();

    public override int GetHashCode() => ToString().GetHashCode();

    public override string ToString() => val.ToString()!;
}

/// <summary>Which values go with each event, and what holds each value. Values are read at the moment when they are asked for.</summary>
public abstract class GenericContainer<TEventIdentity, TParameterIdentity, TParameterReference>
    where TEventIdentity : notnull
    where TParameterIdentity : notnull
    where TParameterReference : IStringConvertible
{
    readonly SerializedDictionary<Identity<TEventIdentity>, Identity<TParameterIdentity>[]> _eventParametersMap = [];
    readonly SerializedDictionary<Identity<TParameterIdentity>, TParameterReference> _container = [];

    protected GenericContainer(
        IEnumerable<KeyValuePair<TEventIdentity, TParameterIdentity[]>> eventParameters,
        IEnumerable<(TParameterIdentity Id, TParameterReference Holder)> values)
    {
        foreach (var (id, parameters) in eventParameters)
            _eventParametersMap.Add(id, Array.ConvertAll(parameters, parameter => new Identity<TParameterIdentity>(parameter)));
        foreach (var (id, holder) in values) _container.Add(id, holder);
    }

    public string Get(TParameterIdentity id) => _container[id].GetAsString();

    public void Set(TParameterIdentity id, string value) => _container[id].SetFromString(value);

    public Dictionary<string, string> GetSnapshot() => Read(_container.Keys);

    /// <summary>An event that lists no values gets an empty map.</summary>
    public Dictionary<string, string> GetParametersForEvent(TEventIdentity eventId) =>
        Read(_eventParametersMap.GetValueOrDefault(eventId, []));

    Dictionary<string, string> Read(IEnumerable<Identity<TParameterIdentity>> ids) =>
        ids.Distinct().ToDictionary(id => id.ToString(), id => Get(id.val));
}
