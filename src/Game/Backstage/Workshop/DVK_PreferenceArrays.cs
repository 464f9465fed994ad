/*
 * Saves and loads booleans, longs, vectors, colours and arrays through the integer and string
 * entries of Preferences. Typed array setters go through SetValue, which writes a kind byte and
 * then fixed-size little-endian elements; GetValue checks both on the way back. Single vectors,
 * quaternions and colours travel as float arrays and come back through GetSingle. Booleans and
 * strings have layouts of their own, with a count or a list of lengths in front. Setters and
 * getters must agree on kind, component count and order, or saved data is rejected or misread.
 */
using System.Buffers.Binary;
using System.Collections;

namespace Hairpin.Game;

/// <summary>
/// Stores in <see cref="Preferences"/> what they have no form for. Arrays are packed into bytes, the first of which tells their kind, and
/// written as Base64. This form is kept: older saves hold it.
/// </summary>
public static class DVK_PreferenceArrays
{
    const int BytesPerComponent = 4;
    /// <summary>
    /// One kind byte and four bytes of count stand before the packed bits.
    /// </summary>
    const int BoolHeader = 5;
    /// <summary>
    /// A length is stored in a single byte, which can't hold more.
    /// </summary>
    const int LongestString = 255;
    /// <summary>
    /// Bounds the count read from a save, so that a damaged one can't ask for an array of up to two
    /// billion entries.
    /// </summary>
    const int MostBools = 1 << 24;

    /// <summary>
    /// Gets a slice of exactly one element's size to fill; Unpack reads back the same slice.
    /// </summary>
    delegate void Pack<T>(T value, Span<byte> bytes);

    delegate T Unpack<T>(ReadOnlySpan<byte> bytes);

    /// <summary>
    /// The numeric value is what is saved as the first byte, so reordering these or inserting one
    /// in the middle would make existing saves read as another kind.
    /// </summary>
    public enum ArrayType { Float, Int32, Bool, String, Vector2, Vector3, Quaternion, Color }

    public static bool SetBool(string key, bool value)
    {
        Preferences.SetInt(key, value ? 1 : 0);
        return true;
    }

    /// <summary>
    /// A stored number other than 1 reads as false, even when the default is true.
    /// </summary>
    public static bool GetBool(string key, bool defaultValue = false) => Preferences.GetInt(key, defaultValue ? 1 : 0) == 1;

    public static void SplitLong(long value, out int lowBits, out int highBits) =>
        (lowBits, highBits) = ((int)value, (int)(value >> 32));

    /// <summary>
    /// The value lies under two derived keys, not under the key itself, so HasKey with the plain
    /// key doesn't find it.
    /// </summary>
    public static void SetLong(string key, long value)
    {
        SplitLong(value, out var low, out var high);
        Preferences.SetInt(key + "_lowBits", low);
        Preferences.SetInt(key + "_highBits", high);
    }

    public static long GetLong(string key, long defaultValue = 0)
    {
        // The default is split too, so a missing half is filled from the matching half of the
        // default.
        SplitLong(defaultValue, out var low, out var high);
        low = Preferences.GetInt(key + "_lowBits", low);
        high = Preferences.GetInt(key + "_highBits", high);
        // The low half must go through uint. For 4294967295 the halves are low -1 and high 0;
        // widened with its sign, -1 would set all the upper bits and the result would be -1.
        return (long)high << 32 | (uint)low;
    }

    /// <summary>
    /// Saved with the Float kind, so GetFloatArray can read it, but GetVector2Array refuses it. The
    /// other single values work the same way.
    /// </summary>
    public static bool SetVector2(string key, Vector2 value) => SetFloatArray(key, [value.X, value.Y]);

    public static bool SetVector3(string key, Vector3 value) => SetFloatArray(key, [value.X, value.Y, value.Z]);

    public static bool SetQuaternion(string key, Quaternion value) => SetFloatArray(key, [value.X, value.Y, value.Z, value.W]);

