using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Hairpin.Engine;

/// <summary>
/// Records as compact JSON in which every object and collection names its type, so that a derived record comes back as what it
/// was. A text can name only <see cref="SavedRecordAttribute"/> types, plain values, enumerations and collections of them: a doctored save
/// can't make the game construct anything else.
/// </summary>
public static class RecordJson
{
    static readonly JsonSerializerSettings Settings = new()
    {
        TypeNameHandling = TypeNameHandling.All,
        TypeNameAssemblyFormatHandling = TypeNameAssemblyFormatHandling.Full,
        SerializationBinder = new AllowList(),
        ObjectCreationHandling = ObjectCreationHandling.Replace,
        DateTimeZoneHandling = DateTimeZoneHandling.RoundtripKind,
        DateParseHandling = DateParseHandling.None,
        ContractResolver = LimitedContracts.Instance,
        Converters =
        {
            new FiniteNumbers(), new TypeValues(AllowList.NameOf, AllowList.TypeOf), new MixedEnumKeys(AllowList.NameOf, AllowList.TypeOf),
        },
    };

    public static string Write<T>(T record) => JsonConvert.SerializeObject(record, Settings);

    /// <exception cref="JsonException">The text is no record of that type.</exception>
    public static T? Read<T>(string text)
    {
        if (string.IsNullOrWhiteSpace(text)) throw new JsonException("The text is empty.");
        try
        {
            return JsonConvert.DeserializeObject<T>(text, Settings);
        }
        catch (Exception error) when (error is not JsonException)
        {
            // What a record's own constructor or properties refuse.
            throw new JsonException(error.Message, error);
        }
    }

    /// <summary>Names look like <c>QuestProgress</c>, <c>List[Int32]</c> or <c>Dictionary[String,Array[Double]]</c>.</summary>
    sealed class AllowList : ISerializationBinder
    {
        static readonly Type[] Values =
        [
            typeof(bool), typeof(int), typeof(long), typeof(float), typeof(double), typeof(string), typeof(DateTime), typeof(TimeSpan),
        ];

        static readonly Dictionary<string, Type> Collections = new()
        {
            ["List"] = typeof(List<>),
            ["Set"] = typeof(HashSet<>),
            ["Dictionary"] = typeof(Dictionary<,>),
            ["Map"] = typeof(SerializedDictionary<,>),
            ["Entry"] = typeof(SerializedKeyValuePair<,>),
        };

        static readonly Dictionary<Type, string> Names = FindNames();
        static readonly Dictionary<string, Type> Types = Names.ToDictionary(entry => entry.Value, entry => entry.Key);

        public void BindToName(Type serializedType, out string? assemblyName, out string? typeName) =>
            (assemblyName, typeName) = (null, NameOf(serializedType));

        public Type BindToType(string? assemblyName, string typeName) => TypeOf(typeName);

        public static string NameOf(Type type)
        {
            if (type.IsArray) return $"Array[{NameOf(type.GetElementType()!)}]";
            if (type.IsGenericType && Collections.FirstOrDefault(entry => entry.Value == type.GetGenericTypeDefinition()).Key is { } name)
                return $"{name}[{string.Join(',', type.GenericTypeArguments.Select(NameOf))}]";
            return Names.GetValueOrDefault(type) ?? throw new InvalidOperationException($"{type} can't be saved: mark it [SavedRecord].");
        }

        public static Type TypeOf(string name)
        {
            if (name.Split('[', 2) is not [var outer, [.. var inner, ']']])
                return Types.GetValueOrDefault(name) ?? throw new JsonException($"'{name}' is not a record of this game.");
            if (outer == "Array") return TypeOf(inner).MakeArrayType();

            var collection = Collections.GetValueOrDefault(outer) ?? throw new JsonException($"'{outer}' is not a known collection.");
            var arity = collection.GetGenericArguments().Length;
            Type[] arguments = [.. inner.Split(',', arity).Select(TypeOf)];
            return arguments.Length == arity ? collection.MakeGenericType(arguments) : throw new JsonException($"'{name}' is incomplete.");
        }

        static Dictionary<Type, string> FindNames()
        {
            var names = Values.ToDictionary(type => type, type => type.Name);
            var engine = typeof(RecordJson).Assembly;
            var users = AppDomain.CurrentDomain.GetAssemblies()
                .Where(assembly => assembly.GetReferencedAssemblies().Any(reference => reference.Name == engine.GetName().Name));
            foreach (var type in users.Append(engine).SelectMany(assembly => assembly.GetTypes()))
            {
                if (type.GetCustomAttribute<SavedRecordAttribute>() is { } mark) names[type] = mark.Name ?? type.Name;
                else if (type is { IsEnum: true, IsVisible: true }) names[type] = type.FullName!;
            }

            return names;
        }
    }
}
