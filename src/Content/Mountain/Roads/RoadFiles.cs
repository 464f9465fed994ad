using System.Text.Json;
using System.Text.Json.Serialization;

namespace Hairpin.Content;

/// <summary>Reads the JSON files of road and environments: names in snake case, vectors as arrays, colours as "RRGGBB".</summary>
static class RoadFiles
{
    public static readonly JsonSerializerOptions Format = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        Converters =
        {
            new Reading<float[], Vector3>(numbers => new(numbers)),
            new Reading<float[], Vector2>(numbers => new(numbers)),
            new Reading<string, Color>(text => Color.Parse(text)),
            new JsonStringEnumConverter(),
        },
    };

    public static T ReadJson<T>(string name) where T : class =>
        ContentFiles.Read(name, file => JsonSerializer.Deserialize<T>(file, Format));

    sealed class Reading<TStored, T>(Func<TStored, T> convert) : JsonConverter<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            convert(JsonSerializer.Deserialize<TStored>(ref reader, options)!);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
