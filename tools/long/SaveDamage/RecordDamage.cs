using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Hairpin.SaveDamage;

/// <summary>One value within a saved record, which can be replaced by something that makes no sense.</summary>
/// <param name="index">Among all values of the record.</param>
public sealed class RecordDamage(string record, int index)
{
    /// <summary>As they stand in the text.</summary>
    public static readonly IReadOnlyList<string> Nonsense = ["null", "-7", "1e300", "\"Nothing\""];

    public string Path { get; } = ValuesIn(Parse(record)).ElementAt(index).Path;

    /// <summary>A place of each kind: a list's entries are alike, so each shows another one of their members.</summary>
    public static List<RecordDamage> AllIn(string text)
    {
        if (text is not ['{' or '[', ..]) return [];
        var alike = ValuesIn(Parse(text)).Index().GroupBy(value => Regex.Replace(value.Item.Path, @"\[\d+\]", "[]")).Index();
        return [.. alike.Select(kind => new RecordDamage(text, kind.Item.ElementAt(kind.Index % kind.Item.Count()).Index))];
    }

    public string With(string nonsense)
    {
        var root = Parse(record);
        ValuesIn(root).ElementAt(index).Replace(Parse(nonsense));
        return root.ToString(Formatting.None);
    }

    /// <summary>What else is missing in a record as it was found, beside what the damaged value belonged to.</summary>
    public List<string> FindLoss(string sound, string? found)
    {
        var value = ValuesIn(Parse(record)).ElementAt(index);
        var entry = value.AncestorsAndSelf().FirstOrDefault(part => part.Parent is JArray) ?? value.Parent!.Parent!;
        var isMember = entry == value.Root && entry.Children<JProperty>().Any(member => member.Value is JContainer);
        var own = isMember ? value.Parent! : entry;
        return [.. PiecesOf(Parse(sound)).Except(PiecesOf(found is null ? new JObject() : Parse(found))).Except(PiecesOf(own))];
    }

    /// <summary>An entry of a list with all that it says itself; elsewhere each value alone.</summary>
    static IEnumerable<string> PiecesOf(JToken part) =>
        from container in part is JContainer whole ? whole.DescendantsAndSelf() : [part]
        from piece in container switch
        {
            JObject entry when entry.Ancestors().Any(outer => outer is JArray) =>
                [string.Join(' ', entry.Properties().Where(Says).Select(member => $"{member}"))],
            JProperty member when Says(member) && !member.Ancestors().Any(outer => outer is JArray) => [$"{member}"],
            JValue { Parent: JArray } item => [$"{item}"],
            _ => (string[])[],
        }
        select piece;

    static bool Says(JProperty member) => member.Value is JValue { Type: not JTokenType.Null };

    static IEnumerable<JValue> ValuesIn(JToken root) => ((JContainer)root).Descendants().OfType<JValue>();

    static JToken Parse(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        return JToken.ReadFrom(reader);
    }
}
