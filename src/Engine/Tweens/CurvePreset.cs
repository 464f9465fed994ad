using Newtonsoft.Json;

namespace Hairpin.Engine;

/// <summary>A named ease: x and y of its first control point, then of its second.</summary>
public sealed class CurvePreset
{
    [JsonProperty("m_presetName")] public string Name { get; init; } = "";
    [JsonProperty("m_curveValue")] public List<float> Values { get; } = [];

    public override string ToString() => $"Preset Name: {Name}, Values: {string.Join(", ", Values)}\n";
}
