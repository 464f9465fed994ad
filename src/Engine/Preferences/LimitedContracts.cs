using System.ComponentModel.DataAnnotations;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Hairpin.Engine;

/// <summary>Holds what is read to the ranges that its members declare: <c>[property: Range(0, 100)] int Progress</c>.</summary>
public sealed class LimitedContracts : DefaultContractResolver
{
    public static readonly LimitedContracts Instance = new();

    protected override JsonObjectContract CreateObjectContract(Type objectType)
    {
        var contract = base.CreateObjectContract(objectType);
        foreach (var member in contract.Properties)
        {
            if (member.AttributeProvider?.GetAttributes(typeof(RangeAttribute), inherit: true) is not [RangeAttribute range]) continue;
            contract.OnDeserializedCallbacks.Add((record, _) =>
            {
                var value = member.ValueProvider!.GetValue(record);
                if (!range.IsValid(value))
                    throw new JsonSerializationException(range.FormatErrorMessage($"{member.PropertyName} ({value})"));
            });
        }
        return contract;
    }
}