    public static bool SetColor(string key, Color value) => SetFloatArray(key, [value.R, value.G, value.B, value.A]);

    /// <summary>
    /// The first default is for a missing key, the second for an entry that is damaged or too
    /// short.
    /// </summary>
    public static Vector2 GetVector2(string key, Vector2 defaultValue = default) =>
        GetSingle(key, defaultValue, default, 2, floats => new Vector2(floats[0], floats[1]));

    public static Vector3 GetVector3(string key, Vector3 defaultValue = default) =>
        GetSingle(key, defaultValue, default, 3, floats => new Vector3(floats[0], floats[1], floats[2]));

    /// <summary>Without a default it is the one that turns nothing.</summary>
    public static Quaternion GetQuaternion(string key, Quaternion? defaultValue = null) => GetSingle(
        key, defaultValue ?? Quaternion.Identity, Quaternion.Identity, 4, floats => new Quaternion(floats[0], floats[1], floats[2], floats[3]));

    public static Color GetColor(string key, Color defaultValue = default) =>
        GetSingle(key, defaultValue, default, 4, floats => new Color(floats[0], floats[1], floats[2], floats[3]));

    public static bool SetIntArray(string key, int[] array) =>
        SetValue(key, array, ArrayType.Int32, 1, (value, bytes) => BinaryPrimitives.WriteInt32LittleEndian(bytes, value));

    public static bool SetFloatArray(string key, float[] array) =>
        SetValue(key, array, ArrayType.Float, 1, (value, bytes) => Write(bytes, value));

    public static bool SetVector2Array(string key, Vector2[] array) =>
        SetValue(key, array, ArrayType.Vector2, 2, (value, bytes) => Write(bytes, value.X, value.Y));

    public static bool SetVector3Array(string key, Vector3[] array) =>
        SetValue(key, array, ArrayType.Vector3, 3, (value, bytes) => Write(bytes, value.X, value.Y, value.Z));

    public static bool SetQuaternionArray(string key, Quaternion[] array) =>
        SetValue(key, array, ArrayType.Quaternion, 4, (value, bytes) => Write(bytes, value.X, value.Y, value.Z, value.W));

    public static bool SetColorArray(string key, Color[] array) =>
        SetValue(key, array, ArrayType.Color, 4, (value, bytes) => Write(bytes, value.R, value.G, value.B, value.A));

    // The getters fill in defaults only for a missing key. What is damaged gives an empty array, and a line in the log.

    public static int[] GetIntArray(string key, int defaultValue = 0, int defaultSize = 0) =>
        GetValue(key, ArrayType.Int32, 1, BinaryPrimitives.ReadInt32LittleEndian, defaultValue, defaultSize);

    public static float[] GetFloatArray(string key, float defaultValue = 0, int defaultSize = 0) =>
        GetValue(key, ArrayType.Float, 1, bytes => Read(bytes, 0), defaultValue, defaultSize);

    public static Vector2[] GetVector2Array(string key, Vector2 defaultValue = default, int defaultSize = 0) =>
        GetValue(key, ArrayType.Vector2, 2, bytes => new(Read(bytes, 0), Read(bytes, 1)), defaultValue, defaultSize);

    public static Vector3[] GetVector3Array(string key, Vector3 defaultValue = default, int defaultSize = 0) =>
        GetValue(key, ArrayType.Vector3, 3, bytes => new(Read(bytes, 0), Read(bytes, 1), Read(bytes, 2)), defaultValue, defaultSize);

    public static Quaternion[] GetQuaternionArray(string key, Quaternion defaultValue = default, int defaultSize = 0) => GetValue(
        key, ArrayType.Quaternion, 4, bytes => new(Read(bytes, 0), Read(bytes, 1), Read(bytes, 2), Read(bytes, 3)), defaultValue, defaultSize);

    public static Color[] GetColorArray(string key, Color defaultValue = default, int defaultSize = 0) => GetValue(
        key, ArrayType.Color, 4, bytes => new(Read(bytes, 0), Read(bytes, 1), Read(bytes, 2), Read(bytes, 3)), defaultValue, defaultSize);

