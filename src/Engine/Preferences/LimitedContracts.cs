using System.Collections;
using System.ComponentModel.DataAnnotations;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Hairpin.Engine;

/// <summary>
/// Holds what is read to what its members declare: that they are there (<c>string Name</c>, not <c>string? Name</c>), and their ranges
/// (<c>[property: Range(0, 100)] int Progress</c>).
/// </summary>
public sealed class LimitedContracts : DefaultContractResolver
{
    /// <summary>Under this the exception's data names the member that is at fault.</summary>
    public const string Member = "member";

    public static readonly LimitedContracts Instance = new();

    /// <summary>Takes out what is missing in a collection that has room for records only.</summary>
    public static void RemoveMissing(object? collection)
    {
        if (collection is IDictionary map)
        {
            foreach (var key in map.Keys.Cast<object>().Where(key => map[key] is null).ToList()) map.Remove(key);
        }
        else if (collection is IList { IsFixedSize: false } list)
        {
            for (var index = list.Count - 1; index >= 0; index--)
            {
                if (list[index] is null) list.RemoveAt(index);
            }
        }
    }

    protected override JsonObjectContract CreateObjectContract(Type objectType)
    {
        var contract = base.CreateObjectContract(objectType);
        var nullability = new NullabilityInfoContext();
        foreach (var member in contract.Properties)
        {
            if (member.Ignored || objectType.GetProperty(member.UnderlyingName!) is not { } property) continue;
            if (property.GetCustomAttribute<RangeAttribute>() is { } range)
                Check(value => range.IsValid(value) ? null : range.FormatErrorMessage(property.Name));
            if (property.PropertyType.IsValueType) continue;

            var declared = nullability.Create(property);
            if (declared.ReadState == NullabilityState.NotNull) Check(value => value is null ? $"{property.Name} is missing." : null);
            if (declared.GenericTypeArguments is [.., { ReadState: NullabilityState.NotNull, Type.IsValueType: false }])
                contract.OnDeserializedCallbacks.Add((record, _) => RemoveMissing(member.ValueProvider!.GetValue(record)));

            void Check(Func<object?, string?> findFault) => contract.OnDeserializedCallbacks.Add((record, _) =>
            {
                if (findFault(member.ValueProvider!.GetValue(record)) is { } fault)
                    throw new JsonSerializationException(fault) { Data = { [Member] = member.PropertyName } };
            });
        }
        return contract;
    }
}
