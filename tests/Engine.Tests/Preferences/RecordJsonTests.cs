/*
 * Checks that RecordJson writes marked records as JSON and reads them back as the same types, and
 * that a text can't bring in a type without the mark. The nested types are the vocabulary for
 * this: those under [SavedRecord] may be named in a text, Stranger may not. Read is the strict way
 * in and throws a JsonException for what it refuses. Salvage leaves out or defaults the parts that
 * make no sense and tells of a loss through its out parameter, but still throws when the text
 * itself is broken.
 */
using System.ComponentModel.DataAnnotations;
using Newtonsoft.Json;

namespace Hairpin.Engine.Tests;

public sealed class RecordJsonTests
{
    [SavedRecord]
    public record Cargo(int Weight);

    /// <summary>
    /// The argument replaces the type's own name in the text, so a Timber is written with
    /// "$type":"Logs". As a Cargo it may stand wherever a Cargo is expected.
    /// </summary>
    [SavedRecord("Logs")]
    public sealed record Timber(int Weight, DateTime Felled) : Cargo(Weight);

    /// <summary>
    /// Without the property target the attribute would sit on the constructor's parameter, not on
    /// the property.
    /// </summary>
    [SavedRecord]
    public sealed record Tank([property: Range(0, 100)] float Share);

    /// <summary>
    /// Derives from a marked record but carries no mark itself. The tests below rely on the mark
    /// not being inherited: Read refuses its name and Write throws.
    /// </summary>
    public sealed record Stranger(int Weight) : Cargo(Weight);

    /// <summary>
    /// Leaves a gap between 0 and 200, so that a number such as 7 fits the byte but names no
    /// member.
    /// </summary>
    public enum Load : byte
    {
        Light,
        Heavy = 200,
    }

    /// <summary>
    /// Keys of type Enum may come from different enums in one map, so the text has to say for each
    /// key which enum it belongs to.
    /// </summary>
    [SavedRecord]
    public sealed record Offer(Type? Kinds, Dictionary<Load, int> Prices, Dictionary<Enum, bool> Bought);

    [Fact]
    public void A_record_may_hold_a_type_and_enums_of_any_kind_as_keys()
    {
        var offer = new Offer(typeof(Load), new() { [Load.Heavy] = 3 }, new() { [Load.Light] = true, [Key.A] = false });

        var read = RecordJson.Read<Offer>(RecordJson.Write(offer))!;

        // Compared member by member, because a record's own equality would compare the two
        // dictionaries by reference.
        Assert.Equal(typeof(Load), read.Kinds);
        Assert.Equal(offer.Prices, read.Prices);
        Assert.Equal(offer.Bought, read.Bought);
    }

    /// <summary>
    /// In turn: a framework type, an unmarked record, an object where a type's name belongs, an
    /// enum that isn't known, a member of a record instead of an enum, and an unknown member of a
    /// known enum.
    /// </summary>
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