    public static bool SetBoolArray(string key, bool[] array)
    {
        // Rounds up to whole bytes: 10 booleans need (10 + 7) / 8 = 2 bytes, 7 with the header.
        var bytes = new byte[(array.Length + 7) / 8 + BoolHeader];
        bytes[0] = (byte)ArrayType.Bool;
        // The count is needed because the last byte may be padded: 2 bytes could mean 9 to 16
        // booleans.
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(1), array.Length);
        new BitArray(array).CopyTo(bytes, BoolHeader);
        return SaveBytes(key, bytes);
    }

    public static bool[] GetBoolArray(string key, bool defaultValue = false, int defaultSize = 0)
    {
        if (!Preferences.HasKey(key)) return Filled(defaultValue, defaultSize);
        if (Decode(Preferences.GetString(key)) is not { Length: >= BoolHeader } bytes) return Corrupt<bool>(key);
        if (!Is(ArrayType.Bool, bytes, key, "a boolean")) return [];

        var count = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(1));
        if (count is < 0 or > MostBools) return Corrupt<bool>(key);

        // The bits come in whole bytes, so setting Length cuts off the padding: 16 bits become 10
        // for a count of 10. If there are fewer bits than the count, the rest read as false.
        var bits = new BitArray(bytes[BoolHeader..]) { Length = count };
        var array = new bool[count];
        bits.CopyTo(array, 0);
        return array;
    }

    /// <summary>Strings of up to 255 characters. If one can't be stored, none is.</summary>
    public static bool SetStringArray(string key, string?[] array)
    {
        // The header holds the kind and then one length per string. All entries are checked before
        // anything is saved, so a refused array leaves the earlier entry as it was.
        var bytes = new byte[array.Length + 1];
        bytes[0] = (byte)ArrayType.String;
        for (var i = 0; i < array.Length; i++)
        {
            if (array[i] is not { } text)
            {
                Log.Error($"Can't save null entries in the string array when setting {key}");
                return false;
            }
            if (text.Length > LongestString)
            {
                Log.Error($"Strings cannot be longer than {LongestString} characters when setting {key}");
                return false;
            }
            bytes[i + 1] = (byte)text.Length;
        }
        // For "ab" and "c" the header bytes are 3, 2, 1 and the entry is "AwIB|abc". Base64 has no
        // '|', so the first one ends the header, and the strings may contain others.
        Preferences.SetString(key, $"{Convert.ToBase64String(bytes)}|{string.Concat(array)}");
        return true;
    }

    public static string[] GetStringArray(string key, string defaultValue = "", int defaultSize = 0)
    {
        if (!Preferences.HasKey(key)) return Filled(defaultValue, defaultSize);

        var text = Preferences.GetString(key);
        var place = text.IndexOf('|') + 1;
        // IndexOf gives -1 without a '|', so place is 0. The shortest Base64 text has 4
        // characters, which puts the first string at index 5 or later; anything less can't have a
        // valid header.
        if (place < BoolHeader || Decode(text[..(place - 1)]) is not { Length: > 0 } bytes) return Corrupt<string>(key);
        if (!Is(ArrayType.String, bytes, key, "a string")) return [];

        var array = new string[bytes.Length - 1];
        for (var i = 0; i < array.Length; i++)
        {
            int length = bytes[i + 1];
            // The lengths come from the save and may promise more text than is there; without this
            // check Substring would throw.
            if (place + length > text.Length) return Corrupt<string>(key);

            array[i] = text.Substring(place, length);
            place += length;
        }
        return array;
    }

    /// <summary>Logs what kind of array lies under a key.</summary>
    public static void ShowArrayType(string key)
    {
        // Cutting at '|' leaves the header of a string array and the whole text of the other
        // kinds. A missing or unreadable entry logs nothing.
        if (Decode(Preferences.GetString(key).Split('|')[0]) is { Length: > 0 } bytes) Log.Info($"{key} is a {(ArrayType)bytes[0]} array");
    }

    /// <summary>
    /// Adds no kind byte: the caller must have put it first, or the getters will refuse the entry.
    /// </summary>
    public static bool SaveBytes(string key, byte[] bytes)
    {
        Preferences.SetString(key, Convert.ToBase64String(bytes));
        return true;
    }

    static bool SetValue<T>(string key, T[] array, ArrayType arrayType, int components, Pack<T> convert)
    {
        var size = components * BytesPerComponent;
        var bytes = new byte[array.Length * size + 1];
        bytes[0] = (byte)arrayType;
        // Element i starts after the kind byte: with 12 bytes per Vector3, the second one fills
        // bytes 13 to 24.
        for (var i = 0; i < array.Length; i++) convert(array[i], bytes.AsSpan(1 + i * size, size));
        return SaveBytes(key, bytes);
    }

    static T[] GetValue<T>(string key, ArrayType arrayType, int components, Unpack<T> convert, T defaultValue, int defaultSize)
    {
        if (!Preferences.HasKey(key)) return Filled(defaultValue, defaultSize);

        var size = components * BytesPerComponent;
        // The length is tested before the kind, so another kind whose size doesn't fit is logged
        // as corrupt. One integer takes 5 bytes; read as Vector3, 4 % 12 isn't 0.
        if (Decode(Preferences.GetString(key)) is not { Length: > 0 } bytes || (bytes.Length - 1) % size != 0) return Corrupt<T>(key);
        if (!Is(arrayType, bytes, key, $"a {arrayType}")) return [];

        var array = new T[(bytes.Length - 1) / size];
        for (var i = 0; i < array.Length; i++) array[i] = convert(bytes.AsSpan(1 + i * size, size));
        return array;
    }

    /// <param name="whenTooShort">For a key that holds fewer numbers than the value has.</param>
    static T GetSingle<T>(string key, T whenMissing, T whenTooShort, int components, Func<float[], T> convert)
    {
        if (!Preferences.HasKey(key)) return whenMissing;
        // A damaged entry or one of another kind comes back from GetFloatArray as an empty array
        // and so counts as too short. Surplus numbers are ignored.
        return GetFloatArray(key) is var floats && floats.Length >= components ? convert(floats) : whenTooShort;
    }

    static T[] Filled<T>(T value, int size)
    {
        // A negative size gives an empty array instead of an exception.
        var array = new T[Math.Max(size, 0)];
        Array.Fill(array, value);
        return array;
    }

    static byte[]? Decode(string text)
    {
        // Base64 decodes to fewer bytes than it has characters, so this buffer is large enough.
        // Malformed text gives null, empty text an empty array; callers test the length before
        // they read the kind.
        var bytes = new byte[text.Length];
        return Convert.TryFromBase64String(text, bytes, out var length) ? bytes[..length] : null;
    }

    /// <summary>
    /// Reads the first byte unchecked, so callers must rule out an empty array first.
    /// </summary>
    static bool Is(ArrayType expected, byte[] bytes, string key, string name)
    {
        if (bytes[0] != (byte)expected) Log.Error($"{key} is not {name} array");
        return bytes[0] == (byte)expected;
    }

    static T[] Corrupt<T>(string key)
    {
        Log.Error($"Corrupt preference file for {key}");
        return [];
    }

    static float Read(ReadOnlySpan<byte> bytes, int component) =>
        BinaryPrimitives.ReadSingleLittleEndian(bytes[(component * BytesPerComponent)..]);

    /// <summary>
    /// The byte order is fixed, so entries read the same on any processor. Read has to use the same
    /// order and step.
    /// </summary>
    static void Write(Span<byte> bytes, params ReadOnlySpan<float> components)
    {
        for (var i = 0; i < components.Length; i++)
            BinaryPrimitives.WriteSingleLittleEndian(bytes[(i * BytesPerComponent)..], components[i]);
    }
}
