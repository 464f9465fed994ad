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

/// <summary>How the service wants events to be batched.</summary>
/// <param name="WindowTime">So many seconds an event waits for others at most.</param>
/// <param name="QueueSize">So many are sent together.</param>
/// <param name="BaseAPI">The name of a <see cref="TamberEndpointType"/>.</param>
/// <param name="PlaytimeInterval">Every so many seconds the time played is sent.</param>
public sealed record TamberInitParams(int WindowTime, int QueueSize, string? BaseAPI, int PlaytimeInterval);

/// <summary>The service's answer; it holds more than the game uses.</summary>
public sealed record TamberInitParamsResponse(TamberInitParams? InitializationParameters);
