using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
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
        NullValueHandling = NullValueHandling.Ignore,
        Converters =
        {
            new FiniteNumbers(), new KnownMembers(), new TypeValues(AllowList.NameOf, AllowList.TypeOf),
            new MixedEnumKeys(AllowList.NameOf, AllowList.TypeOf),
        },
    };

    public static string Write<T>(T record) => JsonConvert.SerializeObject(record, Settings);

    /// <exception cref="JsonException">The text is no record of that type.</exception>
    public static T? Read<T>(string text)
    {
        if (string.IsNullOrWhiteSpace(text)) throw new JsonException("The text is empty.");
        return Guarded(() => JsonConvert.DeserializeObject<T>(text, Settings));
    }

    /// <summary>
    /// Reads what makes sense. An entry of a collection that doesn't is left out, and a member of a large record keeps its default; a record
    /// that holds no others is read as a whole or not at all.
    /// </summary>
    /// <param name="fault">What doesn't make sense; null if all does.</param>
    /// <exception cref="JsonException">Nothing makes sense, or the text was cut off and nobody knows what is missing.</exception>
    public static T? Salvage<T>(string text, out string? fault)
    {
        fault = null;
        try
        {
            return Read<T>(text);
        }
        catch (JsonException error)
        {
            fault = error.Message;
        }
        for (var parts = Parse(text); ;)
        {
            var (member, wrongNames) = ("", new HashSet<string>());
            var serializer = JsonSerializer.Create(Settings);
            serializer.Error += (_, failure) =>
            {
                // Each owner is asked in turn, from the inside out.
                var path = failure.ErrorContext.Path;
                failure.ErrorContext.Handled = failure.CurrentObject is IEnumerable;
                member = path != "" ? path.Split('.', '[')[0] : $"{failure.ErrorContext.Error.Data[LimitedContracts.Member]}";
                if (path.EndsWith("$type", StringComparison.Ordinal)) wrongNames.Add(path);
            };
            try
            {
                var record = Guarded(() => parts.ToObject<T>(serializer));
                if (!Forget(wrongNames, parts)) return record;
            }
            catch (JsonException) when (Forget(wrongNames, parts) || (HoldsOthers(parts) && ((JObject)parts).Remove(member)))
            {
                // What couldn't be read is gone from the parts now: the next round reads the rest.
            }
        }
    }

    /// <summary>
    /// A record with a wrong name is what belongs in its place, unless there may be several kinds, or it holds nothing. False if there is none.
    /// </summary>
    static bool Forget(IEnumerable<string> wrongNames, JToken parts)
    {
        List<JToken> names = [.. wrongNames.Select(path => parts.SelectToken(path)?.Parent).OfType<JProperty>().Where(name => name.Parent!.Count > 1)];
        names.ForEach(name => name.Remove());
        return names.Count > 0;
    }

    static bool HoldsOthers(JToken parts) => parts is JObject record && record.Values().Any(value => value is JContainer);

    /// <summary>What a record's own constructor or properties refuse is unreadable too.</summary>
    static T Guarded<T>(Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception error) when (error is not JsonException)
        {
            throw new JsonException(error.Message, error);
        }
    }

    static JToken Parse(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        var parts = JToken.ReadFrom(reader);
        return reader.Read() ? throw new JsonException("There is more than one record.") : WithPlainLists(parts);
    }

    /// <summary>A list is known by its place: it needn't call itself anything, and so nothing wrong.</summary>
    static JToken WithPlainLists(JToken parts)
    {
        if (parts is not JContainer all) return parts;
        foreach (var list in all.Descendants().OfType<JObject>().Where(each => each["$values"] is JArray).Reverse().ToList())
            list.Replace(list["$values"]!);
        return all is JObject root && root["$values"] is JArray entries ? entries : all;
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
