using System.Collections;
using Newtonsoft.Json;

namespace Hairpin.Engine;

/// <summary>A type as a value of a record, by its name on the allow-list.</summary>
sealed class TypeValues(Func<Type, string> nameOf, Func<string, Type> typeOf) : JsonConverter<Type>
{
    public override void WriteJson(JsonWriter writer, Type? value, JsonSerializer serializer) =>
        writer.WriteValue(value is null ? null : nameOf(value));

    public override Type? ReadJson(JsonReader reader, Type objectType, Type? existing, bool hasExisting, JsonSerializer serializer) =>
        reader.Value switch
        {
            null when reader.TokenType == JsonToken.Null => null,
            string name => typeOf(name),
            _ => throw new JsonSerializationException($"{reader.Path} is not the name of a type."),
        };
}

/// <summary>A dictionary whose keys are members of several enumerations, such as the items of all tabs: each key names its own.</summary>
sealed class MixedEnumKeys(Func<Type, string> nameOf, Func<string, Type> typeOf) : JsonConverter
{
    const string TypeProperty = "$type";

    public override bool CanConvert(Type objectType) =>
        objectType.IsGenericType
        && objectType.GetGenericTypeDefinition() == typeof(Dictionary<,>)
        && objectType.GenericTypeArguments[0] == typeof(Enum);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        var valueType = value!.GetType().GenericTypeArguments[1];
        writer.WriteStartObject();
        foreach (DictionaryEntry entry in (IDictionary)value)
        {
            writer.WritePropertyName($"{nameOf(entry.Key.GetType())}.{entry.Key}");
            serializer.Serialize(writer, entry.Value, valueType);
        }
        writer.WriteEndObject();
    }

    public override object? ReadJson(JsonReader reader, Type objectType, object? existing, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return null;

        var map = (IDictionary)Activator.CreateInstance(objectType)!;
        while (reader.Read() && reader.TokenType == JsonToken.PropertyName)
        {
            var name = (string)reader.Value!;
            reader.Read();
            if (name != TypeProperty) map[MemberOf(name)] = serializer.Deserialize(reader, objectType.GenericTypeArguments[1]);
        }
        return map;
    }

    object MemberOf(string name)
    {
        var dot = name.LastIndexOf('.');
        var type = dot > 0 ? typeOf(name[..dot]) : null;
        return type?.IsEnum == true && Enum.TryParse(type, name[(dot + 1)..], out var member)
            ? member!
            : throw new JsonSerializationException($"'{name}' is no member of an enumeration of this game.");
    }
}
