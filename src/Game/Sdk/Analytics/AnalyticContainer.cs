namespace Hairpin.Game;

/// <summary>Which values each analytics event carries, and which game parameter stands behind each value.</summary>
public sealed class AnalyticContainer(
    IReadOnlyDictionary<AnalyticEventTypeEnum, AnalyticParameterTypeEnum[]> eventParameters,
    IReadOnlyDictionary<AnalyticParameterTypeEnum, IStringConvertible> values)
{
    public string Get(AnalyticParameterTypeEnum id) => values[id].GetAsString();

    public void Set(AnalyticParameterTypeEnum id, string value) => values[id].SetFromString(value);

    public Dictionary<string, string> GetSnapshot() => Read(values.Keys);

    /// <summary>The values as they are now; an event that lists none gets an empty map.</summary>
    public Dictionary<string, string> GetParametersForEvent(AnalyticEventTypeEnum eventId) =>
        Read(eventParameters.GetValueOrDefault(eventId, []));

    Dictionary<string, string> Read(IEnumerable<AnalyticParameterTypeEnum> ids) => ids.Distinct().ToDictionary(id => id.ToString(), Get);
}
