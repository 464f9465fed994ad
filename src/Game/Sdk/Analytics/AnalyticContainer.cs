namespace Hairpin.Game;

/// <summary>Which values each analytics event carries, and which game parameter stands behind each value.</summary>
public sealed class AnalyticContainer(
    IEnumerable<KeyValuePair<AnalyticEventTypeEnum, AnalyticParameterTypeEnum[]>> eventParameters,
    IEnumerable<(AnalyticParameterTypeEnum Id, ParameterAsset Holder)> values)
    : GenericContainer<AnalyticEventTypeEnum, AnalyticParameterTypeEnum, ParameterAsset>(eventParameters, values);