        // Record equality includes the runtime type, so a Timber that came back as a plain Cargo
        // would fail here.
        Assert.Equal([new(1), new Timber(2, felled)], cargo);
        // DateTime equality looks at the ticks and ignores the Kind, which therefore needs its own
        // check.
        Assert.Equal(DateTimeKind.Utc, ((Timber)cargo[1]).Felled.Kind);
        Assert.Contains("""{"$type":"Logs",""", text);
    }

    [Fact]
    public void A_map_may_have_any_keys_and_a_key_that_is_there_twice_is_refused()
    {
        var map = new SerializedDictionary<Cargo, SerializedDictionary<Key, double>> { [new(7)] = new() { [Key.B] = 0.5 } };
        var text = RecordJson.Write(map);

        Assert.Equal(0.5, RecordJson.Read<SerializedDictionary<Cargo, SerializedDictionary<Key, double>>>(text)![new(7)][Key.B]);

        // A record can't be a JSON property name, so the map is written as a list of entries. The
        // outer map has one entry, reaching from the first "Entry[Cargo" to the last "]}", which
        // closes the outer list. Putting that slice in again after a comma gives the same key
        // twice in otherwise valid JSON.
        var start = text.IndexOf("{\"$type\":\"Entry[Cargo", StringComparison.Ordinal);
        var end = text.LastIndexOf("]}", StringComparison.Ordinal);
        var twice = text.Insert(end, "," + text[start..end]);
        Assert.ThrowsAny<JsonException>(() => RecordJson.Read<SerializedDictionary<Cargo, SerializedDictionary<Key, double>>>(twice));
    }

    /// <summary>
    /// Asking for object leaves the choice of type to the text alone, so the refusal has to come
    /// from the names and not from a mismatch with the expected type.
    /// </summary>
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

    [SavedRecord]
    public sealed record Hold(string Name, [property: Range(0, 9)] int Deck, Load Load);

    [SavedRecord]
    public sealed class Ship
    {
        public List<Hold> Holds { get; init; } = [];
        /// <summary>
        /// The elements are nullable here, so a null stays in this list, whereas in Holds it is
        /// dropped.
        /// </summary>
        public List<Hold?> Slots { get; init; } = [];
        /// <summary>
        /// The initial 4 is what remains when the text's value is unusable or outside the range.
        /// </summary>
        [Range(0, 99)]
        public int Crew { get; init; } = 4;
    }

    /// <summary>The second of three holds makes no sense.</summary>
    [Theory]
    [InlineData("null", false)]
    [InlineData("7")]
    [InlineData("[]")]
    [InlineData("""{"$type":"Nothing"}""")]
    [InlineData("""{"$type":"Cargo","Weight":1}""")]
    [InlineData("""{"Deck":1,"Load":0}""")]
    [InlineData("""{"Name":null,"Deck":1,"Load":0}""")]
    [InlineData("""{"Name":"b","Deck":null,"Load":0}""")]
    [InlineData("""{"Name":"b","Deck":10,"Load":0}""")]
    [InlineData("""{"Name":"b","Deck":1e300,"Load":0}""")]
    [InlineData("""{"Name":"b","Deck":99999999999999999999,"Load":0}""")]
    [InlineData("""{"Name":"b","Deck":1,"Load":7}""")]
    [InlineData("""{"Name":"b","Deck":1,"Load":"Nothing"}""")]
    public void What_makes_no_sense_in_a_record_loses_only_itself(string second, bool isFault = true)
    {
        // The bad hold stands between two good ones, so the test also shows that reading goes on
        // after it. A null is left out without a fault; the other cases report one.
        var holds = $$"""[{"Name":"a","Deck":1,"Load":200},{{second}},{"Name":"c","Deck":2,"Load":0}]""";

        var ship = RecordJson.Salvage<Ship>($$"""{"$type":"Ship","Holds":{{holds}},"Slots":[null],"Crew":9}""", out var fault)!;

        Assert.Equal([new("a", 1, Load.Heavy), new("c", 2, Load.Light)], ship.Holds);
        Assert.Equal((1, 9, isFault), (ship.Slots.Count, ship.Crew, fault is not null));
    }

    [Theory, InlineData("null"), InlineData("\"many\""), InlineData("1e300"), InlineData("{}"), InlineData("-1")]
    public void A_member_that_makes_no_sense_keeps_its_default(string crew)
    {
        var ship = RecordJson.Salvage<Ship>($$"""{"Crew":{{crew}},"Holds":[{"Name":"a","Deck":1,"Load":0}]}""", out _)!;

        Assert.Equal((4, 1), (ship.Crew, ship.Holds.Count));
    }

    [SavedRecord]
    public sealed record Convoy(int Speed, List<Hold> Holds);

    [Fact]
    public void A_small_record_is_one_value_and_a_large_one_is_not()
    {
        // Hold has nothing but plain values and fails as a whole. Convoy carries a list, so it
        // loses its Speed and keeps its Holds.
        Assert.ThrowsAny<JsonException>(() => RecordJson.Salvage<Hold>("""{"Name":"a","Deck":"many","Load":0}""", out _));
        Assert.Single(RecordJson.Salvage<Convoy>("""{"Speed":"high","Holds":[{"Name":"a","Deck":1,"Load":0}]}""", out _)!.Holds);
    }

    [Theory]
    [InlineData("""{"$type":"Nothing","$values":[{"Name":"a","Deck":1,"Load":0},{"Name":"b","Deck":2,"Load":0}]}""")]
    [InlineData("""{"$type":null,"$values":[{"$type":"Hold","Name":"a","Deck":1,"Load":0},{"Name":"b","Deck":2,"Load":0}]}""")]
    public void A_list_is_known_by_its_place_whatever_it_calls_itself(string holds)
    {
        Assert.Equal(2, RecordJson.Salvage<List<Hold>>(holds, out _)!.Count);
        Assert.Equal(2, RecordJson.Salvage<Ship>($$"""{"$type":"Ship","Holds":{{holds}}}""", out _)!.Holds.Count);
    }

    [SavedRecord]
    public sealed record Fleet(Ship Flagship, Convoy Convoy, List<Cargo> Cargoes);

    [Theory, InlineData("\"Nothing\""), InlineData("\"Cargo\""), InlineData("null"), InlineData("7")]
    public void A_record_is_known_by_its_place_whatever_it_calls_itself(string name)
    {
        // The same wrong name goes into the fleet, the ship and the holds, whose types then follow
        // from where they stand.
        var hold = $$"""{"$type":{{name}},"Name":"a","Deck":1,"Load":0}""";
        var ship = $$"""{"$type":{{name}},"Holds":[{{hold}},{{hold}}],"Crew":9}""";

        var fleet = RecordJson.Salvage<Fleet>(
            $$"""{"$type":{{name}},"Flagship":{{ship}},"Convoy":{"Speed":3,"Holds":[{{hold}}]},"Cargoes":[{"$type":"Logs","Weight":2}]}""", out var fault)!;

        Assert.NotNull(fault);
        Assert.Equal((9, 2, 3, 1), (fleet.Flagship.Crew, fleet.Flagship.Holds.Count, fleet.Convoy.Speed, fleet.Convoy.Holds.Count));
        // "Logs" does fit a place for a Cargo, so this name is still obeyed, even though Felled is
        // missing from the text.
        Assert.IsType<Timber>(Assert.Single(fleet.Cargoes));
    }

    /// <summary>
    /// The first hold is complete, yet it isn't salvaged: broken syntax fails the whole text.
    /// </summary>
    [Fact]
    public void Of_a_text_that_was_cut_off_nothing_is_taken() => Assert.ThrowsAny<JsonException>(
        () => RecordJson.Salvage<List<Hold>>("""[{"Name":"a","Deck":1,"Load":0},{"Name":"b","De""", out _));

    [Fact]
    public void Saving_an_unmarked_class_says_how_to_mend_it() =>
        Assert.Contains("[SavedRecord]", Assert.ThrowsAny<Exception>(() => RecordJson.Write(new Stranger(1))).Message);
}
