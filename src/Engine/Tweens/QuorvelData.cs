using Newtonsoft.Json;

namespace Hairpin.Engine;

/// <summary>A library of named Bezier eases.</summary>
public sealed class QuorvelData
{
    [JsonProperty("m_libraryName")] public string Name { get; init; } = "";
    [JsonProperty("m_guid")] public string Guid { get; init; } = "";
    [JsonProperty("m_curvePresets")] public List<CurvePreset> Presets { get; } = [];

    /// <summary>The first preset of exactly this name.</summary>
    public CurvePreset? Find(string name)
    {
        foreach (var preset in Presets)
        {
            if (preset.Name == name) return preset;
        }
        return null;
    }

    public override string ToString() => $"Library Name: {Name}, GUID: {Guid}\n{string.Concat(Presets)}";
}
