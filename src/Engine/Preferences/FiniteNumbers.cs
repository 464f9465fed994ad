/*
 * Checks a JSON number twice while reading, first its token and then the converted value, and
 * throws a JsonSerializationException if either fails.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Hairpin.Engine;

/// <summary>Reads floating-point numbers and refuses those that no rule survives, NaN and infinity. Plain JSON reading lets them in.</summary>
public sealed class FiniteNumbers : JsonConverter
{
    /// <summary>
    /// With false, Json.NET writes these numbers in its own way and doesn't call WriteJson.
    /// </summary>
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => objectType == typeof(double) || objectType == typeof(float);

    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        // Null and quoted numbers such as "1.5" are refused here too.
        if (reader.TokenType is not (JsonToken.Float or JsonToken.Integer))
            throw new JsonSerializationException($"'{reader.Value}' is no number.");
        // Converted before the test, because 1e300 is finite as a double but becomes infinity as a
        // float.
        var number = Convert.ChangeType(reader.Value!, objectType, CultureInfo.InvariantCulture);
        return double.IsFinite(Convert.ToDouble(number, CultureInfo.InvariantCulture))
            ? number
            : throw new JsonSerializationException($"{reader.Path} is not finite.");
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
