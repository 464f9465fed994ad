using Newtonsoft.Json;

namespace Hairpin.Engine;

/// <summary>Reads members of enumerations, by number or name, and refuses those that there aren't. Plain JSON reading lets any number in.</summary>
public sealed class KnownMembers : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) => EnumIn(objectType).IsEnum;

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var type = EnumIn(objectType);
        if (reader.TokenType == JsonToken.Null && type != objectType) return null;
        return reader.TokenType is JsonToken.Integer or JsonToken.String
            && Enum.TryParse(type, $"{reader.Value}", out var member) && Enum.IsDefined(type, member)
                ? member
                : throw new JsonSerializationException($"'{reader.Value}' is no {type.Name}.");
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();

    static Type EnumIn(Type type) => Nullable.GetUnderlyingType(type) ?? type;
}
