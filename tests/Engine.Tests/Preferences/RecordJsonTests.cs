using System.ComponentModel.DataAnnotations;
using Newtonsoft.Json;

namespace Hairpin.Engine.Tests;

public sealed class RecordJsonTests
{
    [SavedRecord]
    public record Cargo(int Weight);

    [SavedRecord("Logs")]
    public sealed record Timber(int Weight, DateTime Felled) : Cargo(Weight);

    [SavedRecord]
    public sealed record Tank([property: Range(0, 100)] float Share);

    public sealed record Stranger(int Weight) : Cargo(Weight);

    public enum Load : byte
    {
        Light,
        Heavy = 200,
    }

    [SavedRecord]
    public sealed record Offer(Type? Kinds, Dictionary<Load, int> Prices, Dictionary<Enum, bool> Bought);

    [Fact]
    public void A_record_may_hold_a_type_and_enums_of_any_kind_as_keys()
    {
        var offer = new Offer(typeof(Load), new() { [Load.Heavy] = 3 }, new() { [Load.Light] = true, [Key.A] = false });

        var read = RecordJson.Read<Offer>(RecordJson.Write(offer))!;

        Assert.Equal(typeof(Load), read.Kinds);
        Assert.Equal(offer.Prices, read.Prices);
        Assert.Equal(offer.Bought, read.Bought);
    }

    [Theory]
    [InlineData("""{"Kinds":"System.IO.File, System.Private.CoreLib"}""")]
    [InlineData("""{"Kinds":"Stranger"}""")]
    [InlineData("""{"Kinds":{"$type":"Cargo"}}""")]
    [InlineData("""{"Bought":{"System.DayOfWeek.Monday":true}}""")]
    [InlineData("""{"Bought":{"Cargo.Weight":true}}""")]
    [InlineData("""{"Bought":{"Hairpin.Engine.Key.Nothing":true}}""")]
    public void A_text_cannot_name_any_other_type_as_a_value_or_key(string text) =>
        Assert.ThrowsAny<JsonException>(() => RecordJson.Read<Offer>(text));

    [Fact]
    public void A_record_comes_back_as_what_it_was()
    {
        var felled = new DateTime(2027, 1, 2, 3, 4, 5, DateTimeKind.Utc);
        var text = RecordJson.Write(new Dictionary<Key, List<Cargo[]>> { [Key.B] = [[new(1), new Timber(2, felled)]] });

        var cargo = RecordJson.Read<Dictionary<Key, List<Cargo[]>>>(text)![Key.B][0];

        Assert.Equal([new(1), new Timber(2, felled)], cargo);
        Assert.Equal(DateTimeKind.Utc, ((Timber)cargo[1]).Felled.Kind);
        Assert.Contains("""{"$type":"Logs",""", text);
    }

    [Fact]
    public void A_map_may_have_any_keys_and_a_key_that_is_there_twice_is_refused()
    {
        var map = new SerializedDictionary<Cargo, SerializedDictionary<Key, double>> { [new(7)] = new() { [Key.B] = 0.5 } };
        var text = RecordJson.Write(map);

        Assert.Equal(0.5, RecordJson.Read<SerializedDictionary<Cargo, SerializedDictionary<Key, double>>>(text)![new(7)][Key.B]);

        var start = text.IndexOf("{\"$type\":\"Entry[Cargo", StringComparison.Ordinal);
        var end = text.LastIndexOf("]}", StringComparison.Ordinal);
        var twice = text.Insert(end, "," + text[start..end]);
        Assert.ThrowsAny<JsonException>(() => RecordJson.Read<SerializedDictionary<Cargo, SerializedDictionary<Key, double>>>(twice));
    }

    [Theory]
    [InlineData("""{"$type":"System.IO.FileInfo, System.IO.FileSystem","fileName":"x"}""")]
    [InlineData("""{"$type":"Stranger","Weight":1}""")]
    [InlineData("""{"$type":"List[System.Diagnostics.Process]","$values":[{}]}""")]
    [InlineData("""{"$type":"Dictionary[String]"}""")]
    [InlineData("""{"$type":"Cargo","Wei""")]
    [InlineData("""{"$type":"List[Double]","$values":[NaN]}""")]
    [InlineData("""{"$type":"Tank","Share":-1}""")]
    [InlineData("")]
    public void A_text_cannot_make_anything_but_a_marked_record(string text) =>
        Assert.ThrowsAny<JsonException>(() => RecordJson.Read<object>(text));

    [Fact]
    public void Saving_an_unmarked_class_says_how_to_mend_it() =>
        Assert.Contains("[SavedRecord]", Assert.ThrowsAny<Exception>(() => RecordJson.Write(new Stranger(1))).Message);
}
