using System.Text;
using Newtonsoft.Json;

namespace Hairpin.Game;

/// <summary>An event as the plug-in takes it.</summary>
public sealed record TamberData([property: JsonProperty("name")] string Name, Dictionary<string, string>? Data)
{
    public string Encode() => Encode(this);

    /// <summary>Compact JSON, wrapped so that no service on its way can misread it.</summary>
    internal static string Encode(object record) => Convert.ToBase64String(Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(record)));

    internal static string Decode(string encoded) => Encoding.UTF8.GetString(Convert.FromBase64String(encoded));
}
