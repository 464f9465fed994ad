/*
 * Tests how single values and arrays are kept as text in the preferences: that they survive a
 * killed game, keep their stored layout, and fail without harm. A missing key gives the caller's
 * default, whereas a damaged array gives an empty one and an error in the log. A setter that can't
 * store its value returns false and leaves the old one in place.
 */
using static Hairpin.Game.DVK_PreferenceArrays;

namespace Hairpin.Game.Tests;

public class PreferenceArrayTests
{
    /// <summary>
    /// Its length isn't 1, so a store that normalised rotations would fail the comparison.
    /// </summary>
    static readonly Quaternion Turn = new(0.1f, -0.2f, 0.3f, 0.9f);

    [Fact]
    public void Every_kind_survives_a_kill()
    {
        using var game = GameHost.Bare();
        SetBool("bool", true);
        SetLong("long", -2);
        SetVector2("v2", new(1, -2));
        SetVector3("v3", new(1, 2, 3.5f));
        SetQuaternion("turn", Turn);
        SetColor("color", new(0.1f, 0.2f, 0.3f, 0.4f));
        SetIntArray("ints", [1, int.MinValue, -7]);
        SetFloatArray("floats", [0.1f, float.MaxValue]);
        SetVector2Array("v2s", [new(1, 2), new(3, 4)]);
        SetVector3Array("v3s", [new(1, 2, 3)]);
        SetQuaternionArray("turns", [Turn, Quaternion.Identity]);
        SetColorArray("colors", [new(1, 0, 0.5f, 1)]);
        // Eight flags fit into a byte, so nine of them need a second one.
        SetBoolArray("bools", [true, false, true, true, true, true, true, false, true]);
        // These cover the separator inside a string, an empty string, characters beyond ASCII and
        // the greatest length allowed, 255.
        SetStringArray("strings", ["a|b", "", "Ünal'ın 車", new string('x', 255)]);
        SetIntArray("none", []);
        game.Frame();

        using var next = game.Kill();
        Assert.Equal((true, -2L), (GetBool("bool"), GetLong("long", 5)));
        Assert.Equal((new(1, -2), new(1, 2, 3.5f)), (GetVector2("v2"), GetVector3("v3")));
        Assert.Equal((Turn, new Color(0.1f, 0.2f, 0.3f, 0.4f)), (GetQuaternion("turn"), GetColor("color")));
        Assert.Equal([1, int.MinValue, -7], GetIntArray("ints"));
        Assert.Equal([0.1f, float.MaxValue], GetFloatArray("floats"));
        Assert.Equal([new(1, 2), new(3, 4)], GetVector2Array("v2s"));
        Assert.Equal([new(1, 2, 3)], GetVector3Array("v3s"));
        Assert.Equal([Turn, Quaternion.Identity], GetQuaternionArray("turns"));
        Assert.Equal([new Color(1, 0, 0.5f, 1)], GetColorArray("colors"));
        Assert.Equal([true, false, true, true, true, true, true, false, true], GetBoolArray("bools"));
        Assert.Equal(["a|b", "", "Ünal'ın 車", new string('x', 255)], GetStringArray("strings"));
        // An array that was stored empty stays empty; the default of three sevens is only for a
        // missing key.
        Assert.Empty(GetIntArray("none", 7, 3));
    }

    [Fact]
    public void Older_saves_can_be_read_and_what_is_missing_has_its_default()
    {
        using var game = GameHost.Bare();
        SetIntArray("ints", [1]);
        SetBoolArray("bools", [true, false, true]);
        SetStringArray("strings", ["ab", ""]);
        // This pins the layout that saves depend on. The first byte tells the kind: 1 for ints, 2
        // for flags, 3 for strings. Ints follow as four bytes, lowest first. Flags have their
        // count and then their bits, so true, false, true is 1 + 4 = 5. Strings have one length
        // byte each, 2 and 0, and their text after the bar.
        Assert.Equal(
            [Convert.ToBase64String([1, 1, 0, 0, 0]), Convert.ToBase64String([2, 3, 0, 0, 0, 5]), Convert.ToBase64String([3, 2, 0]) + "|ab"],
            [Preferences.GetString("ints"), Preferences.GetString("bools"), Preferences.GetString("strings")]);

        // A default of 1L << 40 doesn't fit into 32 bits, so it shows that longs aren't cut short.
        Assert.Equal((1L << 40, Quaternion.Identity), (GetLong("?", 1L << 40), GetQuaternion("?")));
        Assert.Equal([7, 7, 7], GetIntArray("?", 7, 3));
        Assert.Equal(["new"], GetStringArray("?", "new", 1));
        SetVector2("short", new(1, 2));
        // A value that exists but has too few numbers gives zero, not the default that a missing
        // key would give.
        Assert.Equal(Vector3.Zero, GetVector3("short", Vector3.One));
    }

    [Theory]
    [InlineData("no Base64 at all")]
    [InlineData("")]
    [InlineData("AQE=")]
    [InlineData("AgAAAIA=|")]
    [InlineData("AwX/|ab")]
    public void A_damaged_array_is_empty_and_named_in_the_log(string text)
    {
        using var game = GameHost.Bare();
        Preferences.SetString("damaged", text);

        // Each of the four readers must reject the text, whatever kind it claims to be, and log
        // one error that names the key, which makes four.
        Assert.Empty(GetIntArray("damaged"));
        Assert.Empty(GetColorArray("damaged"));
        Assert.Empty(GetBoolArray("damaged"));
        Assert.Empty(GetStringArray("damaged"));
        Assert.Equal(4, game.Log.Errors.Count(error => error.Contains("damaged")));
    }

    [Fact]
    public void What_cannot_be_stored_leaves_the_old_value()
    {
        using var game = GameHost.Bare();
        SetStringArray("names", ["old"]);

        // A length has to fit into one byte, so 256 characters are too many. The good first string
        // isn't stored either: an array is written whole or not at all.
        Assert.False(SetStringArray("names", ["new", new string('x', 256)]));
        Assert.False(SetStringArray("names", ["new", null]));
        Assert.Equal(["old"], GetStringArray("names"));
        // The key holds strings, so reading it as floats gives an empty array.
        Assert.Empty(GetFloatArray("names"));
    }
}
